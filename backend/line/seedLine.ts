/*
 * Builds the line that a world starts with: handwritten fixtures first, then drawn matches that
 * fill each league up to its numbers. The costly drawing runs once, at time 0, and its result is
 * kept for all later worlds. Each world then gets its own line, with the fixtures placed around
 * its own clock and a copy of the play of each drawn match, so that one world playing on does not
 * change the next. The random source is copied too, at the point where the shared drawing stopped.
 */
import { countBy, once, times } from 'lodash-es'
import { DAY_MS, HOUR_MS, MINUTE_MS } from '@/kernel/time/durations'
import { defineState } from '@backend/core/world'
import { type League, standingLeagues } from './catalog/leagues'
import { setPrice } from './eventChanges'
import { EVENTS, type FixtureEvent, type FixtureMatch, selectionOf, SELECTIONS } from './fixtures'
import {
  addDrawnMatch,
  addEvent,
  addOutright,
  type DrawnMatch,
  drawComingMatch,
  drawLiveMatch,
  type Line,
  toSlot,
} from './line'
import { isLive, type LineEvent } from './lineEvent'
import { MarketKind } from './markets/marketIds'
import type { Side } from './play/outlook'
import { createPlay, type Incident, type Play } from './play/play'
import { createRandom } from './random'

const SEED = 7
const FIRST_MADE_UP_ID = 2001

/**
 * Makes one incident for each minute given: at('goal', 0, 12, 58) is two goals of the home side.
 */
const at = (type: Incident['type'], side: Side, ...minutes: number[]) =>
  minutes.map((minute) => ({ type, side, minute }))
/**
 * Merges the groups by minute, as they are written down by type and side and not in the order of
 * play.
 */
const inOrder = (...incidents: Incident[][]) => incidents.flat().sort((a, b) => a.minute - b.minute)

/**
 * A fixture names its league by id only; one that the catalogue lacks stops the seeding at once.
 */
function leagueOf({ league }: FixtureEvent): League {
  const found = standingLeagues.find(({ id }) => id === league.id)
  if (!found) throw new Error(`The catalogue lacks "${league.name}"`)
  return found
}

function addFixtures(line: Line, now: number): void {
  function add(fixture: FixtureMatch, kickoff: number, play: Partial<Play>, details: Partial<LineEvent> = {}) {
    const league = leagueOf(fixture)
    // Going through the two names, and not through the league's teams, puts the home side first
    // whatever their order there.
    const teams = [fixture.home, fixture.away].flatMap((name) => league.teams().filter((team) => team.name === name))
    return addEvent(line, now, {
      id: fixture.id,
      league,
      teams,
      kickoff,
      play: createPlay(play),
      isFixture: true,
      ...details,
    })
  }
  // Prices go to the runners by position: for a football result that is home, draw, away. A
  // shorter list sets only the first runners.
  function price(event: LineEvent, prices: number[], kind = MarketKind.Result, marketLine = 0) {
    prices.forEach((value, index) => setPrice(event, selectionOf(event, index, kind, { line: marketLine }), value, now))
  }
  const ago = (minutes: number) => now - minutes * MINUTE_MS
  // Rounded to a quarter of an hour: at 13:23, 2.25 hours ahead is 15:38 and becomes 15:45.
  const inHours = (hours: number) => toSlot(now + hours * HOUR_MS, 15 * MINUTE_MS)

  // The numbers have to agree with each other: goals at 12, 34 and 58 make the periods 1:1 and
  // 1:0, and 22:12 into the second half is past minute 67, later than the last incident at 64.
  const live = add(
    EVENTS.live,
    ago(85),
    {
      periods: [
        [1, 1],
        [1, 0],
      ],
      elapsed: 22 * 60 + 12,
      edge: -0.5,
      tempo: 1.2,
      incidents: inOrder(
        at('goal', 0, 12, 58),
        at('goal', 1, 34),
        at('corner', 0, 4, 11, 27, 49, 57),
        at('corner', 1, 20, 33, 64),
        at('yellowCard', 0, 41),
        at('yellowCard', 1, 29, 61),
      ),
    },
    { stream: 'preview' },
  )
  price(live, [1.42, 4.1, 8.5])
  // At 2:1 three goals have been scored, so 3.5 is the lowest total still undecided, and the next
  // goal below is number 4.
  price(live, [1.72, 2.08], MarketKind.Total, 3.5)
  price(live, [3.6, 1.28], MarketKind.Total, 4.5)
  price(live, [8.2, 1.06], MarketKind.Total, 5.5)
  price(live, [2.4, 2.75, 3.9], MarketKind.NextGoal, 4)

  const incidents = inOrder(at('corner', 0, 7, 19), at('corner', 1, 15))
  const secondLive = add(
    EVENTS.secondLive,
    ago(24),
    { periods: [[0, 0]], elapsed: 23 * 60 + 40, edge: 0.15, incidents },
    { stream: 'live' },
  )
  price(secondLive, [2.35, 2.9])
  secondLive.suspendedIds.add(SELECTIONS.suspended.runner)

  price(
    add(EVENTS.prematch, inHours(2.25), { edge: 0.3, isKnockout: true }, { stream: 'announced' }),
    [1.95, 3.4, 3.85],
  )

  // 18:00 on the following day by the clock of this machine, whatever the time is now.
  const tomorrowEvening = new Date(now + DAY_MS).setHours(18, 0, 0, 0)
  const featured = add(EVENTS.featured, tomorrowEvening, { edge: 0.02, isKnockout: true }, { isFeatured: true })
  // 1/2.6 + 1/3.25 + 1/3.25 is 1, so this result carries no margin; a test relies on that.
  price(featured, [2.6, 3.25, 3.25])
  featured.suspendedIds.add(SELECTIONS.featuredSuspended.runner)

  add(EVENTS.later, inHours(72), { edge: 0.5, isKnockout: true })
  // 1:0 and 0:1 add up to a level score, which is what leads to a shoot-out.
  add(EVENTS.shootOut, ago(115), {
    periods: [
      [1, 0],
      [0, 1],
    ],
    shootOut: { score: [3, 2], rounds: 3 },
    incidents: inOrder(at('goal', 0, 38), at('goal', 1, 81), at('redCard', 0, 74)),
  })
  add(EVENTS.withoutResult, ago(10), { periods: [[0, 0]], elapsed: 600 }, { restriction: 'noResult' })
  add(EVENTS.withoutListMarkets, inHours(5), {}, { restriction: 'noListMarkets' })
  add(EVENTS.withoutMarkets, inHours(6), {}, { restriction: 'noMarkets' })

  const finished = add(
    EVENTS.finished,
    ago(24 * 60),
    {
      periods: [
        [1, 0],
        [1, 2],
      ],
      shootOut: { score: [4, 3], rounds: 5 },
      isOver: true,
      incidents: inOrder(at('goal', 0, 17, 88), at('goal', 1, 52, 69), at('yellowCard', 1, 44)),
    },
    { endedAt: ago(21 * 60) },
  )
  // The finished match is moved by hand from the current events to the past ones, where a lookup
  // by id still finds it.
  line.events.delete(finished.id)
  line.past.set(finished.id, finished)

  const outright = addOutright(line, now, leagueOf(EVENTS.outright), { id: EVENTS.outright.id, isFixture: true })
  price(outright, [3.2], MarketKind.Outright)

  add(
    EVENTS.tennis,
    ago(65),
    {
      periods: [
        [6, 4],
        [3, 2],
      ],
      game: [2, 1],
      edge: -0.3,
    },
    { stream: 'live' },
  )
  add(EVENTS.basketball, ago(32), {
    periods: [
      [24, 20],
      [21, 23],
      [13, 11],
    ],
    elapsed: 335,
  })
  add(EVENTS.iceHockey, ago(42), {
    periods: [
      [2, 1],
      [1, 1],
    ],
    elapsed: 12 * 60,
    suspension: { side: 1, left: 90 },
    incidents: inOrder(at('goal', 0, 3, 16, 27), at('goal', 1, 9, 24)),
  })
  add(EVENTS.onlyLiveOfSport, ago(20), { periods: [[10, 9]], elapsed: 20 * 60 })
  add(
    EVENTS.esports,
    ago(40),
    {
      periods: [
        [13, 9],
        [5, 7],
      ],
      edge: 0.1,
    },
    { stream: 'live' },
  )
  // Six minutes ahead, then rounded up, so it starts in 6 to 21 minutes.
  add(EVENTS.virtual, inHours(0.1), { edge: 0.2 })
}

/**
 * The array of leagues is copied because extra leagues are pushed onto it later; the league
 * objects in it stay shared between lines.
 */
const createLine = (): Line => ({
  leagues: [...standingLeagues],
  events: new Map(),
  past: new Map(),
  undrawn: new Map(),
  random: createRandom(SEED),
  nextId: FIRST_MADE_UP_ID,
})

/** Chance decides the same for every line, and to play the matches that are running takes long: so it happens once. */
const drawSeed = once(() => {
  const line = createLine()
  // The time does not matter here, as these events are thrown away: only the drawn matches, the
  // undrawn teams and the random source are used later. The fixtures must still come first, so
  // that the live ones can be counted.
  addFixtures(line, 0)
  const liveFixtures = countBy([...line.events.values()].filter(isLive), 'league.id')
  const matches = new Map<League, DrawnMatch[]>()
  for (const league of line.leagues) {
    // A league meant to have 5 live matches, 2 of them fixtures, gets 3 drawn; more fixtures than
    // planned give 0, not a negative number.
    const missing = Math.max(league.live - (liveFixtures[league.id] ?? 0), 0)
    // Each coming match gets its own equal part of the range from 0 to 1: of 4, the second falls
    // between 0.25 and 0.5. That spreads them out where free draws could bunch.
    matches.set(league, [
      ...times(missing, () => drawLiveMatch(line, league, line.random.between(0.05, 0.8))),
      ...times(league.coming, (index) => drawComingMatch(line, league, (index + line.random.next()) / league.coming)),
    ])
  }
  return { ...line, matches }
})

function seedLine(now: number): Line {
  const { matches, undrawn, random } = drawSeed()
  // The arrays of undrawn teams are copied along with the map, and the random source goes on from
  // where the shared drawing ended. Sharing either would let one world alter what the next one
  // draws.
  const line = {
    ...createLine(),
    undrawn: new Map(Array.from(undrawn, ([id, teams]) => [id, [...teams]])),
    random: random.copy(),
  }
  addFixtures(line, now)
  for (const league of line.leagues) {
    // The lookup is by league object, not by id, and works because both lines hold the same
    // objects from the catalogue.
    for (const match of matches.get(league) ?? [])
      addDrawnMatch(line, now, { ...match, play: structuredClone(match.play) })
    if (league.hasOutright) addOutright(line, now, league)
  }
  return line
}

/** Made on first use, so a test that never asks for the line does not pay for it. */
export const useLine = defineState((world) => seedLine(world.now()))
