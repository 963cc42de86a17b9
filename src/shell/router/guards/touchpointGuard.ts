import { isNavigationFailure, NavigationFailureType } from 'vue-router'
import type { AppRouter } from '@/routing/AppRouter'
import type { RouterHooks } from '@/shell/router/routerHooks'

export function createTouchpointVisitNavigationGuard(router: AppRouter, hooks: RouterHooks): void {
  router.afterEach((to, _from, failure) => {
    // A marketing link to the page that is already shown is still a visit.
    if (!failure || isNavigationFailure(failure, NavigationFailureType.duplicated)) hooks.onPageReached?.(to)
  })
}
