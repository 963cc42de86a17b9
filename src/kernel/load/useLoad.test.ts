/*
 * Pins how `useLoad` behaves when requests overlap, fail, repeat or are dropped. Each test starts
 * loads whose answers it holds back, settles them in an order of its choice, and compares the
 * visible state at each stage. Errors sent over the events bus are collected too, which tells a
 * failure that was reported from one that was handed to the caller. The last test checks the
 * latest guard by itself.
 */
import { beforeEach, expect, test } from 'vitest'
import { Deferred } from '@/kernel/async/Deferred'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { setUpApp } from '@testing/setUpApp'
import { createLatestGuard } from './createLatestGuard'
import { repeatLoad } from './repeatLoad'
import { useLoad } from './useLoad'

beforeEach(async () => void (await setUpApp()))

function setUp(rejects = false) {
  // Requests stand here in the order they were made, and `answer` and `fail` pick one by that
  // index. An index without a request does nothing.
  const asked: { id: string; answer: Deferred<string> }[] = []
  const reported: Error[] = []
  useEventsBus().initialize()
  useEventsBus().on(BusEvent.HANDLE_ERROR, ({ error }) => void reported.push(error))
  const thing = useLoad(
    (id: string) => {
      const answer = new Deferred<string>()
      asked.push({ id, answer })
      return answer.promise
    },
    { initial: null, rejects },
  )
  return {
    thing,
    asked,
    reported,
    answer: (index: number, value: string) => asked[index]?.answer.resolve(value),
    fail: (index: number) => asked[index]?.answer.reject(new Error('Broken')),
    // Reads the refs at the moment of the call, so it has to be called again after each step.
    shown: () => [thing.status.value, thing.data.value, thing.isPending.value],
  }
}

test.each(['answer', 'fail'] as const)(
  'an older request that ends with "%s" changes nothing, early or late',
  async (end) => {
    // `rejects` is on, so an outdated failure that got through would reject its load and break the
    // `Promise.all` below.
    const { thing, shown, reported, ...requests } = setUp(true)
    const loads = [thing.load('early'), thing.load('late'), thing.load('wanted')]
    requests[end](0, 'early')
    await loads[0]
    expect(shown()).toEqual(['loading', null, true])

    requests.answer(2, 'wanted')
    await loads[2]
    requests[end](1, 'late')
    expect(await Promise.all(loads)).toEqual([undefined, undefined, 'wanted'])
    expect([shown(), reported]).toEqual([['ready', 'wanted', false], []])
  },
)

test('a refresh keeps what is held, also when it fails; another load does not', async () => {
  const { thing, fail, shown } = setUp()
  thing.set('held')
  const refreshing = thing.refresh('same')
  // Pending while still ready: a refresh shows in `isPending` only, whereas the load below goes
  // back to `null` and "loading" at once.
  expect(shown()).toEqual(['ready', 'held', true])
  fail(0)
  await refreshing
  expect(shown()).toEqual(['ready', 'held', false])

  void thing.load('other')
  expect(shown()).toEqual(['loading', null, true])
})

test('a failure is a state and a silent report, and the retry asks for the same thing', async () => {
  const { thing, asked, answer, fail, shown, reported } = setUp()
  const loading = thing.load('a')
  fail(0)
  expect(await loading).toBeUndefined()
  // `toMatchObject` looks only at the `silent` mark of the reported error and ignores its other
  // properties.
  expect([shown(), reported]).toMatchObject([['failed', null, false], [{ silent: true }]])

  const retrying = thing.retry()
  expect([thing.status.value, asked[1]?.id]).toEqual(['loading', 'a'])
  answer(1, 'A')
  await retrying
  expect([shown(), thing.error.value]).toEqual([['ready', 'A', false], undefined])
})

test('a failure stays through a repeat that nobody asked for, and the retry shows all the same', async () => {
  const { thing, answer, fail, shown } = setUp()
  const loading = thing.load('a')
  fail(0)
  await loading
  const repeats = [repeatLoad(thing, 'a')]
  // `repeatLoad` puts the failed status and the error back as soon as the refresh has started, so
  // "failed" and pending hold together here.
  expect([shown(), thing.error.value]).toEqual([['failed', null, true], new Error('Broken')])

  repeats.push(thing.retry().then(() => undefined))
  expect(shown()).toEqual(['loading', null, true])
  // Index 0 was the failed load, so 1 is the repeat and 2 the retry. The repeat is outdated by now
  // and its answer is dropped.
  answer(1, 'late')
  answer(2, 'A')
  await Promise.all(repeats)
  expect([shown(), thing.error.value]).toEqual([['ready', 'A', false], undefined])
})

test('with `rejects` the failure goes to the caller, except that of a retry', async () => {
  const { thing, fail, reported } = setUp(true)
  const loading = thing.load('a')
  fail(0)
  await expect(loading).rejects.toThrow('Broken')
  expect([thing.status.value, reported]).toEqual(['failed', []])

  const retrying = thing.retry()
  fail(1)
  // Does not reject although `rejects` is on; the failure shows up as the one report instead.
  await retrying
  expect(reported).toHaveLength(1)
})

test.each([
  { action: 'cancel', expected: ['ready', 'held', false] },
  { action: 'reset', expected: ['idle', null, false] },
  { action: 'set', expected: ['ready', 'pushed', false] },
] as const)('$action drops the request under way', async ({ action, expected }) => {
  const { thing, answer, shown } = setUp()
  thing.set('held')
  const refreshing = thing.refresh('a')
  // All three actions get the same argument, and only `set` is expected to show it. The late
  // answer below must not alter the outcome, yet the refresh still has to settle.
  thing[action]('pushed')
  answer(0, 'late')
  await refreshing
  expect(shown()).toEqual(expected)
})

test('the bare guard lets only the latest answer or failure through', async () => {
  const latest = createLatestGuard()
  const broken = () => Promise.reject(new Error('Broken'))
  // Each call takes its turn before it first waits, so the third is the latest before any request
  // settles. The failure in the middle therefore gives `undefined`, while the one below is the
  // latest and is thrown.
  const waits = [latest.wait(Promise.resolve(1)), latest.wait(broken()), latest.wait(Promise.resolve(3))]
  expect(await Promise.all(waits)).toEqual([undefined, undefined, 3])
  await expect(latest.wait(broken())).rejects.toThrow('Broken')
})
