import type { BrowserContext, Locator, Page } from '@playwright/test'
import { BURST_MS } from '@/ui-kit/taps/tapTimes'

declare global {
  interface Window {
    lastTapAt?: number
  }
}

/** Runs in the page: it spends, or lies in a sheet that nobody can have read yet. */
const needsLook = (element: Element) =>
  !!element.closest('[data-spends]') ||
  Number(element.closest<HTMLElement>('[data-read-at]')?.dataset.readAt) > performance.now()

/** Runs in the page: resolves when the element would take a tap, wherever the last one was. */
async function waitUntilMeant(element: Element, pause: number) {
  const getTime = () =>
    Math.max(
      Number(element.closest<HTMLElement>('[data-spends]')?.dataset.spends ?? 0),
      Number(element.closest<HTMLElement>('[data-read-at]')?.dataset.readAt ?? 0),
      (window.lastTapAt ?? 0) + pause,
    )
  // The app learns only from a drawn frame that the button has moved.
  do await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))
  while (performance.now() < getTime())
}

const isPatched = Symbol('looks before spending')

/** A journey taps faster than any person. Where money is set or spent, it takes the moment that a person would. */
export async function lookBeforeSpending(context: BrowserContext, page: Page) {
  await context.addInitScript(() =>
    window.addEventListener('pointerdown', (event) => (window.lastTapAt = event.timeStamp), { capture: true }),
  )
  const prototype: Locator & { [isPatched]?: true } = Object.getPrototypeOf(page.locator('html'))
  if (prototype[isPatched]) return
  prototype[isPatched] = true
  for (const name of ['click', 'dblclick', 'tap'] as const) {
    const press = prototype[name]
    prototype[name] = async function (this: Locator, options) {
      if (await this.evaluate(needsLook, undefined, options)) {
        // What still covers the button is the last thing that its customer saw there.
        await press.call(this, { ...options, trial: true })
        await this.evaluate(waitUntilMeant, BURST_MS, options)
      }
      await press.call(this, options)
    }
  }
}
