/*
 * Covers an error's whole life: the defaults its constructor fills in, the text it serialises to,
 * its clones, and the wrapping of values that are not errors of this family. Codes are checked at
 * the end. A small subclass stands for any concrete error, and a cyclic object for data that JSON
 * cannot write.
 */
import { expect, test, vi } from 'vitest'
import { englishTexts } from '@/kernel/bootstrap-texts/englishTexts'
import { AbstractError } from './AbstractError'
import { AbstractErrorCode, DefaultErrorCode } from './AbstractErrorCode'
import { normalizeError } from './normalizeError'
import { toAbstractError, UnexpectedError } from './UnexpectedError'

/**
 * An empty body is enough: the base constructor reads the name from `new.target`.
 */
class StakeError extends AbstractError {}

const cyclic: Record<string, unknown> = {}
cyclic.self = cyclic

test('an error without options has the defaults and is named for its class', () => {
  const error = new StakeError()
  // `String` goes through `toString`, which writes JSON. The undefined payload is left out by JSON
  // and so is missing here.
  expect(JSON.parse(String(error))).toEqual({
    name: 'StakeError',
    message: englishTexts.TOVU_TECHNICAL_ERROR,
    code: 'default',
    metaData: {},
    stack: expect.stringContaining('AbstractError.test'),
    silent: false,
    loggable: true,
    interactive: false,
    cause: 'null',
  })
  // The level is not part of the serialised form, so it is read from the error itself.
  expect(error.logLevel).toBe('ERROR')
})

// `loggable` is the opposite of `silent` unless it is given. An empty message is kept, since only
// null and undefined fall through to the cause's message, and a null `cause` gives way to
// `originalError`.
test.each([
  { options: { silent: true }, expected: { silent: true, loggable: false } },
  { options: { silent: true, loggable: true }, expected: { silent: true, loggable: true } },
  { options: { message: '', cause: 'x' }, expected: { message: '' } },
  { options: { message: null, cause: null, originalError: 'x' }, expected: { message: 'Unexpected state: x' } },
  { options: { name: 'Other' }, expected: { name: 'Other', baseName: 'StakeError' } },
  { options: { log: 'detail' }, expected: { metaData: { log: 'detail' } } },
])('the options $options give $expected', ({ options, expected }) => {
  expect(new StakeError(options)).toMatchObject(expected)
})

test('a chain of causes serialises whole, a foreign error by name and message only', () => {
  const error = new StakeError({ cause: new UnexpectedError({ cause: new RangeError('too high') }) })
  // Errors of this family serialise themselves recursively; the RangeError ends the chain without
  // its stack.
  expect(error.toJSON().cause).toEqual(
    expect.objectContaining({ code: 'UNEXPECTED_ERROR', cause: { name: 'RangeError', message: 'too high' } }),
  )
})

test('an error whose payload cannot be written still has a text', () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  // The cyclic payload yields no JSON, so `toString` falls back to name and message.
  expect(String(new StakeError({ message: 'no', payload: cyclic }))).toBe('StakeError: no')
})

test('a clone keeps class, message, stack and cause, and shares the metadata', () => {
  const error = new StakeError({ cause: 'x' })
  const copy = error.clone()
  // Written through the copy but seen on the original as well, because both hold the same metadata
  // object.
  copy.addLogMetaData('route', 'HOME')
  expect(copy).toBeInstanceOf(StakeError)
  expect(copy.toJSON()).toEqual(error.toJSON())
  expect(error.metaData).toEqual({ route: 'HOME' })
  // A plain field was copied by value, so this change stays with the copy.
  copy.silent = true
  expect(error.silent).toBe(false)
})

// Nothing follows the prefix for null, while 0 is falsy and still gets its text. An object adds
// its JSON, or a placeholder when it has none.
test.each([
  [null, 'Unexpected state'],
  [0, 'Unexpected state: 0'],
  [{ a: 1 }, 'Unexpected state: [object Object]: {"a":1}'],
  [cyclic, 'Unexpected state: [object Object]: [unserializable object]'],
])('a thrown %o becomes the error "%s"', (value, message) => {
  expect(normalizeError(value).message).toBe(message)
})

test('toAbstractError wraps only foreign values, and keeps their text from the customer', () => {
  const own = new StakeError()
  // The very same object comes back, not a clone.
  expect(toAbstractError(own)).toBe(own)
  // The foreign text "x" is kept in the cause for the log, while the outer message is the general
  // one.
  expect(toAbstractError('x').toJSON()).toMatchObject({
    code: 'UNEXPECTED_ERROR',
    message: englishTexts.TOVU_TECHNICAL_ERROR,
    cause: { message: 'Unexpected state: x' },
  })
  // A given message serves twice, as the outer text and as the prefix of the cause's.
  expect(toAbstractError('x', 'Failed').toJSON()).toMatchObject({ message: 'Failed', cause: { message: 'Failed: x' } })
})

test('codes are equal by text and told apart by family', () => {
  class StakeErrorCode extends AbstractErrorCode {}
  const code = new StakeErrorCode('LIMIT')
  // The second code belongs to another family and is still equal, as only the texts are compared.
  expect([code.equals('LIMIT'), code.equals(new DefaultErrorCode('LIMIT')), code.equals('x')]).toEqual([
    true,
    true,
    false,
  ])
  // Sibling families share a base class but are not instances of each other.
  expect([code.is(StakeErrorCode), code.is(DefaultErrorCode)]).toEqual([true, false])
})
