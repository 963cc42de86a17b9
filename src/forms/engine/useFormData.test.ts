// @vitest-environment node
import { expect, test } from 'vitest'
import { nextTick, shallowRef } from 'vue'
import type { FormSchema } from '@/forms/schema/FormSchema'
import { FormFieldTouchedStrategy, type FormUiSchema } from '@/forms/schema/FormUiSchema'
import { useFormData } from './useFormData'

/**
 * "name" and "terms" are required and lose their key when emptied, while the optional "note" keeps
 * it. "city" alone has its default in the schema.
 */
const SCHEMA: FormSchema = {
  properties: {
    name: {},
    city: { default: 'Oslo' },
    note: {},
    terms: {},
    phone: { type: 'OBJECT', properties: { prefix: {}, suffix: {} } },
    files: { type: 'array' },
  },
  required: ['name', 'terms'],
}

function setUp(fields: FormUiSchema['fields'], initialSchema = SCHEMA) {
  const schema = shallowRef(initialSchema)
  const uiSchema = shallowRef<FormUiSchema>({ fields })
  // The form watches the fields and refreshes before the next tick, so a test must await this
  // before it reads the values.
  async function setFields(next: FormUiSchema['fields']) {
    uiSchema.value = { fields: next }
    await nextTick()
  }
  return { ...useFormData({ schema, uiSchema }), schema, setFields }
}

test('defaults are held flat and folded back; falsy ones and fields unknown to either schema stay out', () => {
  const { formDataMap, formData } = setUp({
    name: { default: '' },
    terms: { default: false },
    note: { default: 0 },
    phone: { default: { prefix: '7', suffix: '' } },
    files: { default: ['a', 'b'] },
    stranger: { default: 'x' },
  })
  // The empty suffix stays because it is a part, while the plain "", false and 0 are dropped.
  // "city" is absent despite its schema default, since these fields do not name it.
  expect(formDataMap.value).toEqual({ 'phone/prefix': '7', 'phone/suffix': '', 'files/0': 'a', 'files/1': 'b' })
  expect(formData.value).toEqual({ phone: { prefix: '7', suffix: '' }, files: ['a', 'b'] })
})

// The required fields lose their key yet stay touched. An optional field keeps "" when it had a
// default, and keeps false, which counts as an answer. Only the last row is back where it began,
// so it loses both key and touch.
test.each([
  { name: 'name', initial: 'Ada', value: '', data: {}, isTouched: true },
  { name: 'terms', initial: undefined, value: false, data: {}, isTouched: true },
  { name: 'note', initial: 'Hi', value: '', data: { note: '' }, isTouched: true },
  { name: 'note', initial: undefined, value: false, data: { note: false }, isTouched: true },
  { name: 'note', initial: '', value: '', data: {}, isTouched: false },
])('$name with the default $initial emptied to $value leaves $data', ({ name, initial, value, data, isTouched }) => {
  // With the strategy Change the input itself touches the field, so no blur is needed.
  const form = setUp({ [name]: { default: initial, touchedStrategy: FormFieldTouchedStrategy.Change } })
  form.handleFieldInput({ name, value: 'a' })
  form.handleFieldInput({ name, value })
  expect(form.formData.value).toEqual(data)
  expect(form.touched.has(name)).toBe(isTouched)
})

test('a field is touched when it is left changed, or with its item; a submit touches what the schema names', () => {
  const form = setUp({ name: {}, city: {}, files: {} })
  // "city" still holds "Oslo", its default from the schema, so leaving it does not touch it.
  form.handleFieldBlur({ name: 'city' })
  form.handleFieldInput({ name: 'name', value: 'Ada' })
  // The original name touches the whole list at once, while "name" and the item itself wait for
  // their blur.
  form.handleFieldInput({ name: 'files/0', value: 'a', fieldOriginalName: 'files' })
  expect([...form.touched]).toEqual(['files'])
  form.handleFieldBlur({ name: 'name' })
  form.handleFieldBlur({ name: 'files/0' })
  expect([...form.touched]).toEqual(['files', 'name', 'files/0'])
  form.setTouchedOnSubmit()
  // A submit replaces the set instead of adding to it: "files/0" is gone, as the schema does not
  // name it, and the order is that of the schema.
  expect([...form.touched]).toEqual(['name', 'city', 'note', 'terms', 'phone', 'phone/prefix', 'phone/suffix', 'files'])
})

test('new defaults reach only what the customer left alone, and a reset brings back the first ones', async () => {
  const form = setUp({ name: { default: 'Ada' }, city: {}, files: {} })
  form.handleFieldInput({ name: 'name', value: 'Eve' })
  form.handleFieldInput({ name: 'files/0', value: 'a' })
  // "Eve" differs from the old default "Ada" and stays. "city" still equals its old default "Oslo"
  // and moves to "Rome".
  await form.setFields({ name: { default: 'Bob' }, city: { default: 'Rome' }, files: {} })
  expect(form.formData.value).toEqual({ name: 'Eve', city: 'Rome', files: ['a'] })
  form.resetFormData()
  // The reset goes back to the map made at creation, so neither "Bob" nor "Rome" appears, and the
  // list item is gone.
  expect(form.formData.value).toEqual({ name: 'Ada', city: 'Oslo' })
})

test('a default that the customer removed stays away until the screen names another', async () => {
  const form = setUp({ name: { default: 'Ada' }, terms: { default: true } })
  form.handleFieldInput({ name: 'name', value: '' })
  form.handleFieldInput({ name: 'terms', value: false })
  // The default of "name" changes from "Ada" to "Bob", which lifts the mark left by the clearing.
  // That of "terms" is still true, the very value that was removed, so it stays out.
  await form.setFields({ name: { default: 'Bob' }, terms: { default: true } })
  expect(form.formData.value).toEqual({ name: 'Bob' })
})

test('a schema that arrives late brings the defaults and keeps what was typed', async () => {
  // With no properties in the schema the form starts empty, and the default for "phone" has to
  // wait.
  const form = setUp({ phone: { default: { prefix: '7', suffix: '' } } }, { properties: {} })
  form.handleFieldInput({ name: 'phone/suffix', value: '900' })
  // The new names trigger a refresh. "phone/suffix" holds "900" where there was no default before,
  // so it counts as edited, and only the prefix is filled in.
  form.schema.value = SCHEMA
  await nextTick()
  expect(form.formData.value).toEqual({ phone: { prefix: '7', suffix: '900' } })
})

test('a snapshot is a copy, and restores only the keys that the schema names', () => {
  const form = setUp({ name: {}, files: {} })
  // Without an original name, and with the strategy Blur, this input touches nothing, hence the
  // size of 0 below.
  form.handleFieldInput({ name: 'files/0', value: 'a' })
  const snapshot = form.getSnapshot()
  snapshot.formData.name = 'Ada'
  snapshot.touched.add('name').add('files/0')
  // The edits to the snapshot have not reached the form, because both the map and the set were
  // copied.
  expect([form.formData.value, form.touched.size]).toEqual([{ files: ['a'] }, 0])
  form.restoreFormDataFromSnapShot(snapshot)
  // "files/0" is dropped from the values and from the touched keys, since the schema names only
  // "files".
  expect([form.formData.value, [...form.touched]]).toEqual([{ name: 'Ada' }, ['name']])
})
