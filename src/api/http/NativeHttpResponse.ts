/*
 * Lets callers read a shell result through the same interface as a web answer. The body is already
 * a complete string, so reading it consumes nothing.
 */
import type { NativeHttpResult } from '@/platform/plugins/networkPlugins'
import { type HttpResponse, parseJsonBody } from './httpResponse'

/** A result of the shell's HTTP client, dressed as a web response. */
export class NativeHttpResponse implements HttpResponse {
  readonly status: number
  readonly ok: boolean
  readonly url: string
  readonly statusText = ''
  readonly body?: string
  readonly headers = {
    get: (name: string) => this.response.headers?.[name],
    entries: () => Object.entries(this.response.headers ?? {}),
  }

  constructor(readonly response: NativeHttpResult) {
    // A result without a status counts as 0, which is not `ok` and makes `json` reject.
    this.status = response.status ?? 0
    this.ok = this.status >= 200 && this.status <= 299
    this.url = response.url ?? ''
    this.body = response.data ?? response.error
  }

  async text(): Promise<string> {
    return this.body ?? ''
  }

  async json(): Promise<unknown> {
    if (!this.status || !this.body) throw new Error('Failed to parse response body')
    return parseJsonBody(this.body, this.status)
  }

  /**
   * Sharing the instance is enough, as `text` and `json` can be called repeatedly.
   */
  clone(): this {
    return this
  }
}
