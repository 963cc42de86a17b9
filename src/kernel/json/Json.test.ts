// @vitest-environment node
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { isString } from '@/kernel/guards/guards'
import { Json } from './Json'

// `void` matters: Vitest takes a function returned from `beforeEach` for a cleanup, and a spy is a
// function.
beforeEach(() => void vi.spyOn(console, 'warn').mockImplementation(() => {}))
afterEach(() => Json.configure({ silent: false }))

test('malformed text gives the default, a refused value gives null', () => {
  expect(Json.parse('{', { defaultValue: {} })).toEqual({})
  expect(Json.parse('{')).toBeNull()
  expect(Json.parse('1', { validator: isString, defaultValue: 'x' })).toBeNull()
  expect(Json.parse('"a"', { validator: isString })).toBe('a')
})

test('silence covers failures but not a refused value', () => {
  Json.configure({ silent: true })
  // An omitted `silent` leaves the setting as it was, so the silence above still holds.
  Json.configure({})
  Json.parse('{')
  Json.stringify(1n)
  Json.parse('1', { validator: isString })
  expect(vi.mocked(console.warn).mock.calls).toEqual([['Unexpected parsed value']])
})

test('writing never throws', () => {
  expect(Json.stringify(1n)).toBeNull()
  expect(Json.stringify(1n, { defaultValue: '' })).toBe('')
  // A function makes `JSON.stringify` return `undefined` without throwing, so the default, which
  // is for failures, is not used.
  expect(Json.stringify(() => {}, { defaultValue: '' })).toBeUndefined()
  expect(Json.stringifyCircular(1n)).toBe('null')
})

// The root counts as met from the start, so `self` becomes the placeholder. Each call begins with
// a fresh memory, which is why `a` is written in full both times.
test('an object met twice is written once', () => {
  const shared = { id: 1 }
  const record: Record<string, unknown> = { a: shared, b: shared }
  record.self = record
  expect(Json.stringifyCircular(record)).toBe('{"a":{"id":1},"b":null,"self":null}')
  expect(Json.stringify(record, { circular: true, circularPlaceholder: '~' })).toBe('{"a":{"id":1},"b":"~","self":"~"}')
})
