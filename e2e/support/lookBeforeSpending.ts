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
  const isTooSoon = () => {
    const button = element.closest<HTMLElement>('[data-spends]')
    const lastChange = Math.max(Number(button?.dataset.spends), window.lastTapAt ?? 0)
    return !!button && performance.now() < lastChange + pause
  }
  while (isTooSoon()) await new Promise(requestAnimationFrame)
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
