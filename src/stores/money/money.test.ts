/*
 * Checks money from three sides: `formatMoney` with settings given by hand, the same formatting
 * fed by the live stores, and the input handler run on a DOM element. Both tables hold one case
 * per row, and formatted text is compared only after its spaces are made plain.
 */
import { expect, test } from 'vitest'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useI18nStore } from '@/stores/i18n/useI18nStore'
import { useRootStore } from '@/stores/root/useRootStore'
import { setUpApp } from '@testing/setUpApp'
import { formatMoney, type FormatMoneyOptions, type MoneySettings } from './formatMoney'
import { handleNumberInput } from './handleNumberInput'
import { useCurrencyStore } from './useCurrencyStore'
import { useFormatLoyaltyPoints, useFormatMoney } from './useFormatMoney'

/**
 * `Intl.NumberFormat` puts a no-break space between code and number, which would fail a comparison
 * with the plain spaces typed in the table.
 */
const withPlainSpaces = (text: string) => text.replace(/\s/g, ' ')

// The two VND rows differ in where the currency comes from. Named in the options, it is the code
// that the reduction looks at, and 2,500,000 / 1000 gives "2,500K". Known from the settings alone,
// the placeholder code is looked at instead, so the amount stays whole.
test.each<[number, FormatMoneyOptions, Partial<MoneySettings>, string]>([
  [10, {}, {}, '$ 10'],
  [10.5, {}, {}, '$ 10.50'],
  [0, {}, {}, '$ 0.00'],
  [1234.5, {}, { currency: 'EUR', locale: 'de' }, '1.234,50 €'],
  [10.5, { locale: 'de' }, {}, '$ 10.50'],
  [10.5, { currency: 'BRL', locale: 'de' }, {}, '10,50 R$'],
  [10, { currency: 'USDT' }, {}, 'USDT 10'],
  [10, { currency: 'RMB' }, {}, '¥ 10'],
  [10.5, { hideCurrency: true }, {}, '10.50'],
  [10.5, { maximumFractionDigits: 0 }, {}, '$ 11'],
  [10, { minimumFractionDigits: 2 }, {}, '$ 10.00'],
  [12.9, { currency: 'P' }, { locale: 'de' }, '12 P'],
  [-12.9, { currency: 'P' }, {}, '-12 P'],
  [12.1, { currency: 'P', roundUpLoyaltyPoints: true, hideCurrency: true }, {}, '13'],
  [12.9, { currency: 'P' }, { hasPointsDecimals: true }, '12.90 P'],
  [12.9, { currency: 'KCC' }, {}, 'P 12'],
  [10, {}, { currency: 'ARS', locale: 'es-AR' }, '$10'],
  [10, {}, { currency: 'SEK', locale: 'es-AR' }, 'kr 10'],
  [2_500_000, { currency: 'VND', reduceAmount: 1_000_000 }, {}, '2,500K'],
  [2_500_000, { reduceAmount: 1_000_000 }, { currency: 'VND' }, 'đ 2,500,000'],
  [1500, { shortNumbers: true }, { allowsShortNumbers: true }, '$ 1.5K'],
  [1500, { shortNumbers: true }, {}, '$ 1,500'],
])('%s with %j under %j reads %s', (value, options, settings, text) => {
  const usual = { currency: 'USD', locale: 'en', hasPointsDecimals: false, allowsShortNumbers: false }
  expect(withPlainSpaces(formatMoney(value, options, { ...usual, ...settings }))).toBe(text)
})

test("uses the customer's currency only while logged in, and survives a language that is no locale", async () => {
  await setUpApp()
  const format = useFormatMoney()
  useCurrencyStore().setCurrency('GBP')
  useI18nStore().setLocale('e!_US')
  // The one `format` made above serves all three states, since it reads the stores at each call:
  // the default for a guest, then the site's EUR, and GBP only after the login, though it was set
  // first.
  const shown = [format(5)]
  useRootStore().setDefaultUICurrency('EUR')
  shown.push(format(5))
  useAuthStore().setLoggedIn(true)
  shown.push(format(5), useFormatLoyaltyPoints()(1234))
  expect(shown.map(withPlainSpaces)).toEqual(['$ 5', '€ 5', '£ 5', '1234 P'])
})

// `kept` is the returned value and `field` the text left in the input. They part for "05": the
// lone zero is cut from the value, but the field is written back only when its marks were changed
// or the text was refused.
test.each([
  { typed: '1,5', previous: '1', digits: 2, kept: '1.5', field: '1.5' },
  { typed: '1.555', previous: '1.55', digits: 2, kept: '1.55', field: '1.55' },
  { typed: '05', previous: '0', digits: 2, kept: '5', field: '05' },
  { typed: '00', previous: '0', digits: 2, kept: '0', field: '0' },
  { typed: '.5', previous: '', digits: 2, kept: '', field: '' },
  { typed: '1,000', previous: '1,00', digits: 0, kept: '1000', field: '1000' },
  { typed: '25,50', previous: '25,5', digits: 0, kept: '25,50', field: '25,50' },
  { typed: '25.5', previous: '25.', digits: 0, kept: '25.', field: '25.' },
  { typed: '', previous: '1', digits: 0, kept: '', field: '' },
  { typed: '123456', previous: '12345', digits: 0, kept: '12345', field: '12345' },
])('typing "$typed" after "$previous" keeps "$kept"', ({ typed, previous, digits, kept, field }) => {
  const input = Object.assign(document.createElement('input'), { value: typed })
  let result: string | undefined
  // The handler reads `event.target`, which is set by dispatching. Listeners run synchronously, so
  // `result` is filled once `dispatchEvent` returns.
  input.addEventListener('input', (event) => (result = handleNumberInput(event, previous, digits, 5)))
  input.dispatchEvent(new Event('input'))
  expect([result, input.value]).toEqual([kept, field])
})
