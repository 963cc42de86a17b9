import { type App, inject } from 'vue'
import { createRouter, createWebHashHistory, routerKey } from 'vue-router'
import { logger } from '@/kernel/logging/logger'
import type { AppRouter } from '@/routing/AppRouter'
import { withOwnMovesNoted } from '@/routing/history/backPresses'
import { getHistoryPosition, getHistoryState } from '@/routing/history/historyState'
import { appRouterKey, setAppRouter } from '@/routing/useAppRouter'
import { useRouterStore } from '@/routing/useRouterStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { getAppUiRouter } from './getAppUiRouter'
import {
  createAccessRestrictionsNavigationGuard,
  createDevtoolsNavigationGuard,
  createSiteConfigDependentNavigationGuard,
} from './guards/accessGuards'
import { createBaseNavigationGuard } from './guards/baseGuard'
import { createNativeNavigationGuard } from './guards/nativeGuard'
import {
  createHeaderBackButtonNavigationGuard,
  createSnackBarNavigationGuard,
  createThemeNavigationGuard,
} from './guards/pageResetGuards'
import { createQueryNavigationGuard } from './guards/queryGuard'
import { createRegistrationNavigationGuard } from './guards/registrationGuard'
import { createRepeatedPageNavigationGuard } from './guards/repeatedPageGuard'
import { createTemporarySessionNavigationGuard } from './guards/temporarySessionGuard'
import { createTouchpointVisitNavigationGuard } from './guards/touchpointGuard'
import { withoutSupersededGuards } from './guards/withoutSupersededGuards'
import { handleNavigationErrors } from './handleNavigationErrors'
import type { RouterHooks } from './routerHooks'
import { syncAuthStateToRoute } from './syncAuthStateToRoute'

/** Query parameters outside the hash that have done their job once the page is loaded. */
const TEMPORARY_PAGE_PARAMETERS = ['sw']

/** They run in this order. */
const GUARDS: readonly ((router: AppRouter, hooks: RouterHooks) => void)[] = [
  createRepeatedPageNavigationGuard,
  createDevtoolsNavigationGuard,
  createNativeNavigationGuard,
  createSnackBarNavigationGuard,
  createThemeNavigationGuard,
  createHeaderBackButtonNavigationGuard,
  createQueryNavigationGuard,
  createTouchpointVisitNavigationGuard,
  createAccessRestrictionsNavigationGuard,
  createTemporarySessionNavigationGuard,
  createSiteConfigDependentNavigationGuard,
  createRegistrationNavigationGuard,
  createBaseNavigationGuard,
]

function prepareHistory(): void {
  const address = new URL(window.location.href)
  for (const name of TEMPORARY_PAGE_PARAMETERS) {
    // Deleting a missing parameter would still rewrite the query.
    if (address.searchParams.has(name)) address.searchParams.delete(name)
  }
  // What an earlier run left in the entry describes a history that this run does not know. Only the position goes on
  // counting: the router would take it from the history's length, which browsers cap, and mistake a step back for another.
  const position = getHistoryState()?.position
  window.history.replaceState(position === undefined ? null : { position }, '', address.href)
  // The layout restores the scroll position from the entry's state.
  window.history.scrollRestoration = 'manual'
  // Where the router reads "manual", it keeps positions of its own in session storage, under full addresses, which may
  // hold the token of a link that the customer was sent.
  Object.defineProperty(window.history, 'scrollRestoration', { value: 'auto', writable: true, configurable: true })
}

/** The application's one router, with its guards but no pages yet. The router store holds the server's paths by now. */
export function createAppRouter(hooks: RouterHooks = {}): AppRouter {
  // Before the history exists, so that the store is the first to hear of its moves.
  const store = useRouterStore()
  prepareHistory()

  const history = withOwnMovesNoted(createWebHashHistory('./'), store.getShownPosition)
  const router = getAppUiRouter(createRouter({ history, routes: [] }))
  setAppRouter(router)
  store.setFirstRouteIndex(getHistoryPosition())
  router.setSeoConfigs(store.seoConfigs)
  router.addRoute({
    name: Symbol('not-found-routes'),
    path: '/:pathMatch(.*)*',
    redirect: { name: RouteName.ERROR_NOT_FOUND_404, params: {}, replace: true },
  })

  syncAuthStateToRoute(router)
  const guardedRouter = withoutSupersededGuards(router)
  // Before the guards, whose own error hooks clear the flags that this one reads.
  handleNavigationErrors(guardedRouter)
  for (const createGuard of GUARDS) createGuard(guardedRouter, hooks)
  return router
}

export function assertAppRouterInstalled(app: App, router: AppRouter): void {
  const [isProvided, isReplacing] = app.runWithContext(() => [
    inject(appRouterKey, undefined) === router,
    inject(routerKey, undefined) === router,
  ])
  if (isProvided && isReplacing) return
  logger.error(
    `App router wrapper is not provided: inject(appRouterKey) ${isProvided ? 'ok' : 'missing'}, ` +
      `inject(routerKey) ${isReplacing ? 'ok' : 'replaced'}`,
  )
}
