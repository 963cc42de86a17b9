import { HttpError } from '@/api/errors/HttpError'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { removeQueryParameters } from '@/kernel/url/urlPaths'
import { answerInTime, LateAnswerError } from '@/platform/answerInTime'
import type { NativeHttpResult } from '@/platform/plugins/networkPlugins'
import { getPlugin } from '@/platform/shellPlugins'
import { isWebViewStandingIn, letWebViewStandIn } from './nativeTransport'

type Query = Record<string, string>

function sendThroughShell(url: string, params: Query, headers: Query): Promise<NativeHttpResult> {
  return new Promise((resolve, reject) => {
    getPlugin('http').get(url, params, headers, resolve, ({ status = 0, error }) => {
      const address = removeQueryParameters(url)
      getDebugLogger('http-client')(`GET request failed: url=${address}, response=${JSON.stringify({ status })}`)
      // With an HTTP status the plugin's `error` is the body of the answer, which no log may get.
      reject(new HttpError({ message: status > 0 ? `HTTP ${status}` : error, status, url: address }))
    })
  })
}

async function sendThroughWebView(url: string, params: Query, headers: Query): Promise<NativeHttpResult> {
  const address = new URL(url)
  for (const [name, value] of Object.entries(params)) address.searchParams.append(name, value)
  const response = await fetch(address, { headers })
  const { ok, status } = response
  if (!ok) throw new HttpError({ message: `HTTP ${status}`, status, url: removeQueryParameters(url) })
  return { status, data: await response.text(), url: response.url }
}

/** Plain requests through the shell's HTTP client, bounded by its global time-out; through the web view if it is silent. */
export const HttpClient = {
  /** Rejects with an `HttpError` unless the status is 2xx. */
  async get(url: string, params: Query = {}, headers: Query = {}): Promise<NativeHttpResult> {
    // The search for a backup domain waits for it, and the start for the search.
    const send = (request: typeof sendThroughShell) => answerInTime('plainRequest', request(url, params, headers))
    if (isWebViewStandingIn()) return send(sendThroughWebView)
    return send(sendThroughShell).catch((error) => {
      const isSilent = error instanceof LateAnswerError && (letWebViewStandIn() || isWebViewStandingIn())
      return isSilent ? send(sendThroughWebView) : Promise.reject(error)
    })
  },
}
