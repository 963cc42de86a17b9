/*
 * Checks the choice of the next onboarding route, including the last name in the list, a current
 * route outside the list and no current route at all.
 */
import { expect, test } from 'vitest'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { getNextOnboardingRouteName } from './onboardingNavigation'

const { HOME, FLOW_LOGIN, START_SCREEN_BONUS: BONUS, THEME_SELECT_PAGE: THEME } = RouteName

test.each([
  { names: [BONUS, THEME], current: BONUS, next: THEME },
  { names: [BONUS, THEME], current: THEME, next: HOME },
  { names: [BONUS, FLOW_LOGIN], current: THEME, next: FLOW_LOGIN },
  { names: [BONUS, FLOW_LOGIN], current: undefined, next: HOME },
])('in $names, $current leads to $next', ({ names, current, next }) => {
  expect(getNextOnboardingRouteName(names, current)).toBe(next)
})
