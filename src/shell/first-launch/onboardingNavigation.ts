/*
 * Decides where an onboarding screen leads. The next name comes from the configured list; if it is
 * another onboarding screen it is opened as it is, and otherwise the onboarding is over and a
 * waiting deep link takes precedence over the chosen route.
 */
import type { RouteLocationRaw, RouteRecordName } from 'vue-router'
import { parseInAppUrl } from '@/native/links/openAddress'
import { useAppRouter } from '@/routing/useAppRouter'
import { useNativeAppStore } from '@/stores/native/useNativeAppStore'
import { useNativeDeepLinkStore } from '@/stores/native/useNativeDeepLinkStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { onboardingOnlyRouteNames } from './onboardingOnlyRouteNames'

export function consumeDeepLinkRedirect(fallback: RouteLocationRaw): RouteLocationRaw {
  const link = useNativeDeepLinkStore().consumeLink()
  return link ? parseInAppUrl(link) : fallback
}

export function getNextOnboardingRouteName(names: readonly string[], current?: RouteRecordName | null): string {
  if (typeof current === 'symbol') console.warn('Symbols are not supported for route names.')
  // Without a current route the answer is home, even when the list holds the login route. The
  // check also narrows the name to a string for the lookup below.
  if (!current || typeof current === 'symbol') return RouteName.HOME
  // For [A, B] and B the index is 1 and names[2] is undefined, so the last entry falls through to
  // the login or home choice, just like a name outside the list.
  const next = names.includes(current) ? names[names.indexOf(current) + 1] : undefined
  return next ?? (names.includes(RouteName.FLOW_LOGIN) ? RouteName.FLOW_LOGIN : RouteName.HOME)
}

/** Replaces the screen, so that Back never returns to one. */
export async function goToNextOnboardingRoute(): Promise<void> {
  const router = useAppRouter()
  // A second tap may land after the screen has gone.
  if (!onboardingOnlyRouteNames.includes(router.getName())) return
  const name = getNextOnboardingRouteName(useNativeAppStore().onboardingRoutes, router.getName())
  await router.replace(onboardingOnlyRouteNames.includes(name) ? { name } : consumeDeepLinkRedirect({ name }))
}
