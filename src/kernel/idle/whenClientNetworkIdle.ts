import { DEFAULT_IDLE_INTERVAL, giveUpSince, IDLE, runIdleWait } from './idleWait'
import { watchRequests, type RequestWatch } from './watchRequests'

export interface NetworkIdleOptions {
  /** The quiet that counts as idle, and the spacing of the checks, in ms. */
  interval?: number
  /** Give up after this many ms; without it, or with 0, there is no deadline. */
  timeout?: number
  /** Give up at the first check that does not find the network idle. */
  eager?: boolean
}

/** Answers 0 once the page's requests have been quiet for a while, or the ms waited when it gives up. */
export function whenClientNetworkIdle({
  interval = DEFAULT_IDLE_INTERVAL,
  timeout = 0,
  eager = false,
}: NetworkIdleOptions = {}): Promise<number> {
  const startedAt = Date.now()
  let quietSince = startedAt
  let requests: RequestWatch | undefined
  const giveUp = () => giveUpSince(startedAt)

  return runIdleWait({
    interval,
    giveUp,
    listen() {
      requests = watchRequests(() => {
        quietSince = Date.now()
      })
      return requests.stop
    },
    check() {
      const now = Date.now()
      // The device's clock may have been set back, which must not hold the wait until it gets there again.
      if (timeout > 0 && Math.abs(now - startedAt) > timeout) return giveUp()
      const isLoading = document.readyState !== 'complete' || requests?.hasPending()
      if (Math.abs(now - quietSince) >= interval && !isLoading) return IDLE
      return eager ? giveUp() : undefined
    },
  })
}
