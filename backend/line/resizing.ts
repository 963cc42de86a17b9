/*
 * Grows or shrinks the number of live, non-virtual matches in a world's line, and nudges the
 * prices of some of them. Shrinking deletes from the end of the listed events, while growing adds
 * new leagues filled with freshly drawn matches. Drawing matches and choosing prices use up
 * numbers of the line's own random source, so the result depends on what was drawn before.
 */
import type { World } from '@backend/core/world'
import { isVirtual, listEvents } from './answers/eventFilters'
import { createLeague, type League } from './catalog/leagues'
import { esports, football } from './catalog/sports'
import { setPrice } from './eventChanges'
import { addDrawnMatch, drawLiveMatch, type Line } from './line'
import { isLive, type LineEvent } from './lineEvent'
import { listMarketsOf } from './markets/markets'
import { useLine } from './seedLine'

const MATCHES_IN_LEAGUE = 10
const FIRST_EXTRA_LEAGUE_ID = 10_001

const isListedLive = (event: LineEvent) => isLive(event) && !isVirtual(event)

/** The fixtures always stay. */
function dropSurplus({ events }: Line, listed: LineEvent[], count: number): void {
  const droppable = listed.filter(({ isFixture }) => !isFixture)
  // With 12 listed, 9 of them droppable and 5 wanted, 7 must go: the slice starts at 2 and the
  // last 7 are deleted. A negative start is raised to 0, as slice would count it from the end; if
  // more are wanted than listed, the slice is empty.
  for (const { id } of droppable.slice(Math.max(droppable.length - (listed.length - count), 0))) events.delete(id)
}

/** Lower divisions, in the regions that have live matches anyway; every other one is football. */
function addExtraLeague(line: Line, matches: number): League {
  // Earlier extra leagues count towards id and name: after two of them, the next is 10003,
  // "Division 5".
  const number = line.leagues.filter(({ id }) => id >= FIRST_EXTRA_LEAGUE_ID).length
  const hosts = line.leagues.filter(
    ({ id, live, region: { sport } }) =>
      id < FIRST_EXTRA_LEAGUE_ID &&
      live > 1 &&
      !sport.isVirtual &&
      sport !== esports &&
      (sport === football) === (number % 2 === 0),
  )
  const { region } = line.random.pick(hosts)
  const league = createLeague({
    id: FIRST_EXTRA_LEAGUE_ID + number,
    name: `Division ${number + 3}`,
    region,
    live: matches,
    coming: 0,
  })
  line.leagues.push(league)
  return league
}

export function setLiveCount(world: World, count: number): void {
  const line = useLine(world)
  const listed = listEvents(world, isListedLive)
  dropSurplus(line, listed, count)
  // 23 missing matches make leagues of 10, 10 and 3.
  for (let missing = count - listed.length; missing > 0; missing -= MATCHES_IN_LEAGUE) {
    const league = addExtraLeague(line, Math.min(missing, MATCHES_IN_LEAGUE))
    for (let index = 0; index < league.live; index++) {
      addDrawnMatch(line, world.now(), drawLiveMatch(line, league, line.random.between(0.05, 0.6)))
    }
  }
}

/** Moves one listed price in each of so many live events, and answers their ids. */
export function movePrices(world: World, share: number): number[] {
  const { random } = useLine(world)
  const listed = listEvents(world, isListedLive)
  const movable = listed.flatMap((event) => {
    const runners = listMarketsOf(event).flatMap((market) =>
      market.runners.map((runner) => ({ event, market, runner })),
    )
    // The empty array makes flatMap leave out an event without an open runner.
    return runners.find(({ runner }) => runner.open) ?? []
  })
  const chosen = random.shuffle(movable).slice(0, Math.round(listed.length * share))
  for (const { event, market, runner } of chosen) {
    // A price of 1.1 or less can only rise, which keeps it clear of 1; it also takes no number
    // from the random source, since the first test fails.
    const move = runner.price > 1.1 && random.chance(0.5) ? -0.05 : 0.05
    const price = Number((runner.price + move).toFixed(2))
    setPrice(event, { event: event.id, market: market.id, runner: runner.id }, price, world.now())
  }
  return chosen.map(({ event }) => event.id)
}
