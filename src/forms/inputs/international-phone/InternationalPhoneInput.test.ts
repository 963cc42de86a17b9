/*
 * Mounts the international phone field under a small owner and checks which dialling code,
 * national number and country that owner ends up with. Typing, pasting, a keyboard's suggestion
 * and autofill run through the same numbers and must agree.
 */
import { mount } from '@vue/test-utils'
import { beforeEach, expect, onTestFinished, test } from 'vitest'
import { h, nextTick, shallowReactive } from 'vue'
import type { InputValueEvent } from '@/forms/inputs/core/inputEvents'
import { insertText, pasteText } from '@testing/forms/textField'
import { setUpApp } from '@testing/setUpApp'
import InternationalPhoneInput from './InternationalPhoneInput.vue'

const PREFIXES = Object.entries({ US: 1, CA: 1, GB: 44, DE: 49, IT: 39, RU: 7 }).map(([code, phonePrefix]) => ({
  code,
  phonePrefix,
  name: code,
  popular: false,
}))

beforeEach(async () => void (await setUpApp()))

/** With +1 chosen, under an owner that keeps the three parts of the number. */
function mountPhone(mask?: { pattern: string }) {
  // Reactive, so that each part the field reports is rendered back into its props.
  const parts = shallowReactive<Record<string, string>>({ prefix: '1', suffix: '', countryCode: 'US' })
  const keep = ({ target: { name, value } }: InputValueEvent) => (parts[name.replace('phone/', '')] = value)
  // A chosen country arrives as change events and the number as input events, so the owner listens
  // to both.
  const listeners = { onInput: keep, onChange: keep }
  const wrapper = mount(
    () => h(InternationalPhoneInput, { ...parts, mask, value: parts.suffix, prefixes: PREFIXES, ...listeners }),
    { attachTo: document.body },
  )
  onTestFinished(() => wrapper.unmount())
  const field = wrapper.get('input').element
  return { field, parts, getNumber: () => `+${parts.prefix} ${parts.suffix} ${parts.countryCode}` }
}

/**
 * The tick after each character lets the owner's new value reach the field before the next one is
 * inserted.
 */
async function type(field: HTMLInputElement, text: string) {
  for (const character of text) {
    insertText(field, character)
    await nextTick()
  }
}

/**
 * A plain `Event` carries no `data`, so a masked field has to read its whole text anew.
 */
function autofill(field: HTMLInputElement, text: string) {
  field.value = text
  field.dispatchEvent(new Event('input'))
}

const WAYS = { typed: type, pasted: pasteText, suggested: insertText, 'filled in': autofill }

test.each(Object.keys(WAYS) as (keyof typeof WAYS)[])(
  'a number that is %s goes to the country it names',
  async (way) => {
    // 416 is a Canadian area code, yet the US stays, because the country held already has +1.
    for (const [text, number] of [
      ['+44 7700 900123', '+44 7700900123 GB'],
      ['+1 416 555 0199', '+1 4165550199 US'],
      ['0044 7700 900123', '+44 7700900123 GB'],
      ['416 555 0199', '+1 4165550199 US'],
      ['1 416 555 0199', '+1 4165550199 US'],
    ] as const) {
      // The mask has ten slots and "+44 7700 900123" twelve digits, so the dialling code must go
      // before the mask cuts anything.
      for (const mask of [undefined, { pattern: '999 999-9999' }]) {
        const { field, getNumber } = mountPhone(mask)
        await WAYS[way](field, text)
        await nextTick()
        expect([getNumber(), field.value.replace(/\D/g, '')]).toEqual([number, number.split(' ')[1]])
      }
    }
  },
)

test.each(Object.keys(WAYS) as (keyof typeof WAYS)[])(
  'a number that is %s as at home fits the country that is chosen after it',
  async (way) => {
    // Entered while +1 is chosen, then judged by the new country: the leading 0 goes for GB and
    // the 8 for RU, but Italy keeps its 0.
    for (const [text, prefix, countryCode, suffix] of [
      ['07700 900123', '44', 'GB', '7700900123'],
      ['151 2345678', '49', 'DE', '1512345678'],
      ['06 1234 5678', '39', 'IT', '0612345678'],
      ['8 900 123-45-67', '7', 'RU', '9001234567'],
    ] as const) {
      const { field, parts } = mountPhone()
      await WAYS[way](field, text)
      await nextTick()
      // Both parts change before the same tick, so the field never renders one without the other.
      Object.assign(parts, { prefix, countryCode })
      await nextTick()
      expect([parts.suffix, field.value.replace(/\D/g, '')]).toEqual([suffix, suffix])
    }
  },
)

// No listed country has +358, so that paste changes nothing; the two spaces in its result surround
// an empty suffix.
test.each([
  ['0049 151 2345678', '+49 1512345678 DE'],
  ['+44 (0)7700 900123', '+44 7700900123 GB'],
  ['+358 40 1234567', '+1  US'],
])('a pasted "%s" gives %s', async (text, number) => {
  const { field, getNumber } = mountPhone()
  pasteText(field, text)
  await nextTick()
  expect(getNumber()).toBe(number)
})
