/*
 * Loads the activity reporter after start-up, when the page is idle, and passes it the buffered
 * announcements. If loading or a forwarder fails, the buffers concerned are emptied, so that they
 * stop collecting for a reporter that will not come. Each outcome leaves a user-timing mark, and
 * errors end up in the log.
 */
import { requestIdleCallback } from '@/kernel/async/requestIdleCallback'
import { logger } from '@/kernel/logging/logger'
import { Timer } from '@/kernel/time/Timer'
import { ActivityReporterMark, markActivityReporter } from './activityMarks'
import { type ActivityEventBuffers, isActivityReporterAllowed } from './collectActivityEvents'

const ACTIVITY_REPORTER_HANDOVER_DEADLINE_MS = 3000
/** A page in the background gets no animation frames. */
const HANDOVER_FRAME_WAIT_MS = 100
const FORWARDER_COUNT = 2
const FAILURE_MESSAGE = 'Unable to start activity reporter'

export async function useActivityReporter() {
  if (!isActivityReporterAllowed()) {
    throw new Error('The activity reporter is disabled on this build, so its forwarders cannot be loaded')
  }
  return (await import('./useActivityReporterModule')).useActivityReporterModule()
}

/** Loads the reporter and hands it what was collected. */
export async function startActivityReporter(buffers: ActivityEventBuffers): Promise<void> {
  // The buffers are already empty and closed, so loading the module would be of no use.
  if (buffers.isReleased) return markActivityReporter(ActivityReporterMark.REFUSED)

  const reporter = await useActivityReporter().catch((error: unknown) => {
    buffers.release()
    markActivityReporter(ActivityReporterMark.FAILED, { failed: FORWARDER_COUNT, total: FORWARDER_COUNT })
    throw error
  })

  const failures: unknown[] = []
  // Catches the error of one forwarder, so that the other still gets its chance to start.
  function forward<Source extends { consume(reason: 'release'): unknown }>(
    source: Source,
    start: (source: Source) => boolean,
  ) {
    try {
      return start(source)
    } catch (error) {
      failures.push(error)
      source.consume('release')
      return false
    }
  }
  const taken = [
    forward(buffers.promotion, reporter.startPromotionEventForwarding),
    forward(buffers.banner, reporter.startBannerEventForwarding),
  ].filter(Boolean).length

  if (failures.length > 0) {
    markActivityReporter(ActivityReporterMark.FAILED, { failed: failures.length, total: FORWARDER_COUNT })
    // The set merges an error thrown by both forwarders into one, so it is reported once. With two
    // different errors the second is logged here and the first is left to the caller.
    const [first, ...others] = new Set(failures)
    for (const other of others) logger.error(`${FAILURE_MESSAGE}: a second forwarder failed separately`, other)
    throw first
  }
  // Zero taken is no failure: without a reporter both starters drain their source and answer
  // false.
  if (taken > 0) markActivityReporter(ActivityReporterMark.HANDED_OVER, { taken, total: FORWARDER_COUNT })
}

function onNextFrame(action: () => void): void {
  if (typeof requestAnimationFrame !== 'function') return action()
  // The frame and the timer race, and whichever comes first cancels the other, so the action runs
  // once.
  const frame = requestAnimationFrame(run)
  const timer = Timer.setTimeout(run, HANDOVER_FRAME_WAIT_MS)

  function run() {
    cancelAnimationFrame(frame)
    Timer.clearTimeout(timer)
    action()
  }
}

/** Start-up calls this after mounting. */
export function scheduleActivityReporterHandover(buffers: ActivityEventBuffers | undefined): void {
  if (!buffers) return
  // The rejection is caught here because nobody awaits the hand-over.
  const handOver = () => void startActivityReporter(buffers).catch((error) => logger.error(FAILURE_MESSAGE, error))
  requestIdleCallback(() => onNextFrame(handOver), { timeout: ACTIVITY_REPORTER_HANDOVER_DEADLINE_MS })
}
