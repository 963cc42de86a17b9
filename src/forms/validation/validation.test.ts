/*
 * Tests the validator and the matching of server errors through their results, with the real
 * schema validator behind them. Most tests go through judge, which sets up a validator, hands it
 * the data and reads the errors of the touched fields. The server errors are tested by a direct
 * call, as they need neither the loaded checks nor a validator.
 */
import { beforeAll, expect, onTestFinished, test, vi } from 'vitest'
import { shallowRef } from 'vue'
import { FormControlType as Widget } from '@/forms/schema/FormControlType'
import { FormErrorKeyword } from '@/forms/schema/FormErrorKeyword'
import type { FormSchema } from '@/forms/schema/FormSchema'
import type { FormUiSchema, FormUiSchemaField } from '@/forms/schema/FormUiSchema'
import type { FormDataObject, FormDataValue } from '@/forms/schema/formValues'
import { logger } from '@/kernel/logging/logger'
import { ServerDate } from '@/kernel/time/ServerDate'
import { loadFormChecks } from './formChecks'
import { getExternalErrorsRelatedToCurrentData } from './useExternalErrors'
import { useFormValidator } from './useFormValidator'

// Each text is its keyword.
const errorPatterns = { common: Object.fromEntries(Object.values(FormErrorKeyword).map((word) => [word, word])) }
const file = (name: string) => new File([], name)

// The validator reports nothing until the checks are loaded, so without this wait the errors read
// in judge would be empty.
beforeAll(loadFormChecks)

/**
 * The schema sits in a ref so that a test can replace it later. The returned errors are a snapshot
 * taken right after the data was judged, while schemaErrors stays live. Only fields named in keys
 * count as touched.
 */
function judge(formData: FormDataObject, initialSchema: FormSchema, uiSchema: FormUiSchema = {}, keys = ['a', 'b']) {
  const schema = shallowRef(initialSchema)
  const validator = useFormValidator({
    schema,
    uiSchema,
    errorPatterns,
    touched: new Set(keys),
    validationDisabled: false,
  })
  validator.validate(formData)
  return { ...validator, schema, errors: validator.schemaErrors.value }
}

const date = { widget: Widget.Date }
const birthday = { ...date, options: { isBirthday: true, minDate: '1900' } }
const pdfs = { options: { fileTypes: { pdf: {} } } }
/**
 * The second file repeats the first and the third has a wrong extension, so one list covers a good
 * file and both faults. The capitals in "a.PDF" also show that the extension "pdf" fits in any
 * letter case.
 */
const threeFiles = [file('a.PDF'), file('a.PDF'), file('b.exe')]

// The ages count from 15 June 2026, set below: whoever was born on 2008-06-15 turns 18 that day,
// and one day later is too late. With a legal age of 21, a birth on 2006-01-01 makes 20 and fails.
// In a list of files, an empty text marks a file without fault.
test.each<[FormUiSchemaField, FormDataValue, unknown]>([
  [date, '2030-02-28', undefined],
  [date, '1990-02-31', 'InvalidDate'],
  [date, '1990-13-01', 'InvalidDate'],
  [date, '0503', 'InvalidDate'],
  [date, '05.03.1990', 'InvalidDate'],
  [birthday, '1899-12-31', 'DateUnderMinYear'],
  [birthday, '1990-02-31', 'DateUnderMinYear'],
  [birthday, '2008-06-15', undefined],
  [birthday, '2008-06-16', 'IsNotAnAdultStart 18 IsNotAnAdultEnd'],
  [{ ...date, options: { isBirthday: true, legalAge: 21 } }, '2006-01-01', 'IsNotAnAdultStart 21 IsNotAnAdultEnd'],
  [{ widget: Widget.FileMultiple, ...pdfs }, [file('a.pdf')], undefined],
  [{ widget: Widget.FileMultiple, ...pdfs }, threeFiles, ['', 'IsFileAlreadyExists', 'IsFileWrongFormat']],
  [
    { widget: Widget.FileDragAndDrop, ...pdfs },
    threeFiles,
    ['', 'IsFileAlreadyExists: a.PDF', 'IsFileWrongFormat: b.exe'],
  ],
  [{ widget: Widget.CPFNumber }, '123.456.789-01', undefined],
  [{ widget: Widget.CPFNumber }, '123.456', 'format'],
  [{ options: { forbiddenSymbols: ['<', '>', '&'] } }, '>a<', 'ForbiddenSymbol "<", ">"'],
])('own check %#: %j holding %j', (field, value, error) => {
  // The device's clock has been reset, and must make nobody younger.
  vi.setSystemTime(new Date(2001, 0, 1))
  // Months count from 0, so 5 is June. Half past midnight puts the eighteenth birthday of the
  // table only just within reach.
  ServerDate.setServerTime(new Date(2026, 5, 15, 0, 30).getTime())
  onTestFinished(() => {
    vi.useRealTimers()
    ServerDate.setServerTime(Date.now())
  })
  // The schema has no rules, so whatever is found comes from the field checks alone.
  expect(judge({ a: value }, { properties: {} }, { fields: { a: field } }).errors.a).toEqual(error)
})

test("the text for a pattern wins over the widget's, and that over the common one", () => {
  // Fields a and b break the same keyword, but only the pattern of a has a text of its own. No
  // text is given for "const", so d shows the validator's message.
  const schema = { properties: { a: { pattern: '^a' }, b: { pattern: '^b' }, c: { minLength: 3 }, d: { const: 'y' } } }
  // The "$&" in the title must come out unchanged. In a plain replacement string it would be read
  // as the matched placeholder; a replacer function avoids that.
  const uiSchema: FormUiSchema = {
    fields: { c: { title: 'City $&' } },
    validatorErrorPatterns: {
      common: { minLength: '{label} needs {limit}' },
      byWidget: { Text: { pattern: 'by widget' } },
      byPattern: { Text: { '^a': 'by pattern' } },
    },
  }
  expect(judge({ a: 'x', b: 'x', c: 'x', d: 'x' }, schema, uiSchema, ['a', 'b', 'c', 'd']).errors).toEqual({
    a: 'by pattern',
    b: 'by widget',
    c: 'City $& needs 3',
    d: expect.stringContaining('does not exactly match'),
  })
})

test('errors land on their parts and items, also through references and "allOf"', () => {
  // The value "x" breaks both pattern and minLength, and the path keeps the first complaint,
  // pattern. The missing suffix is reported on the object a, and the validator's path is extended
  // by the property name to reach a/suffix.
  const schema: FormSchema = {
    definitions: { digits: { pattern: '^\\d+$', minLength: 5 } },
    properties: {
      a: {
        type: 'object',
        properties: { prefix: { allOf: [{ $ref: '#/definitions/digits' }] } },
        required: ['suffix'],
      },
      b: { type: 'array', items: { maxLength: 1 } },
    },
  }
  // Only the second item is too long, so its error goes to index 1 and leaves a hole at 0, which
  // toEqual takes for undefined.
  expect(judge({ a: { prefix: 'x' }, b: ['x', 'xx'] }, schema).errors).toEqual({
    a: { prefix: 'pattern', suffix: 'required' },
    b: [undefined, 'maxLength'],
  })
})

test.each<[FormUiSchemaField, boolean]>([
  [{}, true],
  [{ hidden: true }, false],
  [{ disabled: true }, false],
  [{ widget: Widget.Hidden }, false],
])('the error of the untouched field %j does not show, and counts: %s', (field, counts) => {
  // The required field c is not among the touched keys a and b, so it never shows. It counts
  // towards the total unless its field is hidden or disabled.
  const result = judge({}, { properties: {}, allOf: [{ required: ['c'] }] }, { fields: { c: field } })
  expect([result.errors, result.haveAnyValidationErrors.value]).toEqual([{}, counts])
})

test('errors outlive an equal schema, but not a different one', () => {
  const { schema, schemaErrors } = judge({}, { properties: {}, required: ['a'] })
  // A new object with the same JSON text does not trigger the reset.
  schema.value = { properties: {}, required: ['a'] }
  expect(schemaErrors.value).toEqual({ a: 'required' })
  // The reset runs synchronously, so no tick has to pass before the next line. The missing b is
  // not reported either, as nothing is judged until validate is called again.
  schema.value = { properties: {}, required: ['a', 'b'] }
  expect(schemaErrors.value).toEqual({})
})

// The first rule is no valid regular expression and the second refers to a definition that does
// not exist. Validation throws on both, and the error is turned into an empty list of findings.
test.each([{ pattern: '(' }, { $ref: '#/nowhere' }])('the broken rule %j is logged once and blocks nobody', (rule) => {
  const log = vi.spyOn(logger, 'error').mockReturnValue()
  const { validate, errors } = judge({ a: 'x' }, { properties: { a: rule } })
  validate({ a: 'y' })
  expect(errors).toEqual({})
  expect(log).toHaveBeenCalledOnce()
})

test("a server's error shows only on a usable field that holds the refused value", () => {
  // The fitting message comes second, so a lookup that just took the first would show "other".
  const refused = (value: string) => [
    { message: 'other', value: '?' },
    { message: `no ${value}`, value },
  ]
  // Apart from a, each key covers one case: a changed value, an ignored field, a key without data,
  // a phone matched by prefix and suffix together, and a file matched by name. The schema's array
  // type makes the errors of files a list.
  const errors = getExternalErrorsRelatedToCurrentData(
    { a: 'x', edited: 'y', locked: 'x', 'phone/prefix': '7', 'phone/suffix': '900', 'files/1': file('b.pdf') },
    { properties: { phone: { type: 'object' }, files: { type: 'array' } } },
    {
      a: refused('x'),
      edited: refused('x'),
      locked: refused('x'),
      absent: refused(''),
      'phone/suffix': refused('7900'),
      'files/1': refused('b.pdf'),
    },
    new Set(['locked']),
  )
  expect(errors).toEqual({ a: 'no x', phone: { suffix: 'no 7900' }, files: [undefined, 'no b.pdf'] })
})
