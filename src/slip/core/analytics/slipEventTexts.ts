/*
 * Holds the fixed analytics texts of the slip's buttons and switches in three tables keyed by the
 * event enums. useSlipEventLogging looks up a row by its enum member and merges it into the event.
 * Each table is a Record over a whole enum, so a member without a row does not compile.
 */
import { ActionEventId, SlipCtaEventDescription, SlipSystemEventDescription } from './slipEventEnums'

interface EventTexts {
  event_action: string
  event_label: string
}

export const SLIP_MODAL_LABEL = 'Bet slip modal'
export const SLIP_SETTINGS_LABEL = 'Bet slip settings'

/**
 * Shared by the cancel button and the remove button, so both answers are reported under one action
 * and differ in click text and label.
 */
const REMOVE_ALL_ACTION = 'Remove all bet slip events popup click'
const GENERAL_SETTINGS_ACTION = 'Bet slip general settings click'
const QUICK_SETTINGS_ACTION = 'Bet slip quick settings click'
const EMPTY_SLIP_ACTION = 'Bet empty slip settings click'
/**
 * Several rows point to this one object, so it must not be mutated. Their events share action and
 * label, and click_text tells them apart.
 */
const SUMMARY_BUTTON: EventTexts = { event_action: 'Bet slip summary button click', event_label: SLIP_MODAL_LABEL }

/**
 * The second argument replaces the action alone; the label stays 'Bet slip alert'.
 */
function alertButton(text: string, action = 'Bet slip alert popup modal click') {
  return { click_text: text, event_action: action, event_label: 'Bet slip alert' }
}

/**
 * Rows bring their own click_text, since the ids are not readable texts. Ids may share the same
 * texts: BET_FAIL_CLOSE and UNABLE_TO_SHARE_CLOSE both send 'CLOSE' with the same action and
 * label.
 */
export const ACTION_BUTTON_TEXTS: Record<ActionEventId, EventTexts & { click_text: string }> = {
  [ActionEventId.GO_TO_FULL_HISTORY]: {
    click_text: 'Bet slip details click',
    event_action: 'Full betting history',
    event_label: SLIP_MODAL_LABEL,
  },
  [ActionEventId.KEEP_IN_SLIP]: alertButton('KEEP IN BET SLIP'),
  [ActionEventId.AFTER_PLACED_MY_BETS]: alertButton('My bets'),
  [ActionEventId.KEEP_REJECTED]: alertButton('KEEP REJECTED BETS'),
  [ActionEventId.CLEAR_AND_CLOSE]: alertButton('DELETE ALL & CLOSE'),
  [ActionEventId.BET_DONE]: alertButton('DONE'),
  [ActionEventId.BET_FAIL_CLOSE]: alertButton('CLOSE'),
  [ActionEventId.CHANGE_LIMIT]: alertButton('CHANGE LIMIT'),
  [ActionEventId.AFTER_SHARE_SOME_BETS_EXPIRED]: alertButton('GO TO BET SLIP'),
  [ActionEventId.UNABLE_TO_SHARE_CLOSE]: alertButton('CLOSE'),
  [ActionEventId.CANCEL_REMOVE_BET_EVENTS]: alertButton('CANCEL', REMOVE_ALL_ACTION),
  [ActionEventId.COMBO_BOOST_CLOSE]: alertButton('CLOSE', 'Multi bet bonus details popup click'),
}

/**
 * Just the action is kept here, because the logger gives all of these events the label
 * SLIP_MODAL_LABEL.
 */
export const SYSTEM_EVENT_ACTIONS: Record<SlipSystemEventDescription, string> = {
  [SlipSystemEventDescription.ACCEPT_ODDS_CHANGED]: GENERAL_SETTINGS_ACTION,
  [SlipSystemEventDescription.ACCEPT_ONLY_HIGHER]: GENERAL_SETTINGS_ACTION,
  [SlipSystemEventDescription.AUTO_CONFIRM_TOTALS]: GENERAL_SETTINGS_ACTION,
  [SlipSystemEventDescription.DEFAULT_STAKE_SWITCH]: QUICK_SETTINGS_ACTION,
  [SlipSystemEventDescription.MAX_STAKE_SWITCH]: QUICK_SETTINGS_ACTION,
  [SlipSystemEventDescription.EDIT_FAST_BETS]: 'Bet slip stake edition click',
  [SlipSystemEventDescription.SLIP_SETTINGS_CLICK]: 'Bet slip modal settings click',
  [SlipSystemEventDescription.WIN_BOOST_INFO_CLICK]: 'Bet multi bonus details click',
  [SlipSystemEventDescription.ONE_STAKE_FOR_SINGLES_SWITCH]: 'Bet slip stake per bet settings click',
  [SlipSystemEventDescription.EMPTY_SLIP_BUTTON]: EMPTY_SLIP_ACTION,
  [SlipSystemEventDescription.EMPTY_SLIP_SETTINGS]: EMPTY_SLIP_ACTION,
}

/**
 * No click_text in these rows: the logger adds the enum value itself.
 */
export const CTA_BUTTON_TEXTS: Record<SlipCtaEventDescription, EventTexts> = {
  [SlipCtaEventDescription.FIX_STAKE]: SUMMARY_BUTTON,
  [SlipCtaEventDescription.DEPOSITS]: { event_action: 'Deposit lead button clicks', event_label: 'Bet slip' },
  [SlipCtaEventDescription.ACCEPT_CHANGES]: SUMMARY_BUTTON,
  [SlipCtaEventDescription.PLACE_BET]: SUMMARY_BUTTON,
  [SlipCtaEventDescription.ADD_MORE_ITEMS]: SUMMARY_BUTTON,
  [SlipCtaEventDescription.LOGIN]: { event_action: 'Login start click', event_label: 'Bet slip' },
  [SlipCtaEventDescription.LIVE_STREAM_LOGIN]: { event_action: 'Login start click', event_label: 'Live stream bets' },
  [SlipCtaEventDescription.REMOVE_BET_ITEMS]: { event_action: REMOVE_ALL_ACTION, event_label: SLIP_MODAL_LABEL },
}
