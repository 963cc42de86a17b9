// Reports filter on these exact texts, misspellings included.

/** Buttons of the slip's dialogs and results. */
export enum ActionEventId {
  /**
   * These values are keys and are not sent themselves: ACTION_BUTTON_TEXTS maps each one to the
   * click text, action and label of the event.
   */
  GO_TO_FULL_HISTORY = 'GO_TO_FULL_HISTORY',
  KEEP_IN_SLIP = 'KEEP_IN_SLIP',
  AFTER_PLACED_MY_BETS = 'AFTER_PLACED_MY_BETS',
  KEEP_REJECTED = 'KEEP_REJECTED',
  CLEAR_AND_CLOSE = 'CLEAR_AND_CLOSE',
  BET_DONE = 'BET_DONE',
  BET_FAIL_CLOSE = 'BET_FAIL_CLOSE',
  CHANGE_LIMIT = 'CHANGE_LIMIT',
  AFTER_SHARE_SOME_BETS_EXPIRED = 'AFTER_SHARE_SOME_BETS_EXPIRED',
  UNABLE_TO_SHARE_CLOSE = 'UNABLE_TO_SHARE_CLOSE',
  CANCEL_REMOVE_BET_EVENTS = 'CANCEL_REMOVE_BET_EVENTS',
  COMBO_BOOST_CLOSE = 'COMBO_BOOST_CLOSE',
}

/** Settings switches and information links. */
export enum SlipSystemEventDescription {
  /**
   * Each value goes out as click_text and is also the key to its action in SYSTEM_EVENT_ACTIONS,
   * so a new member needs a row there.
   */
  ACCEPT_ODDS_CHANGED = 'Accept odds changes',
  ACCEPT_ONLY_HIGHER = 'Accept higher odds only',
  AUTO_CONFIRM_TOTALS = 'Auto-confilrm totals/handicaps',
  DEFAULT_STAKE_SWITCH = 'Default stake',
  MAX_STAKE_SWITCH = 'Add MAX',
  EDIT_FAST_BETS = 'Edit',
  SLIP_SETTINGS_CLICK = 'Settings',
  WIN_BOOST_INFO_CLICK = 'Learn more',
  ONE_STAKE_FOR_SINGLES_SWITCH = 'Stake per bet',
  EMPTY_SLIP_BUTTON = 'HOW TO PLACE A BET',
  EMPTY_SLIP_SETTINGS = 'BET SLIP SETTINGS',
}

/** Calls to action. */
export enum SlipCtaEventDescription {
  /**
   * Here too the value is the click_text, while CTA_BUTTON_TEXTS supplies the action and label.
   */
  FIX_STAKE = 'Correct stake',
  DEPOSITS = 'Deposits',
  ACCEPT_CHANGES = 'Accept changes',
  PLACE_BET = 'Place a bet',
  ADD_MORE_ITEMS = 'Add more events',
  LOGIN = 'LOGIN',
  LIVE_STREAM_LOGIN = 'Log in',
  REMOVE_BET_ITEMS = 'REMOVE',
}

/** Why the slip no longer holds a bet builder. */
export enum BuilderDestroyedReason {
  SINGLE_SELECTION_REMOVED = 'Single selection removed',
  MULTIPLE_SELECTIONS_REMOVED = 'Multiple selections removed',
  BET_MODE_CHANGED = 'Bet mode changed',
  ALL_SELECTIONS_REMOVED = 'All selections removed',
  ACCEPT_SLIP_CHANGES = 'accept slip changes',
  UNKNOWN = 'unknown',
}

/**
 * Sent as the event_label of a deletion. getBetDeleteLabel chooses among the first three by the
 * number of removed ids and the kind of entry; DELETE_ALL is set by the payload for clearing the
 * slip.
 */
export enum BetDeleteLabel {
  STANDARD = 'One bet | standard',
  BB_GROUP = 'Group | bb',
  BB_RUNNER = 'Runner | bb',
  DELETE_ALL = 'All bets',
}
