// @vitest-environment node
import { expect, test, vi } from 'vitest'
import { memoize, type MemoizeOptions } from './memoize'

/**
 * One object for both calls, so that its identity matches; the equal literals below are different
 * keys without `serialize`.
 */
const record = { id: 1 }

// Each argument leads one level deeper in the cache, so [1] and [1, undefined] end at different
// nodes. Of the four calls in that case only the last repeats an earlier one, which makes three
// runs.
test.each<{ why: string; options?: MemoizeOptions; calls: unknown[][]; runs: number }>([
  {
    why: 'equal arguments',
    calls: [
      [1, record],
      [1, record],
    ],
    runs: 1,
  },
  { why: 'lists of different lengths', calls: [[], [1], [1, undefined], [1]], runs: 3 },
  { why: 'equal records', calls: [[{ id: 1 }], [{ id: 1 }]], runs: 2 },
  { why: 'equal records, serialised', options: { serialize: true }, calls: [[{ id: 1 }], [{ id: 1 }]], runs: 1 },
  { why: 'a list and its text', options: { serialize: true }, calls: [[[1]], ['[1]']], runs: 2 },
  { why: 'two functions', options: { serialize: true }, calls: [[Math.min], [Math.max]], runs: 2 },
  {
    why: 'an excepted argument',
    options: { exceptWhen: (_, at) => at === 1 },
    calls: [
      [1, 2],
      [1, 2],
    ],
    runs: 2,
  },
])('$why: the function runs $runs time(s)', ({ options, calls, runs }) => {
  // Returns undefined, so the counts also show that an undefined result is cached.
  const fn = vi.fn<(...args: unknown[]) => void>()
  const memoized = memoize(fn, options)
  for (const args of calls) memoized(...args)
  expect(fn).toHaveBeenCalledTimes(runs)
})

test.each([
  { shared: false, expected: [1, 2] },
  { shared: true, expected: [1, 1] },
])('two receivers with shared $shared get $expected', ({ shared, expected }) => {
  // The receiver is the first key unless `shared` is set; then the second call gets the 1 computed
  // for the first receiver.
  const getId = memoize(
    function (this: { id: number }) {
      return this.id
    },
    { shared },
  )
  expect([getId.call({ id: 1 }), getId.call({ id: 2 })]).toEqual(expected)
})

test('a failure is not cached', () => {
  let text = '{'
  const read = memoize((): unknown => JSON.parse(text))
  expect(read).toThrow(SyntaxError)
  // The throw came before anything was stored, so the next call parses the new text.
  text = '1'
  expect(read()).toBe(1)
})
