import { isOnline } from '@/kernel/async/isOnline'
import { getBootstrapTranslations } from '@/kernel/bootstrap-texts/getBootstrapTranslations'
import { AbstractError, type AbstractErrorOptions } from '@/kernel/errors/AbstractError'
import { LogLevel } from '@/kernel/logging/LogLevel'
import { ApiError, type ApiErrorOptions } from './ApiError'
import { ApiErrorCode } from './apiErrorCodes'

/** No answer came: the network failed or the time ran out. The server may still have acted on the request. */
export class ApiConnectionError extends ApiError {
  /** Unset until `checkIfOnline` has run. */
  isOnline?: boolean

  constructor(options: ApiErrorOptions = {}) {
    super({
      ...options,
      name: 'ApiConnectionError',
      code: ApiErrorCode.API_CONNECTION_ERROR,
      logLevel: LogLevel.WARN,
      message: options.message ?? getBootstrapTranslations().TOVU_CONNECTION_ERROR_DESCRIPTION,
    })
  }

  async checkIfOnline(): Promise<void> {
    this.isOnline = await isOnline()
  }

  /** True only after a check has found the device offline. */
  isOffline(): boolean {
    return this.isOnline === false
  }

  override getSerializable() {
    return { ...super.getSerializable(), isOnline: this.isOnline }
  }
}

export class ApiIpBlockedError extends ApiError {
  constructor(options: ApiErrorOptions = {}) {
    super({
      ...options,
      name: 'ApiIpBlockedError',
      code: ApiErrorCode.API_IP_BLOCKED_ERROR,
      message: options.message ?? getBootstrapTranslations().TOVU_IP_BLOCKED_ERROR,
    })
  }
}

export class ApiRequestAbortedError extends ApiError {
  constructor(options: ApiErrorOptions = {}) {
    super({
      ...options,
      name: 'ApiRequestAbortedError',
      code: ApiErrorCode.API_REQUEST_ABORTED_ERROR,
      message: options.message ?? getBootstrapTranslations().TOVU_CONNECTION_ERROR_DESCRIPTION,
    })
  }
}

export class ApiResponseSyntaxError extends ApiError {
  constructor(options: ApiErrorOptions = {}) {
    super({
      ...options,
      name: 'ApiResponseSyntaxError',
      code: ApiErrorCode.API_RESPONSE_SYNTAX_ERROR,
      message: options.message ?? getBootstrapTranslations().TOVU_UNEXPECTED_ERROR,
    })
  }
}

export class ApiServiceUnavailableError extends ApiError {
  constructor(options: ApiErrorOptions = {}) {
    super({
      ...options,
      name: 'ApiServiceUnavailableError',
      code: ApiErrorCode.API_SERVICE_UNAVAILABLE_ERROR_503,
      message: options.message ?? getBootstrapTranslations().TOVU_ERROR_503_TITLE_V2,
    })
  }
}

export class ApiTechnicalError extends ApiError {
  constructor(options: ApiErrorOptions = {}) {
    super({
      ...options,
      name: 'ApiTechnicalError',
      code: ApiErrorCode.API_TECHNICAL_ERROR,
      message: options.message ?? getBootstrapTranslations().TOVU_TECHNICAL_ERROR,
    })
  }
}

/** The device had no network. Callers meet it only as the cause of an `ApiConnectionError`. */
export class OfflineError extends AbstractError {
  /** True when the network went away under a running request; absent when the wait for it ran out. */
  readonly inProgress?: boolean

  constructor(options: AbstractErrorOptions & { inProgress?: boolean } = {}) {
    super({ ...options, name: 'OfflineError' })
    this.inProgress = options.inProgress
  }
}

/** Whether the network went away under the request, which may then wait for it and go out again. */
export function isInterruptedByOffline(error: unknown): boolean {
  if (error instanceof OfflineError) return error.inProgress === true
  return error instanceof Error && isInterruptedByOffline(error.cause)
}
