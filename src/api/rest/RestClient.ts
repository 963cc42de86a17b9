import { summarizeRequest, summarizeResponse } from '@/api/errors/exchangeSummaries'
import {
  ApiConnectionError,
  ApiIpBlockedError,
  ApiRequestAbortedError,
  ApiServiceUnavailableError,
  ApiTechnicalError,
  isInterruptedByOffline,
} from '@/api/errors/transportErrors'
import { askAgain } from '@/api/http/askAgain'
import { BaseClient } from '@/api/http/BaseClient'
import { type FetchInit, fetchWithTimeout } from '@/api/http/fetchWithTimeout'
import { type HeaderRecord, mergeHeaders } from '@/api/http/headers'
import { type HttpResponse, isUnavailableStatus } from '@/api/http/httpResponse'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { logger } from '@/kernel/logging/logger'
import { joinQueryParts, type QueryRecord } from '@/kernel/url/queryString'
import { removeQueryParameters } from '@/kernel/url/urlPaths'
import { noop } from '@/kernel/values/functions'
import { hashString } from '@/kernel/values/hashString'
import { createStatusError, handleApiError } from './restErrors'

export interface RestRequestOptions<Answer> {
  /** A path below the base path, or a whole URL when origin and base path are empty. It may have a query. */
  endpoint: string
  /** What a successful answer must pass. */
  guard: (answer: unknown) => answer is Answer
  /** An answer that fails `guard` but passes this is an expected failure, and is not logged. */
  guardError?: (answer: unknown) => boolean
  /** Replaces the client's base path. */
  baseUrl?: string
  /** The body: form data and URL parameters as they are, anything else as JSON. */
  data?: unknown
  /** Joined to the endpoint's query. Values are not percent-encoded. */
  query?: string | QueryRecord
  method?: string
  headers?: HeaderRecord
  /** Sends `headers` alone, without the client's. */
  notAddBaseHeaders?: boolean
  /** A failure is not shown, never switches the origin and never asks the customer to retry. */
  silent?: boolean
  /** Milliseconds. */
  requestTimeout?: number
  /** For a poll: milliseconds without an answer, after which a second request goes out beside the first. */
  patience?: number
  abortController?: AbortController
  /** Milliseconds for which the answer serves identical calls. */
  cacheTTL?: number
  /** For a POST that changes nothing on the customer's account, such as a record for analytics. */
  isDetached?: boolean
}

function toBody(data: unknown): BodyInit {
  return data instanceof FormData || data instanceof URLSearchParams ? data : JSON.stringify(data)
}

async function readAnswer(response: HttpResponse, guard: (answer: unknown) => boolean): Promise<unknown> {
  if (isUnavailableStatus(response.status)) return undefined
  const isText = response.ok && response.headers.get('content-type')?.startsWith('text/plain')
  if (!isText) return response.json()
  const text = await response.text()
  // Some servers and gateways call everything plain text.
  const answer = await response.json().catch(() => text)
  return guard(answer) || !guard(text) ? answer : text
}

/** Plain REST calls, with a guard on every answer and a typed error for every failure. */
export class RestClient extends BaseClient {
  protected override debug = getDebugLogger('api:client:rest')

  async request<Answer>(options: RestRequestOptions<Answer>): Promise<Answer> {
    for (;;) {
      if (this.isIpBlocked) throw new ApiIpBlockedError({ silent: options.silent })
      try {
        return await this.doRequest(options)
      } catch (error) {
        if (error instanceof ApiIpBlockedError) this.markIpBlocked()
        // The next round waits for the network, and that wait has a limit.
        if (!isInterruptedByOffline(error)) throw error
      }
    }
  }

  private getRequestInit(url: string, options: RestRequestOptions<unknown>): FetchInit {
    const { data, headers, notAddBaseHeaders, method = this.getDefaultMethod() } = options
    return {
      headers: notAddBaseHeaders ? mergeHeaders(headers) : this.getHeaders(headers, url),
      method,
      credentials: this.getCredentials(),
      priority: 'auto',
      body: method.toUpperCase() !== 'GET' && data != null ? toBody(data) : undefined,
    }
  }

  private prepare(options: RestRequestOptions<unknown>) {
    const { endpoint, baseUrl = this.getBaseUrl(), cacheTTL = this.defaultCacheTTL } = options
    const path = removeQueryParameters(endpoint)
    const url = this.getOrigin() + baseUrl + path + joinQueryParts(endpoint.slice(path.length), options.query)
    const init = this.getRequestInit(url, options)

    // Hashed, because the headers and the body can hold secrets and the key is stored as it is.
    const cacheKey = cacheTTL > 0 ? hashString(JSON.stringify([url, init])) : undefined
    return { url, init, cacheKey }
  }

  private async doRequest<Answer>(options: RestRequestOptions<Answer>): Promise<Answer> {
    const { guard, baseUrl = this.getBaseUrl() } = options
    const request = this.prepare(options)
    const { url, init, cacheKey } = request
    const cached = cacheKey && (await this.getCache(cacheKey))
    if (cached !== undefined && guard(cached)) return cached

    // Headers of its own make a request unlike any that the start has sent.
    const isUsual = init.method === 'GET' && !options.headers && baseUrl === this.getBaseUrl()
    if (!this.earlyAnswers || !isUsual) return this.send(request, options)
    // While it waited for the early answer, the client may have moved to another origin.
    const send = () => this.send(this.prepare(options), options)
    const question = { path: url.slice(this.getOrigin().length) }
    const read = (answer: unknown) => {
      if (guard(answer) && !options.abortController?.signal.aborted) return answer
      throw new ApiTechnicalError()
    }
    return this.earlyAnswers.ask(question, read, send)
  }

  private async send<Answer>(
    { url, init, cacheKey }: ReturnType<RestClient['prepare']>,
    options: RestRequestOptions<Answer>,
  ): Promise<Answer> {
    const { guard, guardError, silent, cacheTTL = this.defaultCacheTTL } = options
    const path = removeQueryParameters(options.endpoint)
    const { response, answer } = await this.exchange(url, init, options)
    const context = { silent, operationName: path, response: summarizeResponse(response) }
    if (isUnavailableStatus(response.status)) throw new ApiServiceUnavailableError(context)
    const error = handleApiError(answer, context)
    if (error) throw error
    if (!response.ok) throw createStatusError(answer, context)

    if (guard(answer)) {
      if (cacheKey) this.setCache(cacheKey, answer, cacheTTL).catch(noop)
      return answer
    }
    if (!guardError?.(answer)) {
      const { length } = await response.text()
      logger.error(
        `Response guard failed: url=${removeQueryParameters(url)}; status=${response.status}; size=${length}`,
      )
    }
    throw new ApiTechnicalError(context)
  }

  /** Sends the request and reads its answer. Whatever fails here is a failure of the connection, or a cancellation. */
  private async exchange(url: string, init: FetchInit, options: RestRequestOptions<unknown>) {
    const { silent, abortController, requestTimeout: timeout, patience } = options
    const { isOfflineProcessingEnabled } = this
    // The browser's cache would hold an equal request back until the first is answered.
    const send = (isRepeat?: boolean) =>
      fetchWithTimeout(url, isRepeat ? { ...init, cache: 'no-store' } : init, {
        isOfflineProcessingEnabled,
        timeout,
        abortController,
      })
    try {
      const response = await (patience ? askAgain(send, patience) : send())
      abortController?.signal.throwIfAborted()
      return { response, answer: await readAnswer(response, options.guard) }
    } catch (failure) {
      const request = summarizeRequest(url, init)
      const ErrorClass = abortController?.signal.aborted ? ApiRequestAbortedError : ApiConnectionError
      throw new ErrorClass({ silent, request, operationName: request.url, originalError: normalizeError(failure) })
    }
  }
}
