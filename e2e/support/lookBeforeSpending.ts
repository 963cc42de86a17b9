import type { BrowserContext, Locator, Page } from '@playwright/test'
import { BURST_MS, REACTION_MS } from '@/ui-kit/taps/tapTimes'

declare global {
  interface Window {
    lastTapAt?: number
    lastShiftAt?: number
  }
}

/** Runs in the page: it spends, lies in a sheet that nobody can have read yet, or may have just moved in its list. */
const needsLook = (element: Element, reaction: number) =>
  !!element.closest('[data-spends]') ||
  Number(element.closest<HTMLElement>('[data-read-at]')?.dataset.readAt) > performance.now() ||
  (!!element.closest('[data-sportline-runner], [data-cash-out]') &&
    (window.lastShiftAt ?? -Infinity) + reaction > performance.now())

/** Runs in the page: resolves when the element would take a tap, wherever the last one was. */
async function waitUntilMeant(element: Element, { pause, reaction }: { pause: number; reaction: number }) {
  const getTime = () =>
    Math.max(
      Number(element.closest<HTMLElement>('[data-spends]')?.dataset.spends ?? 0),
      Number(element.closest<HTMLElement>('[data-read-at]')?.dataset.readAt ?? 0),
      (window.lastTapAt ?? 0) + pause,
      (window.lastShiftAt ?? 0) + reaction,
    )
  // The app learns only from a drawn frame that the button has moved.
  do await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))
  while (performance.now() < getTime())
}

const isPatched = Symbol('looks before spending')

/** A journey taps faster than any person. Where money is set or spent, it takes the moment that a person would. */
export async function lookBeforeSpending(context: BrowserContext, page: Page) {
  await context.addInitScript(() => {
    window.addEventListener('pointerdown', (event) => (window.lastTapAt = event.timeStamp), { capture: true })
    const noteShift = (list: PerformanceObserverEntryList) => (window.lastShiftAt = list.getEntries().at(-1)?.startTime)
    new PerformanceObserver(noteShift).observe({ type: 'layout-shift' })
  })
  const prototype: Locator & { [isPatched]?: true } = Object.getPrototypeOf(page.locator('html'))
  if (prototype[isPatched]) return
  prototype[isPatched] = true
  for (const name of ['click', 'dblclick', 'tap'] as const) {
    const press = prototype[name]
    prototype[name] = async function (this: Locator, options) {
      if (await this.evaluate(needsLook, REACTION_MS, options)) {
        // What still covers the button is the last thing that its customer saw there.
        await press.call(this, { ...options, trial: true })
        await this.evaluate(waitUntilMeant, { pause: BURST_MS, reaction: REACTION_MS }, options)
      }
      await press.call(this, options)
    }
  }
}
