/*
 * Times how long a price takes to show its pressed look after a tap, with a line of 1,000 events
 * held against one of 50. For each sample, `timeNextTap` is armed in the page before the tap and
 * leaves its promise in `window.tapTime`; a second tap then deselects the price for the next
 * sample.
 */
import { expect } from '@playwright/test'
import { HARBOUR, KESTREL, slipSheet } from '../../e2e/slip/slipSheet'
import { type Bench, type Measurement, median, repeat } from '../support/bench'
import { withPhone } from '../support/openPhone'

declare global {
  interface Window {
    tapTime?: Promise<number>
  }
}

/** Runs in the page: from the finger leaving a toggle to the paint of its pressed look. */
export function timeNextTap(toggle: Element): void {
  let tappedAt = NaN
  // The event's time stamp and `whenPainted` both count from the page's time origin, so they can
  // be subtracted.
  addEventListener('touchend', ({ timeStamp }) => (tappedAt = timeStamp), { once: true, capture: true })
  window.tapTime = window.probes
    .whenPainted(() => toggle.getAttribute('aria-pressed') === 'true')
    .then((paintedAt) => paintedAt - tappedAt)
}

async function timeTaps(bench: Bench, size: number): Promise<number> {
  bench.backend.setLineSize(size)
  return withPhone(bench, async ({ page, showOdds, settle }) => {
    await showOdds('/#/live')
    // The first selection opens the sheet over the list; the ones after it only change their look.
    const slip = slipSheet(page)
    await slip.runner(HARBOUR).tap()
    await page.getByRole('button', { name: 'Close the bet slip' }).tap()
    await settle()

    const price = await slip.runner(KESTREL).elementHandle()
    // The first sample is dropped: with 3 runs, 10 taps are timed and 9 reach the median.
    const [, ...times] = await repeat(1 + bench.runs * 3, async () => {
      await price.evaluate(timeNextTap)
      await price.tap()
      const time = await (await page.waitForFunction(() => window.tapTime)).jsonValue()
      await page.waitForTimeout(300)
      await price.tap()
      // The price must be unpressed before the next sample, or `whenPainted` would resolve on the
      // first change of whatever kind.
      await expect.poll(() => price.getAttribute('aria-pressed')).toBe('false')
      await page.waitForTimeout(300)
      return time ?? NaN
    })
    return median(times)
  })
}

export const measureTap: Measurement = async (bench) => {
  const floor = { value: await timeTaps(bench, 50), what: '50 events' }
  return [{ what: 'Tap on a price, 1,000 events', unit: 'ms', figure: await timeTaps(bench, 1000), floor, budget: 1.5 }]
}
