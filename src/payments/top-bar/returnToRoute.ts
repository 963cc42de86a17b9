import type { AppRouter } from '@/routing/AppRouter'
import { useRouterStore } from '@/routing/useRouterStore'

/**
 * Goes back where that is the way to the route, so that the history does not hold it twice. A provider's page in a frame may
 * have added entries of its own.
 */
export function returnToRoute(router: AppRouter, name: string): void {
  if (useRouterStore().previousRouteName === name) router.forceBack()
  else void router.replace({ name })
}
