import type { Page } from '@playwright/test'
import type { LinkIntent } from '@/platform/plugins/linkPlugins'
import type { SuppliedPlugins } from '@/platform/shellPlugins'

/** Runs in the page. */
export const createLoggingBrowser = (): SuppliedPlugins => ({
  inAppBrowser: {
    open(url, target) {
      console.info(`${target} ${url}`)
      return { addEventListener() {}, removeEventListener() {}, executeScript() {}, close() {} }
    },
  },
})

/** Runs in the page. */
export const createLaunchLink = (intent: LinkIntent): SuppliedPlugins => ({
  links: { subscribe: (name, listener) => void (name === 'webIntentAction' && listener(intent)) },
})

/** What `createLoggingBrowser` is asked to open, each address after its target. The list grows as things happen. */
export function listOpenedAddresses(page: Page): string[] {
  const opened: string[] = []
  page.on('console', (message) => message.text().startsWith('_') && opened.push(message.text()))
  return opened
}
