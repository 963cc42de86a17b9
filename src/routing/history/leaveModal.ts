import type { AppRouter } from '@/routing/AppRouter'
import { useRouterStore } from '@/routing/useRouterStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** Closes the stack of modal pages. A page that the app was started on has nothing under it, and leaves for home. */
export async function leaveModal(router: AppRouter): Promise<void> {
  // Asked beforehand: the wait for a slow page under it ends before that page is shown.
  const hasEntryUnder = useRouterStore().getModalRouteHistoryDelta() < 0
  const isPrevented = await router.closeModal()
  if (!isPrevented && !hasEntryUnder) await router.replace({ name: RouteName.HOME })
}
