// @vitest-environment node
import { expect, expectTypeOf, test } from 'vitest'
import { isObjectHasKey } from '@/unused/kernel/guards/objectGuards'
import { bindIsEnumValueType } from './enumGuards'
import { isNull, isNumber, isOptionalString, isString, isUndefined } from './guards'
import { bindIsArrayOf } from './listGuards'
import { bindIsValidInterface, type FieldTable, isObjectValues, isValidInterface } from './recordGuards'

interface Market {
  id: number
  name?: string | null
  runners: { price: number }[]
}

/**
 * A list of guards passes when one of them holds, so `name` may be absent, `null` or text.
 */
const marketTable: FieldTable<Market> = {
  id: isNumber,
  name: [isUndefined, isNull, isString],
  runners: bindIsArrayOf(bindIsValidInterface({ price: isNumber })),
}

// A missing field is tested as `undefined`, which `name` allows and `id` does not. One price sent
// as text fails its record, then the list, then the whole market.
test.each([
  { why: 'an optional field left out', value: { id: 1, runners: [] }, valid: true },
  { why: 'further fields', value: { id: 1, name: 'Winner', runners: [{ price: 2 }], open: true }, valid: true },
  { why: 'a field that passes none of its guards', value: { id: 1, name: 5, runners: [] }, valid: false },
  { why: 'a required field left out', value: { runners: [] }, valid: false },
  { why: 'NaN for a number', value: { id: Number.NaN, runners: [] }, valid: false },
  { why: 'one bad nested record', value: { id: 1, runners: [{ price: 2 }, { price: '2' }] }, valid: false },
])('a record with $why is valid: $valid', ({ value, valid }) => {
  expect(isValidInterface(value, marketTable)).toBe(valid)
})

// The table's only field would pass as `undefined`, so it is the record check that must refuse
// these values. The list needs its second pair of brackets because `test.each` spreads a row into
// arguments.
test.each([[null], ['text'], [[]]])('%j is no record, even for a table of optional fields', (value) => {
  expect(isValidInterface(value, { name: isOptionalString })).toBe(false)
})

test('a table narrows the value, and must cover every field with a guard of its type', () => {
  // Typed `unknown`, so that `Market` can come only from the guard. The `expectTypeOf` checks are
  // made by the type checker and do nothing at run time.
  const value: unknown = { id: 1, runners: [] }
  if (isValidInterface(value, marketTable)) expectTypeOf(value).toEqualTypeOf<Market>()
  expectTypeOf({ id: isString }).not.toExtend<FieldTable<{ id: number }>>()
  expectTypeOf({ id: isNumber }).not.toExtend<FieldTable<{ id: number; name?: string }>>()
})

test('an enum guard accepts the values and not the names', () => {
  enum Status {
    Open = 1,
    Closed = 'closed',
  }
  // `Open = 1` also writes the entry `1: 'Open'` into the enum object, and the guard must skip it.
  // The text "1" is refused because values are compared without conversion.
  expect([1, 'closed', 'Open', 'Closed', '1', undefined].filter(bindIsEnumValueType(Status))).toEqual([1, 'closed'])
})

test('members are checked one by one or all together', () => {
  expect(isObjectHasKey({}, 'name', isOptionalString)).toBe(true)
  expect(isObjectHasKey({ name: 1 }, 'name', isOptionalString)).toBe(false)
  expect(isObjectHasKey(null, 'name', isOptionalString)).toBe(false)
  // Each member needs to pass just one of the guards, so text and numbers may be mixed; `null`
  // passes neither.
  expect(isObjectValues([isString, isNumber], { a: 'x', b: 1 })).toBe(true)
  expect(isObjectValues([isString, isNumber], { a: 'x', b: null })).toBe(false)
})
