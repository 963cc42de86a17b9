import { captureException } from '@/analytics/crash-reporting/crashReporter'
import { GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'
import { ApiConnectionError, ApiServiceUnavailableError } from '@/api/errors/transportErrors'
import { safeAsyncCall, safeCall } from '@/kernel/async/safeCall'
import { isAbstractError } from '@/kernel/errors/AbstractError'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { useAppRouter } from '@/routing/useAppRouter'
import { useRouterStore } from '@/routing/useRouterStore'
import { useAnalyticsCommonDataStore } from '@/stores/analytics/useAnalyticsCommonDataStore'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { type ErrorRouter, showErrorDialog } from './errorDialog'
import { getErrorCode, isMutationRequestError, isSilentError, isUnansweredError } from './errorFacts'
import { isLoggableError } from './isLoggableError'
import { logError } from './logError'

/** The client recovers from these by itself, so they are never shown. */
const ignoredErrorCodes = ['INVALID_CODE', 'INVALID_TS', 'UNKNOWN_KEY']

const debug = getDebugLogger('errors:handler')

/** Only the first of several refusals is shown: after it the customer counts as a guest. */
function handleExpiredSession(error: GqlApiSessionExpiredError): void {
  const auth = useAuthStore()
  const wasLoggedIn = auth.isLoggedIn && !auth.isTemporarySession
  debug(error.name, error.message, wasLoggedIn ? 'for logged-in user' : 'for anonymous user')
  error.silent = !wasLoggedIn
  if (!wasLoggedIn) return

  const { currentRouteName, currentRouteFullUrl } = useRouterStore()
  auth.forgotSession()
  const data = useAnalyticsCommonDataStore()
  data.setPreviousRouteName(currentRouteName)
  data.setPreviousRouteUrl(currentRouteFullUrl)
}

function show(error: Error, router: ErrorRouter): void {
  if (isSilentError(error) || isUnansweredError(error)) return
  if (error instanceof ApiServiceUnavailableError && !isMutationRequestError(error)) {
    void router.push({ name: RouteName.ERROR_SERVICE_UNAVAILABLE_503 })
  } else if (error.message && !ignoredErrorCodes.includes(getErrorCode(error))) {
    showErrorDialog(error, router)
  }
}

async function report(error: Error): Promise<void> {
  if (error instanceof ApiConnectionError) await error.checkIfOnline()
  if (!isLoggableError(error)) return
  debug('logging', error.name, error.message)
  logError(error)
  debug('handing to crash reporting', error.name, error.message)
  captureException(error)
  // The same failure may be handed in again by another caller.
  if (isAbstractError(error)) error.loggable = false
}

/** The last stop of every error that its caller does not handle: decides what is shown and what is recorded. */
export function useErrorHandler(router?: ErrorRouter) {
  /** Never throws: a failure in here would only come back to this handler. */
  function handleError(value?: unknown): void {
    const error = value ? toAbstractError(value) : new Error(`Unable to handle error: ${value}`)
    safeCall(() => {
      if (error instanceof GqlApiSessionExpiredError) handleExpiredSession(error)
      show(error, router ?? useAppRouter())
    })
    void safeAsyncCall(() => report(error))
  }

  return { handleError }
}
