/*
 * Lists the buttons that make the application fail on purpose, in three groups: API errors,
 * generic errors and GraphQL classifications. The API and GraphQL ones send a real getTimestamp
 * request whose answer is replaced, so the failure passes through the normal client code. Most
 * generic ones reject a promise with a ready-made error. In both cases the promise is left without
 * a handler, so the application's own error handling has to deal with it.
 */
import { until } from '@vueuse/core'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { GqlErrorClassification } from '@/api/errors/apiErrorCodes'
import { getTimestamp } from '@/api/operations/system/system'
import { CaptchaServiceError } from '@/auth/captcha/CaptchaServiceError'
import { AppIgnoredError, ModalOpenedRouteError } from '@/kernel/errors/app/AppError'
import { noop } from '@/kernel/values/functions'
import { sendLogout } from '@/stores/auth/serverSession'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { addDevToolsTimestamp } from './addDevToolsTimestamp'
import { abortRequest, loseConnection, refuseAsInvalid, refuseSession, refuseWithStatus } from './emulatedFailures'
import { type Interception, interceptRequest } from './interceptRequest'

export interface ErrorButton {
  key: string
  label: string
  /** Makes the failure, which nobody catches: the application meets it like a real one. */
  emulate: (isSilent: boolean) => void
}

/** A real request, whose answer is replaced. */
function sendProbe(answer: Interception['answer'], silent: boolean) {
  // The operation name must match the request sent in the callback, or its answer would not be
  // replaced. With retry at 0, one press makes one failed request.
  return interceptRequest({ operationName: 'getTimestamp', answer }, () =>
    getTimestamp(useGraphqlClient(), { options: {} }, { silent, retry: 0 }),
  )
}

/**
 * Takes the answer when the list is built and the silent flag when the button is pressed. void
 * drops the promise on purpose: a catch here would hide the failure from the application.
 */
const failedRequest = (answer: Interception['answer']) => (silent: boolean) => void sendProbe(answer, silent)

function expireSession(silent: boolean): void {
  const auth = useAuthStore()
  // The watch is set up before the probe goes out, so the end of the session cannot be missed. A
  // guest has no session to close, so only the probe is sent. A failed logout is swallowed, or it
  // would show up as a second error beside the emulated one.
  if (auth.isLoggedIn) {
    // Were it still open on the server, the next refresh would log the customer in again. The app's own end of the session
    // calls off all that waits to be sent, so the logout follows it.
    void until(() => auth.isLoggedIn)
      .toBe(false, { flush: 'sync' })
      .then(() => sendLogout({ silent: true }))
      .catch(noop)
  }
  void sendProbe(refuseSession, silent)
}

/**
 * Takes a function and not an error, so that each press has a fresh error with its own stack and
 * time, and no stamp is added to an already stamped message.
 */
function thrownError(createError: () => Error) {
  return (silent: boolean) => {
    const error = createError()
    // An error without a message stays without one, so that this case is emulated as it is.
    if (error.message) error.message = addDevToolsTimestamp(error.message)
    // The rejection happens in a task of its own, after the click handler has finished, and nobody
    // holds the promise, so the browser reports it as unhandled. The flag travels on the error
    // itself, as there is no request to carry it.
    setTimeout(() => void Promise.reject(Object.assign(error, { silent })))
  }
}

/** What the browser reports when a script that the page needs is not there. */
function failResource(): void {
  // The element is never added to the document, so nothing is requested; it only serves as the
  // target named in the reason.
  const target = document.createElement('script')
  target.src = `https://nonexistent-${Date.now()}.invalid/failing-resource.js`
  const promise = Promise.reject(new Error('Resource load failed'))
  // The event is built by hand because its reason must be an object with a target, like a load
  // error. cancelable lets a handler's preventDefault take effect, and the constructor requires a
  // promise. The silent flag is not used here.
  const init = { cancelable: true, reason: { target }, promise }
  window.dispatchEvent(new PromiseRejectionEvent('unhandledrejection', init))
}

export const API_ERROR_BUTTONS: readonly ErrorButton[] = [
  { key: 'ApiConnectionError', label: 'Api Connection Error', emulate: failedRequest(loseConnection) },
  { key: 'ApiTechnicalError', label: 'Api Technical Error', emulate: failedRequest(refuseWithStatus(500)) },
  {
    key: 'ApiServiceUnavailableError',
    label: 'Api Service Unavailable Error',
    emulate: failedRequest(refuseWithStatus(503)),
  },
  { key: 'ApiRequestAbortedError', label: 'Api Request Aborted Error', emulate: failedRequest(abortRequest) },
  { key: 'ApiSessionExpiredError', label: 'Api Session Expired Error', emulate: expireSession },
]

/**
 * The factories run on each press, not when the list is built. Properties assigned to an error,
 * such as a custom stack, are set before the message is stamped, so that stack does not show the
 * stamp.
 */
export const GENERIC_ERROR_BUTTONS: readonly ErrorButton[] = [
  {
    key: 'ApplicationCustomError',
    label: 'Application Custom Error',
    emulate: thrownError(() => new Error('Some custom error occurred')),
  },
  {
    key: 'UnhandledPromiseRejection',
    label: 'Unhandled Promise Rejection',
    emulate: thrownError(() =>
      Object.assign(new TypeError("Cannot read property 'test' of undefined"), { devToolsTest: true }),
    ),
  },
  { key: 'FailingResourceError', label: 'Failing Resource Error', emulate: failResource },
  { key: 'IgnoredError', label: 'Ignored Error', emulate: thrownError(() => new AppIgnoredError()) },
  {
    key: 'ModalOpenedRouteError',
    label: 'Modal Opened Route Error',
    emulate: thrownError(() => new ModalOpenedRouteError()),
  },
  {
    key: 'StackStraceError',
    label: 'Stack Trace Error',
    emulate: thrownError(() => Object.assign(new Error('Error'), { stack: 'MyCustomStack' })),
  },
  {
    key: 'CaptchaServiceError',
    label: 'Captcha Service Error',
    emulate: thrownError(() => new CaptchaServiceError()),
  },
]

/**
 * as const keeps each entry a pair of exact types, so the map below gets a key and a
 * classification and not a mix of both.
 */
const CLASSIFICATIONS = [
  ['GraphQLNullValueError', GqlErrorClassification.NULL_VALUE_IN_NON_NULLABLE_FIELD],
  ['GraphQLValidationError', GqlErrorClassification.VALIDATION_ERROR],
  ['GraphQLDataFetchingException', GqlErrorClassification.DATA_FETCHING_EXCEPTION],
  ['GraphQLExecutionAborted', GqlErrorClassification.EXECUTION_ABORTED],
  ['GraphQLInvalidSyntax', GqlErrorClassification.INVALID_SYNTAX],
  ['GraphQLOperationNotSupported', GqlErrorClassification.OPERATION_NOT_SUPPORTED],
] as const

/**
 * One classification serves twice: it is shown in the label and sent in the error's extensions, so
 * the two cannot drift apart.
 */
export const GRAPHQL_ERROR_BUTTONS: readonly ErrorButton[] = CLASSIFICATIONS.map(([key, classification]) => ({
  key,
  label: `GraphQL: ${classification}`,
  emulate: failedRequest(refuseAsInvalid(classification)),
}))
