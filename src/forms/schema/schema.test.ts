// @vitest-environment node
import { expect, test, vi } from 'vitest'
import { mergeErrors } from './formErrors'
import { isSameFormPhoneValue } from './phoneValue'
import { isFormSchema } from './schemaGuards'

// The first case passes although `x` is no known keyword. The second is a valid JSON Schema, but
// no form schema without `properties`. In the fourth the fault lies in a nested `minLength`, yet
// the outermost keyword is the one named.
test.each([
  { schema: { properties: { a: true, b: { type: ['string'], items: [{}] } }, dependencies: { a: ['b'] }, x: 1 } },
  { schema: { type: 'object' }, bad: 'properties' },
  { schema: { properties: {}, required: 'a' }, bad: 'required' },
  { schema: { properties: { a: { minLength: '3' } } }, bad: 'properties' },
  { schema: { properties: {}, allOf: [{ if: 'a' }] }, bad: 'allOf' },
])('the first bad keyword of $schema is $bad', ({ schema, bad }) => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue()
  expect(isFormSchema(schema)).toBe(!bad)
  // The keyword is the second argument of the warning. A valid schema must not warn at all.
  expect(warn.mock.calls.map(([, keyword]) => keyword)).toEqual(bad ? [bad] : [])
})

test('phones differ by country only when both name one', () => {
  const phone = { prefix: '7', suffix: '900' }
  expect(isSameFormPhoneValue({ ...phone, countryCode: 'RU' }, phone)).toBe(true)
  expect(isSameFormPhoneValue({ ...phone, countryCode: 'RU' }, { ...phone, countryCode: 'KZ' })).toBe(false)
  expect(isSameFormPhoneValue(phone, { ...phone, suffix: '901' })).toBe(false)
})

// An empty item in `files` lets "a" through, and the single text of `photos` fills the empty item
// at index 0.
test('list errors merge item by item, and other errors are replaced', () => {
  expect(
    mergeErrors({ files: ['a', 'b'], photos: 'all', name: 'x' }, { files: ['', 'c'], photos: ['', 'd'], name: 'y' }),
  ).toEqual({ files: ['a', 'c'], photos: ['all', 'd'], name: 'y' })
})
