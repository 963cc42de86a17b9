import { ApiError, type ApiErrorOptions } from './ApiError'
import { ApiErrorCode } from './apiErrorCodes'
import type { BatchSummary, SubRequestSummary } from './exchangeSummaries'

export interface GqlApiErrorOptions extends ApiErrorOptions {
  batch?: BatchSummary
  subRequest?: SubRequestSummary
}

/** A failure inside the batched query client. */
export class GqlApiError extends ApiError {
  readonly batch?: BatchSummary
  readonly subRequest?: SubRequestSummary

  constructor(options: GqlApiErrorOptions = {}) {
    super({ ...options, name: options.name || 'GqlApiError' })
    this.batch = options.batch
    this.subRequest = options.subRequest
  }
}

/** An answer item holds no result where the operation expects it. */
export class GqlApiResolverError extends GqlApiError {}

/** The server refused a whole batch, or its answer made no sense. */
export class GqlApiBatchError extends GqlApiError {
  constructor(options: GqlApiErrorOptions = {}) {
    super({ ...options, name: 'GqlApiBatchError' })
  }
}

export class GqlApiUnknownHashError extends GqlApiBatchError {
  /** The sub-request whose content hash the server did not know. */
  readonly requestId: string
  readonly isRetryable: boolean

  constructor(options: GqlApiErrorOptions & { requestId: string; isRetryable: boolean }) {
    super({ ...options, code: ApiErrorCode.API_UNKNOWN_HASH })
    this.requestId = options.requestId
    this.isRetryable = options.isRetryable
  }
}

export class GqlApiRequestHashingDisabledError extends GqlApiBatchError {
  readonly isRetryable: boolean

  constructor(options: GqlApiErrorOptions & { isRetryable: boolean }) {
    super({ ...options, code: ApiErrorCode.API_REQUEST_HASHING_IS_DISABLED })
    this.isRetryable = options.isRetryable
  }
}

export class GqlApiBatchSizeError extends GqlApiBatchError {
  /** The new limit on sub-requests in a batch. */
  readonly batchMaxSize: number

  constructor(options: GqlApiErrorOptions & { batchMaxSize: number }) {
    super({ ...options, code: ApiErrorCode.API_TECHNICAL_ERROR })
    this.batchMaxSize = options.batchMaxSize
  }
}
