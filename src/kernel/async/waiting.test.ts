/*
 * Covers the helpers that wait or retry: the deferred, the promise time-out, the condition queue,
 * the back-off and the online probe. Fake timers make the limits exact, and several tests also
 * count the remaining timers, to show that a wait that has ended cleans up after itself.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { Deferred } from './Deferred'
import { getBackoffDelay } from './getBackoffDelay'
import { isOnline } from './isOnline'
import { promiseTimeout } from './promiseTimeout'
import { sleep } from './sleep'
import { useAwaitConditionQueue } from './useAwaitConditionQueue'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/**
 * Turns a rejection into a plain value. The handler is attached immediately, so a promise that
 * rejects while the clock is being advanced is not reported as unhandled.
 */
const reasonOf = (promise: Promise<unknown>) => promise.catch((reason: unknown) => reason)

test('a deferred settles once, through detached callbacks too', async () => {
  const deferred = new Deferred<number>()
  // Taken off the instance on purpose: both are arrow functions, so they keep their `this`.
  const { resolve, reject } = deferred
  resolve(1)
  reject(new Error('late'))
  resolve(2)
  expect([await deferred.promise, deferred.result, deferred.finished, deferred.rejected]).toEqual([1, 1, true, false])
})

describe('promiseTimeout', () => {
  test.each([
    { error: undefined, expected: new Error('Timeout of 50 exceeded') },
    { error: 'Too slow', expected: new Error('Too slow') },
    { error: () => new RangeError('own'), expected: new RangeError('own') },
  ])('a late promise is rejected with $expected', async ({ error, expected }) => {
    const onTimeout = vi.fn()
    // The promise is due 1 ms after the limit, so the time-out wins.
    const reason = reasonOf(promiseTimeout({ promise: sleep(51), timeout: 50, error, onTimeout }))
    // Goes on past both timers, so the late settling happens too and must change nothing.
    await vi.advanceTimersByTimeAsync(100)
    expect(await reason).toEqual(expected)
    expect(onTimeout).toHaveBeenCalledOnce()
  })

  test('a promise that settles in time leaves no timer, and its rejection passes the error function', async () => {
    expect(await promiseTimeout({ promise: Promise.resolve(1), timeout: 50 })).toBe(1)
    const failed = promiseTimeout({ promise: Promise.reject('x'), timeout: 50, error: (reason) => ({ reason }) })
    expect(await reasonOf(failed)).toEqual({ reason: 'x' })
    expect(vi.getTimerCount()).toBe(0)
  })
})

describe('useAwaitConditionQueue', () => {
  function setUp() {
    const value = ref(0)
    // The condition needs more than 1, so the step to 1 below leaves both waiters queued.
    return { value, ...useAwaitConditionQueue({ value, condition: (count) => count > 1, source: 'slip' }) }
  }

  test('waiters are released in order, even past one that throws, and later callers do not wait', async () => {
    // The error thrown by the first callback is logged by `safeCall`; the mock keeps it out of the
    // test output.
    vi.spyOn(console, 'error').mockImplementation(() => {})
    const { value, awaitCondition, getQueueLength } = setUp()
    const order: string[] = []
    const first = awaitCondition(() => {
      order.push('first')
      throw new Error('broken')
    })
    const second = awaitCondition(() => order.push('second'))
    value.value = 1
    expect(getQueueLength()).toBe(2)
    value.value = 2
    // The third call finds the condition already met, so it resolves without joining the queue or
    // starting a timer.
    expect(await Promise.all([first, second, awaitCondition()])).toEqual([2, 2, 2])
    expect(order).toEqual(['first', 'second'])
    expect(vi.getTimerCount()).toBe(0)
  })

  test('a waiter that timed out has left the queue', async () => {
    const { value, awaitCondition } = setUp()
    const [onSuccess, onTimeout] = [vi.fn(), vi.fn()]
    const reason = reasonOf(awaitCondition(onSuccess, onTimeout))
    vi.advanceTimersByTime(10_000)
    // The condition is met only after the default limit of 10 seconds, when the waiter must be
    // gone.
    value.value = 2
    expect(await reason).toEqual(new Error('Await condition failed by timeout in slip.'))
    expect(onTimeout).toHaveBeenCalledOnce()
    expect(onSuccess).not.toHaveBeenCalled()
  })
})

test.each([
  { baseDelay: 5000, random: 0, delays: [5000, 5000, 10_000, 40_000, 60_000] },
  { baseDelay: 5000, random: 1, delays: [5000, 5000, 12_500, 50_000, 75_000] },
  { baseDelay: 120_000, random: 0, delays: [120_000, 120_000, 120_000, 120_000, 120_000] },
])('back-off from $baseDelay with a draw of $random', ({ baseDelay, random, delays }) => {
  const delayAfter = (failuresInRow: number) => getBackoffDelay({ baseDelay, failuresInRow, random: () => random })
  // NaN and 1 return the base without jitter. Four failures give 5000 * 2 ** 3 = 40,000, and a
  // full draw adds a quarter, making 50,000. For 2000 failures the power overflows to Infinity and
  // the cap of 60,000 applies. A base above that cap serves as its own cap, hence 120,000
  // throughout.
  expect([Number.NaN, 1, 2, 4, 2000].map(delayAfter)).toEqual(delays)
})

describe('isOnline', () => {
  beforeEach(() => void vi.stubGlobal('NativeApp', { config: { onlineCheckUrl: 'https://probe.test' } }))

  test('without a site to probe the online flag decides', async () => {
    vi.stubGlobal('NativeApp', { config: { onlineCheckUrl: '' } })
    vi.stubGlobal('fetch', vi.fn())
    expect(await isOnline()).toBe(true)
    expect(fetch).not.toHaveBeenCalled()
  })

  test.each([true, false])('a device with the online flag %s and a probe that would answer', async (onLine) => {
    vi.stubGlobal('navigator', { onLine })
    // Even a 404 proves that the site was reached, so the status does not count. With the flag
    // off, the probe is not made at all.
    vi.stubGlobal('fetch', async () => new Response(null, { status: 404 }))
    expect(await isOnline()).toBe(onLine)
    expect(vi.getTimerCount()).toBe(0)
  })

  test('a probe that hangs counts as offline after three seconds', async () => {
    // Mimics a request that stays open until its signal is aborted.
    vi.stubGlobal('fetch', (_url: URL, { signal }: RequestInit) => {
      return new Promise((_resolve, reject) => signal?.addEventListener('abort', reject))
    })
    const result = isOnline()
    // `isOnline` runs synchronously up to its first await, so its abort timer is already set when
    // the clock moves.
    vi.advanceTimersByTime(3000)
    expect(await result).toBe(false)
  })
})
