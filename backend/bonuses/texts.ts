/**
 * Maps text keys to English wording for balances and sport bonuses.
 */
export default {
  JSPACC_ACC_BALANCE: 'Balance',
  TOVU_MAIN_BALANCE: 'Main balance',
  TOVU_SPORT_BONUS_EXCHANGE_ERROR_MESSAGE: 'This bonus has nothing to collect yet.',
}
