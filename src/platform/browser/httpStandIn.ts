/*
 * Does the work of the shell's HTTP plugin with `fetch`. `sendRequest` starts a call and returns
 * its id at once; `request` builds the headers and body and turns the answer into a plain record,
 * which then reaches one of the two callbacks. The map of running calls serves both `abort` and
 * the check for repeated addresses, so a call stays in it until it has settled.
 */
import type { HttpPlugin, NativeHttpOptions, NativeHttpResult } from '@/platform/plugins/networkPlugins'
import { readPageCookies } from './cookiesStandIn'
import { downloadInBrowser } from './fileStandIns'

/**
 * Negative, so that these can share the `status` field with real HTTP codes.
 */
const NETWORK_FAILURE = -1
const TIMED_OUT = -4
const ABORTED = -8

/**
 * `/a` with `{ b: '1' }` gives `/a?b=1`, and `/a?x=2` gives `/a?x=2&b=1`. Empty params leave the
 * address as it was.
 */
function withParams(url: string, params: Record<string, string>): string {
  const query = new URLSearchParams(params).toString()
  const separator = url.includes('?') ? '&' : '?'
  return query ? url + separator + query : url
}

function encodeBody({ method, serializer, data }: NativeHttpOptions, headers: Headers): BodyInit | undefined {
  // `fetch` throws when a GET or HEAD request has a body.
  if (method === 'get' || method === 'head' || data === undefined) return undefined
  if (data instanceof FormData) {
    // Only the browser knows the boundary that the header must name.
    headers.delete('content-type')
    return data
  }
  const isForm = serializer === 'urlencoded'
  if (!headers.has('content-type')) {
    headers.set('content-type', isForm ? 'application/x-www-form-urlencoded' : 'application/json')
  }
  return isForm ? String(data) : JSON.stringify(data)
}

async function request(
  url: string,
  options: NativeHttpOptions,
  { signal, cache }: Pick<RequestInit, 'cache'> & { signal: AbortSignal },
): Promise<NativeHttpResult> {
  // A copy, so the deletions here and in `encodeBody` do not reach the caller's object.
  const headers = new Headers(options.headers)
  // The browser sends its own, and naming them would make every call across origins wait for a preflight.
  headers.delete('user-agent')
  headers.delete('accept-language')
  const body = encodeBody(options, headers)

  // `fetch` corrects the case of some methods only; a lower-case `patch` would be sent as it is.
  const method = options.method.toUpperCase()
  const response = await fetch(url, { method, headers, body, signal, credentials: 'include', cache })
  // The signal is still in force here, so the time limit covers reading the body too.
  const text = await response.text()
  return {
    status: response.status,
    ...(response.ok ? { data: text } : { error: text }),
    headers: Object.fromEntries(response.headers),
    url: response.url || url,
  }
}

export function createHttpStandIn(): HttpPlugin {
  const running = new Map<number, { url: string; controller: AbortController }>()
  let lastId = 0
  let defaultTimeout = 60

  const sendRequest: HttpPlugin['sendRequest'] = (url, options, success, failure) => {
    const id = ++lastId
    const controller = new AbortController()
    // In seconds. Zero counts as not given and takes the default.
    const timer = setTimeout(() => controller.abort(TIMED_OUT), (options.timeout || defaultTimeout) * 1000)
    // The browser's cache would hold this one back until an equal one is answered, which the shell's client does not.
    const isRepeat = Array.from(running.values()).some((other) => other.url === url)
    running.set(id, { url, controller })

    void request(url, options, { signal: controller.signal, cache: isRepeat ? 'no-store' : undefined })
      .catch((error: unknown): NativeHttpResult => {
        // The reason given to `abort` tells the timer from the caller, who gives none.
        if (controller.signal.reason === TIMED_OUT) return { status: TIMED_OUT, error: 'Request timed out', url }
        if (controller.signal.aborted) return { status: ABORTED, error: 'Request was aborted', url }
        return { status: NETWORK_FAILURE, error: String(error), url }
      })
      .then((result) => {
        clearTimeout(timer)
        running.delete(id)
        // Compared with undefined because an empty body is a success as well.
        if (result.data === undefined) failure(result)
        else success(result)
      })
    return id
  }

  return {
    sendRequest,
    abort: (id) => running.get(id)?.controller.abort(),
    get(url, params, headers, success, failure) {
      sendRequest(withParams(url, params), { method: 'get', headers }, success, failure)
    },
    downloadFile(url, params, headers, filePath, success, failure) {
      downloadInBrowser(withParams(url, params), headers, filePath).then(success, (error: unknown) =>
        failure({ status: NETWORK_FAILURE, error: String(error), url }),
      )
    },
    setRequestTimeout(seconds) {
      defaultTimeout = seconds
    },
    getCookieString: readPageCookies,
  }
}
