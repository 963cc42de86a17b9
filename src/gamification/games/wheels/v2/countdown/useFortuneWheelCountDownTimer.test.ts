/*
 * Checks under fake timers that the countdown shows the time left, reports its end once, and
 * resumes when it is given a later deadline.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { HOUR_MS } from '@/kernel/time/durations'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpApp } from '@testing/setUpApp'
import { useFortuneWheelCountDownTimer } from './useFortuneWheelCountDownTimer'

afterEach(() => vi.useRealTimers())

test('it ends once, and starts again with a new deadline', async () => {
  await setUpApp()
  vi.useFakeTimers()
  const timestamp = ref(Date.now() + 2000)
  const onEnd = vi.fn<() => void>()
  const { formattedTime } = mountKeptAlive(() => useFortuneWheelCountDownTimer(() => timestamp.value, onEnd)).result

  await vi.advanceTimersByTimeAsync(1000)
  expect(formattedTime.value).toBe('00:00:01')
  await vi.advanceTimersByTimeAsync(5000)
  expect(formattedTime.value).toBe('00:00:00')
  expect(onEnd).toHaveBeenCalledOnce()

  // After the one-second tick, 26 hours and 184 seconds are left: 1 day, 02:03:04. The pattern
  // lets any day label without spaces follow the "01".
  timestamp.value = Date.now() + 26 * HOUR_MS + 185_000
  await vi.advanceTimersByTimeAsync(1000)
  expect(formattedTime.value).toMatch(/^01\S* 02:03:04$/)
})
