/*
 * Runs the idle queue and the batch helper on fake timers, so that each pause between tasks can be
 * stepped through and counted.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { sleep } from '@/kernel/async/sleep'
import { IdleTimeQueue } from './IdleTimeQueue'
import { promisesInBatch } from './promisesInBatch'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('idle tasks yield when their period is used up, and outlive one that throws', () => {
  // Without the browser's function the queue runs on timers, which `vi` can count and advance.
  vi.stubGlobal('requestIdleCallback', undefined)
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const queue = new IdleTimeQueue()
  const last = vi.fn()
  queue.enqueueTask(() => {
    // Moves the clock without firing timers, as a task that blocks for 60 ms would.
    vi.setSystemTime(Date.now() + 60)
    throw new Error('slow and broken')
  })
  queue.enqueueTask(last, 'payload')
  // Two tasks are waiting, but they share one requested period.
  expect(vi.getTimerCount()).toBe(1)
  vi.advanceTimersToNextTimer()
  expect(last).not.toHaveBeenCalled()
  vi.advanceTimersToNextTimer()
  expect(last).toHaveBeenCalledExactlyOnceWith('payload')
  expect(vi.getTimerCount()).toBe(0)
})

test('tasks run five at a time, whatever fails', async () => {
  const task = vi.fn((item: number) => {
    if (item === 0) throw new Error('broken')
    return sleep(10)
  })
  const done = promisesInBatch([...Array(12).keys()], task)
  // Twelve items go in batches of 5, 5 and 2. Item 0 throws at once, yet the rest of its batch and
  // the later batches still start.
  for (const started of [5, 10, 12]) {
    expect(task).toHaveBeenCalledTimes(started)
    await vi.advanceTimersByTimeAsync(10)
  }
  await done
})
