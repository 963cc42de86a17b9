/*
 * Runs the activity wait and the network wait on a fake clock, so that a case can pin both the
 * answer and the moment it comes. A wait starts listening within the call and makes its first
 * check a microtask later, so what a test does straight after the call comes before that check.
 * The `fetch` wrapper is shared between waits, so one left running would carry it into the next
 * test.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { sleep } from '@/kernel/async/sleep'
import { HOUR_MS } from '@/kernel/time/durations'
import { whenClientActivityIdle } from './whenClientActivityIdle'
import { whenClientNetworkIdle } from './whenClientNetworkIdle'

/** Lets the clock run until the wait ends, and tells what it answered and when. */
async function finish(wait: Promise<number>) {
  const startedAt = Date.now()
  // Attached before the clock moves, so `after` is when the wait ended and not the full 60
  // seconds.
  const outcome = wait.then((answer) => ({ answer, after: Date.now() - startedAt }))
  await vi.advanceTimersByTimeAsync(60_000)
  return outcome
}

/**
 * This event does not bubble. The wait hears it because it listens on the window in the capture
 * phase.
 */
const touch = () => document.body.dispatchEvent(new Event('touchstart'))

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(document, 'readyState', 'get').mockReturnValue('complete')
  vi.stubGlobal('fetch', () => sleep(1000))
})
afterEach(() => vi.useRealTimers())

test('a device clock that is set back holds neither wait', async () => {
  const waits = Promise.all([whenClientActivityIdle({ interval: 300 }), whenClientNetworkIdle({ interval: 300 })])
  // Moves the date but fires no timer. The waits compare absolute distances; a signed one would
  // stay negative for about an hour.
  vi.setSystemTime(Date.now() - HOUR_MS)
  await vi.advanceTimersByTimeAsync(300)
  expect(await waits).toEqual([0, 0])
})

describe('the network wait', () => {
  // On the busy page the request ends at 1000: the check at 1200 finds 200 quiet ms, the one at
  // 1500 finds 500. With `timeout: 10` the check at 10 is not yet past the deadline, so the one at
  // 20 gives up.
  test.each([
    { page: 'quiet', options: { interval: 300 }, answer: 0, after: 300 },
    { page: 'quiet', options: { interval: 300, eager: true }, answer: 1, after: 0 },
    { page: 'busy', options: { interval: 300 }, answer: 0, after: 1500 },
    { page: 'busy', options: { interval: 10, timeout: 10 }, answer: 20, after: 20 },
  ])('on a $page page with $options answers $answer after $after ms', async ({ page, options, answer, after }) => {
    const wait = whenClientNetworkIdle(options)
    if (page === 'busy') void window.fetch('/a')
    expect(await finish(wait)).toEqual({ answer, after })
  })

  test('overlapping waits share one wrapper, which goes with the last of them', async () => {
    const original = window.fetch
    const short = whenClientNetworkIdle({ interval: 10 })
    const wrapper = window.fetch
    const long = whenClientNetworkIdle({ interval: 500 })
    await vi.advanceTimersByTimeAsync(10)
    await short
    expect(window.fetch).toBe(wrapper)
    expect(wrapper).not.toBe(original)
    await finish(long)
    expect(window.fetch).toBe(original)
  })
})

describe('the activity wait', () => {
  // A touch at 3000 leaves only 7000 quiet ms at the check at 10,000, so the wait ends at the next
  // one, at 20,000.
  test.each([
    { eager: false, touchAt: undefined, answer: 0, after: 10_000 },
    { eager: true, touchAt: undefined, answer: 0, after: 10_000 },
    { eager: false, touchAt: 3000, answer: 0, after: 20_000 },
    { eager: true, touchAt: 3000, answer: 3000, after: 3000 },
  ])('eager: $eager, touch at $touchAt: answers $answer after $after ms', async ({ eager, touchAt, ...outcome }) => {
    if (touchAt) setTimeout(touch, touchAt)
    expect(await finish(whenClientActivityIdle({ interval: 10_000, eager }))).toEqual(outcome)
  })

  test('a touch that comes before an overdue check counts as idle', async () => {
    const wait = whenClientActivityIdle({ interval: 10_000, eager: true })
    vi.setSystemTime(Date.now() + 11_000)
    touch()
    expect(await wait).toBe(0)
  })

  test('aborting answers the time since the last touch and leaves no timer', async () => {
    const controller = new AbortController()
    const wait = whenClientActivityIdle({ interval: 10_000, signal: controller.signal })
    setTimeout(touch, 1000)
    await vi.advanceTimersByTimeAsync(1500)
    controller.abort()
    expect(await wait).toBe(500)
    expect(vi.getTimerCount()).toBe(0)
  })
})
