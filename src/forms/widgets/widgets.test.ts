/*
 * Checks the widgets from the outside: most tests mount a form with a single field, act on the
 * rendered control, and look at the page, the form data or the emitted events. The select mappings
 * are called directly instead, and their computed props compared. All widgets are loaded once
 * beforehand, and the app is set up anew for each test.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { reactive } from 'vue'
import { loadFormWidgets } from '@/forms/engine/useFormWidgets'
import { FormControlType as Widget } from '@/forms/schema/FormControlType'
import type { JsonSchema } from '@/forms/schema/FormSchema'
import type { FormUiSchemaField } from '@/forms/schema/FormUiSchema'
import { mountForm } from '@testing/forms/mountForm'
import { setUpApp } from '@testing/setUpApp'
import { useFormCurrencySelect, useFormSelect } from './choice/selectMappings'

// Many widgets are imported on demand, so they are loaded before any test mounts a form. The limit
// of 60 seconds leaves time for all those imports.
beforeAll(() => loadFormWidgets(Object.values(Widget)), 60_000)
// `void` drops the result, since Vitest would run a returned function as a cleanup after the test.
beforeEach(async () => void (await setUpApp()))

/**
 * The field is called `a` in both the schema and the UI schema; the tests find it and its value by
 * that name.
 */
function mountField(field: FormUiSchemaField, property: JsonSchema = {}) {
  return mountForm({ schema: { properties: { a: property } }, uiSchema: { fields: { a: field } } })
}

test.each<[FormUiSchemaField, Record<string, string>]>([
  [{}, { type: 'text' }],
  [{ options: { type: 'tel' } }, { type: 'tel' }],
  [
    { widget: Widget.Email, title: 'Mail' },
    { type: 'email', 'aria-label': 'Mail' },
  ],
  [{ widget: Widget.MultilineTextInput }, { maxlength: '500' }],
  [{ widget: Widget.MultilineTextInput, options: { maxLength: 200 } }, { maxlength: '200' }],
])('%j renders a field with %j', (field, attributes) => {
  // The limit of 500 is given in every row, but just the multiline rows check it. The last one
  // shows that an option of 200 wins. Other attributes are ignored by the match.
  expect(mountField(field, { maxLength: 500 }).field('a').attributes()).toMatchObject(attributes)
})

// Options are spread into the control's props unfiltered, so an unknown one could end up as an
// attribute or, with `innerHTML`, as markup. The word is in both options, so one search covers
// both.
test('an option that the control does not know never reaches the page', () => {
  const { wrapper } = mountField({ widget: Widget.Checkbox, options: { innerHTML: '<i>stray</i>', stray: 'x' } })
  expect(wrapper.html()).not.toContain('stray')
})

// Covers a number sent as text, a text that parses to no number and falls back to six cells, and a
// plain number.
test.each([
  ['4', 4],
  ['many', 6],
  [5, 5],
])('a code of size %j has %i cells', (size, cells) => {
  expect(mountField({ widget: Widget.SmsCode, options: { size } }).wrapper.findAll('input[name]')).toHaveLength(cells)
})

// The first text fits once its spaces are gone. The second would have six characters, short of
// eight, so it stays. The third already fits with its spaces, all 11 characters, so nothing is
// cut.
test.each([
  { pattern: '^[a-z0-9-]{8,}$', typed: ' wallet-7 ', kept: 'wallet-7' },
  { pattern: '^[a-z0-9-]{8,}$', typed: ' wallet ', kept: ' wallet ' },
  { pattern: '^.{8,}$', typed: ' pass word ', kept: ' pass word ' },
])('a field for $pattern that is left with "$typed" keeps "$kept"', async ({ pattern, typed, kept }) => {
  const { field, form } = mountField({}, { pattern })
  await field('a').setValue(typed)
  // `setValue` sends just the input event of a text field, so the change event that follows
  // leaving it is sent by hand.
  await field('a').trigger('change')
  // Both the form data and the element are compared, as a rewrite that reached only one of them
  // would leave the two apart.
  expect([form.getCurrentOutput().formData.a, field('a').element.value]).toEqual([kept, kept])
})

test('a CPF that is partly hidden shows as it is, and a typed one is reported grouped', async () => {
  const { field, form } = mountField({ widget: Widget.CPFNumber, default: '123.•••.•••-01' })
  expect(field('a').element.value).toBe('123.•••.•••-01')
  // Typing over the hidden number brings the mask back, since the new value has no hidden places.
  await field('a').setValue('12345678901')
  expect(form.getCurrentOutput().formData).toEqual({ a: '123.456.789-01' })
  expect(field('a').element.value).toBe('123.456.789-01')
})

// The false state is checked too, because a box that is cleared has to report false and not drop
// its value.
test.each([Widget.Checkbox, Widget.Switch])('a %s reports both of its states', async (widget) => {
  const { field, outputs } = mountField({ widget })
  await field('a').setValue(true)
  await field('a').setValue(false)
  expect(outputs('change').map(({ formData }) => formData.a)).toEqual([true, false])
})

test('a press on an icon or a hint link reaches the screen with the name of its field', async () => {
  const text = mountField({ options: { suffixIconName: 'check', clickableIcon: true } })
  // The suffix icon is the last button of the field, and it reacts to the mouse going down, not to
  // a click.
  await text.wrapper.findAll('button').at(-1)?.trigger('mousedown')
  expect(text.wrapper.emitted('icon-suffix-click')).toEqual([['a']])

  const password = mountField({ widget: Widget.Password, options: { hintLinkRight: { text: 'Forgot?' } } })
  await password.wrapper.get('.input-hint__link').trigger('click')
  // The widget emits just the side, so the name in front of it shows that the form added it.
  expect(password.wrapper.emitted('hint-link-clicked')).toEqual([['a', 'right']])
})

// The select is locked only when its single member is already the value. With no value the user
// still has to choose, and with two members there is a choice. USD has no label and shows its own
// code.
test.each([
  { members: ['EUR'], value: 'EUR', disabled: true, labels: ['Euro'] },
  { members: ['EUR'], value: undefined, disabled: false, labels: ['Euro'] },
  { members: ['EUR', 'USD'], value: 'EUR', disabled: false, labels: ['Euro', 'USD'] },
])('a select of $members holding $value is disabled: $disabled', ({ members, value, disabled, labels }) => {
  const extraProperties = { enum: members, labels: { EUR: 'Euro' } }
  expect(useFormSelect({ name: 'a', value, disabled: false, extraProperties }).componentProps.value).toMatchObject({
    disabled,
    options: labels.map((label) => ({ label })),
  })
})

// The form data is reactive, so changing the country recomputes the same props object without a
// new call. The delay given as the text '250' arrives as a number, and the option naming the other
// field is taken out.
test('a currency select follows the country field', () => {
  const formData = reactive({ country: 'DE' })
  const options = { relatedCountryFieldId: 'country', loaderDelay: '250' }
  const { componentProps } = useFormCurrencySelect({ name: 'a', options, extraProperties: { formData } })
  expect(componentProps.value).toMatchObject({ countryCode: 'DE', loaderDelay: 250 })
  expect(componentProps.value).not.toHaveProperty('relatedCountryFieldId')
  formData.country = 'KZ'
  expect(componentProps.value).toMatchObject({ countryCode: 'KZ' })
})
