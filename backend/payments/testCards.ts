/** Any other number that passes the Luhn check pays at once. */
export const TEST_CARDS = {
  paid: '4111111111111111',
  withBankPage: '5555555555554444',
  declined: '4000000000000002',
}

const spaced = (number: string) => number.replace(/\d{4}(?!$)/g, '$&\u00A0')

/** Stands under the field in which the number is typed. */
export const TEST_CARD_HINTS = {
  deposit: `Test cards: ${spaced(TEST_CARDS.paid)} pays at once, ${spaced(TEST_CARDS.withBankPage)} asks at the bank’s page, ${spaced(TEST_CARDS.declined)} is declined.`,
  withdrawal: `Test card: ${spaced(TEST_CARDS.paid)}`,
}
