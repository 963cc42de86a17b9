import { HttpError } from '@/api/errors/HttpError'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { removeQueryParameters } from '@/kernel/url/urlPaths'
import { answerInTime } from '@/platform/answerInTime'
import type { NativeHttpResult } from '@/platform/plugins/networkPlugins'
import { getPlugin } from '@/platform/shellPlugins'

/** Plain requests through the shell's HTTP client, bounded by its global time-out. */
export const HttpClient = {
  /** Rejects with an `HttpError` unless the status is 2xx. */
  get(
    url: string,
    params: Record<string, string> = {},
    headers: Record<string, string> = {},
  ): Promise<NativeHttpResult> {
    const answer = new Promise<NativeHttpResult>((resolve, reject) => {
      getPlugin('http').get(url, params, headers, resolve, ({ status = 0, error }) => {
        const address = removeQueryParameters(url)
        getDebugLogger('http-client')(`GET request failed: url=${address}, response=${JSON.stringify({ status })}`)
        // With an HTTP status the plugin's `error` is the body of the answer, which no log may get.
        reject(new HttpError({ message: status > 0 ? `HTTP ${status}` : error, status, url: address }))
      })
    })
    // The search for a backup domain waits for it, and the start for the search.
    return answerInTime('plainRequest', answer)
  },
}
