/*
 * Checks how amounts enter the money fields, by paste and by typing, and how they are shown.
 * Pastes go straight to `handleNumberPaste` on a bare input, while typing, focus and leaving the
 * field go through mounted components. In the pictures of a field, one `|` marks the caret and two
 * enclose the selection.
 */
import { expect, test } from 'vitest'
import { nextTick } from 'vue'
import { useRootStore } from '@/stores/root/useRootStore'
import { mountInput } from '@testing/forms/mountInput'
import { setUpApp } from '@testing/setUpApp'
import { insertText, pasteText, readText, showText } from '@testing/forms/textField'
import { handleNumberPaste } from './numberPaste'
import PaymentInput from './PaymentInput.vue'
import SmartCurrencyInput from './SmartCurrencyInput.vue'

/**
 * Returns what the handler makes of the field's whole text, not just of the pasted part, or
 * undefined if it never ran.
 */
function paste(text: string, fractionDigits: number, picture = '|') {
  const field = showText(document.createElement('input'), picture)
  let result: string | undefined
  field.addEventListener('paste', (event) => (result = handleNumberPaste(event, field.value, fractionDigits, 12)))
  pasteText(field, text)
  return result
}

// A single mark before exactly three digits counts as grouping, so `1,234` is 1234, but not after
// 0 or after four digits: `1234,567` is a fraction. Where both marks occur, the last one starts
// the decimals. Surplus decimals are cut, not rounded. The last two rows meet the 12 that `paste`
// hands over: thirteen whole digits give nothing, while eleven digits with cents lose only the
// cents.
test.each([
  ['12.50', '12', '12.50'],
  ['0.05', '0', '0.05'],
  ['.5', '0', '0.5'],
  ['007.5', '7', '7.5'],
  ['12.', '12', '12'],
  ['1.000', '1000', '1000'],
  ['1,234', '1234', '1234'],
  ['1234,567', '1234', '1234.56'],
  ['0.500', '0', '0.50'],
  ['1 234,56 kr.', '1234', '1234.56'],
  ['$1,234.56', '1234', '1234.56'],
  ['1.234,567', '1234', '1234.56'],
  ['1,234,567', '1234567', '1234567'],
  ['Rs. 1,00,000', '100000', '100000'],
  ['no digits', '', ''],
  ['1234567890123', '', ''],
  ['12345678901.25', '12345678901', '12345678901'],
])('pasting "%s" gives "%s" as a whole amount and "%s" with cents', (text, whole, withCents) => {
  expect([paste(text, 0), paste(text, 2)]).toEqual([whole, withCents])
})

test('three digits after a single mark are a fraction in a field that has room for them', () => {
  // A mark that occurs twice can only be grouping, even with room for eight decimals.
  expect([paste('1,234', 8), paste('1,234,567', 8)]).toEqual(['1.234', '1234567'])
})

test('a paste replaces only the selection', () => {
  // In the first case 23 gives way to 9.50 in a field without decimals, which leaves 1, 9 and 4.
  // In the second, 9 takes the place of the 2 and the old cents stay.
  expect([paste('9.50', 0, '1|23|4'), paste('9', 2, '1|2|.75')]).toEqual(['194', '19.75'])
})

test('a payment amount is formatted only while the field is left alone', async () => {
  await setUpApp()
  const { field } = mountInput(PaymentInput, { value: '1500' })
  expect(field.value).toMatch(/^\$\s?1,500$/)
  field.focus()
  await nextTick()
  expect(field.value).toBe('1500')
})

test('a point without decimals goes when the field is left', async () => {
  await setUpApp()
  const { field, events } = mountInput(SmartCurrencyInput, { value: '12' })
  insertText(showText(field, '12|'), '.')
  field.dispatchEvent(new Event('change'))
  await nextTick()
  // The `input` event still carries the point, since decimals may follow; only `change` takes it
  // away.
  expect([field.value, events]).toEqual(['12', ['input:12.', 'change:12']])
})

// With cents, the first mark typed is the decimal point in both locales and two digits may follow
// it, so `1,234,567` ends as 1.23. A whole amount takes in grouped thousands, and the same keys
// give 1234567.
test.each([
  { locale: 'en', typed: '10,000', whole: '10000', withCents: '10.00' },
  { locale: 'en', typed: '12,000.50', whole: '12000', withCents: '12.00' },
  { locale: 'en', typed: '1,234,567', whole: '1234567', withCents: '1.23' },
  { locale: 'en', typed: '12.505', whole: '12', withCents: '12.50' },
  { locale: 'en', typed: '12,5', whole: '12', withCents: '12.5' },
  { locale: 'de', typed: '10.000', whole: '10000', withCents: '10.00' },
  { locale: 'de', typed: '12.000,50', whole: '12000', withCents: '12.00' },
  { locale: 'de', typed: '12,505', whole: '12505', withCents: '12.50' },
  { locale: 'de', typed: '12.5', whole: '12', withCents: '12.5' },
])('where amounts are written as in "$locale", typing "$typed" gives $whole or $withCents', async (example) => {
  await setUpApp()
  useRootStore().formatMoneyLocale = example.locale
  for (const [maximumFractionDigits, value] of [
    [0, example.whole],
    [2, example.withCents],
  ]) {
    const { field, props } = mountInput(PaymentInput, { maximumFractionDigits })
    field.focus()
    // Unlike a paste, which arrives complete, typing makes the field judge a mark before it knows
    // the digits behind it. The tick lets each new value be rendered before the next key.
    for (const character of example.typed) {
      insertText(field, character)
      await nextTick()
    }
    field.dispatchEvent(new Event('change'))
    expect(props.value).toBe(value)
  }
})

test('a currency field refuses a third decimal in place, and shows its sign with a digit', async () => {
  await setUpApp()
  const { wrapper, field, props } = mountInput(SmartCurrencyInput)
  expect(wrapper.text()).toBe('')
  for (const character of '12.55') {
    insertText(field, character)
    await nextTick()
  }
  // The 7 would make the text 12.575, a third decimal. The field must keep both its text and its
  // caret, not push out the last digit to make 12.57.
  insertText(showText(field, '12.5|5'), '7')
  expect([readText(field), props.value, wrapper.text()]).toEqual(['12.5|5', '12.55', '$12.55'])
})
