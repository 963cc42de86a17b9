/*
 * Pins down the address helpers: which links count as leaving the application, how queries are
 * written and joined, and how paths are trimmed. Only the first group depends on the environment,
 * through the origin registered in each case.
 */
import { expect, test } from 'vitest'
import { EnvironmentKey, environmentLocator } from '@/kernel/environment/environmentLocator'
import { isExternalUrl } from './isExternalUrl'
import { getQueryUrlPart, joinQueryParts, stringifyQuery } from './queryString'
import { concatUrlPathNames, ensureHttps, removeQueryParameters, removeTrailingSlashFromUrl } from './urlPaths'

test.each([
  ['https://mirk.test/promo', false],
  ['//mirk.test/promo', false],
  ['https://other.test/promo', true],
  ['HTTPS://other.test', true],
  ['https://mirk.test.evil.test/', true],
  ['https://mirk.test@evil.test/', true],
  ['https://mirk.test:8443/', true],
  ['http://mirk.test/', true],
  ['//other.test/promo', true],
  ['https://', true],
  ['other.test/promo', true],
  ['banner.PNG', false],
  ['/promo/a.bc', false],
  ['../other.test', false],
  ['.other.test', false],
  ['promo', false],
  ['', false],
  [7, false],
])('%j is external: %s', (url, expected) => {
  // The locator is shared, so it is cleared before the origin is registered again.
  environmentLocator.reset()
  environmentLocator.registerProvider(EnvironmentKey.LOCATION_ORIGIN, { value: () => 'https://mirk.test' })
  expect(isExternalUrl(url)).toBe(expected)
})

test('a query holds plain values only, unencoded', () => {
  const record = {
    ops: 'a,b c',
    bare: '',
    none: null,
    off: false,
    zero: 0,
    list: [1],
    nan: NaN,
    absent: undefined,
    '': 1,
  }
  // An empty text leaves the bare key, while the list, NaN, undefined and the empty key are
  // dropped.
  expect(stringifyQuery(record)).toBe('ops=a,b c&bare&none=null&off=false&zero=0')
  // A record whose only member cannot be written still gives "?", because the members are counted
  // before they are filtered.
  expect([undefined, {}, { list: [] }, { a: 1 }].map(getQueryUrlPart)).toEqual(['', '', '?', '?a=1'])
})

test.each([
  ['?a=1', { b: 2 }, '?a=1&b=2'],
  ['&?a=&', '', '?a'],
  ['?', {}, ''],
])('joining %j and %j gives %j', (first, second, expected) => {
  expect(joinQueryParts(first, second)).toBe(expected)
})

test('paths are normalised', () => {
  // The first part loses only a closing slash, later parts one at either end, and empty parts add
  // no slash.
  expect(concatUrlPathNames('https://a.test/', '/b/', '', undefined, 'c')).toBe('https://a.test/b/c')
  // "/?b" is first cut to "?b" and then gets its root slash back.
  expect(['/', '/a/', '/a/?b', '/?b'].map(removeTrailingSlashFromUrl)).toEqual(['/', '/a', '/a?b', '/?b'])
  expect([' a.test ', 'HTTP://a.test'].map(ensureHttps)).toEqual(['https://a.test', 'HTTP://a.test'])
  expect(['/a?b?c#d', '/a'].map(removeQueryParameters)).toEqual(['/a', '/a'])
})
