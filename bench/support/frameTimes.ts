import type { Page } from '@playwright/test'
import { median } from './bench'
import type { Row } from './table'

/** A frame is slow when it takes more than this many of the page's usual frames. */
const SLOW_FACTOR = 2.5
const MAX_SLOW_SHARE = 0.05

/** The intervals between the animation frames of the next so many milliseconds. */
export function recordFrames(page: Page, duration: number): Promise<number[]> {
  return page.evaluate(async (length) => {
    const nextFrame = () => new Promise<number>(requestAnimationFrame)
    const intervals: number[] = []
    const start = await nextFrame()
    for (let last = start; last - start < length;) {
      const time = await nextFrame()
      intervals.push(time - last)
      last = time
    }
    return intervals
  }, duration)
}

/** The share of the frames in motion that are slow, measured against the same page at rest. */
export function slowShareOf(atRest: readonly number[], inMotion: readonly number[]): number {
  const limit = median(atRest) * SLOW_FACTOR
  return inMotion.filter((interval) => interval > limit).length / inMotion.length
}

export function slowFramesRow(motion: string, shares: readonly number[]): Row {
  return { what: `Share of slow frames, ${motion}`, unit: '', figure: median(shares), budget: MAX_SLOW_SHARE }
}
