/*
 * Checks the plain listing of addresses against a full configuration, and against none at all.
 */
import { expect, test } from 'vitest'
import type { DeepLinksConfig } from '@/platform/nativeAppConfig'
import { listDeepLinks } from './deepLinks'

test('each excluded path is tried on every address of the app', () => {
  // Split at the commas, the additional text gives " a.test", " " and ""; trimming leaves one
  // address, and the blank pieces drop out before https is added.
  const intents = { webIntent: 'http://w.test', additionalWebIntents: ' a.test, ,', authIntent: '', pushIntent: '' }
  const config: DeepLinksConfig = { exclude: ['/blog*', '/help'], intents, allowedSchemes: '', allowAnyScheme: true }
  // For each pattern the bases take turns, and each base lists its paths together.
  expect(listDeepLinks(config)).toEqual({
    webIntent: 'http://w.test',
    additionalIntents: ['https://a.test'],
    excluded: [
      'http://w.test/blog',
      'http://w.test/blog/news',
      'https://a.test/blog',
      'https://a.test/blog/news',
      'http://w.test/help',
      'https://a.test/help',
    ],
  })
  expect(listDeepLinks()).toEqual({ webIntent: '', additionalIntents: [], excluded: [] })
})
