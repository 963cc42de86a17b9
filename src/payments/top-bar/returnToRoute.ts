import type { AppRouter } from '@/routing/AppRouter'
import { useRouterStore } from '@/routing/useRouterStore'

/** Goes back where that is the way to the route, so that the history does not hold it twice. */
export function returnToRoute(router: AppRouter, name: string): void {
  if (useRouterStore().previousRouteName === name) router.back()
  else void router.replace({ name })
}
