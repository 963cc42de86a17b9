import { summarizeRequest } from '@/api/errors/exchangeSummaries'
import { OfflineError } from '@/api/errors/transportErrors'
import { promiseTimeout } from '@/kernel/async/promiseTimeout'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { noop } from '@/kernel/values/functions'
import { type ErrorMaker, type HttpResponse, parseJsonBody } from './httpResponse'
import { isAdvancedHttpRequestsEnabled, sendNativeHttpRequest } from './nativeTransport'
import { getOfflineTimeout, isBrowserOnline, waitForOnline } from './offline'

const DEFAULT_TIMEOUT = 15_000
/** A long list takes a slow line longer to carry than the server takes to answer. */
const BODY_TIMEOUT_FACTOR = 4

export type FetchPriority = 'high' | 'low' | 'auto'

export interface FetchInit {
  method?: string
  headers?: Record<string, string>
  body?: BodyInit
  credentials?: RequestCredentials
  priority?: FetchPriority
  cache?: RequestCache
}

export interface FetchOptions {
  /** Lets an idempotent request wait for the network, and marks its failure as repeatable when the network drops. */
  isOfflineProcessingEnabled?: boolean
  /** Milliseconds. */
  timeout?: number
  makeError?: ErrorMaker
  abortController?: AbortController
}

const debug = (line: string) => getDebugLogger('api:fetch')(line)

function isIdempotent(url: string, { method = 'GET', body }: FetchInit): boolean {
  if (method.toUpperCase() === 'GET') return true
  return url.includes('api-1') && typeof body === 'string' && !body.includes('mutation')
}

/** A controller that follows the caller's. A time-out aborts only this one, and so never reads as a cancellation. */
function follow(signal?: AbortSignal) {
  const controller = new AbortController()
  const abort = () => controller.abort()
  if (signal?.aborted) abort()
  signal?.addEventListener('abort', abort)
  return { signal: controller.signal, abort, release: () => signal?.removeEventListener('abort', abort) }
}

async function waitForNetwork(callerSignal?: AbortSignal): Promise<void> {
  debug('client went offline before fetch')
  const timeout = getOfflineTimeout()
  const wait = follow(callerSignal)
  try {
    await promiseTimeout({ promise: waitForOnline(wait.signal), timeout, onTimeout: wait.abort })
  } catch (failure) {
    if (callerSignal?.aborted) throw failure
    debug(`client didn't go online in ${timeout}ms, throw OfflineError`)
    throw new OfflineError({ message: 'Offline Timeout' })
  } finally {
    wait.release()
  }
}

async function sendWebRequest(
  url: string,
  init: FetchInit,
  timeout: number,
  callerSignal?: AbortSignal,
): Promise<HttpResponse> {
  const request = follow(callerSignal)
  const bound = <Value>(promise: Promise<Value>, limit: number) =>
    promiseTimeout({ promise, timeout: limit, error: `Connection timeout (${limit}ms)`, onTimeout: request.abort })

  try {
    const response = await bound(fetch(url, { ...init, signal: request.signal }), timeout)
    // A broken body fails the read and not the request: the server has answered, so it has acted.
    const body = bound(response.text(), timeout * BODY_TIMEOUT_FACTOR).finally(request.release)
    body.catch(noop)
    const { ok, status, statusText, headers } = response
    return {
      ok,
      status,
      statusText,
      headers,
      url: response.url,
      text: () => body,
      json: async () => parseJsonBody(await body, status),
    }
  } catch (failure) {
    request.release()
    throw failure
  }
}

/** One request through the web view or the shell. Any HTTP status resolves: statuses are the caller's business. */
export async function fetchWithTimeout(
  url: string,
  init: FetchInit,
  options: FetchOptions = {},
): Promise<HttpResponse> {
  const { isOfflineProcessingEnabled, timeout, makeError = (failure) => failure, abortController } = options
  const signal = abortController?.signal
  const toError = (failure: unknown) => makeError(normalizeError(failure), summarizeRequest(url, init))
  const isHeldByOffline = () =>
    isOfflineProcessingEnabled && !isBrowserOnline() && getOfflineTimeout() !== 0 && isIdempotent(url, init)

  if (isHeldByOffline()) await waitForNetwork(signal).catch((failure: unknown) => Promise.reject(toError(failure)))

  const isNative = await isAdvancedHttpRequestsEnabled()
  // What was called off while it waited must not leave after all.
  if (signal?.aborted) throw toError(signal.reason)
  if (isNative) {
    const { method = 'GET', headers, body } = init
    return sendNativeHttpRequest({ url, method, headers, body, timeout, abortController, makeError })
  }

  try {
    return await sendWebRequest(url, init, timeout || DEFAULT_TIMEOUT, signal)
  } catch (failure) {
    if (signal?.aborted || !isHeldByOffline()) throw toError(failure)
    debug('client went offline during fetch, throw OfflineError')
    throw toError(new OfflineError({ inProgress: true, cause: normalizeError(failure) }))
  }
}
