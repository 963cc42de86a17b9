export enum BetSlipResultState {
  /** No placement is running and no result is shown. */
  INITIAL = 'initial',
  /** The first request is on its way. */
  PENDING = 'pending',
  /** The server is still accepting the bet; the same request will go again. */
  WAIT_FOR_RETRY = 'wait_for_retry',
  /** At least one bet was accepted. */
  SUCCESS = 'success',
  ERROR = 'error',
}

/** What the slip keeps when a successful result is left. */
export enum LeaveSlipResultChoice {
  CLEAR_ALL = 'clear_all',
  SAVE_ALL = 'save_all',
  SAVE_UNACCEPTED = 'save_unaccepted',
}

/** Why a bet failed that was placed on the return from a deposit. */
export enum SlipDepositReturnErrorKind {
  CLOSED_LINE = 'CLOSED_LINE',
  ODDS_CHANGED = 'ODDS_CHANGED',
  TOTALS_CHANGED = 'TOTALS_CHANGED',
  MULTI_UNACCEPTED = 'MULTI_UNACCEPTED',
  DEPOSIT_FAIL = 'DEPOSIT_FAIL',
  PLACE_BET = 'PLACE_BET',
}
