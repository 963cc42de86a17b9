import type { RouteLocationRaw } from 'vue-router'
import type { AppRouter } from '@/routing/AppRouter'

export interface NavigationCallbacks {
  /** Is awaited before the router is asked. */
  beforeNavigation?: () => unknown
  /** The target is the current route. */
  onAbort?: () => void
}

export async function navigateToLocationsWithCallbacks(
  router: AppRouter,
  location: RouteLocationRaw,
  { beforeNavigation, onAbort }: NavigationCallbacks = {},
): Promise<void> {
  if (!router.canNavigateTo(location)) return onAbort?.()
  await beforeNavigation?.()
  await router.push(location)
}
