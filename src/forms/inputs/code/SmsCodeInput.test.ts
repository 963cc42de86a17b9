/*
 * Edits the cells as typing, pasting and autofill do, then compares the code that the owner holds
 * with the order of the reported events.
 */
import { mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { mountInput } from '@testing/forms/mountInput'
import { setUpApp } from '@testing/setUpApp'
import { insertText, pasteText } from '@testing/forms/textField'
import SmsCodeInput from './SmsCodeInput.vue'

beforeEach(async () => void (await setUpApp()))

// In "12-34" the dash takes up a cell, left empty, because four digits do not fill six cells and
// the text is spread as it stands. "Code: 123 456" has exactly six, so only its digits count. In
// the last row the final digit stays 6, yet the code changed, so "filled" comes once.
test.each([
  { value: '', pasted: '12-34', code: '12 34 ', filled: 0 },
  { value: '', pasted: '12345678', code: '123456', filled: 1 },
  { value: '', pasted: 'Code: 123 456', code: '123456', filled: 1 },
  { value: '123456', pasted: '123456', code: '123456', filled: 0 },
  { value: '123456', pasted: '999996', code: '999996', filled: 1 },
])('pasting $pasted over "$value" gives "$code"', ({ value, pasted, code, filled }) => {
  const { field, props, events } = mountInput(SmsCodeInput, { value })
  pasteText(field, pasted)
  expect([props.value, events.filter((event) => event === 'filled').length]).toEqual([code, filled])
})

test('the owner holds the last digit before it hears "filled"', () => {
  const { wrapper, events } = mountInput(SmsCodeInput, { value: '123', size: 4 })
  insertText(wrapper.get<HTMLInputElement>('[data-index="4"]').element, '4')
  expect(events).toEqual(['change:1234', 'filled', 'input:1234'])
})

test('a code autofilled into the first cell spreads without "filled"; a letter is dropped', () => {
  const { field, events } = mountInput(SmsCodeInput)
  insertText(field, '123456')
  // "a" holds no digit, so the cell keeps its 1 and the unchanged code is reported again.
  insertText(field, 'a')
  expect([field.value, events]).toEqual(['1', ['input:123456', 'input:123456']])
})

test('a code autofilled over an old one loses no digit', () => {
  const { field, props } = mountInput(SmsCodeInput, { value: '123456' })
  field.value = '198765'
  // A plain Event makes the field's whole text count; handled as typing, it would lose the old 1
  // and leave "98765".
  field.dispatchEvent(new Event('input'))
  expect(props.value).toBe('198765')
})

test('an empty code is entered at its first cell, and moves between cells are no blur', () => {
  vi.useFakeTimers()
  const wrapper = mount(SmsCodeInput, { attachTo: document.body })
  const cells = wrapper.findAll('input').map(({ element }) => element)
  cells[3]?.focus()
  expect(document.activeElement).toBe(cells[0])
  cells[1]?.focus()
  // Blur is reported from a zero-delay timer that the next cell's focus cancels, so time must pass
  // to show that none is pending.
  vi.advanceTimersByTime(1)
  expect([wrapper.emitted('focus')?.length, wrapper.emitted('blur')]).toEqual([1, undefined])
  cells[1]?.blur()
  vi.advanceTimersByTime(1)
  expect(wrapper.emitted('blur')).toHaveLength(1)
  wrapper.unmount()
})
