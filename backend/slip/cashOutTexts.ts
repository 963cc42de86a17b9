/**
 * Wording for cashing out a bet, from the question through a changed offer to the outcome. An
 * unknown outcome has its own text, since it must claim neither success nor failure to the
 * customer.
 */
export default {
  TOVU_CASHOUT_DETAILS_BUTTON_LABEL: 'Cash out',
  TOVU_BET_EXPRESS_MULTIPLICITY: '{COUNT} selections',
  TOVU_CASHOUT_QUESTION: 'Cash out this bet?',
  TOVU_CASHOUT_HINT: 'You get the offer now, whatever the result.',
  TOVU_CASHOUT_OFFER: 'Offer',
  TOVU_CASHOUT_CHANGED: 'The offer has changed',
  TOVU_CASHOUT_CHANGED_HINT: 'Check the new amount and confirm again.',
  TOVU_CASHOUT_SUCCESS: 'Bet cashed out',
  TOVU_CASHOUT_SUCCESS_HINT: '{amount} has been added to your balance.',
  TOVU_CASHOUT_UNKNOWN: 'We do not know whether your bet was cashed out. My bets shows it if it is still open.',
  TOVU_CASHOUT_NOT_DONE: 'Your bet was not cashed out.',
  TOVU_CASHOUT_ERROR: 'Cash-out is not available',
}
