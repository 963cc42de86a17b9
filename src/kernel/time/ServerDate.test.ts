/*
 * Checks the server clock against faked device clocks. Advancing the timers moves the wall clock
 * and the monotonic one together, while setSystemTime moves the wall clock alone, which is how a
 * changed clock or a sleep is imitated. Each test gets a new app scope, so the shift and the
 * certainty learned in one do not reach the next.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { computed, createApp } from 'vue'
import { provideAppScope } from '@/kernel/scoped/provideAppScope'
import { createAppScope } from '@/kernel/scoped/scoped'
import { HOUR_MS, MINUTE_MS, SECOND_MS } from './durations'
import { ServerDate } from './ServerDate'

// The clocks are faked first, because the scoped record stores both of their readings when it is
// created.
beforeEach(() => {
  vi.useFakeTimers()
  provideAppScope(createApp({}), createAppScope())
})
afterEach(() => void vi.useRealTimers())

test("the server's clock runs on from the time that it reported", () => {
  expect(ServerDate.now()).toBe(Date.now())
  ServerDate.setServerTime(5000)
  vi.advanceTimersByTime(300)
  expect(ServerDate.now()).toBe(5300)
})

// Only the last row keeps the leap as real time. A leap forward in front of the user is cancelled
// by the shift, and a leap back is cancelled even after an absence, since time cannot run
// backwards.
test.each([
  { what: 'a clock put forward', leap: HOUR_MS, isAway: false, passed: 0 },
  { what: 'a clock put back', leap: -HOUR_MS, isAway: false, passed: 0 },
  { what: 'a clock put back behind a dark screen', leap: -HOUR_MS, isAway: true, passed: 0 },
  { what: 'a sleep', leap: HOUR_MS, isAway: true, passed: HOUR_MS },
])('after $what the time is $passed ms on, and not certain until the server tells it', ({ leap, isAway, passed }) => {
  ServerDate.setServerTime(HOUR_MS)
  expect(ServerDate.isCertain()).toBe(true)
  // Must follow setServerTime, because each look at the clock resets the note of an absence.
  if (isAway) document.dispatchEvent(new Event('pause'))
  vi.setSystemTime(Date.now() + leap)
  expect([ServerDate.now(), ServerDate.isCertain()]).toEqual([HOUR_MS + passed, false])
  ServerDate.setServerTime(5000)
  expect([ServerDate.now(), ServerDate.isCertain()]).toEqual([5000, true])
})

test('the server is asked when somebody reads an uncertain time, and not all the time', async () => {
  const ask = vi.fn<() => void>()
  ServerDate.askBy(ask)
  async function readEverySecond(seconds: number) {
    for (let second = 0; second < seconds; second += 1) {
      ServerDate.now()
      await vi.advanceTimersByTimeAsync(SECOND_MS)
    }
  }
  // Reads fall on seconds 0 to 14. The first asks at once, the next only when more than 10 s have
  // passed, at second 11.
  await readEverySecond(15)
  expect(ask).toHaveBeenCalledTimes(2)
  ServerDate.setServerTime(5000)
  await readEverySecond(60)
  expect(ask).toHaveBeenCalledTimes(2)
  // A leap also clears the waiting time, so the very next read asks.
  vi.setSystemTime(Date.now() - HOUR_MS)
  await readEverySecond(1)
  expect(ask).toHaveBeenCalledTimes(3)
})

test('what was worked out from a wrong time is worked out again, and from a nearly right one is not', () => {
  const today = computed(() => ServerDate.now())
  const first = today.value
  // 3 s is under the 10 s that count as noticeable, so the computed value keeps its cached result
  // although the shift has changed.
  ServerDate.setServerTime(first + 3000)
  expect(today.value).toBe(first)
  ServerDate.setServerTime(first + HOUR_MS)
  expect(today.value).toBe(first + HOUR_MS)
})

// A server 2 hours ahead means a slow device clock, so zone 3 looks like 1. Shifts round to half
// hours: 134 minutes to 2, 136 to 2.5. Whole days drop out, so 46 hours ahead counts as 2 behind
// and gives 5. Results beyond 12 wrap, as 14 does to -10.
test.each([
  { zone: 0, shift: 0, offset: 0 },
  { zone: 3, shift: 2 * HOUR_MS, offset: 1 },
  { zone: 3, shift: -2 * HOUR_MS, offset: 5 },
  { zone: 3, shift: 134 * MINUTE_MS, offset: 1 },
  { zone: 3, shift: 136 * MINUTE_MS, offset: 0.5 },
  { zone: 3, shift: 46 * HOUR_MS, offset: 5 },
  { zone: 14, shift: 0, offset: -10 },
  { zone: 14, shift: -12 * HOUR_MS, offset: 2 },
])('zone $zone with the server $shift ms ahead is the offset $offset', ({ zone, shift, offset }) => {
  vi.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(-zone * 60)
  ServerDate.setServerTime(Date.now() + shift)
  expect(ServerDate.getCustomerTimezoneOffset()).toBe(offset)
})
