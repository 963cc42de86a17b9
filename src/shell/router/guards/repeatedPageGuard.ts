import type { RouteLocationNormalized } from 'vue-router'
import type { AppRouter } from '@/routing/AppRouter'
import { getHistoryPosition } from '@/routing/history/historyState'
import { isRepeatedVisit, isSameRoute } from '@/routing/isSameRoute'
import { useRouterStore } from '@/routing/useRouterStore'
import { useRouterState } from '@/shell/router/routerState'
import { CustomerRouteAccessRole } from '@/vocabulary/routes/CustomerRouteAccessRole'

/** No page gets two entries in a row, of which a step back from the second would seem to do nothing. */
export function createRepeatedPageNavigationGuard(router: AppRouter): void {
  const state = useRouterState()
  const { getShownPosition } = useRouterStore()
  const { history } = router.options
  const { push } = history

  history.push = (to, data) => {
    if (!isRepeatedVisit(router.resolve(history.location), router.resolve(to))) return push(to, data)
    state.isRouteReplace = true
    history.replace(to, data)
  }

  /** The entry of a way in also holds where it leads to. */
  const isOnlyRepeated = (to: RouteLocationNormalized, from: RouteLocationNormalized) =>
    !!from.name && to.meta.access !== CustomerRouteAccessRole.ANONYMOUS && isSameRoute(to, from)

  // A typed address or a plain link has made an entry already. It is left again when the navigation fails.
  router.beforeEach((to, from) => getHistoryPosition() <= getShownPosition() || !isOnlyRepeated(to, from))
}
