/*
 * Feeds key and value pairs through the parser and compares the typed result.
 */
import { expect, test } from 'vitest'
import { parseMetricsToolConfig } from './metricsTools'

test("a tool's options become numbers and booleans where they read as such", () => {
  const texts = { id: '42', ratio: '1.9', size: '7px', isOn: 'true', isOff: 'false', name: 'x' }
  const pairs = Object.entries(texts).map(([key, value]) => ({ key, value }))
  // parseInt stops at the first character that is no digit, so '1.9' gives 1 and '7px' gives 7.
  expect(parseMetricsToolConfig(pairs)).toEqual({ id: 42, ratio: 1, size: 7, isOn: true, isOff: false, name: 'x' })
})
