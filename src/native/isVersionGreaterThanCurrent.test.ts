/*
 * Compares version texts with a web bundle fixed at 6.148.2 through the fake shell's settings,
 * including shorter, longer, partly numeric and empty ones.
 */
import { installFakeShell } from '@testing/installFakeShell'
import { expect, test } from 'vitest'
import { isVersionGreaterThanCurrent } from './isVersionGreaterThanCurrent'

test.each([
  ['6.148.10', true],
  ['6.149', true],
  ['7.x', true],
  ['6.148.2', false],
  ['6.148.2.1', false],
  ['6.x.3', false],
  ['5.999', false],
  ['', false],
])('"%s" is greater than 6.148.2: %s', (version, expected) => {
  installFakeShell({ settings: { MIRK_WWW_VERSION: '6.148.2' } })
  expect(isVersionGreaterThanCurrent(version)).toBe(expected)
})
