/**
 * Supplies the short captions and explanations for the balances, looked up by text key; unlike the
 * articles, these are plain strings without markup.
 */
export default {
  TOVU_MY_BALANCE: 'My balance',
  TOVU_HEADER_BONUS_LABEL: 'A bonus is waiting',
  TOVU_CBC_BALANCE: 'Casino bonus',
  TOVU_PROFILE_SPORT_BONUS_BALANCE: 'Sports bonus',
  TOVU_PROFILE_SPORT_BONUS_AVAILABLE_BALANCE: 'Sports bonus, ready',
  TOVU_PROFILE_CASHBACK_BALANCE_CAPTION: 'Cashback',
  TOVU_WHAT_IS_CBC_BALANCE: 'What is the casino bonus?',
  TOVU_WHAT_IS_SBC_BALANCE: 'What is the sports bonus?',
  TOVU_WHAT_IS_MAIN_BALANCE: 'What is the main balance?',
  TOVU_MAIN_BALANCE_DES: 'Your own money: deposits, winnings and collected bonuses. You can stake it or withdraw it.',
}
