/**
 * Maps text keys to short English labels for slides and buttons.
 */
export default {
  TOVU_NEXT_SLIDE: 'Next slide',
  TOVU_PREVIOUS_SLIDE: 'Previous slide',
  TOVU_SLIDE: 'Slide',
  TOVU_DEPOSIT_FUNDS: 'Deposit',
  TOVU_SHOW_MORE: 'Show more',
}
