/*
 * Runs getCmsKeys for a tennis route, covering the choice of template, the filling of placeholders
 * and the keys refused.
 */
import { expect, test, vi } from 'vitest'
import { logger } from '@/kernel/logging/logger'
import { getCmsKeys } from './getCmsKeys'

// In B_{absent}_C the placeholder goes together with its leading underscore, which leaves B_C.
test.each([
  { config: { seoData: { keys: ['A_{Family}', 'B_{absent}_C'] }, seoKey: 'X' }, keys: ['A_TENNIS', 'B_C'] },
  { config: { seoData: { keys: [], key: 'KEY' }, seoKey: 'X' }, keys: ['KEY'] },
  { config: { seoData: { keys: [] }, seoKey: 'X_{family}' }, keys: ['X_TENNIS'] },
  { config: { seoData: { keys: ['BAD_{family', '{absent}'] } }, keys: [] },
  { config: undefined, keys: [] },
])('the route configuration $config gives the keys $keys', ({ config, keys }) => {
  // Silences the error logged for the brace left over in BAD_{family.
  vi.spyOn(logger, 'error').mockImplementation(() => {})
  expect(getCmsKeys('live', { family: 'tennis' }, { live: config })).toEqual(keys)
})
