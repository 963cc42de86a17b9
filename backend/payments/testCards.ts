/** Any other number that passes the Luhn check pays at once. */
export const TEST_CARDS = {
  paid: '4111111111111111',
  withBankPage: '5555555555554444',
  declined: '4000000000000002',
}
