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
