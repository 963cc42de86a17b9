/*
 * Drives `importComponent` on fake timers, so that its pauses and timeouts pass at once. The cases
 * cover a late success, a plain module, final failure by rejection or by silence, and the hook
 * that allows another round.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { ChunkLoadError } from './ChunkLoadError'
import { importComponent } from './importComponent'

const failure = new TypeError('Failed to fetch dynamically imported module: https://app.test/assets/Page-1a.js')

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

async function settle(promise: Promise<unknown>) {
  // The handler is attached before the timers run, or a rejection in between would count as
  // unhandled. A failure comes out as a plain value.
  const outcome = promise.catch((error: unknown) => error)
  await vi.runAllTimersAsync()
  return outcome
}

test('a failed import is tried again after a growing pause', async () => {
  const start = Date.now()
  const attempts: number[] = []
  async function loader() {
    // `push` gives the new length, so calls one and two throw and the third succeeds, after pauses
    // of 1000 and 2000 ms.
    if (attempts.push(Date.now() - start) < 3) throw failure
    return { default: 'page' }
  }

  expect(await settle(importComponent(loader))).toBe('page')
  expect(attempts).toEqual([0, 1000, 3000])
})

test('a module without a default export is given as it is', async () => {
  expect(await importComponent(async () => ({ name: 'Page' }))).toEqual({ name: 'Page' })
})

test.each([
  { loader: () => Promise.reject(failure), message: failure.message, chunkPath: '/assets/Page-1a.js' },
  { loader: () => new Promise(() => {}), message: expect.stringContaining('timed out'), chunkPath: undefined },
])('a chunk that never loads ends in one silent error ($chunkPath)', async ({ loader, ...expected }) => {
  const error = await settle(importComponent(loader, { componentName: 'Page' }))

  expect(error).toBeInstanceOf(ChunkLoadError)
  expect(error).toMatchObject({ ...expected, componentName: 'Page', silent: true, metaData: { attempts: 3 } })
})

test('an import that is not silent starts over for as long as the hook agrees', async () => {
  const loader = vi.fn(() => Promise.reject(failure))
  const onConnectionError = vi.fn().mockResolvedValueOnce(undefined).mockRejectedValue(new Error('closed'))

  expect(await settle(importComponent(loader, { silent: false, onConnectionError }))).toBeInstanceOf(ChunkLoadError)
  // Two rounds of three attempts: the hook agrees once, then rejects, and its own error gives way
  // to the `ChunkLoadError`.
  expect(loader).toHaveBeenCalledTimes(6)
})
