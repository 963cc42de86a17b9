/*
 * Drives the bus with fake timers whose clock starts at 0, so tick times are exact numbers and
 * pending timers can be counted. The cases cover delivery to subscribers, a start or stop made
 * from inside a tick, and calls that must leave no timer behind.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import * as environment from '@/kernel/environment/environmentRecord'
import { useTimeBus } from './useTimeBus'

beforeEach(() => void vi.useFakeTimers({ now: 0 }))
afterEach(() => void vi.useRealTimers())

test('each subscriber hears each tick once, whatever the others do', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const bus = useTimeBus()
  const listener = vi.fn()
  bus.subscribe(() => {
    throw new Error('broken')
  })
  bus.subscribe(listener)
  bus.subscribe(listener)
  bus.start()
  // Replaces the timer of the first start, so ticks do not double.
  bus.start()
  vi.advanceTimersByTime(2500)
  bus.forceUpdateNow()
  // No 2500 here: `forceUpdateNow` moves `now` but calls nobody.
  expect(listener.mock.calls).toEqual([[1000], [2000]])
  expect(bus.now.value).toBe(2500)
})

test.each([
  { action: 'stop', timers: 0 },
  { action: 'start', timers: 1 },
] as const)('a subscriber that calls $action leaves $timers timer(s)', ({ action, timers }) => {
  const bus = useTimeBus()
  // Runs inside `tick`, which sees a changed timer id and then schedules nothing itself.
  bus.subscribe(bus[action])
  bus.start()
  vi.advanceTimersByTime(1000)
  expect(vi.getTimerCount()).toBe(timers)
  expect(bus.isRunning.value).toBe(timers > 0)
})

test('nothing is scheduled for a bad interval or while prerendering', () => {
  expect(useTimeBus(0).start).toThrow('Unexpected update interval')
  vi.spyOn(environment, 'isPrerendering').mockReturnValue(true)
  const bus = useTimeBus()
  bus.start()
  expect(bus.isRunning.value).toBe(true)
  expect(vi.getTimerCount()).toBe(0)
})
