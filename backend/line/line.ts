import { DAY_MS, MINUTE_MS, SECOND_MS } from '@/kernel/time/durations'
import type { League } from './catalog/leagues'
import type { Team } from './catalog/teams'
import { itemAt } from './itemAt'
import type { LineEvent } from './lineEvent'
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

/** All that chance decides of a match. */
export interface DrawnMatch extends Pick<LineEvent, 'league' | 'teams' | 'play' | 'stream' | 'isFeatured'> {
  /** The time until it kicks off; below 0 once it has. */
  lead: number
}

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

function drawMatch(line: Line, league: League) {
  const { random } = line
  const teams = drawTeams(line, league)
  const edge = (itemAt(teams, 0).strength - itemAt(teams, 1).strength) * 0.8 + 0.1
  const hasGoals = league.region.sport.hasGoalMarkets
  const play = createPlay({
    edge,
    tempo: hasGoals ? random.between(0.85, 1.2) : random.between(0.95, 1.05),
    isKnockout: !!league.isCup,
  })
  const stream = random.chance(league.topOrder ? 0.7 : 0.25) ? ('live' as const) : undefined
  return { league, teams, play, stream }
}

/** `share` says where in the league's schedule the match falls, from 0 to 1. */
export function drawComingMatch(line: Line, league: League, share: number): DrawnMatch {
  const [from, to] = league.schedule ?? USUAL_SCHEDULE
  // Where a league has no plan of its own, more of its matches are near than far.
  const lead = from + (to - from) * (league.schedule ? share : share ** 2.5)
  const match = drawMatch(line, league)
  const isFeatured = !!league.topOrder && !!league.region.sport.hasGoalMarkets && line.random.chance(0.25)
  return { ...match, lead, isFeatured }
}

/** `share` says how much of the match has been played, from 0 to 1. */
export function drawLiveMatch(line: Line, league: League, share: number): DrawnMatch {
  const { rules } = league.region.sport
  const seconds = Math.round(rules.duration * share)
  const match = drawMatch(line, league)
  startPeriod(match.play)
  let play = structuredClone(match.play)
  const steps = Math.floor(seconds / STEP_SECONDS)
  rules.advance(play, seconds % STEP_SECONDS, line.random)
  for (let step = 0; step < steps; step++) {
    rules.advance(play, STEP_SECONDS, line.random)
    // A one-sided match can be over sooner than planned.
    if (play.isOver) play = structuredClone(match.play)
  }
  return { ...match, play, lead: -seconds * SECOND_MS }
}

export function addDrawnMatch(line: Line, now: number, { lead, ...match }: DrawnMatch): LineEvent {
  const isRunning = match.play.periods.length > 0
  return addEvent(line, now, { ...match, kickoff: isRunning ? now + lead : toSlot(now + lead) })
}

export function addOutright(line: Line, now: number, league: League, details: Partial<LineEvent> = {}): LineEvent {
  const kickoff = toSlot(now + 60 * DAY_MS, DAY_MS)
  return addEvent(line, now, { league, teams: league.teams(), kickoff, name: 'Winner', isOutright: true, ...details })
}
