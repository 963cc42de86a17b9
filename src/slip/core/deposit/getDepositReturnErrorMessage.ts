/*
 * Turns the kind of a failed deposit return into its translated text, or into an empty string when
 * there is no failure.
 */
import { SlipDepositReturnErrorKind } from './SlipDepositReturnErrorKind'

/**
 * The Record type makes a new kind fail to compile until it has a key here.
 */
const TEXT_KEYS: Record<SlipDepositReturnErrorKind, string> = {
  [SlipDepositReturnErrorKind.CLOSED_LINE]: 'TOVU_SLIP_DEPOSIT_CLOSED_LINE',
  [SlipDepositReturnErrorKind.ODDS_CHANGED]: 'TOVU_SLIP_DEPOSIT_ODDS_CHANGED',
  [SlipDepositReturnErrorKind.TOTALS_CHANGED]: 'TOVU_SLIP_DEPOSIT_TOTALS_CHANGED',
  [SlipDepositReturnErrorKind.MULTI_UNACCEPTED]: 'TOVU_SLIP_DEPOSIT_MULTI_UNACCEPTED',
  [SlipDepositReturnErrorKind.DEPOSIT_FAIL]: 'TOVU_SLIP_DEPOSIT_FAIL_ERROR',
  [SlipDepositReturnErrorKind.PLACE_BET]: 'TOVU_SLIP_DEPOSIT_FAIL_ERROR',
}

export function getDepositReturnErrorMessage(
  kind: SlipDepositReturnErrorKind | null,
  $t: (key: string) => string,
): string {
  return kind ? $t(TEXT_KEYS[kind]) : ''
}
