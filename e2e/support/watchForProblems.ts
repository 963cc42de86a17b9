import type { BrowserContext } from '@playwright/test'
import { watchForPlaceholder } from './watchForPlaceholder'

const isOutside = (url: string) => /^(http|ws)/.test(url) && !['127.0.0.1', 'localhost'].includes(new URL(url).hostname)

/** Collects what no journey may cause in any page of the context. The list grows as things happen. */
export async function watchForProblems(context: BrowserContext): Promise<string[]> {
  const problems: string[] = []
  await context.addInitScript(watchForPlaceholder)
  context.on('weberror', (event) => problems.push(`Uncaught error: ${event.error().stack || event.error().message}`))
  context.on('console', (message) => {
    if (/^\[(Vue warn\]|VUE_ROUTER_|Text placeholder\])/.test(message.text())) problems.push(message.text())
  })
  // An outside request that the test answers with `page.route` does not fail, so it does not count.
  context.on('requestfailed', (request) => {
    if (isOutside(request.url())) problems.push(`Request to an outside host: ${request.url()}`)
  })
  context.on('page', (page) =>
    page.on('websocket', (socket) => {
      if (isOutside(socket.url())) problems.push(`Request to an outside host: ${socket.url()}`)
    }),
  )
  return problems
}
