/*
 * Checks the clock text at the edges of a minute and an hour, and runs a mounted countdown on fake
 * time, where advancing the timers also moves `Date.now()`.
 */
import { mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { formatClock } from './formatClock'
import VCountdown from './VCountdown.vue'

afterEach(() => void vi.useRealTimers())

test.each([
  [0, ''],
  [65, '01:05'],
  [3599, '59:59'],
  [3600, '01:00:00'],
])('%d seconds read "%s"', (seconds, text) => {
  expect(formatClock(seconds)).toBe(text)
})

test('a countdown ends once, and starts again with a new deadline', async () => {
  vi.useFakeTimers()
  const countdown = mount(VCountdown, {
    props: { expirationDate: Date.now() + 2000, minutesLabel: 'm', secondsLabel: 's' },
  })
  // Runs three seconds past the deadline, so that a repeated end event would be counted too.
  await vi.advanceTimersByTimeAsync(5000)
  expect(countdown.emitted('countdown-end')).toHaveLength(1)

  await countdown.setProps({ expirationDate: Date.now() + 9000 })
  await vi.advanceTimersByTimeAsync(1000)
  // One of the nine new seconds has passed.
  expect(countdown.text()).toBe('00m 08s')
})
