// @vitest-environment node
import { sumBy } from 'lodash-es'
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { HOUR_MS, MINUTE_MS } from '@/kernel/time/durations'
import { createWorld, useClock, type World } from '@backend/core/world'
import { eventually } from '@testing/eventually'
import { lineControls as control } from './controls'
import { EVENTS, selectionOf, SELECTIONS } from './fixtures'
import { onEventEnded } from './lifeCycle'
import { MarketKind } from './markets/marketIds'
import { allMarketsOf } from './markets/markets'
import { useLine } from './seedLine'
import { findEvent, findSelection, outcomeOf, scoreOf } from './selections'

/**
 * Ends the world when the running test finishes, so no test has to do it.
 */
function startWorld(): World {
  const { world, end } = createWorld({ first: 'http://first', second: 'http://second' }, [])
  onTestFinished(end)
  return world
}

let world: World
// Tests score goals, suspend markets and end events, so each needs a world of its own.
beforeEach(() => {
  world = startWorld()
})

test('every fresh line holds the same matches', () => {
  const later = startWorld()
  // The shift has to come before the first use of the line, which is seeded at the world's time in
  // that moment. Seven hours later, ids, names and scores must still be the same.
  useClock(later).shift = 7 * HOUR_MS
  const summary = (each: World) =>
    [...useLine(each).events.values()].map((event) => [event.id, event.name, scoreOf(event)])
  expect(summary(later)).toEqual(summary(world))
})

test.each([
  ['football', EVENTS.live],
  ['tennis', EVENTS.tennis],
  ['basketball', EVENTS.basketball],
  ['e-sports', EVENTS.esports],
])('in %s the side that scores gets shorter odds', (_sport, event) => {
  // A missing price counts as 0, which no price can be below, so the test then fails rather than
  // passing by accident.
  const before = control.priceOf(world, selectionOf(event)) ?? 0
  control.scoreGoal(world, event.id, 'home')
  expect(control.priceOf(world, selectionOf(event))).toBeLessThan(before)
})

test('the result keeps a margin, except where it is promised to have none', () => {
  // Adds up 1 / price over the runners of the first market: 1 means no margin, and anything above
  // it is the margin. An unknown event adds up to 0 and fails both checks.
  const book = (id: number) => {
    const event = findEvent(world, id)
    return sumBy(event && allMarketsOf(event)[0]?.runners, ({ price }) => 1 / price)
  }
  expect(book(EVENTS.later.id)).toBeGreaterThan(1.03)
  expect(book(EVENTS.featured.id)).toBeCloseTo(1, 2)
})

test('a selection is open, suspended, or closed once its market has gone', () => {
  const states = () => [SELECTIONS.liveHome, SELECTIONS.liveOver].map((ids) => findSelection(world, ids)?.state)
  expect(states()).toEqual(['open', 'open'])
  control.suspendMarket(world, SELECTIONS.liveHome)
  expect(states()).toEqual(['suspended', 'open'])
  // The goal takes away the market of the second selection, while the first one stays suspended
  // through it.
  control.scoreGoal(world, EVENTS.live.id)
  expect(states()).toEqual(['suspended', 'closed'])
  expect(findSelection(world, SELECTIONS.suspended)?.state).toBe('suspended')
  // A market id belongs to one event, so pairing it with another event finds nothing at all, not
  // even a closed selection.
  expect(findSelection(world, { ...SELECTIONS.liveHome, event: EVENTS.prematch.id })).toBeUndefined()
})

const { Result, Total, Handicap, DrawNoBet, NextGoal, CorrectScore } = MarketKind

// The live match stands at 2:1, after a first half of 1:1. Ending at 2:2 makes four goals, over
// 3.5, with the fourth by the away side; ending at 2:1 means no fourth goal, so the middle runner
// wins. With a handicap of -1.5 the home side's 2 counts as 0.5 against 1. A tennis match of 2:0
// has no third set, so a bet on that is void.
test.each([
  { event: EVENTS.live, score: [2, 2], kind: Result, runner: 1, outcome: 'won' },
  { event: EVENTS.live, score: [2, 2], kind: Result, runner: 0, outcome: 'lost' },
  { event: EVENTS.live, score: [2, 2], kind: DrawNoBet, runner: 0, outcome: 'void' },
  { event: EVENTS.live, score: [2, 2], kind: Total, line: 3.5, runner: 0, outcome: 'won' },
  { event: EVENTS.live, score: [2, 2], kind: NextGoal, line: 4, runner: 2, outcome: 'won' },
  { event: EVENTS.live, score: [2, 1], kind: NextGoal, line: 4, runner: 1, outcome: 'won' },
  { event: EVENTS.live, score: [2, 1], kind: Handicap, line: -1.5, runner: 1, outcome: 'won' },
  { event: EVENTS.live, score: [2, 1], kind: Result, period: 1, runner: 1, outcome: 'won' },
  { event: EVENTS.prematch, score: [0, 1], kind: Result, runner: 2, outcome: 'won' },
  { event: EVENTS.tennis, score: [2, 0], kind: CorrectScore, runner: 0, outcome: 'won' },
  { event: EVENTS.tennis, score: [2, 0], kind: Result, period: 3, runner: 0, outcome: 'void' },
] as const)(
  'at $score, runner $runner of market kind $kind is $outcome',
  ({ event, score, kind, runner, outcome, ...key }) => {
    const selection = selectionOf(event, runner, kind, key)
    const heard = vi.fn()
    // The outcome is read inside the listener, which proves that it is settled by the time the end
    // is announced; the last line also proves a single announcement.
    onEventEnded(world, (ended) => heard(scoreOf(ended), outcomeOf(world, selection)))
    expect(outcomeOf(world, selection)).toBeUndefined()
    control.endEvent(world, event.id, [...score])
    expect(heard.mock.calls).toEqual([[score.join(':'), outcome]])
  },
)

test(
  'a running line plays on by itself, and a match that ends is settled and leaves',
  { timeout: 60_000 },
  async () => {
    control.runLine(world)
    // The line is made on first use, so it has to exist before the clock moves; otherwise it would
    // be seeded at the later time and the match would have just as long to go.
    useLine(world)
    // The match is in its 68th minute, so 40 minutes more take it past the end.
    useClock(world).shift += 40 * MINUTE_MS
    await eventually(() => expect(useLine(world).events.has(EVENTS.live.id)).toBe(false), 10_000)
    const outcomes = [0, 1, 2].map((index) => outcomeOf(world, selectionOf(EVENTS.live, index)))
    // Sorted, because chance decides who wins: whatever the score, one runner of the three has won
    // and two have lost.
    expect(outcomes.sort()).toEqual(['lost', 'lost', 'won'])
  },
)
