/*
 * Checks isIconName against names from several icon tables.
 */
import { expect, test } from 'vitest'
import { isIconName } from './nameGuards'

test('isIconName knows the families outside the common table, but not the name that it shadows', () => {
  // The merged table holds support-outline under that key, so support_outline is refused.
  expect(['casino-slots', 'sport-virtualtennis', 'support_outline'].map(isIconName)).toEqual([true, true, false])
})
