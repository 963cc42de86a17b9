/*
 * Checks the search of the JSON tree: the order of matches, which nodes it opens, the counters and
 * how long the highlight lasts. Every test makes its own view through setUp, under fake timers, so
 * neither the last query nor a pending highlight passes from one test to the next.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { pathKey } from './jsonTree'
import { useJsonView } from './useJsonView'

function setUp() {
  // The view's timer belongs to the scope, so stopping the scope at the end of the test clears it.
  const scope = effectScope()
  onTestFinished(() => scope.stop())
  const view = scope.run(useJsonView)
  if (!view) throw new Error('No view')
  return view
}

beforeEach(() => {
  vi.useFakeTimers()
  // Vitest runs the returned function as the cleanup after each test.
  return () => vi.useRealTimers()
})

/**
 * The value "alpha" under gamma must not match, as only keys are searched; a key whose value is
 * null must.
 */
const DATA = { beta: { Alpha: { alphabet: 1 }, gamma: 'alpha' }, alpha: null }
const MATCHES = [['beta', 'Alpha'], ['beta', 'Alpha', 'alphabet'], ['alpha']].map(pathKey)

test('a repeated search goes round the keys in the order of the data, and opens what holds them', () => {
  const { findAndReveal, matchPosition, matchCount, isHighlighted, isExpanded } = setUp()
  const visited = Array.from({ length: 4 }, (_, step) => {
    // Case and outer spaces alternate, yet each step must count as the same query. The fourth step
    // wraps round: 3 % 3 is index 0, position 1.
    findAndReveal(DATA, step % 2 ? 'ALPHA' : ' alpha ')
    return [matchPosition.value, matchCount.value, MATCHES.findIndex(isHighlighted)]
  })
  expect(visited).toEqual([
    [1, 3, 0],
    [2, 3, 1],
    [3, 3, 2],
    [1, 3, 0],
  ])
  // Only the nodes above a match are opened, so the top-level "alpha" stays closed.
  expect([['beta'], ['beta', 'Alpha'], ['alpha']].map((path) => isExpanded(pathKey(path)))).toEqual([true, true, false])
})

test('another text starts anew, a blank one changes nothing, and items of a list are found by their index', () => {
  const { findAndReveal, matchPosition, matchCount, isHighlighted, resetSearch } = setUp()
  const list = Array.from({ length: 12 }, () => 'x')
  findAndReveal(list, '1')
  findAndReveal(list, '1')
  findAndReveal(list, '  ')
  // Of the indexes 0 to 11, those with a "1" are 1, 10 and 11; the second search stands on 10, and
  // the blank one leaves it there.
  expect([matchPosition.value, matchCount.value, isHighlighted(pathKey(['10']))]).toEqual([2, 3, true])
  findAndReveal(list, '11')
  expect([matchPosition.value, matchCount.value, isHighlighted(pathKey(['11']))]).toEqual([1, 1, true])
  findAndReveal(list, 'x')
  expect([matchPosition.value, matchCount.value]).toEqual([0, 0])

  findAndReveal(list, '1')
  // Without the reset, the repeated text would move on to position 2.
  resetSearch()
  findAndReveal(list, '1')
  expect(matchPosition.value).toBe(1)
})

test('the highlight lasts 1.5 s from the last search', () => {
  const { findAndReveal, isHighlighted } = setUp()
  const isShown = () => isHighlighted(pathKey(['only']))
  findAndReveal({ only: 1 }, 'only')
  vi.advanceTimersByTime(1000)
  findAndReveal({ only: 1 }, 'only')
  // This is 2499 ms after the first search, so the highlight is still there only if the second one
  // restarted the timer.
  vi.advanceTimersByTime(1499)
  expect(isShown()).toBe(true)
  vi.advanceTimersByTime(1)
  expect(isShown()).toBe(false)
})
