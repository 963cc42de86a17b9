/*
 * Drives the text fields through simulated keys, typing and pastes, and compares the field's text,
 * its caret and the events in their order. In the tables a bar stands for the caret and two bars
 * enclose a selection; showText sets that state and readText reads it back. The masked cases come
 * first, then filters, codes, clearing, errors and the specialised fields.
 */
import { mount } from '@vue/test-utils'
import { beforeEach, describe, expect, test } from 'vitest'
import { nextTick } from 'vue'
import { mountInput } from '@testing/forms/mountInput'
import { setUpApp } from '@testing/setUpApp'
import { insertText, pasteText, pressKey, readText, showText } from '@testing/forms/textField'
import BonusCodeInput from './BonusCodeInput.vue'
import DateMaskInput from './DateMaskInput.vue'
import MultilineTextInput from './MultilineTextInput.vue'
import SuggestEmailInput from './SuggestEmailInput.vue'
import TextInput from './TextInput.vue'

// The void drops the result of the setup, as Vitest would run a returned function as a cleanup.
beforeEach(async () => void (await setUpApp()))

const actions = { key: pressKey, type: insertText, paste: pasteText }

describe('a masked field', () => {
  const mask = '(999) 999-99-99'

  // A digit typed in the middle pushes the others along: 9 after the 1 of 123456 gives 1923456.
  // Separators after the last digit go with it, so "(123) 4" shrinks to "(123". Edits that change
  // no digit, such as a letter or an eleventh digit, emit nothing, and a paste of eleven digits is
  // cut to ten.
  test.each([
    ['|', 'type', '9', '(9|', ['input:9']],
    ['(123|', 'type', '45', '(123) 45|', ['input:12345']],
    ['(1|23) 456', 'type', '9', '(19|2) 345-6', ['input:1923456']],
    ['(123) 4|', 'key', 'Backspace', '(123|', ['input:123']],
    ['(123) |456', 'key', 'Backspace', '(123)| 56', ['input:12356']],
    ['(123)| 456', 'key', 'Delete', '(123)| 56', ['input:12356']],
    ['|(123) 456', 'key', 'Backspace', '|(123) 456', []],
    ['(1|23|) 456', 'key', '7', '(17|4) 56', ['input:17456']],
    ['(1|23|) 456', 'type', '7', '(17|4) 56', ['input:17456']],
    ['|(123) 456|', 'type', 'a', '|(123) 456', []],
    ['(123) 456-78-90|', 'type', '1', '(123) 456-78-90|', []],
    ['|', 'paste', '(123) 456-78-90-1', '(123) 456-78-90|', ['input:1234567890', 'filled']],
  ] as const)('%s, %s %s: %s', async (before, action, text, after, emitted) => {
    const { field, events } = mountInput(TextInput, { mask, value: before })
    actions[action](showText(field, before), text)
    // The caret is read after Vue has rendered the new value, so a render that moved it would fail
    // the row.
    await nextTick()
    expect([readText(field), events]).toEqual([after, emitted])
  })

  // The first column is the text as the deletion has left it, with the mask already broken. Losing
  // just the space leaves all six digits and puts the caret behind the 3; losing the 3 closes the
  // gap with the 4.
  test.each([
    ['(123)|456', '(123|) 456', '123456'],
    ['(12|) 456', '(12|4) 56', '12456'],
    ['(123) 45|', '(123) 45|', '12345'],
    ['|23) 456', '|(234) 56', '23456'],
    ['|', '|', ''],
  ])('keeps the caret where a virtual keyboard has deleted, at %s', (edited, shown, digits) => {
    const { field, events } = mountInput(TextInput, { mask, value: '123456' })
    // No key press comes first: the field learns of the deletion from the input event, after its
    // text has changed.
    showText(field, edited).dispatchEvent(new InputEvent('input', { inputType: 'deleteContentBackward' }))
    expect([readText(field), events]).toEqual([shown, [`input:${digits}`]])
  })

  test('cannot be edited while read-only', () => {
    const { field, events } = mountInput(TextInput, { mask, value: '123', readonly: true })
    pressKey(showText(field, '(123|'), 'Backspace')
    pasteText(field, '4')
    expect([field.value, events]).toEqual(['(123', []])
  })

  // The four digits left fill the new mask, yet "filled" is not emitted, because nobody entered
  // them.
  test('is cut by a shorter mask', async () => {
    const { field, events, setProps } = mountInput(TextInput, { mask, value: '123456' })
    await setProps({ mask: '99-99' })
    expect([field.value, events]).toEqual(['12-34', ['input:1234']])
  })
})

// A refused edit still emits input, with the unchanged value. Pasted " 34 " fails the pattern as
// it stands but passes once trimmed, and an empty text is accepted although the pattern asks for a
// digit.
test.each([
  ['1|2', 'type', 'a', '1|2', ['input:12']],
  ['|12|', 'type', '', '|', ['input:']],
  ['1|2', 'paste', '34\n', '134|2', ['input:1342', 'filled']],
  ['|12|', 'paste', ' 34 ', '34|', ['input:34']],
  ['1|2', 'paste', '3a', '1|2', ['input:12']],
] as const)('a field for four digits at %s, %s "%s": %s', (before, action, text, after, emitted) => {
  const { field, events } = mountInput(TextInput, { regexp: '^\\d+$', maxSymbols: 4, value: '12' })
  actions[action](showText(field, before), text)
  expect([readText(field), events]).toEqual([after, emitted])
})

// Both the element and the value handed back are compared, so a letter may linger in neither.
test.each([
  ['paste', '246 810', '246810'],
  ['paste', 'Code: 1234 5678', '12345678'],
  ['type', '246 810', '246810'],
  ['type', 'a', ''],
] as const)('a code field, %s "%s": %s', (action, text, code) => {
  const { field, props } = mountInput(TextInput, { isCode: true, value: '' })
  actions[action](field, text)
  expect([field.value, props.value]).toEqual([code, code])
})

test('the clear button shows with the focus, and reports a change before the clearing', async () => {
  const { wrapper, field, events } = mountInput(TextInput, { value: 'a' })
  expect(wrapper.get('button').isVisible()).toBe(false)
  field.focus()
  await nextTick()
  expect(wrapper.get('button').isVisible()).toBe(true)
  // The press alone clears; in a browser it comes before the blur that a click on the button can
  // cause.
  await wrapper.get('button').trigger('mousedown')
  expect([field.value, events]).toEqual(['', ['change:', 'clear']])
})

test('an error replaces the link and the hint, and describes the field', async () => {
  const { field, setProps } = mountInput(TextInput, { hint: 'Hint', hintLink: { text: 'Link' } })
  // Follows the id anew on each call, since the described element may change with the error.
  const getDescription = () => document.getElementById(field.getAttribute('aria-describedby') ?? '')?.textContent
  expect(getDescription()).toBe('Link')
  await setProps({ error: 'Wrong' })
  expect([getDescription(), field.getAttribute('aria-invalid')]).toEqual(['Wrong', 'true'])
})

test('an error that shows while typing is read out once the field is left', async () => {
  const { wrapper, field, setProps } = mountInput(TextInput, {})
  const getSpoken = () => wrapper.findAll('[aria-live=polite] span').map((element) => element.text())
  field.focus()
  insertText(field, '4')
  await setProps({ error: 'Too short' })
  // The error is already set, but the live region stays empty while the field has the focus.
  expect(getSpoken()).toEqual([])
  field.blur()
  await nextTick()
  expect(getSpoken()).toEqual(['Too short'])
})

test('a date is its digits until it is whole, and survives being handed back', async () => {
  const { field, events, setProps } = mountInput(DateMaskInput, { value: '1990-03-05' })
  expect(field.value).toBe('05.03.1990')
  await setProps({ value: '310219' })
  // The tick lets the value that was handed back reach the field before the next digit. "3102199"
  // is still partial and goes out as digits; the eighth digit makes it "1990-02-31", which must
  // come back as the same text although no such day exists.
  for (const digit of '90') {
    insertText(showText(field, `${field.value}|`), digit)
    await nextTick()
  }
  expect([field.value, events]).toEqual(['31.02.1990', ['input:3102199', 'input:1990-02-31', 'filled']])
})

test.each([
  { value: 'ada', offers: [] },
  { value: '@a', offers: [] },
  { value: 'ada@x@', offers: ['ada@one.example', 'ada@two.example'] },
])('the e-mail $value is offered $offers', ({ value, offers }) => {
  const { wrapper, field } = mountInput(SuggestEmailInput, { value, suggestion: ['one.example', 'two.example'] })
  expect(wrapper.findAll('option').map((option) => option.attributes('value'))).toEqual(offers)
  expect(field.getAttribute('list')).toBe(wrapper.get('datalist').attributes('id'))
})

test('a bonus code field appears with a value and then stays', async () => {
  const wrapper = mount(BonusCodeInput)
  expect(wrapper.find('input').exists()).toBe(false)
  await wrapper.setProps({ value: 'WELCOME' })
  // Emptying the value is the step that would hide the field if visibility merely followed it.
  await wrapper.setProps({ value: '' })
  expect(wrapper.find('input').exists()).toBe(true)
})

test('a multi-line field counts its characters and reports only real edits', async () => {
  const wrapper = mount(MultilineTextInput, { props: { maxLength: 200, name: 'note' } })
  await wrapper.get('textarea').setValue('Hello')
  // The same text again is no edit, so a single input event is expected below.
  await wrapper.get('textarea').setValue('Hello')
  expect(wrapper.text()).toBe('5/200')
  expect(wrapper.emitted('input')).toEqual([[{ target: { name: 'note', value: 'Hello' } }]])
})
