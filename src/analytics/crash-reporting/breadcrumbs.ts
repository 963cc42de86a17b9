/*
 * Feeds a crash SDK's trail with signs of what the customer and the page were doing. One function
 * loops over waits for inactivity and notes only the changes between idle and active; the other
 * listens to page events for as long as the page lives.
 */
import { IDLE } from '@/kernel/idle/idleWait'
import { whenClientActivityIdle } from '@/kernel/idle/whenClientActivityIdle'
import type { CrashSdk } from './crashSdk'

const IDLE_INTERVAL_MS = 10_000

type Trail = Pick<CrashSdk, 'addBreadcrumb'>

/** Notes when the customer leaves the page alone and when they come back. Gives the function that stops it. */
export function trackIdleEvents({ addBreadcrumb }: Trail): () => void {
  const stopper = new AbortController()
  const { signal } = stopper
  const note = (message: string, data: Record<string, number>) =>
    addBreadcrumb({ category: 'user-lifecycle', level: 'info', message, data })

  // The loop starts only after the caller has received the stop function.
  queueMicrotask(async () => {
    let idleSince: number | undefined
    while (!signal.aborted) {
      const isIdle = (await whenClientActivityIdle({ interval: IDLE_INTERVAL_MS, eager: true, signal })) === IDLE
      // Stopping also ends the pending wait, and that end must not be noted as a return to
      // activity.
      if (signal.aborted) return
      // `idleSince` is set only while the customer is idle, so a long idleness is noted once,
      // however many intervals pass.
      if (isIdle && idleSince === undefined) {
        idleSince = Date.now()
        note('User became idle', { interval: IDLE_INTERVAL_MS })
      } else if (!isIdle && idleSince !== undefined) {
        // Counted from the idle note, not from the last touch: idle noted at 10 s and a touch at
        // 35 s give 25 000 ms.
        note('User became active', { idleTime: Date.now() - idleSince })
        idleSince = undefined
      }
    }
  })
  return () => stopper.abort()
}

export function trackWebApiEvents({ addBreadcrumb }: Trail): void {
  function addPageLifeCycleBreadcrumb({ type }: Event, data?: { persisted: unknown }) {
    addBreadcrumb({ category: 'page-lifecycle', level: 'info', message: type, data })
  }

  for (const type of ['pagehide', 'pageshow'] as const) {
    window.addEventListener(type, (event) => addPageLifeCycleBreadcrumb(event, { persisted: event.persisted }))
  }
  // Fired on the document, this event bubbles up to the window. Here `persisted` carries the
  // visibility state, such as "hidden", and not a boolean.
  window.addEventListener('visibilitychange', (event) =>
    addPageLifeCycleBreadcrumb(event, { persisted: document.visibilityState }),
  )
  for (const type of ['beforeunload', 'online', 'offline']) {
    window.addEventListener(type, (event) => addPageLifeCycleBreadcrumb(event))
  }
}
