import type { RouteLocationRaw } from 'vue-router'
import { useAppRouter } from '@/routing/useAppRouter'
import { useRouterStore } from '@/routing/useRouterStore'

/** For a payment that has ended: none of its pages stays in the history, where Back would offer to pay once more. */
export async function leavePayment(location: RouteLocationRaw): Promise<void> {
  const router = useAppRouter()
  const hasPageUnder = useRouterStore().getModalRouteHistoryDelta() < 0
  if (!hasPageUnder || router.resolve(location).meta.hasTopBar) return router.replaceModal(location)

  await router.closeModal()
  if (!router.canNavigateTo(location)) return
  // The app may have been started on a payment's page.
  await (router.currentRoute.value.meta.hasTopBar ? router.replace(location) : router.push(location))
}
