import { summarizeRequest } from '@/api/errors/exchangeSummaries'
import { getExternalAppConfig } from '@/kernel/config/getExternalAppConfig'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { getUserAgent } from '@/kernel/environment/environment'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { logger } from '@/kernel/logging/logger'
import { DEBUG_KEY, isDebugEnabled } from '@/kernel/storage/debugSwitches'
import { useSessionStorageManager } from '@/kernel/storage/storageManagers'
import type { NativeHttpOptions, NativeHttpResult } from '@/platform/plugins/networkPlugins'
import { getPlugin } from '@/platform/shellPlugins'
import { getAcceptLanguage } from './getAcceptLanguage'
import { type HeaderRecord, mergeHeaders } from './headers'
import type { ErrorMaker } from './httpResponse'
import { NativeHttpResponse } from './NativeHttpResponse'

const DEFAULT_TIMEOUT_SECONDS = 30
const STATUS_TIMED_OUT = -4
const STATUS_ABORTED = -8
/** The plugin keeps the time itself. Should even that answer get lost, the page gives up after twice so many ms more. */
const LOST_ANSWER_GRACE = 2500
/** In session storage, and so for this run only: the web view sends what the shell's client would never answer. */
const STAND_IN_KEY = 'isWebViewStandingIn'

/** False once the first request of this page was never answered, until another is answered in time. */
let isShellAnswering: boolean | undefined
let isTransportSettled = false

export interface NativeHttpRequest {
  url: string
  method: string
  headers?: HeaderRecord
  body?: BodyInit | null
  /** Milliseconds. */
  timeout?: number
  abortController?: AbortController
  makeError?: ErrorMaker
}

export const isWebViewStandingIn = () => !!useSessionStorageManager().getItem(STAND_IN_KEY)

/** The boot requests leave with the cookies of one transport. To change it afterwards takes a fresh page. */
export const settleTransport = () => void (isTransportSettled = true)

/** Lets the web view send everything from now on, if the shell's client is silent. True when that is new. */
export function letWebViewStandIn(isPageFresh = !isTransportSettled): boolean {
  if (isShellAnswering !== false || !isPageFresh) return false
  useSessionStorageManager().setItem(STAND_IN_KEY, '1')
  // A full storage takes no note, and whoever tried again would do so for ever.
  if (isWebViewStandingIn()) isShellAnswering = undefined
  return isWebViewStandingIn()
}

/** Whether API requests leave through the shell's HTTP client. A developer or the operator can switch it off. */
export async function isAdvancedHttpRequestsEnabled(): Promise<boolean> {
  if (isWebViewStandingIn()) return false
  if (isDebugEnabled(DEBUG_KEY.ADVANCED_HTTP_REQUESTS_DISABLED)) return false
  if (getNativeAppConfig().advancedHttpRequestsEnabled !== true) return false
  return (await getExternalAppConfig())?.advancedHttpRequestsDisabled !== true
}

function serialize(body: NativeHttpRequest['body']): Pick<NativeHttpOptions, 'serializer' | 'data'> {
  if (body instanceof FormData) return { serializer: 'multipart', data: body }
  if (body instanceof URLSearchParams) return { serializer: 'urlencoded', data: body.toString() }
  if (typeof body !== 'string') return { serializer: 'json', data: body ?? {} }
  try {
    return { serializer: 'json', data: JSON.parse(body) }
  } catch {
    return { serializer: 'urlencoded', data: body }
  }
}

function toPluginOptions({ method, headers, body }: NativeHttpRequest, seconds: number): NativeHttpOptions {
  return {
    method: method.toLowerCase(),
    ...serialize(body),
    headers: mergeHeaders(headers, {
      'user-agent': getUserAgent(),
      'accept-language': getAcceptLanguage(),
      // The plugin keeps the session in a jar of its own, which the page's cookies from start-up must not replace.
      cookie: null,
    }),
    responseType: 'text',
    timeout: seconds,
    connectTimeout: seconds,
    readTimeout: seconds,
  }
}

/** Resolves for every HTTP status, and for an aborted request, which has the status -8. */
export function sendNativeHttpRequest(request: NativeHttpRequest): Promise<NativeHttpResponse> {
  const { url, method, body, timeout, abortController, makeError = (failure) => failure } = request
  const seconds = timeout ? Math.ceil(timeout / 1000) : DEFAULT_TIMEOUT_SECONDS
  const debug = (line: string, status?: number) =>
    getDebugLogger('native-http-client')(`${new Date()}: ${line}`, {
      ...summarizeRequest(url, { method, body }),
      status,
    })

  return new Promise((resolve, reject) => {
    let requestId: number | undefined
    const abort = () => {
      if (requestId !== undefined) getPlugin('http').abort(requestId)
    }
    let timer: ReturnType<typeof setTimeout> | undefined
    let isLate = false
    let isGivenUp = false
    const stopWaiting = () => {
      if (!isGivenUp) isShellAnswering = true
      clearTimeout(timer)
      abortController?.signal.removeEventListener('abort', abort)
    }

    function onSuccess(result: NativeHttpResult) {
      stopWaiting()
      debug('Success request', result.status)
      resolve(new NativeHttpResponse(result))
    }

    function onFailure(result: NativeHttpResult) {
      stopWaiting()
      const { status, error } = result
      debug('Error request', status)
      if (!status) {
        logger.error('[native-http-client] Api response error', error)
        reject(new Error(error || 'Api response error'))
      } else if (status < 0 && (isLate || status > STATUS_ABORTED)) {
        const reason = `code=${status}, requestTimeout=${seconds}, error=${error}`
        reject(makeError(new Error(`Request timeout exception: ${reason}`)))
      } else {
        if (status === STATUS_ABORTED) abortController?.abort()
        resolve(new NativeHttpResponse(result))
      }
    }

    const giveUp = () => {
      isGivenUp = true
      isShellAnswering ??= false
      onFailure({ status: STATUS_TIMED_OUT, error: 'The plugin has fallen silent' })
    }
    // Whoever asks again would only wait again.
    if (isShellAnswering === false) return giveUp()
    const callOff = () => {
      isLate = true
      timer = setTimeout(giveUp, LOST_ANSWER_GRACE)
      // On a dead line the plugin may take longer than it was told. If it lives, it answers this.
      if (isShellAnswering === undefined) abort()
    }
    // In steps, so that a phone that wakes up hears an answer that has come meanwhile.
    timer = setTimeout(() => (timer = setTimeout(callOff, LOST_ANSWER_GRACE)), seconds * 1000)

    abortController?.signal.addEventListener('abort', abort)
    try {
      requestId = getPlugin('http').sendRequest(url, toPluginOptions(request, seconds), onSuccess, onFailure)
    } catch (error) {
      stopWaiting()
      debug('Request creation failed')
      logger.error('[native-http-client] Failed to create request')
      reject(error)
    }
  })
}
