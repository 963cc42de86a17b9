import { vi } from 'vitest'
import { WebSocket } from 'ws'

const nodeFetch = globalThis.fetch

export interface CookieJar {
  cookies: Map<string, string>
  /** The requests that have no answer yet, and the answers that are still being read. */
  pending: Set<Promise<unknown>>
}

/** Makes `fetch` and `WebSocket` carry cookies for the rest of the test, as a browser's do. */
export function installCookieJar(): CookieJar {
  const cookies = new Map<string, string>()
  const pending = new Set<Promise<unknown>>()
  const header = () => [...cookies].map(([name, value]) => `${name}=${value}`).join('; ')

  function follow<Result>(work: Promise<Result>): Promise<Result> {
    pending.add(work)
    return work.finally(() => pending.delete(work))
  }

  async function fetchWithCookies(input: RequestInfo | URL, init?: RequestInit): Promise<Response> {
    const request = new Request(input, init)
    request.headers.set('cookie', header())
    const response = await follow(nodeFetch(request))
    // A long body arrives well after its headers.
    const readText = response.text.bind(response)
    response.text = () => follow(readText())
    for (const line of response.headers.getSetCookie()) {
      const [, name, value = ''] = /^([^=]+)=([^;]*)/.exec(line) ?? []
      if (name) cookies.set(name, value)
    }
    return response
  }

  class WebSocketWithCookies extends WebSocket {
    constructor(url: string) {
      super(url, { headers: { cookie: header() } })
      // In Node, unlike in a browser, an error that nobody listens to ends the process.
      this.on('error', () => {})
    }
  }

  vi.stubGlobal('fetch', fetchWithCookies)
  vi.stubGlobal('WebSocket', WebSocketWithCookies)
  return { cookies, pending }
}
