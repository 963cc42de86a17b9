/*
 * Checks when a stopwatch's sync actions run and what the life cycle around them does with
 * options, failures and switching. Each test builds a fresh stopwatch with two mock actions under
 * a fake clock, so elapsed time is exact. The first two tests drive the stopwatch directly; the
 * others go through the life cycle's functions.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { BackgroundUpdateStopwatch, type SyncAction } from './BackgroundUpdateStopwatch'
import { useBackgroundRequestsLifeCycle } from './useBackgroundRequestsLifeCycle'

function setUp() {
  const events = vi.fn<SyncAction>(async () => {})
  const counters = vi.fn<SyncAction>(async () => {})
  const onEnableChanged = vi.fn()
  const lastUpdate = new BackgroundUpdateStopwatch({ events, counters })
  const lifeCycle = useBackgroundRequestsLifeCycle({ lastUpdate, updateInterval: 1000, onEnableChanged })
  return { events, counters, onEnableChanged, lastUpdate, ...lifeCycle }
}

/** Catches what would reach the global handling of unhandled rejections. */
function catchReports(): unknown[] {
  const reports: unknown[] = []
  // The life cycle reports failures by creating rejected promises, which the test runner would
  // count as errors, so they are recorded here instead. The promise returned never settles, which
  // is harmless because the caller ignores it.
  vi.spyOn(Promise, 'reject').mockImplementation((reason) => {
    reports.push(reason)
    return new Promise(() => {})
  })
  return reports
}

const failWith = (error: Error) => async () => {
  throw error
}

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('an action runs until its run is recorded, then only after the interval or an invalidation', async () => {
  const { lastUpdate } = setUp()
  const call = () => lastUpdate.callSyncAction('events', 1000, {})

  expect([await call(), await call()]).toEqual([true, true])
  lastUpdate.update()
  // Exactly 1000 ms is not yet enough; the action is due again at 1001.
  vi.advanceTimersByTime(1000)
  expect(await call()).toBe(false)
  vi.advanceTimersByTime(1)
  expect(await call()).toBe(true)
  lastUpdate.update('events')
  lastUpdate.invalidate(['events'])
  expect(await call()).toBe(true)
})

test('a device clock that is set back does not stop the updates', async () => {
  const { lastUpdate } = setUp()
  lastUpdate.update()
  lastUpdate.updateGroup('events', 'soccer')
  // The recorded times now lie an hour ahead of the clock, which must count as elapsed.
  vi.setSystemTime(Date.now() - 3_600_000)

  expect(lastUpdate.isIntervalElapsed('events', 1000)).toBe(true)
  expect(lastUpdate.isGroupTimerMoreThen('events', 'soccer', 1000)).toBe(true)
})

test('each group has its own time', async () => {
  const { lastUpdate, events, syncBackgroundRequests } = setUp()
  // The action as a whole is fresh, yet tennis runs below because it has no recorded time of its
  // own. Soccer is skipped as fresh, and golf runs only by force.
  lastUpdate.update()
  lastUpdate.updateGroup('events', ['soccer', 'golf'])

  await syncBackgroundRequests({ groups: { events: 'soccer' } })
  await syncBackgroundRequests({ silent: true, groups: { events: 'tennis' } })
  await syncBackgroundRequests({ force: true, groups: { events: 'golf' } })

  // The golf pass sets no silent option, and toEqual treats an undefined property as absent.
  expect(events.mock.calls).toEqual([
    [{ silent: true }, 'tennis'],
    [{}, 'golf'],
  ])
})

test('the first load is forced and silent, and switches updates on even after a failure', async () => {
  const { lastUpdate, events, counters, initialRequests, isBackgroundUpdateEnabled, onEnableChanged } = setUp()
  const reports = catchReports()
  const failure = new Error('offline')
  events.mockImplementation(failWith(failure))
  // Both actions are now fresh, so only force can make them run.
  lastUpdate.update()

  await initialRequests({ counters: { silent: false } })

  expect(events).toHaveBeenCalledExactlyOnceWith({ silent: true })
  expect(counters).toHaveBeenCalledExactlyOnceWith({ silent: false })
  expect(reports).toEqual([failure])
  expect(isBackgroundUpdateEnabled.value).toBe(true)
  expect(onEnableChanged).not.toHaveBeenCalled()
})

test('a re-sync runs only while switched on, throws its first failure and reports the others', async () => {
  const { lastUpdate, events, counters, syncState, setBackgroundUpdateEnabled } = setUp()
  const reports = catchReports()
  events.mockImplementation(failWith(new Error('first')))
  counters.mockImplementation(failWith(new Error('second')))
  lastUpdate.update()

  await syncState()
  // Switching on runs an unforced pass, which skips both fresh actions.
  await setBackgroundUpdateEnabled(true)
  expect(events).not.toHaveBeenCalled()

  await expect(syncState()).rejects.toThrow('first')
  expect(reports).toEqual([new Error('second')])
})

test('switching off during the pass that switching on started has the last word', async () => {
  const { events, onEnableChanged, setBackgroundUpdateEnabled } = setUp()

  // The second call switches off while the first still awaits its pass, so the first finds the
  // state changed and does not announce true.
  await Promise.all([setBackgroundUpdateEnabled(true), setBackgroundUpdateEnabled(false)])
  expect(events).toHaveBeenCalledExactlyOnceWith({ silent: true })
  expect(onEnableChanged.mock.calls).toEqual([[false]])

  await setBackgroundUpdateEnabled(true)
  expect(onEnableChanged).toHaveBeenLastCalledWith(true)
})
