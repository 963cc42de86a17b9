import { isNavigationFailure, NavigationFailureType } from 'vue-router'
import { ModalOpenedRouteError } from '@/kernel/errors/app/AppError'
import type { AppRouter } from '@/routing/AppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** Resolves once a page has been reached. Rejects when the page, or the data that it needs, cannot be loaded. */
export async function waitForFirstPage(router: AppRouter): Promise<void> {
  try {
    await router.isReady()
  } catch (error) {
    // Another navigation has taken over, as a rule for the link that opened the app.
    if (isNavigationFailure(error, NavigationFailureType.cancelled)) return waitForFirstPage(router)
    if (!isNavigationFailure(error) && !(error instanceof ModalOpenedRouteError)) throw error

    // The page refused to open, and there is no earlier one to stay on.
    const failure = await router.replace({ name: RouteName.HOME })
    if (failure) throw failure
  }
}
