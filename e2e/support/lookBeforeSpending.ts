import type { BrowserContext, Locator, Page } from '@playwright/test'

/** A little more than the pause by which the app tells a meant tap from a stray one. */
const PAUSE_MS = 650

declare global {
  interface Window {
    lastTapAt?: number
  }
}

/** Runs in the page: resolves when a tap on the element would be taken for a meant one. */
async function waitUntilMeant(element: Element, pause: number) {
  const button = element.closest<HTMLElement>('[data-spends]')
  if (!button) return
  const isTooSoon = () => performance.now() < Math.max(Number(button.dataset.spends), window.lastTapAt ?? 0) + pause
  // The app learns only from a drawn frame that the button has moved.
  do await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))
  while (isTooSoon())
}

const isPatched = Symbol('looks before spending')

/** A journey taps faster than any person. On a button that spends, it takes the moment that a person would. */
export async function lookBeforeSpending(context: BrowserContext, page: Page) {
  await context.addInitScript(() =>
    window.addEventListener('pointerup', (event) => (window.lastTapAt = event.timeStamp), { capture: true }),
  )
  const prototype: Locator & { [isPatched]?: true } = Object.getPrototypeOf(page.locator('html'))
  if (prototype[isPatched]) return
  prototype[isPatched] = true
  for (const name of ['click', 'dblclick', 'tap'] as const) {
    const press = prototype[name]
    prototype[name] = async function (this: Locator, options) {
      await this.evaluate(waitUntilMeant, PAUSE_MS, { timeout: options?.timeout })
      await press.call(this, options)
    }
  }
}
