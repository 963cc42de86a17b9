/*
 * Checks the stream state of one event against a simulated backend, from the requested address to
 * the guest's preview time. Each test builds its own stream through setUpStream, then changes the
 * event, its type or the clock and looks at the resulting refs. False stands for a finished load
 * with nothing to show, null for no loaded address.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { effectScope, ref } from 'vue'
import { DAY_MS } from '@/kernel/time/durations'
import { SportlineType } from '@/sportline/data/model/sportlineEnums'
import { useCustomerStreamEventsStore } from '@/sportline/data/streams/useCustomerStreamEventsStore'
import { EVENTS } from '@backend/line/fixtures'
import { setUpLine } from '@testing/line/setUpLine'
import { STREAM_VISITS_KEY } from './createVisitTimestampRef'
import { useStreamUrlStoreComposable } from './useStreamUrlStoreComposable'

const { id } = EVENTS.live

/** A guest on the page of the event that guests may preview. */
async function setUpStream(sportLine?: Parameters<typeof setUpLine>[0]) {
  const { backend } = await setUpLine(sportLine)
  // The customer's stream events come first, as access to the stream is decided from loaded data.
  await useCustomerStreamEventsStore().initialRequests()
  const sportlineEventId = ref(String(id))
  const sportlineType = ref(SportlineType.Live)
  // The composable registers watchers and a dispose hook, so it needs a scope outside a component.
  // Stopping it after the test also stops the preview's clock.
  const scope = effectScope()
  onTestFinished(() => scope.stop())
  const stream = scope.run(() => useStreamUrlStoreComposable({ sportlineEventId, sportlineType }))
  if (!stream) throw new Error('The scope is not active')
  return { backend, stream, sportlineEventId, sportlineType }
}

// The first four are answers without a playable address and leave no error. Leading space, a tab
// inside the scheme and mixed case must not hide a script address. Only the refusal brings a
// title, taken from the server.
test.each([
  { answer: { result: 'NO_STREAM' }, title: undefined },
  { answer: { src: '' }, title: undefined },
  { answer: { src: ' Java\tScript:alert(1)//twitch.tv' }, title: undefined },
  { answer: { src: 'data:text/html,twitch.tv' }, title: undefined },
  { answer: 'disabled', title: 'This stream is not shown in your country' },
] as const)('the answer $answer gives no stream', async ({ answer, title }) => {
  const { backend, stream } = await setUpStream()
  backend.setStreamAnswer(id, answer)
  await stream.reloadStream()
  expect([stream.streamUrl.value, stream.streamProvider.value]).toEqual([false, null])
  expect(stream.streamError.value?.title).toBe(title)
})

test('any other failure gives no stream and is thrown on', async () => {
  const { backend, stream } = await setUpStream()
  backend.addFault({ operation: 'getMatchStreamUrl', error: { errorCode: 'UNEXPECTED' } })
  // The state is settled before the error is thrown on, so the address is false although the call
  // rejects.
  await expect(stream.reloadStream()).rejects.toThrow(Error)
  expect([stream.streamUrl.value, stream.streamError.value]).toEqual([false, null])
})

test('nothing is asked for while streams are off', async () => {
  const { backend, stream } = await setUpStream({ liveStreamEnabled: false })
  await stream.reloadStream()
  expect(stream.streamUrl.value).toBeNull()
  expect(backend.inputsOf('getMatchStreamUrl')).toEqual([])
})

test('a load outlives the release of the old frame, but not a move to another event', async () => {
  const { stream, sportlineEventId } = await setUpStream()
  // Not awaited, so that the release happens while the request is still running.
  const first = stream.reloadStream()
  stream.releaseStream()
  await first
  expect(stream.streamUrl.value).toContain(`id=${id}`)

  const second = stream.reloadStream()
  // The answer now belongs to another id and is dropped, which leaves the null set at the start of
  // the load.
  sportlineEventId.value = String(EVENTS.secondLive.id)
  await second
  expect(stream.streamUrl.value).toBeNull()
})

test('only the newest load sets the state', async () => {
  const { stream, sportlineType } = await setUpStream()
  // The older load asks as a live event. The newer one ends without access and leaves null, which
  // the older answer must not overwrite.
  const older = stream.reloadStream()
  sportlineType.value = SportlineType.Prematch
  await Promise.all([stream.reloadStream(), older])
  expect(stream.streamUrl.value).toBeNull()
})

test('a preview counts from its first start, and its start clears out old visits', async () => {
  const { stream } = await setUpStream()
  // Installs a fresh fake clock, so that the timer count at the end covers only what the preview
  // has started.
  vi.useRealTimers()
  vi.useFakeTimers()
  const recent = Date.now() - DAY_MS
  // The first visit is exactly seven days old and so just reaches the limit; the second is one day
  // old and stays.
  localStorage.setItem(STREAM_VISITS_KEY, JSON.stringify({ 1: Date.now() - 7 * DAY_MS, 2: recent }))

  stream.onStreamStarted()
  expect(JSON.parse(localStorage.getItem(STREAM_VISITS_KEY) ?? '')).toEqual({ 2: recent, [id]: Date.now() })
  stream.releaseStream()
  // The clock is stopped meanwhile, yet these 10 seconds count, since the time runs from the
  // stored start. Another 4 make 14, still under the 15 allowed, and 1 more uses the preview up.
  vi.advanceTimersByTime(10_000)
  stream.onStreamStarted()
  vi.advanceTimersByTime(4000)
  expect(stream.doShowStreamPreviewInfo.value).toBe(false)
  vi.advanceTimersByTime(1000)
  expect(stream.doShowStreamPreviewInfo.value).toBe(true)
  // The used-up preview has stopped its own clock.
  expect(vi.getTimerCount()).toBe(0)

  await stream.reloadStream()
  expect(stream.streamUrl.value).toBe(false)
})
