/*
 * Checks how long an early answer may be used and how long it may hold others up. Before each test
 * a fresh store gets one pending answer under a faked clock. Tests then settle that answer, let it
 * hang or call it off, and tell by 'early' or 'new' which source won.
 */
import { installApiEnvironment } from '@testing/apiTestBed'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { RestClient } from '@/api/rest/RestClient'
import { Deferred } from '@/kernel/async/Deferred'
import { isString } from '@/kernel/guards/guards'
import { MINUTE_MS, SECOND_MS } from '@/kernel/time/durations'
import { EarlyAnswers } from './EarlyAnswers'

const QUESTION = { path: '/line' }

let early: Deferred<unknown>
let answers: EarlyAnswers
const ask = () => answers.ask(QUESTION, String, async () => 'new')

beforeEach(() => {
  // Must come before `add`, which stamps `sentAt` from this clock.
  vi.useFakeTimers()
  early = new Deferred()
  answers = new EarlyAnswers(
    () => 'visitor',
    () => early.reject(new Error('Called off')),
  )
  answers.add(QUESTION, early.promise)
})
afterEach(() => vi.useRealTimers())

test.each([
  { waited: 4 * SECOND_MS, slept: 0, expected: 'early' },
  { waited: 0, slept: MINUTE_MS, expected: 'new' },
])(
  'after $waited ms on its way and $slept ms of sleep the answer is $expected',
  async ({ waited, slept, expected }) => {
    const asked = ask()
    await vi.advanceTimersByTimeAsync(waited)
    // A sleeping phone's clock goes on, and its timers stand still.
    vi.setSystemTime(Date.now() + slept)
    // The age counts from the request too, with a limit of 3 + 5 s: 4 s passes, while 60 s makes
    // `ask` send anew.
    early.resolve('early')
    expect(await asked).toBe(expected)
    expect(await ask()).toBe(expected)
  },
)

test('an early request that never answers holds nobody up for long', async () => {
  const asked = ask()
  // Exactly `PATIENCE`, when the second request goes out although the first never settles.
  await vi.advanceTimersByTimeAsync(5 * SECOND_MS)
  expect(await asked).toBe('new')
})

test.each([
  { answeredAfter: 20, heldFor: 20 },
  { answeredAfter: SECOND_MS, heldFor: 50 },
])('an answer after $answeredAfter ms holds the page for $heldFor ms', async ({ answeredAfter, heldFor }) => {
  const draw = vi.fn()
  void answers.arrive().then(draw)
  setTimeout(() => early.resolve('early'), answeredAfter)
  await vi.advanceTimersByTimeAsync(heldFor - 1)
  expect(draw).not.toHaveBeenCalled()
  // For 20 ms this checks at 19 and 21; the spare ms lets the closing `sleep(0)` of `arrive` run.
  await vi.advanceTimersByTimeAsync(2)
  expect(draw).toHaveBeenCalled()
})

test('whoever waits for an early answer during a switch of origin is answered by the new one', async () => {
  installApiEnvironment('https://first.test')
  const fetch = vi.fn(async () => Response.json('new'))
  vi.stubGlobal('fetch', fetch)
  const client = new RestClient({ origin: 'https://first.test' })
  client.earlyAnswers = answers
  const asked = client.request({ endpoint: QUESTION.path, guard: isString })
  // Lets the request start waiting before the origin changes.
  await vi.advanceTimersByTimeAsync(0)
  client.setOrigin('https://second.test')
  expect(await asked).toBe('new')
  expect(fetch).toHaveBeenCalledExactlyOnceWith('https://second.test/line', expect.anything())
})
