/**
 * Label of the button for reading about the sport bonus wallet.
 */
export default {
  TOVU_SPORT_BONUS_WALLET_MORE_BUTTON: 'Learn more',
}
