/*
 * Shows which bad parts of an answer the readers drop and which make them throw, with a throw
 * turned into a word that fits the tables.
 */
import { expect, test } from 'vitest'
import { isNumber, isString } from './guards'
import {
  keepReadable,
  listOf,
  optional,
  readList,
  readNullableList,
  readRecord,
  recordOf,
  UnreadableAnswerError,
} from './readAnswer'

const FAILS = 'fails'
const good = { id: 1 }

function attempt(read: () => unknown) {
  try {
    return read()
  } catch (error) {
    // Any other error is a fault in the reader itself and must fail the test.
    if (error instanceof UnreadableAnswerError) return FAILS
    throw error
  }
}

// `[null]` holds nothing but bad items, so the two strict readers throw instead of calling it
// empty. Only `null` tells those two apart.
test.each([
  { sent: '[]', strict: [], nullable: [], lenient: [] },
  { sent: '[null,{"id":1},7,[],{"id":"1"}]', strict: [good], nullable: [good], lenient: [good] },
  { sent: '[null]', strict: FAILS, nullable: FAILS, lenient: [] },
  { sent: '{}', strict: FAILS, nullable: FAILS, lenient: [] },
  { sent: 'null', strict: FAILS, nullable: [], lenient: [] },
])('the list $sent', ({ sent, strict, nullable, lenient }) => {
  const list: { id: number }[] = JSON.parse(sent)
  const readers = [readList, readNullableList, keepReadable]
  expect(readers.map((read) => attempt(() => read(list, { id: isNumber })))).toEqual([strict, nullable, lenient])
})

// Inside a record one bad tag refuses the whole, where the list readers would drop it.
test.each([
  ['{"prize":{"id":1},"tags":[],"other":7}', true],
  ['{"prize":{"id":1},"tags":["a"],"note":null}', true],
  ['{"prize":{"id":1},"tags":["a"],"note":7}', false],
  ['{"prize":{"id":1},"tags":["a",null]}', false],
  ['{"prize":7,"tags":[]}', false],
  ['[]', false],
  ['null', false],
])('the record %s can be read: %s', (sent, isReadable) => {
  const record: Record<string, unknown> = JSON.parse(sent)
  const shape = { prize: recordOf({ id: isNumber }), tags: listOf(isString), note: optional(isString) }
  // `toBe` asks for the same object back, with `other` still in it.
  expect(attempt(() => readRecord(record, shape))).toBe(isReadable ? record : FAILS)
})
