import { DEFAULT_IDLE_INTERVAL, giveUpSince, IDLE, runIdleWait } from './idleWait'

export interface ActivityIdleOptions {
  /** The quiet that counts as idle, and the spacing of the checks, in ms. */
  interval?: number
  /** End at the first activity instead of starting the quiet afresh. */
  eager?: boolean
  /** Aborting it ends the wait as not idle. */
  signal?: AbortSignal
}

const ACTIVITY_EVENTS = ['touchstart', 'touchmove', 'pointerdown', 'pointermove', 'keydown', 'wheel', 'scroll']
const LISTENER_OPTIONS = { capture: true, passive: true }

/** Answers 0 once the customer has left the page alone for a while, else the ms since the last activity. */
export function whenClientActivityIdle({
  interval = DEFAULT_IDLE_INTERVAL,
  eager = false,
  signal,
}: ActivityIdleOptions = {}): Promise<number> {
  let quietSince = Date.now()
  // The device's clock may be set back meanwhile, and must not hold the wait until it gets there again.
  const isIdle = () => Math.abs(Date.now() - quietSince) >= interval
  const giveUp = () => giveUpSince(quietSince)

  return runIdleWait({
    interval,
    giveUp,
    listen(finish) {
      const onAbort = () => finish(giveUp())
      function onActivity() {
        // Timers are held back in the background, so a touch can come before the check that was long due.
        if (eager) finish(isIdle() ? IDLE : giveUp())
        else quietSince = Date.now()
      }

      for (const type of ACTIVITY_EVENTS) window.addEventListener(type, onActivity, LISTENER_OPTIONS)
      signal?.addEventListener('abort', onAbort)
      return () => {
        for (const type of ACTIVITY_EVENTS) window.removeEventListener(type, onActivity, LISTENER_OPTIONS)
        signal?.removeEventListener('abort', onAbort)
      }
    },
    check(isFirst) {
      if (signal?.aborted) return giveUp()
      if (isIdle()) return IDLE
      return eager && !isFirst ? giveUp() : undefined
    },
  })
}
