/*
 * Checks when a poll of the line runs, whether it runs silently, and which configured period it
 * gets. The tests use fake timers and a scripted line, and tell silent runs from loud ones by the
 * argument that the poll receives.
 */
import { expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useRootStore } from '@/stores/root/useRootStore'
import { useForceSyncStateAll } from '@/stores/sync/useModulesSyncStore'
import { useModuleTimersStore } from '@/stores/sync/useModuleTimersStore'
import { collectUnhandledFailures } from '@testing/collectUnhandledFailures'
import { setUpScriptedLine } from '@testing/line/setUpScriptedLine'
import { useAllLiveCybersportPageUpdateInterval, useAllLiveLivePageUpdateInterval } from './segmentUpdateIntervals'
import { useTopSportlineUpdateTimeout } from './sportlineUpdateTimeouts'
import { useSportsSportlineUpdateTimeout } from './pageUpdateTimeouts'
import { useSyncSportline } from './useSyncSportline'

test('a poll runs silently on its timer, aloud on a new change tag, and never for a login or while paused', async () => {
  await setUpScriptedLine()
  vi.useFakeTimers()
  collectUnhandledFailures()
  const root = useRootStore()
  const poll = vi.fn()
  const sync = useSyncSportline(poll, () => 1000, { suspendedByDefault: true })

  root.setCTag('tag-2')
  // Lets the tag's watcher run while the poll is still suspended. Without this wait it would fire
  // after the resume and count as a run.
  await nextTick()
  sync.resumeSyncState()
  useAuthStore().setLoggedIn(true)
  // The period of 1000 started at the resume, so at 600 the timer is not due, and a call by now
  // could only come from the old tag or the login.
  await vi.advanceTimersByTimeAsync(600)
  expect(poll).not.toHaveBeenCalled()

  root.setCTag('tag-3')
  await vi.advanceTimersByTimeAsync(400)
  // The new tag ran the poll without an argument, then the timer ran it with true at 600 + 400 =
  // 1000.
  expect(poll.mock.calls).toEqual([[], [true]])
})

test.each([
  { event: 'the network returns', wake: () => window.dispatchEvent(new Event('online')) },
  { event: 'the app is resumed', wake: () => useForceSyncStateAll()() },
])('when $event, a poll that had been failing runs at once and then every period again', async ({ wake }) => {
  await setUpScriptedLine()
  vi.useFakeTimers()
  collectUnhandledFailures()
  const poll = vi.fn<(silent?: boolean) => Promise<void>>().mockRejectedValue(new Error('offline'))
  // The application renews its change tag as well, and that run is not silent.
  const silentRuns = () => poll.mock.calls.filter(([silent]) => silent)
  useSyncSportline(poll, () => 10_000)
  // Ten periods of failures make the timer wait longer than its period, which is the state that
  // the wake-up has to undo.
  await vi.advanceTimersByTimeAsync(100_000)
  // Drops the failed calls from the count as well, so the numbers below start at zero.
  poll.mockReset().mockResolvedValue()

  wake()
  // No time passes between the wake-up and this line, so the run must have started at once.
  expect(silentRuns()).toHaveLength(1)
  await vi.advanceTimersByTimeAsync(20_000)
  // One run at the wake-up and two from the timer, at 10,000 and 20,000. A timer still slowed by
  // the failures would give fewer.
  expect(silentRuns()).toHaveLength(3)
})

test('a period set for a timer holds over the general one and over that of each page', async () => {
  // The general interval is written in seconds and becomes 15,000, while the live one is already
  // in milliseconds.
  await setUpScriptedLine({ sportEvents: { sportLineUpdateInterval: 15, sportLineLiveUpdateInterval: 30_000 } })
  const timers = [
    useTopSportlineUpdateTimeout(),
    useSportsSportlineUpdateTimeout(),
    useAllLiveLivePageUpdateInterval(),
    useAllLiveCybersportPageUpdateInterval(),
  ]
  // A function, so that the periods are read again after the timers have been set.
  const periods = () => timers.map(({ timeout }) => timeout.value)
  expect(periods()).toEqual([15_000, 15_000, 30_000, 30_000])

  useModuleTimersStore().setModuleTimeouts({ 'sportline-top': 5000, 'sportline-all-live-tab': 7000 })
  // The live tab's single name moves both pages to 7000, and the sports timer, which was not set,
  // keeps the general 15,000.
  expect(periods()).toEqual([5000, 15_000, 7000, 7000])
})
