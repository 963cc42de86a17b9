export default {
  TOVU_DEPOSIT_FUNDS: 'Deposit',
  TOVU_SHOW_MORE: 'Show more',
}
