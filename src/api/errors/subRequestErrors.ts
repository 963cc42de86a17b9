/*
 * Turns the server's error record for one sub-request into a typed error.
 * `getErrorConstructorForCode` picks the class by the record's code, and the base constructor then
 * derives code and message from the same record and keeps it whole in `extensions`. Subclasses
 * mostly add a name, so that callers can tell failures apart with `instanceof`; some also fix the
 * code, and the session error fixes its message too.
 */
import { getBootstrapTranslations } from '@/kernel/bootstrap-texts/getBootstrapTranslations'
import { ApiErrorCode, GqlApiResponseErrorCode } from './apiErrorCodes'
import { GqlApiError, type GqlApiErrorOptions } from './batchErrors'

/** The server's error record. Further members (`captchaType`, `secondsRemaining`, `fieldName`) stay as they came. */
export interface GqlErrorExtensions {
  errorCode: string
  message?: string
  [member: string]: unknown
}

export interface SubRequestErrorOptions extends GqlApiErrorOptions {
  extensions: GqlErrorExtensions
}

/** The server's error for one sub-request. */
export class GqlApiBatchedSubRequestError extends GqlApiError {
  readonly extensions: GqlErrorExtensions

  constructor(options: SubRequestErrorOptions) {
    const { extensions } = options
    // A code in the options wins over the record's `errorCode`, which is how subclasses impose
    // their own. The message uses `||`, so an empty string also falls through: with '' in the
    // options and 'Too late' in the record, the result is 'Too late', and with both empty it is
    // undefined.
    super({
      ...options,
      code: options.code ?? new GqlApiResponseErrorCode(extensions.errorCode),
      message: options.message || extensions.message || undefined,
    })
    this.extensions = extensions
  }

  /**
   * Reads the summary of the sub-request, not the `isMutation` field that `isAnswerLost` checks.
   * Without a summary the answer is false, which then means unknown rather than a proven query.
   */
  isMutationRequest(): boolean {
    return this.subRequest?.mutation ?? false
  }
}

/**
 * Without a constructor here, the name stays 'GqlApiError' unless the options give one, so tell
 * this class by `instanceof`.
 */
export class GqlApiG2svRequiredError extends GqlApiBatchedSubRequestError {}

export class GqlApiExpiredLinkError extends GqlApiBatchedSubRequestError {}

/**
 * The code and message come after the spread and so replace whatever the caller passed. A record
 * with 'SESSION' therefore yields the code 'ACCESS_DENIED', while `extensions.errorCode` still
 * says 'SESSION'; the server's own text stays only in `extensions.message`.
 */
export class GqlApiSessionExpiredError extends GqlApiBatchedSubRequestError {
  constructor(options: SubRequestErrorOptions) {
    super({
      ...options,
      name: 'GqlApiSessionExpiredError',
      code: ApiErrorCode.API_SESSION_EXPIRED,
      message: getBootstrapTranslations().TOVU_SESSION_EXPIRED,
    })
  }
}

/**
 * Serves both a missing and a rejected captcha. The code is left to the base class, so it still
 * tells 'CAPTCHA_NEEDED' from 'INVALID_CAPTCHA'.
 */
export class GqlApiCaptchaRequiredError extends GqlApiBatchedSubRequestError {
  constructor(options: SubRequestErrorOptions) {
    super({ ...options, name: 'GqlApiCaptchaRequiredError' })
  }
}

export class GqlApiServiceSuspendedError extends GqlApiBatchedSubRequestError {
  constructor(options: SubRequestErrorOptions) {
    super({ ...options, name: 'GqlApiServiceSuspendedError' })
  }
}

export class GqlApiPromotionIsUnavailableError extends GqlApiBatchedSubRequestError {
  constructor(options: SubRequestErrorOptions) {
    super({ ...options, name: 'GqlApiPromotionIsUnavailableError' })
  }
}

export class GqlApiPromotionNotFoundError extends GqlApiBatchedSubRequestError {
  constructor(options: SubRequestErrorOptions) {
    super({ ...options, name: 'GqlApiPromotionNotFoundError' })
  }
}

export class GqlApiCustomerHistoryLimitExceededError extends GqlApiBatchedSubRequestError {
  constructor(options: SubRequestErrorOptions) {
    super({ ...options, name: 'GqlApiCustomerHistoryLimitExceededError' })
  }
}

export class GqlApiCustomerHistoryTransactionNotFound extends GqlApiBatchedSubRequestError {
  constructor(options: SubRequestErrorOptions) {
    super({ ...options, name: 'GqlApiCustomerHistoryTransactionNotFound' })
  }
}

export class GqlApiInvalidPhoneNumberError extends GqlApiBatchedSubRequestError {
  constructor(options: SubRequestErrorOptions) {
    super({ ...options, name: 'GqlApiInvalidPhoneNumberError' })
  }
}

export class GqlApiRateLimiterError extends GqlApiBatchedSubRequestError {
  constructor(options: SubRequestErrorOptions) {
    super({ ...options, name: 'GqlApiRateLimiterError' })
  }
}

/** One operation is closed to this address. Unlike an `ApiIpBlockedError`, it leaves the client working. */
export class GqlApiIpBlockedError extends GqlApiBatchedSubRequestError {
  constructor(options: SubRequestErrorOptions) {
    super({ ...options, name: 'GqlApiIpBlockedError' })
  }
}

export class GqlApiPreviousRequestHasNotExpired extends GqlApiBatchedSubRequestError {
  constructor(options: SubRequestErrorOptions) {
    super({
      ...options,
      name: 'GqlApiPreviousRequestHasNotExpired',
      code: ApiErrorCode.API_PREVIOUS_REQUEST_HAS_NOT_EXPIRED,
    })
  }
}

export class GqlApiPreviousPasswordUsed extends GqlApiBatchedSubRequestError {
  constructor(options: SubRequestErrorOptions) {
    super({ ...options, name: 'GqlApiPreviousPasswordUsed', code: ApiErrorCode.API_PREVIOUS_PASSWORD_USED })
  }
}

export class GqlApiRegistrationDisabled extends GqlApiBatchedSubRequestError {
  constructor(options: SubRequestErrorOptions) {
    super({ ...options, name: 'GqlApiRegistrationDisabled', code: ApiErrorCode.API_REGISTRATION_DISABLED })
  }
}

/**
 * Must stay below the classes, which cannot be read before their declarations have run. Each class
 * listed has to accept the base constructor's options, since callers construct it through the base
 * type.
 */
const ERROR_CLASSES = new Map<string | undefined, typeof GqlApiBatchedSubRequestError>([
  ['ACCESS_DENIED', GqlApiSessionExpiredError],
  ['CAPTCHA_NEEDED', GqlApiCaptchaRequiredError],
  ['CUSTOMER_HISTORY_LIMIT_EXCEEDED', GqlApiCustomerHistoryLimitExceededError],
  ['EXPIRED', GqlApiExpiredLinkError],
  ['G2SV_REQUIRED', GqlApiG2svRequiredError],
  ['HISTORY_TRANSACTION_NOT_FOUND', GqlApiCustomerHistoryTransactionNotFound],
  ['INVALID_CAPTCHA', GqlApiCaptchaRequiredError],
  ['INVALID_PHONE_NUMBER', GqlApiInvalidPhoneNumberError],
  ['IP_BLOCKED', GqlApiIpBlockedError],
  ['PREVIOUS_PASSWORD_USED', GqlApiPreviousPasswordUsed],
  ['PREVIOUS_REQUEST_HAS_NOT_EXPIRED', GqlApiPreviousRequestHasNotExpired],
  ['PROMOTION_IS_UNAVAILABLE', GqlApiPromotionIsUnavailableError],
  ['PROMOTION_NOT_FOUND', GqlApiPromotionNotFoundError],
  ['RATE_LIMITER', GqlApiRateLimiterError],
  ['REGISTRATION_DISABLED', GqlApiRegistrationDisabled],
  ['SERVICE_SUSPENDED', GqlApiServiceSuspendedError],
  ['SESSION', GqlApiSessionExpiredError],
])

/**
 * The match is exact and case-sensitive; a missing or unlisted code gets the base class, which
 * still carries the server's code.
 */
export function getErrorConstructorForCode(code?: string): typeof GqlApiBatchedSubRequestError {
  return ERROR_CLASSES.get(code) ?? GqlApiBatchedSubRequestError
}
