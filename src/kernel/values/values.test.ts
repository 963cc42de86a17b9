// @vitest-environment node
import { expect, test, vi } from 'vitest'
import { decodeBackupText, decodeBase64Text } from './base64'
import { compare } from './comparators'
import { arrayEquals, isMatchedArrays, isSamePlainObject } from './equality'
import { hasAllowedProtocol } from './getUrl'
import { formatOdd, getSafePercentage, roundToPrecision, safeIntQueryParameter, safeParseInt } from './numbers'
import { generateRandomValue, randomInRange } from './random'
import { getConflictingKeys } from './records'

test('integers are read from the start of a text', () => {
  expect([safeParseInt('12px'), safeParseInt('px'), safeParseInt(''), safeParseInt('1A', 16)]).toEqual([
    12,
    null,
    null,
    26,
  ])
  expect(['0', 'abc', 5].map((value) => safeIntQueryParameter(value, 1))).toEqual([0, 1, 1])
})

test('odds are cut to two decimals', () => {
  expect([2, 1.5, 1.239, 1.15, 4.35].map(formatOdd)).toEqual(['2.00', '1.50', '1.23', '1.15', '4.35'])
})

test.each([
  [1.005, 2, 1.01],
  [-2.5, 0, -2],
  [1.5e-7, 7, 2e-7],
  [Infinity, 2, Infinity],
])('%d rounded to %i decimals is %d', (value, digits, rounded) => {
  expect(roundToPrecision(value, digits)).toBe(rounded)
})

test('a percentage stays between 0 and 100', () => {
  expect([getSafePercentage(150), getSafePercentage(15, 20, 10)]).toEqual([100, 50])
  expect([getSafePercentage(5, 20, 10), getSafePercentage(11, 10, 10)]).toEqual([0, 0])
})

test.each([
  { options: {}, sorted: [1, 3, null] },
  { options: { desc: true }, sorted: [3, 1, null] },
  { options: { nullsFirst: true }, sorted: [null, 1, 3] },
])('compare with $options sorts to $sorted', ({ options, sorted }) => {
  expect([3, null, 1].sort((a, b) => compare(a, b, options))).toEqual(sorted)
})

test('the equality tests differ in what they ignore', () => {
  expect([arrayEquals([1, 1, 2], [1, 2, 2]), arrayEquals([1, 2], [1, 3])]).toEqual([true, false])
  expect([isMatchedArrays([1, 1, 2], [1, 2, 2]), isMatchedArrays(Object.freeze([2, 1]), [1, 2])]).toEqual([false, true])
  expect([isSamePlainObject({ a: 1, b: 2 }, { b: 2, a: 1 }), isSamePlainObject(1n, 1n)]).toEqual([false, false])
})

test('conflicting keys come in order of first appearance', () => {
  expect(getConflictingKeys([{ a: 1, b: 1, c: 1 }, { b: 2, c: 1, d: 1 }, { a: 2 }])).toEqual(['a', 'b'])
})

test.each([
  { random: 0, bounds: [5, 2], expected: 2 },
  { random: 0.999, bounds: [5, 2], expected: 5 },
  { random: 0.5, bounds: [0.5, 2], expected: 1.25 },
] as const)('a draw of $random within $bounds gives $expected', ({ random, bounds: [a, b], expected }) => {
  vi.spyOn(Math, 'random').mockReturnValue(random)
  expect(randomInRange(a, b)).toBe(expected)
})

test('a random value is two hex digits a byte, and needs a cryptographic source', () => {
  expect(generateRandomValue()).toMatch(/^[\da-f]{128}$/)
  vi.stubGlobal('crypto', undefined)
  expect(() => generateRandomValue()).toThrow('No crypto support')
})

test('obscured texts are decoded after their filler; bad ones are empty', () => {
  expect([decodeBackupText('#####eHl6', 0), decodeBackupText('##eHl6', 2)]).toEqual(['xyz', 'xyz'])
  expect([decodeBase64Text('#'), decodeBase64Text(null)]).toEqual(['', ''])
})

test('only web addresses are allowed by default', () => {
  const addresses = ['https://a.test', 'ftp://a.test', 'javascript:alert(1)', '/path']
  expect(addresses.filter((address) => hasAllowedProtocol(address))).toEqual(['https://a.test'])
})
