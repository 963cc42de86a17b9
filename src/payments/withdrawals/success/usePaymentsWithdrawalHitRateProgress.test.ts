/*
 * Checks the countdown text, the ring and the end callback five seconds into an offer.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { CIRCUMFERENCE, usePaymentsWithdrawalHitRateProgress } from './usePaymentsWithdrawalHitRateProgress'

// The share is the part of the ring that is gone: 5 of 10 seconds give 0.5, and 5 of 363600 round
// to 0. An offer that is already past has an empty ring and still ends exactly once.
test.each([
  { seconds: 101 * 3600, text: '100:59:55', share: 0, ends: 0 },
  { seconds: 10, text: '00:00:05', share: 0.5, ends: 0 },
  { seconds: 3, text: '00:00:00', share: 1, ends: 1 },
  { seconds: -60, text: '00:00:00', share: 1, ends: 1 },
])('an offer of $seconds s reads $text five seconds later', async ({ seconds, text, share, ends }) => {
  // The clock is faked before expiresAt is worked out, so exactly five seconds pass between the
  // two readings.
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const onEnd = vi.fn()
  const expiresAt = new Date(Date.now() + seconds * 1000).toISOString()
  const { result } = mountKeptAlive(() => usePaymentsWithdrawalHitRateProgress(expiresAt, onEnd))
  await vi.advanceTimersByTimeAsync(5000)
  expect([result.timeText.value, onEnd.mock.calls.length]).toEqual([text, ends])
  expect(result.dashOffset.value / CIRCUMFERENCE).toBeCloseTo(share)
})
