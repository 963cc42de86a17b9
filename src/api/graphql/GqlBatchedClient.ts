import type { ApiError } from '@/api/errors/ApiError'
import { ApiErrorCode, GqlApiErrorCode } from '@/api/errors/apiErrorCodes'
import {
  GqlApiBatchError,
  GqlApiBatchSizeError,
  GqlApiRequestHashingDisabledError,
  GqlApiUnknownHashError,
} from '@/api/errors/batchErrors'
import { toApiError } from '@/api/errors/toApiError'
import { ApiConnectionError, ApiIpBlockedError, ApiRequestAbortedError } from '@/api/errors/transportErrors'
import { resolveApi1Url } from '@/api/http/apiUrls'
import { BaseClient, type BaseClientOptions } from '@/api/http/BaseClient'
import { getBaseHeaders, mergeHeaders } from '@/api/http/headers'
import { isRecord } from '@/kernel/guards/guards'
import { noteAnswer } from '@/kernel/guards/readAnswer'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { logger } from '@/kernel/logging/logger'
import { noop } from '@/kernel/values/functions'
import { type BatchRefusal, isBatchRefusal, readItem, readResult } from './batchAnswer'
import { BatchQueue } from './BatchQueue'
import { getGqlClientDefaultSettings, type GqlClientSettings } from './clientSettings'
import { ContentHashState } from './ContentHashState'
import type { GqlBatch } from './GqlBatch'
import { GqlSubRequest } from './GqlSubRequest'
import { type MiddlewareOptions, MiddlewareRegistry, type OperationMiddleware } from './middlewares'
import { readDocument } from './operationDocument'
import { postBatch } from './postBatch'
import type { OperationVariables, RequestOptions, ResultAccessor } from './requestOptions'
import { isSleptOver, judgeFailure } from './retryPolicy'

/** One failure reaches every caller of a batch, so each gets a copy that carries the flags of its own call. */
function toCallerError(failure: unknown, { operationName, silent, mutation, isForSession }: GqlSubRequest): ApiError {
  const error = toApiError(failure).clone()
  error.setOperationName(operationName)
  error.isMutation = mutation
  error.isForSession = isForSession
  // The application called this one off itself, so there is nothing to show, log or recover from.
  if (error instanceof ApiRequestAbortedError) return error
  error.silent = silent
  error.loggable = !silent || (error.loggable && !(error instanceof ApiConnectionError))
  return error
}

/** Carries operation calls to the batched query endpoint. Features call it through the operation wrappers. */
export class GqlBatchedClient extends BaseClient {
  protected override debug = getDebugLogger('api:client:graphql')
  private readonly settings: GqlClientSettings
  private readonly queue: BatchQueue
  /** A mutation holds back all that is queued with it. A log record that hangs must not hold back a bet. */
  private readonly detachedQueue: BatchQueue
  private readonly middlewares = new MiddlewareRegistry()
  private clearings = 0
  private isPreloading = false
  private readonly contentHashes = new ContentHashState()

  constructor(options: BaseClientOptions = {}, settings: Partial<GqlClientSettings> = {}) {
    super({
      baseUrl: resolveApi1Url(),
      method: 'POST',
      isIpBlockLatchEnabled: true,
      ...options,
      headers: mergeHeaders({ 'content-type': 'application/json' }, getBaseHeaders(), options.headers),
    })
    this.settings = { ...getGqlClientDefaultSettings(), ...settings }
    this.queue = this.createQueue()
    this.detachedQueue = this.createQueue()
  }

  /**
   * Resolves with the `data` of the operation's result envelope. `operation` is the key of its middlewares.
   * Without middlewares and cache nothing is awaited before the call is queued, so a `flush` in the same turn finds it.
   */
  async requestGraphql<Result = unknown>(
    text: string,
    variables: OperationVariables | undefined,
    resolver: ResultAccessor,
    options: RequestOptions = {},
    operation?: object,
  ): Promise<Result> {
    const document = readDocument(text)
    if (variables && operation && this.middlewares.has(operation)) {
      const { operationName } = document
      const defaultTimeout = this.settings.middlewareTimeout
      const { clearings } = this
      variables = await this.middlewares.apply({ operation, operationName, variables, defaultTimeout })
      // It was called off before it could be queued. A login would otherwise follow the logout.
      if (document.mutation && clearings !== this.clearings) throw new ApiRequestAbortedError({ silent: true })
    }
    const subRequest = new GqlSubRequest(document, variables?.options ?? {}, resolver, options)

    // A cached mutation would report a success that never happened, and store its input, a password perhaps.
    const ttl = document.mutation ? 0 : (options.cacheTTL ?? this.defaultCacheTTL)
    let result = ttl > 0 ? await this.getCache(subRequest.cacheKey) : undefined
    if (result === undefined) {
      const { earlyAnswers } = this
      const send = () => this.enqueue(subRequest)
      // Headers of its own make a call unlike any that the start has sent.
      const isUsual = !document.mutation && !options.headers && options.id === undefined
      if (earlyAnswers && isUsual) {
        const question = { query: text, options: variables?.options }
        result = await earlyAnswers.ask(question, (data) => readResult(data, subRequest), send)
      } else {
        if (document.mutation && !options.isDetached) earlyAnswers?.drop()
        result = await send()
      }
      if (ttl > 0) this.setCache(subRequest.cacheKey, result, ttl).catch(noop)
    }
    const { operationName = '' } = document
    noteAnswer(operationName, result)
    if (result === null) this.debug(`${operationName} was answered with null`)
    // The document fixes the shape of the result, and the operation's wrapper names its type.
    return result as Result
  }

  /**
   * For what a page asks as it opens, while something else still decides whether it may: its own calls then get these
   * answers. `ask` makes queries only, and what it leaves in a store must be right also if the page stays closed.
   */
  preload(ask: () => readonly Promise<unknown>[]): void {
    this.isPreloading = true
    try {
      // The page shows the failure.
      for (const answer of ask()) answer.catch(noop)
    } finally {
      this.isPreloading = false
    }
    void this.flush({ inParallel: true })
  }

  override setOrigin(origin: string): void {
    this.queue.dropPreloaded()
    super.setOrigin(origin)
  }

  /** For news from the server: what was asked ahead, of the start or of a page, was answered before it. */
  dropAnswersAhead(): void {
    this.earlyAnswers?.drop()
    this.queue.dropPreloaded()
  }

  /** Returns the function that removes the middleware. Adding one again keeps its place and takes the new options. */
  addMiddleware<Variables, Operation extends object>(
    operation: Operation,
    middleware: OperationMiddleware<Variables, Operation>,
    options: MiddlewareOptions = {},
  ): () => void {
    return this.middlewares.add(operation, middleware, options)
  }

  /** Sends what is queued at once and at high priority: batch after batch, or all batches side by side. */
  flush(options?: { inParallel?: boolean }): Promise<void> {
    return this.queue.flush(options)
  }

  /**
   * For a login or a logout. Queued calls and a mutation under way reject with a silent `ApiRequestAbortedError`;
   * queries under way are asked again. A login that carries the session over keeps the queued mutations, which wait for
   * it; where a session ended by itself, the queued queries stay, since a guest's page needs them.
   */
  clearQueue(kept?: 'queries' | 'mutations'): void {
    // Where the session ended by itself, a login may already be on its way through the middlewares.
    if (kept !== 'queries') this.clearings += 1
    this.earlyAnswers?.drop()
    this.queue.clear(kept)
    this.detachedQueue.clear()
  }

  /** Holds the mutations back until the session is there, except those that open it. */
  protected setSessionAwaited(isAwaited: boolean): void {
    this.queue.setSessionAwaited(isAwaited)
  }

  hasActiveMutationBatch(): boolean {
    return this.queue.hasActiveMutationBatch()
  }

  whenAllSentMutationsProcessed(): Promise<void> {
    return this.queue.whenAllSentMutationsProcessed()
  }

  get maxBatchQueueSize(): number {
    return this.settings.maxBatchQueueSize
  }

  setMaxBatchQueueSize(size: number): void {
    // Below 1, nothing would ever leave the queue.
    this.settings.maxBatchQueueSize = Math.max(1, size)
    this.debug(`max batch queue size has been changed to ${this.maxBatchQueueSize}`)
    this.queue.updateTimer()
  }

  setAccumTime(milliseconds: number): void {
    this.settings.maxAccumTime = milliseconds
  }

  setMaxMutationsPerBatch(count: number): void {
    this.queue.maxMutationsPerBatch = Math.max(1, count)
  }

  /** The settings as texts, for a diagnostic screen. */
  getGqlClientSettings() {
    const { minAccumTime, maxAccumTime, maxBatchQueueSize, maxRequestRetriesCount, requestTimeout } = this.settings
    return {
      minAccumTime: String(minAccumTime),
      maxAccumTime: String(maxAccumTime),
      maxBatchQueueSize: String(maxBatchQueueSize),
      maxRequestRetriesCount: String(maxRequestRetriesCount),
      requestTimeout: `${requestTimeout}s`,
      isOfflineProcessingEnabled: String(this.isOfflineProcessingEnabled),
    }
  }

  /** True when the client has moved to another origin. This one knows of none. */
  async doAttemptConnectionRecovery(): Promise<boolean> {
    return false
  }

  logError(error: ApiError): void {
    if (!this.settings.silentErrors) logger.createNamespace('BatchedGraphqlClient').error(error)
  }

  private createQueue(): BatchQueue {
    const queue: BatchQueue = new BatchQueue(this.settings, {
      send: (batch, abortController) => this.doBatchedRequest(queue, batch, abortController),
      onError: (error) => this.logError(toApiError(error, 'handlePendingBatch error')),
    })
    return queue
  }

  private getQueueOf({ isDetached }: GqlSubRequest): BatchQueue {
    return isDetached ? this.detachedQueue : this.queue
  }

  private async enqueue(subRequest: GqlSubRequest): Promise<unknown> {
    const queue = this.getQueueOf(subRequest)
    subRequest.isPreload = this.isPreloading && !subRequest.mutation
    const identical = queue.findIdentical(subRequest)
    if (identical) identical.isPreload = subRequest.isPreload
    else queue.add(subRequest)
    try {
      return await (identical ?? subRequest).promise
    } catch (failure) {
      throw toCallerError(failure, subRequest)
    }
  }

  private async doBatchedRequest(queue: BatchQueue, batch: GqlBatch, abortController: AbortController): Promise<void> {
    let answer: unknown
    try {
      if (this.isIpBlocked) throw new ApiIpBlockedError()
      // It may have waited behind another mutation, or for its repeat.
      if (batch.getGqlSubRequests().some(isSleptOver)) throw new ApiConnectionError()
      const entries = this.contentHashes.getRequestData(batch)
      const timeout = batch.getTimeout() ?? this.settings.requestTimeout * 1000
      answer = await postBatch(this, { batch, entries, timeout, abortController })
    } catch (failure) {
      if (queue.release(batch)) this.failBatchedRequest(batch, toApiError(failure))
      return
    }
    if (!queue.release(batch)) return

    if (isBatchRefusal(answer)) this.failBatchedRequest(batch, this.handleRefusal(batch, answer))
    else if (isRecord(answer)) this.handleResponseData(batch, answer)
    else this.failBatchedRequest(batch, new GqlApiBatchError({ batch: batch.toJSON() }))
    queue.keepPreloaded(batch)
  }

  /** Does what the refusal asks of the client, and gives the error for the batch's members. */
  private handleRefusal(batch: GqlBatch, { errorCode, message, requestId, maxSize }: BatchRefusal): ApiError {
    const context = { batch: batch.toJSON() }
    if (ApiErrorCode.API_UNKNOWN_HASH.equals(errorCode) && typeof requestId === 'string') {
      const isRetryable = this.contentHashes.disallowMissedContentHashes(batch, requestId)
      return new GqlApiUnknownHashError({ ...context, requestId, isRetryable })
    }
    if (ApiErrorCode.API_REQUEST_HASHING_IS_DISABLED.equals(errorCode)) {
      this.contentHashes.toggleQueryHashingState(false)
      const isRetryable = this.contentHashes.wasAnySentHashed(batch)
      return new GqlApiRequestHashingDisabledError({ ...context, message, isRetryable })
    }
    if (errorCode === 'INVALID_REQUESTS_NUMBER' && typeof maxSize === 'number') {
      this.setMaxBatchQueueSize(maxSize)
      return new GqlApiBatchSizeError({ ...context, batchMaxSize: this.maxBatchQueueSize })
    }
    if (ApiErrorCode.API_IP_BLOCKED_ERROR.equals(errorCode)) return new ApiIpBlockedError()

    const code = errorCode ? new GqlApiErrorCode(errorCode) : ApiErrorCode.API_TECHNICAL_ERROR
    return new GqlApiBatchError({ ...context, code })
  }

  /** Each item stands for itself: a broken one does not fail its neighbours. */
  private handleResponseData(batch: GqlBatch, answer: Record<string, unknown>): void {
    for (const subRequest of batch.getSortedGqlSubRequests()) {
      try {
        subRequest.deferred.resolve(readItem(answer[subRequest.id], subRequest, batch))
        this.contentHashes.allowContentHash(subRequest)
      } catch (failure) {
        this.handleFailedBatchedSubRequest(subRequest, toApiError(failure))
      }
    }
  }

  private failBatchedRequest(batch: GqlBatch, error: ApiError): void {
    if (error instanceof ApiIpBlockedError) this.markIpBlocked()
    for (const subRequest of batch.getSortedGqlSubRequests()) this.handleFailedBatchedSubRequest(subRequest, error)
  }

  private handleFailedBatchedSubRequest(subRequest: GqlSubRequest, error: ApiError): void {
    const { operationName, failedAttempts, retry } = subRequest
    const { maxRequestRetriesCount } = this.settings
    const limit = retry ?? maxRequestRetriesCount
    const reason = `error=${error.name} (${error.code}): ${(error.cause ?? error).message}`
    this.debug(`batched subrequest ${operationName} failed with ${reason}`)
    subRequest.onFailedAttempt?.(error)

    switch (judgeFailure(subRequest, error, limit)) {
      case 'reject':
        this.debug(`reject failed batched subrequest ${operationName} with ${reason}`)
        error.addLogMetaData('failedAttempts', failedAttempts)
        error.addLogMetaData('itemGetRetry', retry)
        error.addLogMetaData('maxRequestRetriesCount', maxRequestRetriesCount)
        return subRequest.deferred.reject(error)
      case 'repeat-as-full-text':
        this.debug(`retry batched subrequest ${operationName} after a request hash error`)
        break
      case 'retry':
        this.debug(
          `retry failed batched subrequest ${operationName}, failedAttempts=${failedAttempts}, maxRequestRetriesCount=${limit}`,
        )
        subRequest.failedAttempts += 1
        break
      case 'repeat-when-online':
        subRequest.failedAttempts += 1
    }
    this.getQueueOf(subRequest).add(subRequest)
  }
}
