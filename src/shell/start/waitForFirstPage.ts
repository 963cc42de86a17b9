import { isNavigationFailure, NavigationFailureType } from 'vue-router'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { ModalOpenedRouteError } from '@/kernel/errors/app/AppError'
import { normalizeError } from '@/kernel/errors/normalizeError'
import type { AppRouter } from '@/routing/AppRouter'
import { getErrorAppComponentByError } from '@/shell/errors/getErrorAppComponentByError'
import ServiceUnavailableError from '@/shell/errors/screens/ServiceUnavailableError.vue'
import { RouteName } from '@/vocabulary/routes/routeNames'

const isOvertaken = (failure: unknown) => isNavigationFailure(failure, NavigationFailureType.cancelled)

/** Resolves once a page has been reached. Rejects when nothing can be loaded. */
export async function waitForFirstPage(router: AppRouter): Promise<void> {
  try {
    await router.isReady()
  } catch (error) {
    // Another navigation has taken over, as a rule for the link that opened the app.
    if (isOvertaken(error)) return waitForFirstPage(router)
    const isRefused = isNavigationFailure(error) || error instanceof ModalOpenedRouteError
    // A lost connection or a blocked address concerns every page.
    if (!isRefused && getErrorAppComponentByError(error) !== ServiceUnavailableError) throw error

    // There is no earlier page to stay on, and a reload would only try the same one again.
    const failure = await router.replace({ name: RouteName.HOME })
    if (isOvertaken(failure)) return waitForFirstPage(router)
    if (failure) throw failure
    if (!isRefused) useEventsBus().emit(BusEvent.HANDLE_ERROR, { error: normalizeError(error) })
  }
}
