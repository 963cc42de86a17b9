import { AbstractError, type AbstractErrorOptions } from '@/kernel/errors/AbstractError'
import { formatRecordLines } from '@/kernel/text/diagnostics'
import { ApiErrorCode } from './apiErrorCodes'
import type { RequestSummary, ResponseSummary } from './exchangeSummaries'

export interface ApiErrorOptions extends AbstractErrorOptions {
  responseCode?: number
  request?: RequestSummary
  response?: ResponseSummary
  operationName?: string
}

/** The base of every failure of a call to the back end. */
export class ApiError extends AbstractError {
  /** The numeric `code` of a REST error answer; -1 when there was none. */
  readonly responseCode: number
  readonly request?: RequestSummary
  readonly response?: ResponseSummary
  /** The operation, or the endpoint of a REST call. */
  operationName?: string
  /** The failed call may have changed something: a mutation, or a REST call that is no plain read. */
  isMutation?: boolean
  /** The failed call was to open or shape the session, such as a login. See `RequestOptions`. */
  isForSession?: boolean
  /** It was the login that carries the session to another origin, which nobody has pressed. */
  isSessionUpdate?: boolean
  /** While the customer is offered to send the call again: false once a login or logout has called it off. */
  isStillMeant?: () => boolean
  /** The customer was offered to send the call again, and declined. */
  isRetryDeclined?: boolean

  constructor(options: ApiErrorOptions = {}) {
    super({ ...options, name: options.name ?? 'ApiError', code: options.code ?? ApiErrorCode.API_UNEXPECTED_ERROR })
    this.responseCode = options.responseCode ?? -1
    this.request = options.request
    this.response = options.response
    this.operationName = options.operationName
  }

  setOperationName(name: string | undefined): void {
    this.operationName = name
  }

  getOperationName(): string | undefined {
    return this.operationName
  }

  override getSerializable() {
    return {
      ...super.getSerializable(),
      responseCode: this.responseCode,
      request: this.request && formatRecordLines(this.request),
      response: this.response,
      operationName: this.operationName,
      ts: Date.now(),
    }
  }
}
