/*
 * Lists the routes that count as onboarding screens for navigation and deep links.
 */
import { NativeRouteName, RouteName } from '@/vocabulary/routes/routeNames'

export const onboardingOnlyRouteNames: readonly unknown[] = [
  RouteName.START_SCREEN_BONUS,
  RouteName.THEME_SELECT_PAGE,
  RouteName.PUSH_NOTIFICATIONS_ONBOARDING,
  NativeRouteName.NATIVE_WELCOME_ONBOARDING,
]
