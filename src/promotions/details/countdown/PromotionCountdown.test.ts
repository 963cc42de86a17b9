/*
 * Checks the digits and the timing of the countdown with faked timers and a server clock three
 * hours behind the device's. The deadlines that matter are built from `ServerDate.now()`, so a
 * countdown on the device's clock would be three hours off. The first test mounts the component,
 * the others the composable alone.
 */
import { mount } from '@vue/test-utils'
import { expect, onTestFinished, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { DAY_MS, HOUR_MS, MINUTE_MS, SECOND_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpApp } from '@testing/setUpApp'
import PromotionCountdown from './PromotionCountdown.vue'
import { useCashbackTimeCountdown } from './useCashbackTimeCountdown'

async function setUp() {
  await setUpApp()
  vi.useFakeTimers()
  // The device's clock runs ahead.
  ServerDate.setServerTime(Date.now() - 3 * HOUR_MS)
}

// Days are not padded, the other units are. Exactly three days give only three values, as
// `isMinutesShown` is false when hours, minutes and seconds are all zero.
test.each([
  { left: 2 * DAY_MS + 3 * HOUR_MS + 4 * MINUTE_MS + 5 * SECOND_MS, digits: ['2', '03', '04', '05'] },
  { left: 3 * DAY_MS, digits: ['3', '00', '00'] },
  { left: 5 * MINUTE_MS, digits: ['05', '00'] },
  { left: 42 * SECOND_MS, digits: ['42'] },
  { left: -1, digits: [] },
])('$left ms read $digits', async ({ left, digits }) => {
  await setUp()
  const view = mount(PromotionCountdown, { props: { timestamp: ServerDate.now() + left } })
  onTestFinished(() => view.unmount())
  await nextTick()
  expect(view.findAll('.countdown__unit > :first-child').map((value) => value.text())).toEqual(digits)
})

test('it shows its last zero for a tick, ends once, and stands still while parked', async () => {
  await setUp()
  const onEnd = vi.fn<() => void>()
  const { result, park, show } = mountKeptAlive(() => useCashbackTimeCountdown(ServerDate.now() + 4000, false, onEnd))
  await park()
  vi.advanceTimersByTime(2000)
  // Two seconds passed while parked, yet the value still reads 4; `show` then catches up with the
  // clock.
  expect(result.timeLeft.value.seconds).toBe(4)
  await show()
  vi.advanceTimersByTime(2000)
  // Four seconds are over: zero is on display, and the end has not been announced yet.
  expect([result.isShown.value, result.timeLeft.value.seconds, onEnd.mock.calls.length]).toEqual([true, 0, 0])
  vi.advanceTimersByTime(MINUTE_MS)
  expect([result.isShown.value, onEnd.mock.calls.length]).toEqual([false, 1])
})

test('a cashback round that stays over is asked for with a growing delay', async () => {
  await setUp()
  const onEnd = vi.fn<() => void>()
  mountKeptAlive(() => useCashbackTimeCountdown(1, true, onEnd))
  vi.advanceTimersByTime(MINUTE_MS)
  // A fixed delay of one second would give about sixty calls in this minute.
  expect(onEnd).toHaveBeenCalledTimes(5)
})
