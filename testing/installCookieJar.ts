import { vi } from 'vitest'
import { WebSocket } from 'ws'

const nodeFetch = globalThis.fetch

export const traffic = {
  /** The requests that have no answer yet, and the answers that are still being read. */
  pending: new Set<Promise<unknown>>(),
  /** How many of them have come to their end so far. */
  ended: 0,
}

function follow<Result>(work: Promise<Result>): Promise<Result> {
  traffic.pending.add(work)
  return work.finally(() => {
    traffic.pending.delete(work)
    traffic.ended += 1
  })
}

/** Makes `fetch` and `WebSocket` carry cookies for the rest of the test, as a browser's do. */
export function installCookieJar(): Map<string, string> {
  const cookies = new Map<string, string>()
  const header = () => [...cookies].map(([name, value]) => `${name}=${value}`).join('; ')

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
  return cookies
}
