/*
 * Mounts payment widgets and checks what a parent form would see of them: the rendered text and
 * attributes, and the events that carry the field's name and value. Form widgets come from one map
 * by control type, while the crypto details are mounted directly. No parent answers an event here,
 * so a test that needs the value to come back sets the prop itself.
 */
import { mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { FormControlType } from '@/forms/schema/FormControlType'
import type { FormWrapperWidgetProps } from '@/forms/schema/widgetProps'
import { ServerDate } from '@/kernel/time/ServerDate'
import { NEW_CARD_TOKEN } from '@/payments/core/cards/cardBrands'
import CryptoPaymentData from '@/payments/crypto/CryptoPaymentData.vue'
import { insertText } from '@testing/forms/textField'
import { setUpPayments } from '@testing/payments/setUpPayments'
import { NAME_SURNAME_PATTERN } from './card/useFormCardNameInput'
import { customPaymentsFormWidgets } from './customPaymentsFormWidgets'

beforeEach(async () => void (await setUpPayments()))

/**
 * The name is fixed to field, which the expected events repeat. The given props are spread last
 * and could replace it.
 */
function mountWidget(name: FormControlType, props: Partial<FormWrapperWidgetProps>) {
  const widget = customPaymentsFormWidgets[name]
  if (!widget) throw new Error(`There is no widget ${name}`)
  return mount(widget, { props: { name: 'field', ...props } })
}

test('the security code takes the fourth digit of an American Express card', async () => {
  const wrapper = mountWidget(FormControlType.CardCvv, {})
  insertText(wrapper.get('input').element, '1234')
  expect(wrapper.emitted('input')).toEqual([[{ name: 'field', value: '1234' }]])
})

// The third value is 72 Latin letters and one Cyrillic letter at the very end, so a check of the
// start alone would let it pass. Ada is valid until the pattern also asks for a surname.
test.each([
  { value: 'Ada', lines: ['Latin letters, as on the card'], isValid: true },
  { value: 'Ada  Lindqvist', lines: ['Latin letters, as on the card'], isValid: false },
  { value: `${'Wolfeschlegelstein'.repeat(4)}ж`, lines: ['Latin letters, as on the card'], isValid: false },
  { value: 'Ada', pattern: NAME_SURNAME_PATTERN, lines: ['First name and surname'], isValid: false },
  { value: 'Ada Lindqvist', pattern: NAME_SURNAME_PATTERN, lines: ['First name and surname'], isValid: true },
])('the holder "$value" is valid: $isValid', ({ value, pattern, lines, isValid }) => {
  const wrapper = mountWidget(FormControlType.CardName, { value, extraProperties: { pattern } })
  const shown = wrapper.findAll(isValid ? '.password-rule--success' : '.password-rule--error')
  expect(shown.map((line) => line.text())).toEqual(lines)
})

test.each([
  ['José Müller', 'Jose Muller'],
  ['Siobhán O’Connor', 'Siobhan OConnor'],
  ["D'Arc", 'DArc'],
])('the holder "%s" is taken as "%s"', async (typed, holder) => {
  const wrapper = mountWidget(FormControlType.CardName, {})
  const field = wrapper.get('input')
  insertText(field.element, typed)
  expect(wrapper.emitted('input')?.at(-1)).toEqual([{ name: 'field', value: holder }])
  // The event already carries the plain letters. Handing them back must not rewrite the text while
  // the customer types; the field turns from D'Arc into DArc at the change event.
  await wrapper.setProps({ value: holder })
  expect(field.element.value).toBe(typed)
  await field.trigger('change')
  expect([field.element.value, wrapper.emitted('change')]).toEqual([holder, [[{ name: 'field', value: holder }]]])
})

test('a card number takes the length and the logo of its brand', async () => {
  const wrapper = mountWidget(FormControlType.CardNumber, {})
  const field = wrapper.get('input')
  await field.setValue('34')
  // Two digits are enough to tell the brand. The limit counts spaces too: 15 digits and 3 spaces
  // make 18.
  expect(field.attributes('maxlength')).toBe(String('3400 0000 0000 000'.length))
  expect(wrapper.get('img').attributes('alt')).toBe('amex')
})

test.each([
  { value: undefined, chosen: '1111' },
  { value: '2222', chosen: '2222' },
  { value: NEW_CARD_TOKEN, chosen: NEW_CARD_TOKEN },
  { value: 'gone', chosen: '1111' },
])('a form that opens with the card $value chooses $chosen', ({ value, chosen }) => {
  // With no value, or a token that is not in the list, the first saved card is chosen. The new
  // card's token is kept although no saved card has it.
  const options = { creditCards: [{ token: '1111' }, { token: '2222' }], allowNewCard: true }
  const wrapper = mountWidget(FormControlType.CreditCardSelector, { value, options })
  expect(wrapper.emitted('input')).toEqual([[{ name: 'field', value: chosen }]])
})

test('of many saved cards three show with the chosen one, which is the first', async () => {
  const creditCards = ['1111', '2222', '3333', '4444'].map((end) => ({ token: end, pan: `411111******${end}` }))
  const wrapper = mountWidget(FormControlType.CreditCardSelector, { options: { creditCards, allowNewCard: true } })
  expect(wrapper.emitted('input')).toEqual([[{ name: 'field', value: '1111' }]])
  expect(wrapper.findAll('li')).toHaveLength(3)

  await wrapper.get('button').trigger('click')
  // Inputs 0 to 3 are the saved cards, so index 4 is the new one. Were it not rendered, nothing
  // would be set and the next expectation would still find 1111.
  await wrapper.findAll('input')[4]?.setValue()
  expect(wrapper.emitted('input')?.at(-1)).toEqual([{ name: 'field', value: NEW_CARD_TOKEN }])

  await wrapper.setProps({ value: '4444' })
  await wrapper.get('button').trigger('click')
  expect(wrapper.findAll('li').map((card) => card.text().slice(-4))).toEqual(['1111', '2222', '3333', '4444'])
})

test.each([
  { secondsLeft: 90_061, hint: 'Time left: 01:01:01:01' },
  { secondsLeft: 5, hint: 'Time left: 00:00:05' },
  { secondsLeft: 0, hint: 'The time is up' },
])('payment details with $secondsLeft seconds left say "$hint", also on a slow clock', ({ secondsLeft, hint }) => {
  // The local clock runs 10,000 seconds behind the server. Counted from it, the 5-second row would
  // read 02:46:45. The first row is 86,400 + 3,600 + 60 + 1 seconds, one of each unit.
  vi.spyOn(Date, 'now').mockReturnValue(1_799_990_000_000)
  ServerDate.setServerTime(1_800_000_000_000)
  const props = { expires: 1_800_000_000 + secondsLeft, fields: [{ label: 'Address', value: 'abc' }] }
  const wrapper = mount(CryptoPaymentData, { props })
  expect(wrapper.text()).toContain(hint)
  expect(wrapper.get('input').element.value).toBe('abc')
})
