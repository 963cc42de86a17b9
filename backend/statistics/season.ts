import { memoize, orderBy, range, sumBy } from 'lodash-es'
import { DAY_MS } from '@/kernel/time/durations'
import { defineState, type World } from '@backend/core/world'
import type { League } from '@backend/line/catalog/leagues'
import type { Team } from '@backend/line/catalog/teams'
import { itemAt } from '@backend/line/itemAt'
import { createRandom } from '@backend/line/random'
import { isPlayedBy, type PastMatch, playPastMatch, scoreFor } from './pastMatches'

export const WEEK_MS = 7 * DAY_MS
const ROUNDS_PLAYED = 16
const SEASON_WEEKS = 40
/** A cup's league phase ended this long ago; its play-off has followed. */
export const PLAYOFF_WEEKS = 7

/** The circle method: the first team stays, and the others move on by one seat each round. */
function pairsOfRound(teams: Team[], round: number): PastMatch['teams'][] {
  const last = teams.length - 1
  const seat = (index: number) => itemAt(teams, index === 0 ? 0 : 1 + ((index - 1 + round) % last))
  return range(Math.floor(teams.length / 2)).map((index) =>
    round % 2 === 0 ? [seat(index), seat(last - index)] : [seat(last - index), seat(index)],
  )
}

export function sumUp(matches: readonly PastMatch[], team: Team) {
  const scores = matches.filter((match) => isPlayedBy(match, team)).map((match) => scoreFor(match, team))
  const wins = scores.filter(([own, other]) => own > other).length
  const draws = scores.filter(([own, other]) => own === other).length
  return {
    team,
    played: scores.length,
    wins,
    draws,
    losses: scores.length - wins - draws,
    scored: sumBy(scores, ([own]) => own),
    conceded: sumBy(scores, ([, other]) => other),
    points: wins * 3 + draws,
  }
}

function playSeason(league: League, now: number) {
  const random = createRandom(league.id)
  const teams = league.teams()
  const start = now - (ROUNDS_PLAYED + (league.isCup ? PLAYOFF_WEEKS : 0)) * WEEK_MS
  const end = start + SEASON_WEEKS * WEEK_MS
  const matches = range(ROUNDS_PLAYED).flatMap((round) =>
    pairsOfRound(teams, round).map((pair) => playPastMatch(league.region.sport, pair, start + round * WEEK_MS, random)),
  )
  const rows = teams.map((team) => sumUp(matches, team))
  const years = new Set([start, end].map((time) => new Date(time).getUTCFullYear()))
  return {
    start,
    end,
    /** "2026" or "2026/27". */
    year: [...years].map((year, index) => (index === 0 ? year : year % 100)).join('/'),
    rounds: ROUNDS_PLAYED,
    /** Oldest first. */
    matches,
    table: orderBy(rows, ['points', (row) => row.scored - row.conceded, 'scored'], ['desc', 'desc', 'desc']),
  }
}

const useSeasons = defineState((world) => memoize((league: League) => playSeason(league, world.now())))

/** The season so far. The table, the teams' form and the league's figures are all worked out from it, so they agree. */
export const seasonOf = (world: World, league: League) => useSeasons(world)(league)
