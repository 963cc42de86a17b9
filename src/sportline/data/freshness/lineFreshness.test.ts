/*
 * Runs the freshness rules on fake timers with two polled lists: event 1 belongs to the list under
 * test, event 2 to one that is answered every second. The cases cover the allowed silence, the
 * stability of the empty set, pausing and resuming a poll, and a device that slept.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope, ref } from 'vue'
import { SECOND_MS } from '@/kernel/time/durations'
import { setUpApp } from '@testing/setUpApp'
import { useListFreshness, useOldEvents } from './lineFreshness'
import { useFreshnessWatch } from './useFreshnessWatch'

const scope = effectScope()

beforeEach(async () => {
  await setUpApp()
  vi.useFakeTimers()
})
afterEach(() => void vi.useRealTimers())

function setUp(period = 10 * SECOND_MS) {
  const isPolled = ref(true)
  const list = useListFreshness({ period, isPolled, getEvents: () => [{ id: 1 }] })
  const other = useListFreshness({ period, isPolled: true, getEvents: () => [{ id: 2 }] })
  // The watch registers its clean-up with `onScopeDispose`, which needs an active scope.
  const { hasOldOdds } = scope.run(useFreshnessWatch)!
  const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * SECOND_MS)
  const oldEvents = useOldEvents()
  /** Goes by while the other list is answered. */
  async function wait(seconds: number) {
    // Answering the other list after each second keeps event 2 fresh, so just event 1 can turn up
    // in the result.
    for (let second = 0; second < seconds; second += 1) {
      await pass(1)
      other.noteAnswer()
    }
    return [...oldEvents.value]
  }
  return { isPolled, list, hasOldOdds, oldEvents, wait, pass }
}

// Two periods, but at least 30 s: 3 s gives 6 and is raised to 30, 10 s gives 20 and is raised
// too, 60 s gives 120.
test.each([
  { period: 3, silence: 30 },
  { period: 10, silence: 30 },
  { period: 60, silence: 120 },
])('with a period of $period s the odds are old after $silence s, until the next answer', async (given) => {
  const { list, hasOldOdds, wait } = setUp(given.period * SECOND_MS)
  await wait(10)
  list.noteAnswer()

  expect(await wait(given.silence - 1)).toEqual([])
  expect(await wait(2)).toEqual(['1'])
  expect(hasOldOdds.value).toBe(true)
  list.noteAnswer()
  expect([hasOldOdds.value, await wait(5)]).toEqual([false, []])
})

test('answers that come wake none of the odds', async () => {
  const { list, oldEvents, wait } = setUp()
  const first = oldEvents.value
  await wait(20)
  list.noteAnswer()
  await wait(20)
  // `toBe` checks identity: while nothing is old the very same set is returned, and its readers
  // need not run again.
  expect(oldEvents.value).toBe(first)
})

test('a list that is not polled stays open, and then has a moment for its first answer', async () => {
  const { list, isPolled, wait } = setUp()
  list.noteAnswer()
  isPolled.value = false
  expect(await wait(300)).toEqual([])

  // The last answer is over 300 s old, so the 5 s allowance after resuming decides: still open
  // after 4 s, old after 7.
  isPolled.value = true
  expect(await wait(4)).toEqual([])
  expect(await wait(3)).toEqual(['1'])
  isPolled.value = false
  expect(await wait(1)).toEqual([])
})

test('a phone that has slept locks nothing before the first answer is due, and opens nothing that was old', async () => {
  const { list, wait } = setUp()
  // Moves the clock by an hour without running timers, as sleep does. The next look sees a gap
  // above 3 s and restarts the 5 s allowance.
  const sleep = () => vi.setSystemTime(Date.now() + 3_600_000)
  list.noteAnswer()
  document.dispatchEvent(new Event('pause'))
  sleep()
  document.dispatchEvent(new Event('resume'))
  expect(await wait(4)).toEqual([])
  expect(await wait(3)).toEqual(['1'])

  // A second sleep restarts the allowance too, but a list once old stays old until it is answered.
  sleep()
  expect(await wait(1)).toEqual(['1'])
  list.noteAnswer()
  expect(await wait(1)).toEqual([])
})
