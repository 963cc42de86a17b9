import type { AppRouter } from '@/routing/AppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** Closes the stack of modal pages. A page that the app was started on has nothing under it, and leaves for home. */
export async function leaveModal(router: AppRouter): Promise<void> {
  const page = router.currentRoute.value
  const isPrevented = await router.closeModal()
  if (!isPrevented && router.currentRoute.value === page) await router.replace({ name: RouteName.HOME })
}
