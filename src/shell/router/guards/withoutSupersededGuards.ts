import { isNavigationFailure, NavigationFailureType, type RouteLocationNormalized } from 'vue-router'
import { noop } from '@/kernel/values/functions'
import type { AppRouter } from '@/routing/AppRouter'

/**
 * The router for the guards to register with. vue-router takes a superseded navigation through all the remaining guards,
 * follows its redirect and reports its failure, before it cancels it; here they neither run nor count once the visitor
 * has gone elsewhere.
 */
export function withoutSupersededGuards(router: AppRouter): AppRouter {
  let latest: RouteLocationNormalized | undefined
  router.beforeEach((to) => void (latest = to))
  // A push to the page on show calls off the navigation under way, and passes no guard.
  router.afterEach((_to, _from, failure) => {
    if (isNavigationFailure(failure, NavigationFailureType.duplicated)) latest = undefined
  })

  return {
    ...router,
    beforeEach: (guard) =>
      router.beforeEach(async (to, from) => {
        const result = to === latest && (await guard.call(undefined, to, from, noop))
        return to !== latest || result
      }),
    onError: (handler) =>
      router.onError((error, to, from) => {
        if (to === latest) handler(error, to, from)
      }),
  }
}
