/*
 * Checks the phone field's text, caret and events as digits are typed, pasted, suggested or
 * deleted, and as its country changes.
 */
import { beforeEach, expect, test } from 'vitest'
import { mountInput } from '@testing/forms/mountInput'
import { setUpApp } from '@testing/setUpApp'
import { insertText, pasteText, readText, showText } from '@testing/forms/textField'
import PhoneInput from './PhoneInput.vue'

beforeEach(async () => void (await setUpApp()))

// The "x" leaves no event. The paste puts 23 after the 4 and reaches four digits without "filled";
// the typed 5 then reports it, and the fifth digit is kept despite `maxSymbols`.
test('without a mask it takes digits only, and only typing fills it', () => {
  const { field, events } = mountInput(PhoneInput, { countryCode: 'AU', value: '41', maxSymbols: 4 })
  insertText(showText(field, '4|1'), 'x')
  pasteText(field, '(2) 3-')
  insertText(field, '5')
  expect([field.placeholder, readText(field)]).toEqual(['4XXXXXXXX', '4235|1'])
  expect(events).toEqual(['input:4231', 'input:42351', 'filled'])
})

// A leading 7 goes from eleven digits but stays in 7001234567, which has ten. Likewise 4921 123456
// keeps its 49, having no plus.
test.each([
  ['RU', '7', '+7 (900) 123-45-67', '(900) 123-45-67'],
  ['RU', '7', '7 (900) 123-45-67', '(900) 123-45-67'],
  ['RU', '7', '8 900 123 45 67', '(900) 123-45-67'],
  ['RU', '7', '7001234567', '(700) 123-45-67'],
  ['DE', '49', '(+49) 151 2345678', '1512345678'],
  ['DE', '49', '4921 123456', '4921123456'],
])('in %s (+%s) a pasted "%s" gives %s', (countryCode, prefix, text, shown) => {
  const { field } = mountInput(PhoneInput, { countryCode, prefix })
  pasteText(field, text)
  expect(field.value).toBe(shown)
})

// A leading zero goes for GB but stays for TH and CA, while CA drops a leading 1.
test.each([
  ['RU', '7', '+7 900 123-45-67', '9001234567'],
  ['RU', '7', '89001234567', '9001234567'],
  ['DE', '49', '+49 151 2345678', '1512345678'],
  ['GB', '44', '07700 900123', '7700900123'],
  ['TH', '66', '081 234 5678', '0812345678'],
  ['CA', '1', '1 416 555 0177', '4165550177'],
  ['CA', '1', '07700 900123', '07700900123'],
])('in %s (+%s) a keyboard that suggests "%s" enters %s', (countryCode, prefix, text, digits) => {
  const { field, props } = mountInput(PhoneInput, { countryCode, prefix })
  insertText(field, text)
  expect([field.value.replace(/\D/g, ''), props.value]).toEqual([digits, digits])
})

test('a first digit can be put right when a zero follows it', () => {
  const { field, props } = mountInput(PhoneInput, { countryCode: 'GB', prefix: '44', value: '1079460000' })
  // The deletion leaves 079460000 with the caret in front. Were that zero dropped as in the GB
  // case above, the 2 would give 279460000.
  showText(field, '|079460000').dispatchEvent(new InputEvent('input', { inputType: 'deleteContentBackward' }))
  insertText(field, '2')
  expect(props.value).toBe('2079460000')
})

// DE takes over the same digits without an event. The DK mask has four slots, so the value is cut
// to 9001 and the owner is told.
test('another country keeps the digits, unless its mask is shorter', async () => {
  const { field, events, setProps } = mountInput(PhoneInput, { value: '9001234567' })
  await setProps({ countryCode: 'DE' })
  expect([field.value, events]).toEqual(['9001234567', []])
  await setProps({ countryCode: 'DK', mask: { pattern: '99 99' } })
  expect([field.value, events]).toEqual(['90 01', ['input:9001']])
})

// The value 900 is set too, but `disablePlaceholder` takes its place.
test('while disabled it shows the stand-in text and offers no button', () => {
  const { wrapper, field } = mountInput(PhoneInput, { value: '900', disabled: true, disablePlaceholder: '*** 00' })
  expect([field.value, wrapper.find('button').exists()]).toEqual(['*** 00', false])
})
