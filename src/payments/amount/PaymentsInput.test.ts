/*
 * Checks the amount field from the typed text to the value it reports, and then the quick amounts
 * beside it. The parser is tested alone; the rest mounts real components on top of a payments
 * setup. Tests of the field go through mountInput and compare what stands in the field with the
 * last emitted value, since the two may differ while somebody types. Those that type focus the
 * field first, because focus is what clears the start value.
 */
import { mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import type { LocationQueryRaw } from 'vue-router'
import type { InputValueEvent } from '@/forms/inputs/core/inputEvents'
import { insertText, showText } from '@testing/forms/textField'
import { setUpPayments } from '@testing/payments/setUpPayments'
import { getParsedValue } from './amountText'
import PaymentsFastSumInput from './PaymentsFastSumInput.vue'
import PaymentsInput from './PaymentsInput.vue'
import type { PaymentsInputProps } from './usePaymentsInput'

// One test switches to fake timers. Restoring them here, and not at its end, also covers a run in
// which it fails halfway.
afterEach(() => void vi.useRealTimers())

/**
 * The address is set before mounting, because the field takes its start value from the query as it
 * mounts. The tick afterwards lets that value reach the DOM. A query whose sum is undefined counts
 * as one without a sum.
 */
async function mountInput(props: PaymentsInputProps, query?: LocationQueryRaw) {
  const { router } = await setUpPayments()
  await router.push({ path: '/deposits/depcard', query })
  const wrapper = mount(PaymentsInput, { props: { currency: 'USD', ...props } })
  await nextTick()
  const reported = () => wrapper.emitted<[InputValueEvent]>('input')?.at(-1)?.[0].target.value
  return { wrapper, field: wrapper.get('input'), reported }
}

// Beyond cutting decimals, the rows fix the zeros: "007" shrinks to "07" because a run of leading
// zeros becomes one, and a lone "0" becomes empty. Whole modes drop everything from the first
// separator on, so "1 000,50" is 1000 and not 100050.
test.each([
  ['1.234,5', {}, '1.23'],
  ['12,345', {}, '12,34'],
  ['12.', {}, '12'],
  ['007', {}, '07'],
  ['0', {}, ''],
  ['1 000,50', { deposit: true }, '1000'],
  ['1 2,9', { isInt: true }, '12'],
])('"%s" typed in mode %o is "%s"', (text, mode, parsed) => expect(getParsedValue(text, mode)).toBe(parsed))

// A sum in the address wins over the default even when it is unreadable: "abc" gives no number, so
// the minimum of 10 is taken and not the default of 50. Deposits round up, 110.5 to 111, unless
// that would pass the maximum: 99.5 becomes 99.
test.each([
  { props: { minAmount: 10 }, sum: '250', start: '250' },
  { props: { minAmount: 10, defaultInitInputValue: 50 }, sum: 'abc', start: '10' },
  { props: { maxAmount: 100, defaultInitInputValue: 500 }, start: '100' },
  { props: { deposit: true, minAmount: 10 }, sum: '110.5', start: '111' },
  { props: { deposit: true, minAmount: 10.5 }, start: '11' },
  { props: { deposit: true, maxAmount: 99.5, defaultInitInputValue: 500 }, start: '99' },
])('with $props and the sum $sum it starts at $start', async ({ props, sum, start }) => {
  expect((await mountInput(props, { sum })).reported()).toBe(start)
})

// The parser alone would cut 20.25 to 20, so a pushed deposit has to be rounded before it is
// parsed.
test('a deposit rounds a pushed amount up, instead of dropping its point', async () => {
  const { wrapper, reported } = await mountInput({ deposit: true })
  await wrapper.setProps({ inputValue: '20.25' })
  expect(reported()).toBe('21')
})

test('the start value makes way for typing, and comes back when nothing was typed', async () => {
  const { wrapper, field, reported } = await mountInput({ defaultInitInputValue: 50 })
  await field.trigger('focus')
  // The emptied field still names its amount in the placeholder. The \s also matches a no-break
  // space after the currency sign.
  expect([field.element.value, wrapper.text()]).toEqual(['', expect.stringMatching(/\$\s50/)])
  // As a bonus does, whose minimum is below the amount.
  await wrapper.setProps({ defaultInitInputValue: 25 })
  // Leaving the field restores the 50 that was set aside on focus; reading the default again would
  // give 25.
  await field.trigger('blur')
  expect([field.element.value, reported()]).toEqual([expect.stringContaining('50'), '50'])
})

test('a screen reader hears what is wrong with an amount, and not at the first digit', async () => {
  const { wrapper, field } = await mountInput({ minAmount: 10, maxAmount: 500 })
  const heard = () => wrapper.find('[role=alert]').text()
  // Only now, so that the routing and mounting above run on real timers.
  vi.useFakeTimers()
  await field.trigger('focus')
  await field.setValue('2')
  // The 2 is below the minimum of 10, but may be the start of 25, so the alert exists and is still
  // empty.
  expect(heard()).toBe('')
  await field.setValue('25')
  await vi.advanceTimersByTimeAsync(5000)
  // The 25 was in range before the wait was over, so the first 2 is never announced.
  expect(wrapper.find('[role=alert]').exists()).toBe(false)
  await field.setValue('2')
  await vi.advanceTimersByTimeAsync(5000)
  expect(heard()).toMatch(/^The amount is outside the limits: \$\s10.* - \$\s500/)
})

// The whole part of 0.5 is 0, so a check for an empty amount that looked only at whole numbers
// would wipe it on blur.
test('an amount below one stays in the field when it is left', async () => {
  const { field } = await mountInput({})
  await field.trigger('focus')
  await field.setValue('0.5')
  await field.trigger('blur')
  expect(field.element.value).toMatch(/0\.50$/)
})

test.each([
  { props: { bonus: true, isInt: true }, typed: '2,500', shown: '2500', sent: '2500' },
  { props: { deposit: true }, typed: '1,000', shown: '1000', sent: '1000' },
  { props: { deposit: true }, typed: '25.50', shown: '25.', sent: '25' },
  { props: { deposit: true }, typed: '25,50', shown: '25,50', sent: '25' },
])('with $props, $typed is typed as $shown, and stands as the $sent that is sent once it is left', async (whole) => {
  const { field, reported } = await mountInput(whole.props)
  await field.trigger('focus')
  // One character at a time, with a tick after each, so that the value handed back to the field
  // can disturb the typing as it would by hand.
  for (const character of whole.typed) {
    insertText(field.element, character)
    await nextTick()
  }
  expect([field.element.value, reported()]).toEqual([whole.shown, whole.sent])
  await field.trigger('change')
  await field.trigger('blur')
  // Once left, the field shows the stored amount instead of the typed text. Stripping all but
  // digits removes the currency sign and the grouping.
  expect([field.element.value.replace(/\D/g, ''), reported()]).toEqual([whole.sent, whole.sent])
})

test('correcting a decimal keeps the point, so 12.5 becomes 12.7 and not 127', async () => {
  const { field, reported } = await mountInput({})
  await field.trigger('focus')
  insertText(field.element, '12.5')
  await nextTick()
  // Deleting the 5 leaves "12.", which parses to the same 12 as the stored amount, and that is why
  // the typed text with its point may stay.
  showText(field.element, '12.|').dispatchEvent(new InputEvent('input', { inputType: 'deleteContentBackward' }))
  await nextTick()
  insertText(field.element, '7')
  expect([field.element.value, reported()]).toEqual(['12.7', '12.7'])
})

// A maximum of 64 below a minimum of 100 makes no range, so only the minimum is named. A step of
// 50 offers its first three multiples. With a step of 0.1, 3 must pass although a plain
// floating-point remainder is not 0.
test.each([
  { props: { minAmount: 100 }, typed: '99', error: /Minimum: \$\s100/ },
  { props: { minAmount: 100, maxAmount: 64 }, typed: '64', error: /Minimum: \$\s100/ },
  { props: { allowedIncrement: 50 }, typed: '120', error: /50, 100, 150/ },
  { props: { allowedIncrement: 0.1 }, typed: '3', error: /^$/ },
  { props: { balance: 12.5 }, typed: '13', error: /more than your balance/ },
  { props: { balance: 12.5 }, typed: '12.75', error: /^$/ },
])('with $props, $typed shows $error', async ({ props, typed, error }) => {
  const { wrapper, field } = await mountInput(props)
  await field.trigger('focus')
  await field.setValue(typed)
  const shown = wrapper.findAll('.input-hint__error').map((line) => line.text())
  expect(shown.join()).toMatch(error)
})

// MAX is left out when the largest suggestion already reaches the maximum, or when only
// suggestions are taken. In the last row the balance caps the maximum of 5,000 at 1,000, and MAX
// takes the place of the equal chip.
test.each([
  { props: { isDeposit: true, maxAmount: 1000 }, chips: ['100', '500', '1,000'] },
  { props: { isDeposit: true, minAmount: 200, maxAmount: 5000 }, chips: ['500', '1,000', 'MAX'] },
  { props: { isDeposit: true, maxAmount: 5000, allowedIncrement: 500 }, chips: ['500', '1,000', 'MAX'] },
  { props: { isDeposit: true, maxAmount: 5000, allowInputSuggestedAmountsOnly: true }, chips: ['100', '500', '1,000'] },
  { props: { maxAmount: 5000 }, chips: ['100', '500', 'MAX'] },
])('with $props and a balance of 1,000 the quick amounts are $chips', async ({ props, chips }) => {
  await setUpPayments()
  const wrapper = mount(PaymentsFastSumInput, {
    props: { ...props, suggestedAmounts: [100, 500, 1000], isFastSumMaxEnabled: true },
  })
  expect(wrapper.findAll('[aria-pressed]').map((chip) => chip.text().replace(/^\$\s/, ''))).toEqual(chips)
})
