/*
 * Writes the report of a match from its play: the score by periods, a table of figures and, for
 * football, goals, cards and substitutions. What the play records is taken as it is, and the rest
 * is drawn from a random source created from the event id. That source passes through the figures
 * first and the course of the match second, so the order of the draws is part of the result.
 * Sports other than football get figures from a table of ranges, or none if their family is not
 * listed.
 */
import { sumBy } from 'lodash-es'
import {
  BetlineStatisticCardType,
  BetlineStatisticScoresType as ScoreType,
  TeamsConfrontationStatisticType,
} from '@/api/enums/statistics'
import type {
  GetBetlineMatchStatisticsResult,
  MatchStatisticsItem,
  MatchStatisticsScore,
} from '@/api/types/bet-line/matchStatistics'
import type { World } from '@backend/core/world'
import { SPORTS } from '@backend/line/fixtures'
import { itemAt } from '@backend/line/itemAt'
import { type LineEvent, rulesOf } from '@backend/line/lineEvent'
import { formatScore, type Score, type Side } from '@backend/line/play/outlook'
import type { Incident } from '@backend/line/play/play'
import { createRandom, type Random } from '@backend/line/random'
import { matchSummary } from './headToHead'
import { isPlayedInSets } from './pastMatches'
import { playerOf, STARTERS } from './squads'

const SIDES: Side[] = [0, 1]
/**
 * Incident types without an entry here, such as goals and corners, are left out of the list of
 * cards.
 */
const CARD_COLOURS: Partial<Record<Incident['type'], BetlineStatisticCardType>> = {
  yellowCard: BetlineStatisticCardType.Yellow,
  redCard: BetlineStatisticCardType.Red,
}
/** The line goes straight to penalties; the report tells of a goalless extra time before them. */
const EXTRA_TIME_INCIDENTS: Incident[] = [
  { type: 'yellowCard', side: 0, minute: 98 },
  { type: 'redCard', side: 1, minute: 114 },
]

/** The figures of the other sports: a name, and the range of one side's value. */
const FIGURES: Partial<Record<string, [name: string, low: number, high: number][]>> = {
  Tennis: [
    ['Aces', 1, 12],
    ['Double faults', 0, 6],
    ['Break points won', 1, 6],
  ],
  Basketball: [
    ['Rebounds', 28, 46],
    ['Assists', 14, 28],
    ['Turnovers', 7, 17],
  ],
  IceHockey: [
    ['Shots on goal', 20, 40],
    ['Face-offs won', 22, 36],
    ['Power plays', 1, 6],
  ],
}

const isFootball = ({ league }: LineEvent) => league.region.sport.id === SPORTS.football.id
const sideName = (side: Side) => (side === 0 ? 'HOME' : 'AWAY')
/**
 * Asks for the home value first, then the away value, and rounds both, so callers can pass
 * fractional draws.
 */
const bySide = (valueOf: (side: Side) => number): Score => [Math.round(valueOf(0)), Math.round(valueOf(1))]

/**
 * Unless given, the type comes from the name: "Face-offs won" becomes face_offs_won.
 */
function figure(name: string, [home, away]: Score, type = name.toLowerCase().replace(/\W/g, '_')): MatchStatisticsItem {
  return { type, name, firstTeamValue: String(home), secondTeamValue: String(away) }
}

function scoresOf(event: LineEvent): MatchStatisticsScore[] {
  const { play, league } = event
  const entry = (type: string, score: Score) => ({ type, value: formatScore(score) })
  const result = rulesOf(event).score(play)
  if (isFootball(event)) {
    // Extra time is told as goalless, so the score after it repeats the full-time result, and the
    // penalties follow as a score of their own.
    const decider = play.shootOut
      ? [entry(ScoreType.OverTime, result), entry(ScoreType.AfterPenalty, play.shootOut.score)]
      : []
    return [entry(ScoreType.HalfTime, itemAt(play.periods, 0)), entry(ScoreType.FullTime, result), ...decider]
  }
  // Periods are numbered from 1, as Set1, Set2 or Period1, and the total comes after them.
  const [period, total] = isPlayedInSets(league.region.sport) ? ['Set', ScoreType.Sets] : ['Period', ScoreType.FullTime]
  return [...play.periods.map((score, index) => entry(`${period}${index + 1}`, score)), entry(total, result)]
}

function footballFigures(event: LineEvent, incidents: Incident[], random: Random): MatchStatisticsItem[] {
  const count = (type: Incident['type']) =>
    bySide((side) => sumBy(incidents, (incident) => Number(incident.type === type && incident.side === side)))
  // An edge of 0.5 centres the home share on 55, moved by up to 9 either way. The away side gets
  // the remainder, so the two add up to 100.
  const possession = Math.round(50 + event.play.edge * 10 + random.between(-9, 9))
  // Starting from the goals keeps shots on target above the score, and total shots build on this
  // value in turn, so goals, shots on target and shots cannot contradict each other.
  const onTarget = bySide((side) => rulesOf(event).score(event.play)[side] + random.between(1, 5))
  // Corners are drawn only for a side with no corner incidents. Yellow cards have no such
  // fallback: a zero stays zero, to match the cards listed in the course.
  const values: [string, Score][] = [
    ['Shots', bySide((side) => onTarget[side] + random.between(3, 10))],
    ['Shots on target', onTarget],
    ['Corners', bySide((side) => count('corner')[side] || random.between(2, 8))],
    ['Fouls', bySide(() => random.between(7, 17))],
    ['Offsides', bySide(() => random.between(0, 5))],
    ['Yellow cards', count('yellowCard')],
  ]
  return [
    figure('Ball possession', [possession, 100 - possession], TeamsConfrontationStatisticType.BallPossession),
    ...values.map(([name, score]) => figure(name, score)),
  ]
}

/**
 * Different places in the squad are kept for each role: scorers come from 0, 1 and 4, booked
 * players from 6 to 9, and those substituted from 2, 3 and 5.
 */
function footballCourse({ teams }: LineEvent, incidents: Incident[], random: Random) {
  const at = (side: Side, minute: number) => ({ team: sideName(side), time: String(minute) })
  const player = (side: Side, place: number) => playerOf(itemAt(teams, side), place)
  const score: Score = [0, 0]
  return {
    goals: incidents
      .filter(({ type }) => type === 'goal')
      .map(({ side, minute }) => {
        // The running score is changed while mapping, so each goal shows the score just after it.
        // This needs the incidents in order of time.
        score[side]++
        const playerDto = player(side, random.pick([0, 0, 1, 4]))
        const standing = { homeTeamScore: String(score[0]), awayTeamScore: String(score[1]) }
        return Object.assign(at(side, minute), standing, { type: 'regular', disabled: false, playerDto })
      }),
    cards: incidents.flatMap(({ type, side, minute }, index) => {
      // index counts all incidents, not just cards: a card that is sixth in the list has index 5
      // and goes to place 6 + 1.
      const color = CARD_COLOURS[type]
      return color ? [{ ...at(side, minute), color, playerDto: player(side, 6 + (index % 4)) }] : []
    }),
    // Those who go off neither score nor get booked above.
    substitutions: SIDES.flatMap((side) =>
      [2, 3, 5].map((place, index) =>
        Object.assign(at(side, Math.round(56 + index * 11 + random.between(0, 8))), {
          incoming: player(side, STARTERS + index),
          outgoing: player(side, place),
        }),
      ),
    ),
  }
}

/** The statistics of an ended match, true to its score and its incidents in the line. */
export function matchReport(world: World, event: LineEvent): GetBetlineMatchStatisticsResult {
  const { play, league } = event
  const random = createRandom(event.id)
  // The extra incidents go into a new array, which leaves the play's own list unchanged. Both the
  // figures and the course read this list, so the added yellow card is counted in one and listed
  // in the other.
  const incidents = play.shootOut ? [...play.incidents, ...EXTRA_TIME_INCIDENTS] : play.incidents
  const inRange = (low: number, high: number) => bySide(() => random.between(low, high))
  const items = isFootball(event)
    ? footballFigures(event, incidents, random)
    : (FIGURES[league.region.sport.family] ?? []).map(([name, low, high]) => figure(name, inRange(low, high)))

  return {
    ...matchSummary(world, event),
    ...(isFootball(event) && footballCourse(event, incidents, random)),
    resultScore: formatScore(rulesOf(event).score(play)),
    scores: scoresOf(event),
    periods: [{ type: 'total', groups: [{ type: 'overview', items }] }],
  }
}
