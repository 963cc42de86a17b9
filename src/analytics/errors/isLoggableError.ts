/*
 * Decides whether a thrown value deserves a record. A value is turned down if it is an expected
 * application error, comes from foreign code, or is a harmless navigation failure; whatever is
 * left, including plain texts and undefined, is loggable. The error handler asks before it logs,
 * and the crash report filter asks again before an event is sent.
 */
import { isNavigationFailure, NavigationFailureType } from 'vue-router'
import {
  GqlApiCaptchaRequiredError,
  GqlApiCustomerHistoryLimitExceededError,
  GqlApiCustomerHistoryTransactionNotFound,
  GqlApiExpiredLinkError,
  GqlApiInvalidPhoneNumberError,
  GqlApiPreviousPasswordUsed,
  GqlApiPreviousRequestHasNotExpired,
  GqlApiPromotionIsUnavailableError,
  GqlApiPromotionNotFoundError,
  GqlApiRateLimiterError,
  GqlApiRegistrationDisabled,
  GqlApiSessionExpiredError,
} from '@/api/errors/subRequestErrors'
import { ApiConnectionError, ApiIpBlockedError, ApiServiceUnavailableError } from '@/api/errors/transportErrors'
import { isAbstractError } from '@/kernel/errors/AbstractError'
import { AppIgnoredError } from '@/kernel/errors/app/AppError'
import { isObject, isString } from '@/kernel/guards/guards'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { LogLevel } from '@/kernel/logging/LogLevel'

/** Answers that the server gives on purpose; nothing in the client is at fault. */
const EXPECTED_ERRORS = [
  ApiServiceUnavailableError,
  GqlApiSessionExpiredError,
  GqlApiPreviousRequestHasNotExpired,
  GqlApiCustomerHistoryLimitExceededError,
  GqlApiInvalidPhoneNumberError,
  GqlApiExpiredLinkError,
  GqlApiRateLimiterError,
  GqlApiPromotionNotFoundError,
  GqlApiPreviousPasswordUsed,
  GqlApiRegistrationDisabled,
  GqlApiCaptchaRequiredError,
  GqlApiCustomerHistoryTransactionNotFound,
  GqlApiPromotionIsUnavailableError,
  ApiIpBlockedError,
  AppIgnoredError,
]

const UNSUPPORTED_PUSH_MESSAGE = "This browser doesn't support the API's required to use the Firebase"
/**
 * Matched against the stack, where script addresses reveal a tag manager or a browser extension.
 */
const FOREIGN_STACK = /googletagmanager|(chrome|moz|safari)-extension:\/\/|webkit-masked-url:\/\//

/** The router's type for a redirect by a guard, which its enum leaves out. */
const GUARD_REDIRECT = 2
/**
 * The types are bit flags: 2, 8 and 16 combine to 26. An aborted navigation has type 4, which
 * shares no bit with 26 and so stays loggable.
 */
const HARMLESS_NAVIGATION_FAILURES = GUARD_REDIRECT | NavigationFailureType.cancelled | NavigationFailureType.duplicated

const debug = getDebugLogger('errors:loggability')

function isExpected(error: unknown): boolean {
  if (!isAbstractError(error)) return false
  // The error handler clears the loggable flag once it has recorded an error, so the same object
  // handed in again stops here.
  if (error.logLevel === LogLevel.DEBUG || !error.loggable) return true
  // The handler awaits checkIfOnline before asking, because this answer depends on its result. A
  // connection error that happened online goes on to be recorded.
  if (error instanceof ApiConnectionError) return error.isOffline()
  return EXPECTED_ERRORS.some((errorClass) => error instanceof errorClass)
}

function isForeign(error: unknown): boolean {
  if (!(error instanceof Error)) return false
  // The message is converted because code can assign something other than text to it, and a stack
  // may be absent.
  return String(error.message).includes(UNSUPPORTED_PUSH_MESSAGE) || FOREIGN_STACK.test(error.stack ?? '')
}

/**
 * Serves the debug line only and has no part in the decision.
 */
function describe(value: unknown): string {
  if (isString(value)) return value
  return isObject(value) ? `${value.name} ${value.message ?? 'Unknown'}` : 'Unknown'
}

/** Whether a thrown value is worth a record in the remote log and in crash reporting. */
export function isLoggableError(value: unknown): boolean {
  const isLoggable =
    !isExpected(value) && !isForeign(value) && !isNavigationFailure(value, HARMLESS_NAVIGATION_FAILURES)
  debug(describe(value), 'is', isLoggable ? 'loggable' : 'not loggable')
  return isLoggable
}
