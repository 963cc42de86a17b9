import { nextTick } from 'vue'
import type { RouteLocationNormalized } from 'vue-router'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getEffectiveScrollTop } from '@/kernel/dom/contentScroll'
import type { AppRouter } from '@/routing/AppRouter'
import { returnToShownPage, waitForShownEntry } from '@/routing/history/backPresses'
import { mergeHistoryState } from '@/routing/history/historyState'
import { getRouteName } from '@/routing/routePredicates'
import { useRouterStore } from '@/routing/useRouterStore'
import { prefetchRouteComponents } from '@/shell/router/prefetchRouteComponents'
import { processAfterRoute } from '@/shell/router/processAfterRoute'
import { preloadRouteViews } from '@/shell/router/routeViews'
import { onNavigationFailed } from './onNavigationFailed'

function choosePageTransition(to: RouteLocationNormalized, from: RouteLocationNormalized, isPopState: boolean) {
  if (to.name === from.name || to.meta.transitionTo === from.meta.transitionTo) return
  const transition = (isPopState && from.meta.transitionFrom) || to.meta.transitionTo
  if (transition) to.meta.transition = transition
}

/** The last guard: saves the scroll position, runs the prefetcher, and keeps the books afterwards. */
export function createBaseNavigationGuard(router: AppRouter): void {
  const store = useRouterStore()
  let pending: RouteLocationNormalized | undefined

  router.beforeEach(async (to, from) => {
    pending = to
    store.setNextRouteName(getRouteName(to))
    // On a back or forward the current entry is the destination's already.
    if (!router.isPopStateDetected()) {
      mergeHistoryState({ scrollTop: from.meta.resetScrollPosition ? 0 : getEffectiveScrollTop() })
    }

    preloadRouteViews(to)
    const result = await prefetchRouteComponents(to, from, router)
    // `next` would write into the flags and the history entry of a navigation that has taken over.
    if (pending !== to) return true
    return typeof result === 'boolean' ? result : router.next(result ?? undefined)
  })

  router.beforeResolve(waitForShownEntry)

  onNavigationFailed(router, () => {
    pending = undefined
    store.setNextRouteName(undefined)
    router.processAfterEach()
    returnToShownPage()
  })

  router.afterEach((to, from, failure) => {
    if (failure) return
    const isPopState = router.isPopStateDetected()
    processAfterRoute(to, from, router)

    store.setRealCurrentRouteName(getRouteName(to) ?? '')
    // Also after a step back to the page on show, from an address that had not loaded yet.
    store.setNextRouteName(undefined)
    choosePageTransition(to, from, isPopState)
    // All that the page has asked for as it was drawn leaves now, and side by side if it is too much for one request.
    void nextTick(() => useGraphqlClient()?.flush({ inParallel: true }))
  })
}
