// @vitest-environment node
import { expect, test } from 'vitest'
import type { UiFormField, UiFormListOption } from '@/api/types/forms'
import { FormControlType as Widget } from '@/forms/schema/FormControlType'
import { JsonSchemaAdapter } from './JsonSchemaAdapter'
import { isFormUiSchemaFieldCommon } from './isFormUiSchemaFieldCommon'

/**
 * Describes no properties, so the expectations rest on the UI fields alone.
 */
const schema = { properties: {} }
const adapt = (...fields: UiFormField[]) => new JsonSchemaAdapter({ fields }, schema)
/**
 * Writes options the way the server sends them: `{ size: '1' }` becomes `[{ key: 'size', value:
 * '1' }]`.
 */
const options = (values: Record<string, string>) => Object.entries(values).map(([key, value]) => ({ key, value }))

// Each row pairs what is added to a plain text field with what the result must then hold besides
// its widget. Option values arrive as strings and are converted by key, not by look: `maxLength`
// '20' becomes a number, while the mask '9' stays text. For flags, 'false' and '0' give false and
// 'yes' gives true. An empty `valueList` gives way to the value, and an option with neither
// becomes an empty string.
test.each<[Partial<UiFormField<UiFormListOption>>, object]>([
  [{ title: null, options: [], labels: null, error: 'x', type: 'STRING' }, {}],
  [
    { options: options({ maxLength: '20', isLarge: 'false', readonly: 'yes', open: '0', mask: '9' }) },
    { options: { maxLength: 20, isLarge: false, readonly: true, open: false, mask: '9' } },
  ],
  [
    { options: [{ key: 'a', value: 'A', valueList: [] }, { key: 'b' }, { key: 'c', valueList: [{ name: 'C' }] }] },
    { options: { a: 'A', b: '', c: [{ name: 'C' }] } },
  ],
  [{ options: options({ shortWidth: 'true' }) }, { shortWidth: true }],
  [{ options: options({ shortWidth: 'false' }) }, {}],
  [{ widget: 'PasswordValidator' }, { widget: 'Password' }],
  [{ widget: 'CaptchaV3' }, { widget: 'Hidden' }],
  [{ widget: 'PhoneInput' }, { widget: 'Phone', default: { prefix: '', suffix: '' } }],
  [
    { widget: 'Select', defaultValue: '-' },
    { widget: 'Select', default: '' },
  ],
  [
    { widget: 'Date', title: 'Born' },
    { widget: 'Date', title: 'Born', options: { label: 'Born' } },
  ],
  [
    { widget: 'Date', title: 'Born', options: options({ label: 'Own' }) },
    { widget: 'Date', title: 'Born', options: { label: 'Own' } },
  ],
  [{ encrypted: true, defaultValue: '+7亜哀1' }, { default: '+7**1' }],
  [{ encrypted: true, defaultValue: 'Ad亜' }, { default: 'Ad•' }],
])('the server field %j becomes %j', (field, expected) => {
  // `field` is spread last, so a row can replace the default widget.
  const mapped = adapt().mapToFormUiSchemaField({ id: 'a', widget: 'Text', ...field })
  // Strict equality also fails on keys that are present but undefined, so the first row proves
  // that empty server values leave no key behind.
  expect(mapped).toStrictEqual({ widget: 'Text', ...expected })
  expect(isFormUiSchemaFieldCommon(mapped)).toBe(true)
})

// A bracketed list in single quotes, a JSON array and bare symbols split by commas all give the
// same two symbols; the empty piece after the last comma is dropped.
test.each(["['<', '>']", '["<",">"]', '<, >,'])('the symbols %s are read as a list', (forbiddenSymbols) => {
  const field = adapt().mapToFormUiSchemaField({ id: 'a', widget: 'Text', options: options({ forbiddenSymbols }) })
  expect(field.options?.forbiddenSymbols).toEqual(['<', '>'])
})

test('overrides by id win over those by widget, and functions see the renamed field', () => {
  const serverField = { id: 'a', widget: 'PasswordValidator', options: options({ size: '1', rowsMin: '2' }) }
  const adapter = adapt(serverField)
    .addPropertiesByWidget(Widget.Password, { widget: Widget.Text, default: 'widget' })
    .updatePropertiesByWidget(Widget.Password, { disabled: true })
    .addPropertiesById('a', { default: (field) => field.widget })
    .addOptionsByWidget(Widget.Password, ({ id }) => ({ placeholder: id, size: 3 }))
    .addOptionsById('a', { size: '4' })
  // `size` is '1' from the server, 3 by widget and '4' by id, and ends as the number 4. `default`
  // shows that functions get the field after `PasswordValidator` has become `Password`, but before
  // the override to `Text`.
  expect(adapter.getFormUiSchema().fields).toEqual({
    a: { widget: 'Text', disabled: true, default: 'Password', options: { size: 4, rowsMin: 2, placeholder: 'a' } },
  })
  // The renaming is written into the caller's own field object, whereas the override to `Text` is
  // not.
  expect(serverField.widget).toBe('Password')

  adapter.addPropertiesById('a', { options: { own: true } }).updateOptionsByWidget(Widget.Password, { isLarge: true })
  // The `options` set by id replace the server's, so `rowsMin` is gone, while the option overrides
  // are still laid on top: `size` stays 4 and `isLarge` joins it.
  expect(adapter.getFormUiSchema().fields?.a?.options).toEqual({ own: true, isLarge: true, size: 4 })
})

test("the order is passed on only when there is one, and a caller's mapping keys limit what is copied", () => {
  expect(adapt().getFormUiSchema()).toStrictEqual({ fields: {} })
  const uiSchema = { order: [], fields: [{ id: 'a', widget: 'Text', hidden: true }] }
  // An empty order still counts as an order. The mapping names only `widget`, so `hidden` is not
  // copied.
  expect(new JsonSchemaAdapter(uiSchema, schema, { widget: 'widget' }).getFormUiSchema()).toStrictEqual({
    order: [],
    fields: { a: { widget: 'Text' } },
  })
})
