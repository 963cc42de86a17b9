/*
 * Checks how secret route paths become a masking pattern and how addresses and nested payloads
 * pass through it. The pattern is shared state that `setSensitiveAnalyticsPaths` replaces, so it
 * is set again before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { logger } from '@/kernel/logging/logger'
import {
  isSensitiveAnalyticsUrl,
  maskAnalyticsPayload,
  maskAnalyticsUrl,
  setSensitiveAnalyticsPaths,
} from './analyticsMasking'

beforeEach(() => setSensitiveAnalyticsPaths(['/secret/:token', '/a.b/verify/:id/:code']))

test.each([
  ['#/secret/abc/def?x=1', '#/secret/*/*?x=1'],
  ['/SECRET/abc', '/SECRET/*'],
  ['/a.b/verify/1/2?back=/secret/abc', '/a.b/verify/*/*?back=/secret/*'],
  ['/axb/verify/1', '/axb/verify/1'],
  ['/secrets/abc', '/secrets/abc'],
])('%s is reported as %s', (url, masked) => {
  expect(maskAnalyticsUrl(url)).toBe(masked)
})

test('an address stays sensitive however often it is asked about', () => {
  // The repeated address matters: the pattern is global, and a check that kept its `lastIndex`
  // would miss the second time.
  expect(['/secret/abc', '/secret/abc', '/home'].map(isSensitiveAnalyticsUrl)).toEqual([true, true, false])
})

test('a payload is masked at every depth, in a copy', () => {
  const payload = { pages: ['/secret/abc', { from: '/secret/def' }], count: 2, at: new Date(0) }
  // The date is no plain record, so it is handed on as it is instead of being rebuilt from its
  // entries.
  expect(maskAnalyticsPayload(payload)).toEqual({ ...payload, pages: ['/secret/*', { from: '/secret/*' }] })
  expect(payload.pages[0]).toBe('/secret/abc')
})

test('paths that start with a parameter are reported together and mask nothing', () => {
  const error = vi.spyOn(logger, 'error').mockReturnValue()
  // A prefix ends before the first parameter, so "page" in "/:lang/page" does not count.
  setSensitiveAnalyticsPaths(['/:lang/page', '/:code'])

  expect(error).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('/:lang/page, /:code'))
  expect(isSensitiveAnalyticsUrl('/secret/abc')).toBe(false)
  expect(maskAnalyticsUrl('/en/page/abc')).toBe('/en/page/abc')
})
