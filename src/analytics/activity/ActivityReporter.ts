/*
 * Turns bus announcements about promotions and banners into frames and emits them over one socket.
 * Each failed send joins a batch, batches close to each other form a run, and a run of five pauses
 * forwarding for five minutes. Frames met during a pause are dropped, not queued. While the page
 * unloads, no send is tried and the losses are logged apart from real failures. After dispose,
 * sends and late failures are ignored.
 */
import { BusEvent, type BusEventPayloads } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { logger } from '@/kernel/logging/logger'
import { Timer } from '@/kernel/time/Timer'
import { SocketEmitter } from '@/stores/subscriptions/socket/SocketEmitter'
import { SocketWrapper } from '@/stores/subscriptions/socket/SocketWrapper'
import type { ActivityEvent, ActivityEventSource } from './collectActivityEvents'

const OPEN_TIMEOUT_MS = 30_000
/**
 * Each batch needs to be within 120 s of the one before, not of the first, so a run of five can
 * stretch over four gaps, up to 480 s.
 */
const MAX_FAILED_BATCHES_IN_RUN = 5
/** The failures of one turn of the event loop form one batch. */
const FAILED_BATCH_WINDOW_MS = 0
const FAILED_RUN_WINDOW_MS = 120_000
const FAILED_ENDPOINT_PAUSE_MS = 300_000

export interface ActivityFrame {
  type: 'promotion_activity' | 'banner_activity'
  payload: Record<string, unknown>
}

interface FailureBatch {
  count: number
  reportedError: unknown
  wasUnloading: boolean
  timer: number
}

const stampClocks = () => ({ monotonic: performance.now(), wall: Date.now() })
type Stamp = ReturnType<typeof stampClocks>

/** The monotonic clock stands still while the phone sleeps and the wall clock can be set back, so the larger counts. */
function getElapsedSince({ monotonic, wall }: Stamp): number {
  // After a sleep of 300 s the monotonic difference may be near 0 and the wall difference 300 000,
  // so 300 000 counts. If the wall clock was set back an hour, its difference is negative and the
  // monotonic one counts.
  return Math.max(performance.now() - monotonic, Date.now() - wall)
}

const debug = getDebugLogger('activity-reporter')

/** Forwards views and leads over a socket of its own, and backs off from an endpoint that keeps failing. */
export class ActivityReporter {
  private readonly bus = useEventsBus()
  private readonly socket: SocketWrapper
  private readonly emitter: SocketEmitter
  private readonly unsubscribers = new Map<ActivityEvent, () => void>()
  private isUnloading = false
  private isDisposed = false
  private pendingFailures?: FailureBatch
  private run?: { batches: number; frames: number; lastFailedAt: Stamp }
  private pausedAt?: Stamp

  constructor(
    getAddress: () => string,
    private readonly isEnabled: () => boolean,
  ) {
    this.socket = new SocketWrapper({
      // Read at each opening, since the API origin may have changed.
      get url() {
        return getAddress()
      },
      openTimeout: OPEN_TIMEOUT_MS,
    })
    this.emitter = new SocketEmitter(this.socket)
    window.addEventListener('pagehide', this.onPageHide)
    window.addEventListener('pageshow', this.onPageShow)
  }

  startForwarding<Event extends ActivityEvent>(
    event: Event,
    toFrame: (announcement: BusEventPayloads[Event]) => ActivityFrame,
    source?: ActivityEventSource<Event>,
  ): void {
    const listener = (announcement: BusEventPayloads[Event]) => this.send(toFrame(announcement))
    // A second start for the same event first removes the earlier listener, or each announcement
    // would be sent twice.
    this.unsubscribers.get(event)?.()
    this.unsubscribers.set(event, () => this.bus.off(event, listener))
    // Subscribed before the buffer is emptied, so that nothing falls between the two.
    this.bus.on(event, listener)
    for (const announcement of source?.consume('handover') ?? []) listener(announcement)
  }

  startPromotionEventForwarding(source?: ActivityEventSource<BusEvent.PROMOTION_ACTIVITY_EVENT>): void {
    this.startForwarding(
      BusEvent.PROMOTION_ACTIVITY_EVENT,
      ({ type, promotionId }) => ({ type: 'promotion_activity', payload: { type, promotionId: String(promotionId) } }),
      source,
    )
  }

  startBannerEventForwarding(source?: ActivityEventSource<BusEvent.BANNER_ACTIVITY_EVENT>): void {
    this.startForwarding(
      BusEvent.BANNER_ACTIVITY_EVENT,
      ({ type, bannerId }) => ({ type: 'banner_activity', payload: { type, bannerId } }),
      source,
    )
  }

  send({ type, payload }: ActivityFrame): void {
    if (this.isDisposed) return
    if (!this.isEnabled()) return debug(`dropped ${type}: the reporter is switched off`)
    // Checked at each send, so no timer is needed to end the pause: the first frame after 300 s
    // clears it and goes out.
    if (this.pausedAt && getElapsedSince(this.pausedAt) < FAILED_ENDPOINT_PAUSE_MS) return
    this.pausedAt = undefined

    // This loss has no Error behind it, so a text stands in as the reason and goes through the
    // same batching.
    if (this.isUnloading) this.reportFailedSend(`no send attempted for ${type}: the page is unloading`)
    else this.emitter.emit(type, payload).catch((error) => this.reportFailedSend(error))
  }

  reportFailedSend(error: unknown): void {
    // A send begun before dispose may still reject afterwards; without this check it would start a
    // new timer.
    if (this.isDisposed) return
    const pending = this.pendingFailures
    if (pending) {
      pending.count += 1
      // A real Error replaces a text reason, but the first Error stays, since it is the one that
      // gets logged.
      if (!(pending.reportedError instanceof Error) && error instanceof Error) pending.reportedError = error
      return
    }
    // The callback names batch before its declaration, which works because it runs only after this
    // function has returned.
    const timer = Timer.setTimeout(() => this.closeBatch(batch), FAILED_BATCH_WINDOW_MS)
    const batch: FailureBatch = { count: 1, reportedError: error, wasUnloading: this.isUnloading, timer }
    this.pendingFailures = batch
  }

  /** For a login or a logout: an open socket goes on speaking for the session in which it was opened. */
  leaveSocket(): void {
    this.socket.detach()
  }

  dispose(): void {
    // Set first, so that failures arriving from the detached socket are no longer recorded.
    this.isDisposed = true
    window.removeEventListener('pagehide', this.onPageHide)
    window.removeEventListener('pageshow', this.onPageShow)
    for (const unsubscribe of this.unsubscribers.values()) unsubscribe()
    this.unsubscribers.clear()
    Timer.clearTimeout(this.pendingFailures?.timer)
    this.pendingFailures = undefined
    this.socket.detach()
  }

  private closeBatch({ count, reportedError, wasUnloading }: FailureBatch): void {
    this.pendingFailures = undefined
    // Both moments count: the page may have begun to unload after the batch opened, or have come
    // back before it closed. Returning here leaves the run untouched, so unloading cannot lead to
    // a pause.
    if (wasUnloading || this.isUnloading) {
      return logger.warn(`Activity reporter dropped ${count} frames while the page was unloading`, reportedError)
    }

    // With failures at 0 s, 100 s and 200 s the third batch still continues the run, since only
    // the gap to the latest one is measured. A gap of 121 s starts a new run at one.
    const earlier = this.run && getElapsedSince(this.run.lastFailedAt) <= FAILED_RUN_WINDOW_MS ? this.run : undefined
    const batches = (earlier?.batches ?? 0) + 1
    const frames = (earlier?.frames ?? 0) + count
    this.run = { batches, frames, lastFailedAt: stampClocks() }

    const message = `Activity reporter failed to send ${count} frames`
    // Only the first batch of a run is logged as an error; the later ones go to the debug log, so
    // a dead endpoint does not flood the logs.
    if (earlier) debug(message, reportedError)
    else logger.error(message, reportedError)
    if (batches < MAX_FAILED_BATCHES_IN_RUN) return

    // Forgetting the run makes the count start from one after the pause, so five more batches are
    // needed for the next.
    this.run = undefined
    this.pausedAt = stampClocks()
    logger.warn(
      `Activity reporter paused forwarding for ${FAILED_ENDPOINT_PAUSE_MS}ms after ${MAX_FAILED_BATCHES_IN_RUN} ` +
        `failed batches within ${FAILED_RUN_WINDOW_MS}ms of each other, losing ${frames} frames`,
    )
  }

  /**
   * Arrow fields keep this bound and give removeEventListener the same function that was added.
   * The flag is set before detaching, so that failures caused by the detach count as unloading.
   */
  private readonly onPageHide = () => {
    this.isUnloading = true
    this.socket.detach()
  }

  /**
   * A page restored from the back/forward cache keeps its state, so the flag has to be cleared for
   * sending to resume.
   */
  private readonly onPageShow = () => {
    this.isUnloading = false
  }
}
