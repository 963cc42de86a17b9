/*
 * Checks the way of an announcement from the early buffers through the hand-over to the socket,
 * and how the reporter behaves when sending fails. The first tests run against the test back end
 * and read the frames that reached it. The hand-over cases compare user-timing marks, and the
 * failure tests use fake timers with an emitter that rejects each send.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { logger } from '@/kernel/logging/logger'
import { SocketEmitter } from '@/stores/subscriptions/socket/SocketEmitter'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { setUpAnalytics } from '@testing/setUpAnalytics'
import { readActivityReporterMarks } from './activityMarks'
import { ActivityReporter } from './ActivityReporter'
import { collectActivityEvents } from './collectActivityEvents'
import { scheduleActivityReporterHandover } from './handover'

const viewBanner = (bannerId: number) => useEventsBus().emit(BusEvent.BANNER_ACTIVITY_EVENT, { type: 'view', bannerId })
/**
 * A mark named "activity-reporter:consume" is reduced to "consume".
 */
const marks = () => readActivityReporterMarks().map(({ name }) => name.split(':')[1])

test('what was announced before the hand-over goes out first, then the rest live', async () => {
  const { backend } = await setUpAnalytics()
  const buffers = collectActivityEvents()
  useEventsBus().emit(BusEvent.PROMOTION_ACTIVITY_EVENT, { type: 'lead', promotionId: 7 })
  viewBanner(1)
  scheduleActivityReporterHandover(buffers)
  // Waiting for both buffered frames shows that the hand-over is done, so the next view can only
  // go out live.
  await eventually(() => expect(backend.activityFrames()).toHaveLength(2))
  viewBanner(2)

  await eventually(() => expect(backend.activityFrames()).toHaveLength(3))
  expect(backend.activityFrames()).toEqual([
    { type: 'promotion_activity', payload: { type: 'lead', promotionId: '7' } },
    { type: 'banner_activity', payload: { type: 'view', bannerId: 1 } },
    { type: 'banner_activity', payload: { type: 'view', bannerId: 2 } },
  ])
})

test("a customer's views are not sent in the name of the last one", async () => {
  const { backend } = await setUpAnalytics()
  scheduleActivityReporterHandover(collectActivityEvents())
  viewBanner(1)
  await eventually(() => expect(backend.activityFrames()).toHaveLength(1))
  await logIn()
  // The login must have closed the old socket before the second view, or that view would not prove
  // that a new one is opened.
  await eventually(() => expect(backend.sockets()).toEqual([]))

  viewBanner(2)
  await eventually(() => expect(backend.activityFrames()).toHaveLength(2))
})

// A muted reporter still takes both sources, so "handed-over" follows; a drained one takes none,
// so it does not. A release consumes both sources itself, before the start is refused.
test.each([
  { name: 'switched off', expected: ['consume', 'muted', 'consume', 'muted', 'handed-over'] },
  { name: 'without sockets', expected: ['consume', 'drained', 'consume', 'drained'] },
  { name: 'after a release', expected: ['consume', 'consume', 'refused'] },
])('$name, the hand-over sends nothing', async ({ name, expected }) => {
  const isActivityReporterEnabled = name !== 'switched off'
  await setUpAnalytics({ prepare: (backend) => backend.patchSiteConfig({ analytics: { isActivityReporterEnabled } }) })
  const emit = vi.spyOn(SocketEmitter.prototype, 'emit')
  const buffers = collectActivityEvents()
  // Drops the "collect" mark, so that the expected lists begin with what follows.
  performance.clearMarks()
  viewBanner(1)
  // Taken away before the hand-over, because whether a reporter is made is decided once, when its
  // module is created.
  if (name === 'without sockets') vi.stubGlobal('WebSocket', undefined)
  if (name === 'after a release') buffers?.release()
  scheduleActivityReporterHandover(buffers)

  await eventually(() => expect(marks()).toEqual(expected))
  expect(emit).not.toHaveBeenCalled()
})

async function setUpFailingReporter() {
  await setUpAnalytics()
  vi.useFakeTimers()
  const emit = vi.spyOn(SocketEmitter.prototype, 'emit').mockRejectedValue(new Error('closed'))
  // Records what is logged and keeps it out of the output; the second argument is the message.
  const log = vi.spyOn(logger, 'sendLog').mockImplementation(() => {})
  const reporter = new ActivityReporter(
    () => 'ws://127.0.0.1',
    () => true,
  )
  onTestFinished(() => reporter.dispose())
  reporter.startBannerEventForwarding()

  // Two views in the same turn fail together, so each call makes one batch of two frames. The wait
  // then lets the batch close and moves the clocks on.
  async function failBatch(thenWait: number) {
    viewBanner(1)
    viewBanner(2)
    await vi.advanceTimersByTimeAsync(thenWait)
  }
  return { emit, failBatch, logged: () => log.mock.calls.map(([, message]) => message) }
}

test('five failed batches in a run pause forwarding for five minutes', async () => {
  const { emit, failBatch, logged } = await setUpFailingReporter()
  // 121 s is just over the 120 s window, so this batch stays alone and the next one opens a new
  // run, which is why the plain failure is logged twice.
  await failBatch(121_000)
  for (let batch = 0; batch < 5; batch++) await failBatch(100_000)
  // These views come 100 s into the pause and are dropped, so the count stays at 2 + 5 × 2 = 12.
  // The wait brings the time since the pause to just over 300 s.
  await failBatch(200_001)
  expect(emit).toHaveBeenCalledTimes(12)
  expect(logged()).toEqual([
    'Activity reporter failed to send 2 frames',
    'Activity reporter failed to send 2 frames',
    expect.stringMatching(/paused forwarding for 300000ms .* losing 10 frames/),
  ])

  // The pause has run out, so both views are attempted again: 12 + 2 = 14.
  await failBatch(1)
  expect(emit).toHaveBeenCalledTimes(14)
})

test('frames are not attempted while the page unloads, and that never pauses forwarding', async () => {
  const { emit, failBatch, logged } = await setUpFailingReporter()
  window.dispatchEvent(new Event('pagehide'))
  // Five batches would be enough for a pause if unloading counted.
  for (let batch = 0; batch < 5; batch++) await failBatch(1)
  expect(logged()).toEqual(Array(5).fill('Activity reporter dropped 2 frames while the page was unloading'))

  window.dispatchEvent(new Event('pageshow'))
  await failBatch(1)
  // Only the two views after the return were attempted, which shows both that none was tried
  // during unloading and that no pause began.
  expect(emit).toHaveBeenCalledTimes(2)
})
