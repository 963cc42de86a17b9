/*
 * These tables pin the card helpers at their edges: brand detection by leading digits, the holder
 * pattern, the expiry window, the naming and logo of saved cards, and the removal of typed card
 * data from a form snapshot. The functions are called directly with plain values, with no app set
 * up first. Where the clock matters, the test passes its own "now", so the results don't depend on
 * the day of the run.
 */
import { expect, test } from 'vitest'
import { FormControlType } from '@/forms/schema/FormControlType'
import { Theme } from '@/kernel/enums/Theme'
import { getCardType } from './cardBrands'
import { CARD_HOLDER_PATTERN, isExpiryPlausible } from './cardChecks'
import { PaymentsCreditCardBeautifier } from './PaymentsCreditCardBeautifier'
import { paymentsCreditCardLogoMapper } from './paymentsCreditCardLogoMapper'
import { withoutCardSecrets } from './withoutCardSecrets'

// The null row holds near misses of the ranges above it: 622125 and 622926 lie one step outside
// DISCOVER's 622126 and 622925, and 3527 one below JCB's 3528. VISA_ELECTRON's 417500 must also
// win over the plain VISA prefix 4, while 417501 falls back to VISA.
test.each([
  ['AMEX', ['34', '37']],
  ['DINERS', ['300', '305', '309', '361', '389']],
  ['DISCOVER', ['601100', '622126', '622925', '644000', '650000']],
  ['JCB', ['3528', '3589']],
  ['MAESTRO', ['5018', '0604', '6700']],
  ['VISA_ELECTRON', ['417500', '4917']],
  ['VISA', ['4', '417501']],
  ['MIR', ['2200', '2204']],
  ['MASTER_CARD', ['51', '2221', '27']],
  ['HUMO', ['9860']],
  ['UZCARD', ['8600', '5614']],
  [null, ['', '65', '36', '306', '2205', '3527', '622125', '622926', '0000']],
])('the brand %s is that of %j', (brand, numbers) => {
  expect(numbers.map(getCardType)).toEqual(numbers.map(() => brand))
})

test.each([
  ['Ada Lindqvist', true],
  ['j.-p. ', true],
  ['Ada  Lindqvist', false],
  [' Ada', false],
  ['Ada2', false],
  // A pattern that backtracks would not finish this one.
  [`${'A'.repeat(200)}é`, false],
])('the holder %j is valid: %s', (name, isValid) => {
  expect(CARD_HOLDER_PATTERN.test(name)).toBe(isValid)
})

// For 06/30 the limit is midnight at the start of 30 June 2030: that instant still passes, one
// minute later fails. Seen from 15 June 2030, 05/41 is 4003 days ahead and 07/41 is 4064, either
// side of the 4015 allowed. Months 00 and 13 need their own check, because Date rolls them over
// into real dates that lie within the window.
test.each([
  ['06/30', new Date(2030, 5, 30), true],
  ['06/30', new Date(2030, 5, 30, 0, 1), false],
  ['05/41', new Date(2030, 5, 15), true],
  ['07/41', new Date(2030, 5, 15), false],
  ['00/31', new Date(2030, 0, 1), false],
  ['13/31', new Date(2030, 0, 1), false],
])('the expiry %s is plausible on %s: %s', (text, now, isPlausible) => {
  expect(isExpiryPlausible(text, now.getTime())).toBe(isPlausible)
})

test.each([
  ['VISA_ELECTRON', '417500******1234', 'Visa Electron •••• 1234', 'card-visa-electron'],
  ['MASTER_CARD_NEW', '222100**991234', 'MasterCard •••• 1234', 'card-mastercard'],
  ['UZCARD', '1234', ' •••• 1234', 'card-uzcard-light'],
  ['LASER', '**12', 'Laser •••• 12', 'credit-card-unknown'],
])('a saved %s card %s is named "%s"', (type, pan, name, logo) => {
  expect(new PaymentsCreditCardBeautifier(type, pan).getName()).toBe(name)
  expect(paymentsCreditCardLogoMapper(type, Theme.LIGHT).name).toBe(logo)
})

test('a form loses the typed number and code, and keeps the rest', () => {
  const fields = {
    cardnumber: { widget: FormControlType.CardNumber },
    cardnumber_show: { widget: FormControlType.CardNumber, disabled: true },
    cvc: { widget: FormControlType.CardCvv },
  }
  // The shown number keeps its place because its field is disabled, although its widget is a card
  // number too. The holder stays because the schema has no field of that name.
  const kept = { cardnumber_show: '41**11', cardholder: 'Ada' }
  const snapshot = { formData: { ...kept, cardnumber: '4111', cvc: '737' }, touched: new Set(['cvc', 'cardholder']) }

  expect(withoutCardSecrets(snapshot, { fields })).toEqual({ formData: kept, touched: new Set(['cardholder']) })
})
