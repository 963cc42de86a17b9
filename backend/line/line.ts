import { DAY_MS, MINUTE_MS } from '@/kernel/time/durations'
import type { League } from './catalog/leagues'
import type { Team } from './catalog/teams'
import { itemAt } from './itemAt'
import { type LineEvent, rulesOf } from './lineEvent'
import { createPlay, startPeriod } from './play/play'
import type { Random } from './random'

export interface Line {
  /** In the order of the lists. */
  readonly leagues: League[]
  /** What the line offers. */
  readonly events: Map<number, LineEvent>
  /** The latest events that have left it, for statistics and open bets. */
  readonly past: Map<number, LineEvent>
  /** By league id: the teams that have not been drawn for a match in this round. */
  readonly undrawn: Map<number, Team[]>
  readonly random: Random
  nextId: number
}

/** The longest step in which matches are played. */
export const STEP_SECONDS = 5

const SLOT_MS = 5 * MINUTE_MS
const USUAL_SCHEDULE = [20 * MINUTE_MS, 3 * DAY_MS] as const

export const toSlot = (time: number, slot = SLOT_MS) => Math.ceil(time / slot) * slot

type NewEvent = Pick<LineEvent, 'league' | 'teams' | 'kickoff'> & Partial<LineEvent>

export function addEvent(line: Line, now: number, details: NewEvent): LineEvent {
  const event: LineEvent = {
    id: details.id ?? line.nextId++,
    name: details.teams.map(({ name }) => name).join(' - '),
    isOutright: false,
    play: createPlay({}),
    lastUpdated: now,
    clockTime: now,
    suspendedIds: new Set(),
    setPrices: new Map(),
    ...details,
  }
  line.events.set(event.id, event)
  return event
}

/** No team plays twice in a round, and none that a fixture has taken. */
function drawTeams(line: Line, league: League): Team[] {
  let undrawn = line.undrawn.get(league.id) ?? []
  if (undrawn.length < 2) {
    const fixtures = [...line.events.values()].filter(({ isFixture, isOutright }) => isFixture && !isOutright)
    const taken = new Set(fixtures.flatMap(({ teams }) => teams))
    undrawn = line.random.shuffle(league.teams().filter((team) => !taken.has(team)))
    line.undrawn.set(league.id, undrawn)
  }
  return undrawn.splice(0, 2)
}

function addMatch(line: Line, now: number, league: League, kickoff: number): LineEvent {
  const { random } = line
  const teams = drawTeams(line, league)
  const edge = (itemAt(teams, 0).strength - itemAt(teams, 1).strength) * 0.8 + 0.1
  const hasGoals = league.region.sport.hasGoalMarkets
  const play = createPlay({
    edge,
    tempo: hasGoals ? random.between(0.85, 1.2) : random.between(0.95, 1.05),
    isKnockout: !!league.isCup,
  })
  const stream = random.chance(league.topOrder ? 0.7 : 0.25) ? 'live' : undefined
  return addEvent(line, now, { league, teams, kickoff, play, stream })
}

/** `share` says where in the league's schedule the match falls, from 0 to 1. */
export function addComingMatch(line: Line, now: number, league: League, share: number): LineEvent {
  const [from, to] = league.schedule ?? USUAL_SCHEDULE
  // Where a league has no plan of its own, more of its matches are near than far.
  const kickoff = toSlot(now + from + (to - from) * (league.schedule ? share : share ** 2.5))
  const event = addMatch(line, now, league, kickoff)
  event.isFeatured = !!league.topOrder && !!league.region.sport.hasGoalMarkets && line.random.chance(0.25)
  return event
}

/** `share` says how much of the match has been played, from 0 to 1. */
export function addLiveMatch(line: Line, now: number, league: League, share: number): LineEvent {
  const seconds = Math.round(league.region.sport.rules.duration * share)
  const event = addMatch(line, now, league, now - seconds * 1000)
  startPeriod(event.play)
  const unplayed = structuredClone(event.play)
  const steps = Math.floor(seconds / STEP_SECONDS)
  rulesOf(event).advance(event.play, seconds % STEP_SECONDS, line.random)
  for (let step = 0; step < steps; step++) {
    rulesOf(event).advance(event.play, STEP_SECONDS, line.random)
    // A one-sided match can be over sooner than planned.
    if (event.play.isOver) event.play = structuredClone(unplayed)
  }
  return event
}

export function addOutright(line: Line, now: number, league: League, details: Partial<LineEvent> = {}): LineEvent {
  const kickoff = toSlot(now + 60 * DAY_MS, DAY_MS)
  return addEvent(line, now, { league, teams: league.teams(), kickoff, name: 'Winner', isOutright: true, ...details })
}
