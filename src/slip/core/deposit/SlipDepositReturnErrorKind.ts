/** Why a bet failed that was placed on the return from a deposit. */
export enum SlipDepositReturnErrorKind {
  CLOSED_LINE = 'CLOSED_LINE',
  ODDS_CHANGED = 'ODDS_CHANGED',
  TOTALS_CHANGED = 'TOTALS_CHANGED',
  MULTI_UNACCEPTED = 'MULTI_UNACCEPTED',
  DEPOSIT_FAIL = 'DEPOSIT_FAIL',
  PLACE_BET = 'PLACE_BET',
}
