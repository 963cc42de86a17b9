import { isNavigationFailure, NavigationFailureType } from 'vue-router'
import type { AppRouter } from '@/routing/AppRouter'

/**
 * Calls back when a navigation was stopped, was a duplicate or threw. One that was superseded does not count:
 * whatever is noted about "the navigation under way" belongs to its successor by then.
 */
export function onNavigationFailed(router: AppRouter, callback: () => void): void {
  router.afterEach((_to, _from, failure) => {
    if (failure && !isNavigationFailure(failure, NavigationFailureType.cancelled)) callback()
  })
  router.onError(callback)
}
