/*
 * Plays a cup's knockout rounds from the final table of its league phase and leaves the final
 * still to come. Each round pairs neighbours in the list of teams, and its winners, kept in the
 * same order, become the list for the next: 16, 8, 4, then the 2 finalists. The rounds must
 * therefore be built in order, and before the final.
 */
import { chunk } from 'lodash-es'
import type { GetLeaguePlayoffResult, LeaguePlayoffBlock } from '@/api/types/bet-line/leagueStatistics'
import { DAY_MS } from '@/kernel/time/durations'
import type { World } from '@backend/core/world'
import type { League } from '@backend/line/catalog/leagues'
import type { Team } from '@backend/line/catalog/teams'
import { itemAt } from '@backend/line/itemAt'
import { formatScore } from '@backend/line/play/outlook'
import { createRandom } from '@backend/line/random'
import { matchRecord, playPastMatch, sideRecords, teamRecord } from './pastMatches'
import { PLAYOFF_WEEKS, seasonOf, sumUp, WEEK_MS } from './season'

/** Places of the table, ordered so that the best meet last. */
const SEEDS = [1, 16, 8, 9, 4, 13, 5, 12, 2, 15, 7, 10, 3, 14, 6, 11]
const PLAYED_ROUNDS = ['Round of 16', 'Quarter-finals', 'Semi-finals']

export const PLAYOFF_TEAMS = SEEDS.length

/** Everything but the final has been played. Clubs meet twice, single players once. */
export function playoff(world: World, league: League): GetLeaguePlayoffResult {
  const { sport } = league.region
  const { table, year } = seasonOf(world, league)
  // The season is played with the plain league id; the minus sign gives the play-off a different
  // seed.
  const random = createRandom(-league.id)
  const participants = (teams: Team[], winner?: Team) =>
    teams.map((team) => ({ winner: team === winner, team: teamRecord(world, league, team) }))

  function playTie(first: Team, second: Team, date: number) {
    const legs = [playPastMatch(sport, [first, second], date, random)]
    if (sport.teamEndings) legs.push(playPastMatch(sport, [second, first], date + WEEK_MS, random))
    // A level tie is decided by one more goal in its last match.
    const level = sumUp(legs, first)
    // The goal goes to the host of the last match. Over two legs that is the second team: 2:1 and
    // then 1:0 for it make 2:2, the second leg becomes 2:0, and it goes through 3:2. It has to be
    // added before the totals and the match records are made, so that both show it.
    if (level.scored === level.conceded) itemAt(legs, -1).score[0]++
    const { scored, conceded } = sumUp(legs, first)
    const winner = scored > conceded ? first : second
    const block: LeaguePlayoffBlock = {
      blockId: `${first.id}-${second.id}`,
      matchesInRound: legs.length,
      result: formatScore([scored, conceded]),
      matches: legs.map((leg) => matchRecord(world, league, leg)),
      participants: participants([first, second], winner),
    }
    return { winner, block }
  }

  // Neighbours meet first, 1 with 16 and 8 with 9, and their winners play each other next. Seeds 1
  // and 2 are in different halves. The table needs at least 16 rows.
  let teams = SEEDS.map((place) => itemAt(table, place - 1).team)
  const rounds = PLAYED_ROUNDS.map((description, index) => {
    // Rounds begin 7, 5 and 3 weeks ago. The two-week step leaves room for a second leg one week
    // after the first.
    const date = world.now() - (PLAYOFF_WEEKS - index * 2) * WEEK_MS
    const ties = chunk(teams, 2).map((pair) => playTie(itemAt(pair, 0), itemAt(pair, 1), date))
    teams = ties.map(({ winner }) => winner)
    return {
      order: index + 1,
      description,
      blocks: ties.map(({ block }, at) => Object.assign(block, { order: at + 1 })),
    }
  })

  // No winner is passed, so neither finalist is marked as one.
  const final: LeaguePlayoffBlock = {
    blockId: 'final',
    order: 1,
    matchesInRound: 1,
    matches: [{ id: 'final', matchDate: world.now() + 10 * DAY_MS, teams: sideRecords(world, league, teams) }],
    participants: participants(teams),
  }
  const currentCupRound = rounds.length + 1
  return {
    id: String(league.id),
    name: `${league.name} ${year}`,
    currentCupRound,
    rounds: [...rounds, { order: currentCupRound, description: 'Final', blocks: [final] }],
  }
}
