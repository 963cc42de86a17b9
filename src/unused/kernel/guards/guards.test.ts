// @vitest-environment node
import { expect, test } from 'vitest'
import { isObject, isString } from '@/kernel/guards/guards'
import { ensure } from './ensure'
import { isDataValidJsonSchema } from './isDataValidJsonSchema'

test('ensure hands the value on or throws the message', () => {
  expect(ensure(isString, 'a')).toBe('a')
  // null fails the guard, and the caller's message must replace the default one.
  expect(() => ensure(isObject, null, 'invalid result')).toThrow('invalid result')
})

test('a schema refuses a wrong or missing value, and a broken schema refuses everything', () => {
  const schema = { type: 'object', required: ['id'] }
  // undefined has to be refused like a wrong value, not passed over as absent.
  expect([{ id: 1 }, {}, undefined].map((value) => isDataValidJsonSchema(value, schema))).toEqual([true, false, false])
  // The reference leads nowhere. Whether the validator throws or reports an error, the answer has
  // to be false.
  expect(isDataValidJsonSchema({}, { $ref: '/missing' })).toBe(false)
})
