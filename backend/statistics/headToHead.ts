/*
 * Builds the head-to-head answer for a match from the league's season plus invented older
 * meetings, with wins and goals counted from the first team's side. The lists show only the newest
 * few matches, while the totals take in each meeting. The summary part is shared with the match
 * report.
 */
import { range } from 'lodash-es'
import type { GetBetlineMatchEventStatisticsResult } from '@/api/types/bet-line/matchStatistics'
import type { World } from '@backend/core/world'
import type { Team } from '@backend/line/catalog/teams'
import { itemAt } from '@backend/line/itemAt'
import type { LineEvent } from '@backend/line/lineEvent'
import { createRandom } from '@backend/line/random'
import { isPlayedBy, matchRecord, type PastMatch, playPastMatch, sideRecords } from './pastMatches'
import { seasonOf, sumUp, WEEK_MS } from './season'

const MATCHES_LISTED = 5
const EARLIER_MEETINGS = 11
const HALF_YEAR_MS = 26 * WEEK_MS

export function matchSummary(world: World, { id, kickoff, league, teams }: LineEvent) {
  return {
    id: String(id),
    matchDate: kickoff,
    family: league.region.sport.family,
    teams: sideRecords(world, league, teams),
  }
}

export function headToHead(world: World, event: LineEvent): GetBetlineMatchEventStatisticsResult {
  const { league } = event
  const [host, guest] = [itemAt(event.teams, 0), itemAt(event.teams, 1)]
  const season = seasonOf(world, league)
  const random = createRandom(host.id * guest.id)

  // Season matches run oldest first. filter has already made a new array, so reverse leaves the
  // shared season untouched.
  const latestOf = (team: Team) => season.matches.filter((match) => isPlayedBy(match, team)).reverse()
  // Newest first: back 1 falls 26 to 23 weeks before the season's start, back 2 falls 52 to 49, so
  // the random shift cannot change the order. The year of the first meeting is read from the last
  // item and relies on this.
  const earlier = range(1, EARLIER_MEETINGS + 1).map((back) => {
    const date = season.start - back * HALF_YEAR_MS + random.pick([0, 1, 2, 3]) * WEEK_MS
    return playPastMatch(league.region.sport, back % 2 === 0 ? [host, guest] : [guest, host], date, random)
  })
  const meetings = [...latestOf(host).filter((match) => isPlayedBy(match, guest)), ...earlier]
  const { played, draws, wins, losses, scored, conceded } = sumUp(meetings, host)
  const list = (matches: PastMatch[]) =>
    matches.slice(0, MATCHES_LISTED).map((match) => matchRecord(world, league, match))

  return {
    ...matchSummary(world, event),
    joinMatches: list(meetings),
    homeMatches: list(latestOf(host)),
    awayMatches: list(latestOf(guest)),
    scores24Head2Head: {
      firstMatchYear: new Date(itemAt(meetings, -1).date).getUTCFullYear(),
      total: played,
      draws,
      wins: [wins, losses],
      goals: [scored, conceded],
    },
  }
}
