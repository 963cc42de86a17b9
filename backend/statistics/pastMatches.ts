/*
 * Invents the results of matches that the line never played, and turns them into the records the
 * client reads. playPastMatch weighs the two teams' strengths into an edge and picks a way of
 * scoring that suits the sport. The season, the play-off and the head-to-head all get their
 * matches here, passing in their own random source, so each call moves that source on.
 */
import { range, sumBy } from 'lodash-es'
import {
  BetlineStatisticMatchStatus,
  BetlineStatisticScoresType,
  BetlineStatisticWinnerType,
} from '@/api/enums/statistics'
import type { LeagueStatisticsTeamFields } from '@/api/types/bet-line/leagueStatistics'
import type { MatchStatisticsMatchFields, MatchStatisticsTeamFields } from '@/api/types/bet-line/matchStatistics'
import type { World } from '@backend/core/world'
import { crestUrlOf } from '@backend/line/catalog/crests'
import type { League } from '@backend/line/catalog/leagues'
import type { Sport } from '@backend/line/catalog/sports'
import type { Team } from '@backend/line/catalog/teams'
import { formatScore, type Score } from '@backend/line/play/outlook'
import type { Random } from '@backend/line/random'

export interface PastMatch {
  teams: [home: Team, away: Team]
  date: number
  score: Score
}

const HOME_ADVANTAGE = 0.2
/** What one side scores in an ordinary match against the clock. */
const USUAL_SCORES: Partial<Record<string, number>> = { IceHockey: 2.8, Basketball: 82, Handball: 28, RugbyLeague: 20 }
const USUAL_GOALS = 1.35

/**
 * Judged by the sport's first unit: whatever is not counted in goals or points is taken as sets.
 */
export const isPlayedInSets = ({ rules }: Sport) => !['goals', 'points'].includes(rules.units[0])

function inventSets({ rules }: Sport, edge: number, random: Random): Score {
  const score: Score = [0, 0]
  // Stops as soon as one side has more than half of the periods: with 3 periods at 2 sets, with 5
  // at 3. The result is therefore never level. With equal teams the edge is 0.2 and the home side
  // takes a set with a chance of 0.55.
  while (Math.max(...score) <= rules.periodCount / 2) score[random.chance(0.5 + edge / 4) ? 0 : 1]++
  return score
}

/**
 * Each side gets a fixed number of attempts whose chances add up to its expected score. At 1.35
 * usual goals there are 7 attempts; an edge of 0.5 gives a lead of about 0.26, so about 1.7 goals
 * are expected at home and 1.0 away. The square root makes the lead relatively smaller in
 * high-scoring sports.
 */
function inventPoints({ family, rules }: Sport, edge: number, random: Random): Score {
  const usual = USUAL_SCORES[family] ?? USUAL_GOALS
  const attempts = range(Math.ceil(usual * 2) + 4)
  const lead = (edge * 0.6) / Math.sqrt(usual)
  const scoreWith = (form: number) => sumBy(attempts, () => Number(random.chance((usual * form) / attempts.length)))
  const [home, away] = [scoreWith(1 + lead), scoreWith(1 - lead)]
  // Where draws are not allowed, a level score goes to the home side by one.
  return [home === away && !rules.hasDraw ? home + 1 : home, away]
}

export function playPastMatch(sport: Sport, teams: PastMatch['teams'], date: number, random: Random): PastMatch {
  const edge = teams[0].strength - teams[1].strength + HOME_ADVANTAGE
  return { teams, date, score: (isPlayedInSets(sport) ? inventSets : inventPoints)(sport, edge, random) }
}

export const isPlayedBy = ({ teams }: PastMatch, team: Team) => teams.some(({ id }) => id === team.id)

/** What the team scored, and what it conceded. */
export function scoreFor({ teams, score: [home, away] }: PastMatch, team: Team): Score {
  // Any team that is not the host is treated as the guest, so callers first make sure with
  // isPlayedBy that it took part.
  return teams[0].id === team.id ? [home, away] : [away, home]
}

export function teamRecord(world: World, { region }: League, { id, name }: Team): LeagueStatisticsTeamFields {
  return { id: String(id), name, logo: crestUrlOf(world, name), sport: region.sport.family, country: region.name }
}

export function sideRecords(world: World, league: League, teams: readonly Team[]): MatchStatisticsTeamFields[] {
  return teams.map((team, side) => ({ ...teamRecord(world, league, team), type: side === 0 ? 'HOME' : 'AWAY' }))
}

function winnerOf([home, away]: Score): BetlineStatisticWinnerType {
  if (home === away) return BetlineStatisticWinnerType.Draw
  return home > away ? BetlineStatisticWinnerType.Host : BetlineStatisticWinnerType.Guest
}

function scoreRecords(sport: Sport, score: Score) {
  const value = formatScore(score)
  if (!isPlayedInSets(sport)) return [{ type: BetlineStatisticScoresType.FullTime, value }]
  const sets = [{ type: BetlineStatisticScoresType.Sets, value }]
  // For sports with games inside sets, one sample set is added, won by whoever won the match.
  return sport.rules.units[1] === 'games'
    ? [{ type: 'Set1', value: score[0] > score[1] ? '6:4' : '3:6' }, ...sets]
    : sets
}

export function matchRecord(
  world: World,
  league: League,
  { teams, date, score }: PastMatch,
): MatchStatisticsMatchFields {
  return {
    id: [date, teams[0].id, teams[1].id].join('-'),
    matchDate: date,
    tournamentName: league.name,
    teams: sideRecords(world, league, teams),
    resultScore: formatScore(score),
    resultScores: scoreRecords(league.region.sport, score),
    winner: winnerOf(score),
    status: BetlineStatisticMatchStatus.COMPLETED,
  }
}
