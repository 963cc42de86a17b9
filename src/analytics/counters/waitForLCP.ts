/*
 * Delays work until the page's main content is painted, so that the two do not compete. A paint
 * observer and a timer race to call `run`, and `hasRun` lets only the first one through. Where
 * observing is impossible, the callback runs at once.
 */
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { Timer } from '@/kernel/time/Timer'

const LCP_TIMEOUT_MS = 5000

type PaintEntry = PerformanceEntry & { renderTime?: number; loadTime?: number }

const debug = getDebugLogger('performance:lcp')

/** Runs the callback once: after the largest contentful paint, or five seconds from now at the latest. */
export function waitForLCP(callback: () => void): void {
  if (typeof PerformanceObserver === 'undefined') {
    debug('PerformanceObserver not available, executing callback immediately')
    return callback()
  }

  const startedAt = performance.now()
  let observer: PerformanceObserver | undefined
  let hasRun = false

  function run(reason: 'lcp' | 'timeout') {
    observer?.disconnect()
    if (hasRun) return
    hasRun = true
    if (reason === 'timeout') debug('LCP timeout reached, executing fallback')
    debug(`executing callback after ${Math.round(performance.now() - startedAt)}ms (reason: ${reason})`)
    callback()
  }

  try {
    observer = new PerformanceObserver((list) => {
      // The browser reports ever larger candidates, so the last entry is the largest so far.
      const entry: PaintEntry | undefined = list.getEntries().at(-1)
      // `renderTime` can be 0 for an image from another origin, and `loadTime` then stands in.
      debug(`LCP detected at ${Math.round(entry?.renderTime || entry?.loadTime || 0)}ms`)
      run('lcp')
    })
    // `buffered` also delivers paints from before this call; without it a late caller would often
    // wait for the timeout.
    observer.observe({ type: 'largest-contentful-paint', buffered: true })
  } catch {
    debug('PerformanceObserver error, executing callback immediately')
    // Returning here keeps the timer from being set, which would run the callback a second time.
    return callback()
  }
  debug('starting LCP observation', { hidden: document.hidden, visibilityState: document.visibilityState })
  Timer.setTimeout(() => run('timeout'), LCP_TIMEOUT_MS)
}
