/*
 * Turns a league's season into the answers for its header, table, best players and overall
 * figures. Each function reads the same season through seasonOf, so played matches and goals agree
 * between the answers. Only the players' values are drawn at random on top of it, scaled from
 * their club's goals. Play-off matches of a cup are not part of these figures.
 */
import { countBy, mapValues, orderBy, sumBy } from 'lodash-es'
import type {
  GetLeagueDataResult,
  GetLeagueStandingsResult,
  GetLeagueStatisticsResult,
  GetLeagueTopPlayersResult,
} from '@/api/types/bet-line/leagueStatistics'
import type { World } from '@backend/core/world'
import { crestUrlOf } from '@backend/line/catalog/crests'
import type { League } from '@backend/line/catalog/leagues'
import { formatScore } from '@backend/line/play/outlook'
import { createRandom } from '@backend/line/random'
import { teamRecord } from './pastMatches'
import { PLAYOFF_TEAMS } from './playoff'
import { seasonOf } from './season'
import { playerOf } from './squads'

const TOP_PLAYERS = 10
const MATCH_MINUTES = 90

type Zone = [firstPlace: number, lastPlace: number, promotionId: string, promotionName: string]

/**
 * Bounds are inclusive and the ranges do not overlap, so at most one zone fits a place. Places 7
 * to 17 belong to none.
 */
const LEAGUE_ZONES: Zone[] = [
  [1, 3, '1', 'Champions Trophy'],
  [4, 4, '2', 'Champions Trophy qualification'],
  [5, 6, '3', 'Continental Cup'],
  [18, 18, '8', 'Relegation play-off'],
  [19, 20, '7', 'Relegation'],
]
const CUP_ZONES: Zone[] = [[1, PLAYOFF_TEAMS, '28', 'Play-off']]

export function leagueData(world: World, league: League): GetLeagueDataResult {
  const { start, end, year } = seasonOf(world, league)
  return {
    id: league.id,
    family: league.region.sport.family,
    country: { name: league.region.name },
    currentSeasonStart: start,
    currentSeasonEnd: end,
    currentSeasonYear: year,
  }
}

export function standings(world: World, league: League): GetLeagueStandingsResult {
  const { table, year, rounds } = seasonOf(world, league)
  const zones = league.isCup ? CUP_ZONES : LEAGUE_ZONES
  return {
    standings: table.map((row, index) => {
      const place = index + 1
      // Outside the zones find gives undefined, and the empty array then leaves both promotion
      // fields undefined instead of failing in the destructuring.
      const [, , promotionId, promotionName] = zones.find(([first, last]) => place >= first && place <= last) ?? []
      return {
        leagueTableId: String(league.id),
        leagueTableName: league.isCup ? 'League phase' : league.name,
        leagueTableRound: String(rounds),
        leagueTableType: 'total',
        seasonName: `${league.name} ${year}`,
        seasonYear: year,
        sortPositionTotal: String(place),
        matchesTotal: String(row.played),
        winTotal: String(row.wins),
        drawTotal: String(row.draws),
        lossTotal: String(row.losses),
        pointsTotal: String(row.points),
        goalsTotal: formatScore([row.scored, row.conceded]),
        promotionId,
        promotionName,
        team: teamRecord(world, league, row.team),
      }
    }),
  }
}

export function topPlayers(world: World, league: League): GetLeagueTopPlayersResult {
  const random = createRandom(league.id)

  /** Each club's player at that place of the squad has about `share` of its goals. */
  function rank(place: number, share: number, position: string) {
    // A club with 30 goals and a share of 0.36 gives its player about 10.8, varied by up to 30
    // percent either way, so a value of roughly 8 to 14. The draws follow the table's row order
    // and come from one random source for both lists, so a change of order changes the figures.
    const players = seasonOf(world, league).table.map(({ team, played, scored }) => {
      const player = playerOf(team, place)
      return {
        name: player.playerName,
        player: { ...player, logo: crestUrlOf(world, player.playerName) },
        team: teamRecord(world, league, team),
        position,
        positionFull: position,
        positionShort: position.charAt(0),
        matchesPlayed: played - random.pick([0, 0, 1, 2]),
        value: Math.round(scored * share * random.between(0.7, 1.3)),
      }
    })
    // The sort is stable: players with equal values keep the order of their clubs in the table,
    // yet still get different rankings.
    return orderBy(players, 'value', 'desc')
      .slice(0, TOP_PLAYERS)
      .map((player, index) => Object.assign(player, { ranking: index + 1 }))
  }

  return { scorers: rank(0, 0.36, 'Forward'), assists: rank(4, 0.24, 'Midfielder') }
}

export function seasonFigures(world: World, league: League): GetLeagueStatisticsResult {
  const scores = seasonOf(world, league).matches.map(({ score }) => score)
  const count = scores.length
  // For wins, overall is the number of matches with a winner, since draws count for neither side.
  const ofSides = (home: number, away: number) => ({ home, away, overall: home + away })
  // Flattens the sides into the answer's key names: win with home, away and overall becomes
  // win_home, win_away and win_overall.
  const named = (name: string, figures: Record<string, number>) =>
    Object.fromEntries(Object.entries(figures).map(([side, figure]) => [`${name}_${side}`, figure]))

  const wins = ofSides(
    sumBy(scores, ([home, away]) => Number(home > away)),
    sumBy(scores, ([home, away]) => Number(home < away)),
  )
  const goals = ofSides(
    sumBy(scores, ([home]) => home),
    sumBy(scores, ([, away]) => away),
  )
  const totals = { ...named('win', wins), ...named('goals', goals) }
  // Playing time divided by goals: 160 matches with 240 home goals give 160 * 90 / 240, one home
  // goal every 60 minutes.
  const minutesPerGoal = mapValues(goals, (total) => (count * MATCH_MINUTES) / total)
  // Spreads the average goals evenly over the match. With 1.5 goals a match the first comes at 90
  // / 2.5, minute 36; the added 1 puts it at minute 90 when there are no goals.
  const firstGoalMinute = mapValues(goals, (total) => MATCH_MINUTES / (total / count + 1))

  return {
    sum: { matchesCount_overall: count, ...totals, ...named('timeToGoal', minutesPerGoal) },
    average: { ...mapValues(totals, (total) => total / count), ...named('firstGoalTime', firstGoalMinute) },
    overallResults: countBy(scores, formatScore),
    overallGoals: countBy(scores, ([home, away]) => home + away),
  }
}
