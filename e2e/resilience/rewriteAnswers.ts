import type { Page, Request, Route } from '@playwright/test'

export const LINE_REQUESTS = /\/api-2\/(betline\/|matches-of-the-day)/
export const QUERY_REQUESTS = /\/api-1\b/

/** Gets the back end's own answer, parsed, and gives what the page receives in its place. */
export type Rewrite = (answer: unknown, url: URL, request: Request) => unknown

/** Rewrites the successful JSON answers to the requests that match, until the returned function is called. */
export async function rewriteAnswers(page: Page, requests: RegExp, rewrite: Rewrite): Promise<() => void> {
  let isOn = true

  async function serve(route: Route) {
    // A page that is left or closed takes its requests with it.
    const response = await route.fetch().catch(() => undefined)
    const answer: unknown = await response?.json().catch(() => undefined)
    if (!response || answer === undefined) return route.abort().catch(() => undefined)
    const sent = isOn && response.ok() ? rewrite(answer, new URL(route.request().url()), route.request()) : answer
    await route.fulfill({ response, body: JSON.stringify(sent) }).catch(() => undefined)
  }

  await page.route(requests, (route) => (isOn ? serve(route) : route.fallback()))
  return () => void (isOn = false)
}
