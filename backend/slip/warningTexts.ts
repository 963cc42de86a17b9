/**
 * Messages for a bet slip that cannot do what was asked: an unsuitable or expired free bet, a full
 * slip, a limited market or a technical error. The placeholder {count} is the most selections a
 * slip holds.
 */
export default {
  TOVU_FREE_BET_IS_NOT_ACCEPTED: 'Free bet not accepted',
  TOVU_FREEBET_NOT_ACCEPTED: 'This bet does not meet the terms of your free bet.',
  TOVU_FREE_BET_EXPIRED_CAPTION: 'Your free bet has expired',
  TOVU_SLIP_ENTRY_LIMIT_REACHED_CAPTION: 'Your bet slip is full',
  TOVU_SLIP_ENTRY_LIMIT_REACHED_DESCRIPTION: 'It holds up to {count} selections. Remove one to add another.',
  TOVU_MARKET_LIMIT_CAPTION: 'This market is limited',
  TOVU_MARKET_LIMIT_DESCRIPTION: 'It takes no more bets at the moment. Please choose another selection.',
  TOVU_SLIP_UNABLE_TO_ADD: 'The selection could not be added',
  TOVU_CONNECTION_ERROR_RETRY: 'Retry',
  TOVU_OPERATION_FAILED: 'That did not work',
  TOVU_TECHNICAL_ERROR: 'A technical error has occurred. Please try again.',
}
