import type { BrowserContext, Locator, Page } from '@playwright/test'
import { BURST_MS, FINGER_WIDTH } from '@/ui-kit/taps/tapTimes'

declare global {
  interface Window {
    lastTap?: PointerEvent
    /** When the page had drawn what that tap did. */
    lastDrawingAt?: number
  }
}

/** Runs in the page: resolves when the element would take a tap, wherever the last one was. */
async function waitUntilMeant(element: Element, { pause, fingerWidth }: { pause: number; fingerWidth: number }) {
  const spending = element.closest<HTMLElement>('[data-spends]')
  const unread = element.closest<HTMLElement>('[data-read-at]')

  /** Something else was just tapped there. */
  function isTappedSpot(): boolean {
    const { lastTap } = window
    const { x, y, width, height } = element.getBoundingClientRect()
    if (!lastTap || element.contains(lastTap.target as Node)) return false
    return Math.hypot(x + width / 2 - lastTap.x, y + height / 2 - lastTap.y) < fingerWidth
  }

  const getTime = () =>
    Math.max(
      Number(spending?.dataset.spends ?? 0),
      Number(unread?.dataset.readAt ?? 0),
      spending || isTappedSpot() ? (window.lastDrawingAt ?? 0) + pause : 0,
    )
  const nextFrame = () => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))
  // The app learns only from a drawn frame that the button has moved.
  if (spending) await nextFrame()
  while (performance.now() < getTime()) await nextFrame()
}

const isPatched = Symbol('looks before spending')

/** A journey taps faster than any person. Where money is set or spent, it takes the moment that a person would. */
export async function lookBeforeSpending(context: BrowserContext, page: Page) {
  await context.addInitScript(() => {
    const noteDrawing = () =>
      requestAnimationFrame(() => requestAnimationFrame(() => (window.lastDrawingAt = performance.now())))
    window.addEventListener('pointerdown', (event) => (window.lastTap = event), { capture: true })
    for (const type of ['pointerdown', 'click', 'focusin'])
      window.addEventListener(type, noteDrawing, { capture: true })
  })
  const prototype: Locator & { [isPatched]?: true } = Object.getPrototypeOf(page.locator('html'))
  if (prototype[isPatched]) return
  prototype[isPatched] = true
  for (const name of ['click', 'dblclick', 'tap'] as const) {
    const press = prototype[name]
    prototype[name] = async function (this: Locator, options) {
      // What still covers the button is the last thing that its customer saw there.
      if (await this.evaluate((element) => !!element.closest('[data-spends]'), undefined, options))
        await press.call(this, { ...options, trial: true })
      // Only there does it show whether something else was just tapped in its place. If it is drawn anew, the press waits.
      else if (!options?.force) await this.scrollIntoViewIfNeeded(options).catch(() => {})
      await this.evaluate(waitUntilMeant, { pause: BURST_MS, fingerWidth: FINGER_WIDTH }, options)
      await press.call(this, options)
    }
  }
}
