/*
 * Exposes match and league statistics as operations of one subject. Each operation first resolves
 * its id to a league or match that has the wanted kind of record, and only then calls the function
 * that builds the answer. A missing subject and one without such records end in the same error, so
 * the caller cannot tell them apart. Requests by match may also lead on to its league, whose own
 * check then applies.
 */
import type { EventIdInput } from '@/api/types/bet-line/favorites'
import type {
  GetBetlineLeagueStatusResult,
  GetLeagueBackgroundResult,
  LeagueIdInput,
} from '@/api/types/bet-line/leagueStatistics'
import { defineSubject } from '@backend/core/defineSubject'
import { OperationError } from '@backend/core/OperationError'
import type { World } from '@backend/core/world'
import type { League } from '@backend/line/catalog/leagues'
import { esports } from '@backend/line/catalog/sports'
import { SPORTS } from '@backend/line/fixtures'
import { isEnded, type LineEvent } from '@backend/line/lineEvent'
import { findEvent, findLeague } from '@backend/line/selections'
import { headToHead } from './headToHead'
import { leagueData, seasonFigures, standings, topPlayers } from './leagueRecords'
import { matchReport } from './matchReport'
import { playoff } from './playoff'

const isCovered = ({ region: { sport } }: League) => sport !== esports && !sport.isVirtual
const isFootball = ({ region }: League) => region.sport.id === SPORTS.football.id

/** Which leagues have each kind of record. */
const COVERAGE = {
  // This kind adds no condition of its own, so a league passes with isCovered alone.
  data: () => true,
  standings: ({ region }) => !!region.sport.teamEndings,
  playoff: ({ isCup }) => !!isCup,
  topPlayers: isFootball,
  statistics: isFootball,
} satisfies Record<string, (league: League) => boolean>

const notFound = () => new OperationError('UNKNOWN_EVENT_ID', 'There are no such statistics')

/**
 * The order matters: the league must be found before its sport can be tested, and the kind is
 * checked last.
 */
function requireLeague(world: World, id: number, kind: keyof typeof COVERAGE): League {
  const league = findLeague(world, id)
  if (!league || !isCovered(league) || !COVERAGE[kind](league)) throw notFound()
  return league
}

function requireMatch(world: World, id: number): LineEvent {
  const event = findEvent(world, id)
  // A match with few or no markets is too small for the provider.
  if (!event || event.isOutright || event.restriction || !isCovered(event.league)) throw notFound()
  return event
}

/**
 * Swaps the arguments: operations receive the input first and the world second, while the builders
 * take the world and a league already checked for this kind.
 */
function byLeague<Answer>(kind: keyof typeof COVERAGE, answer: (world: World, league: League) => Answer) {
  return ({ leagueId }: LeagueIdInput, world: World) => answer(world, requireLeague(world, leagueId, kind))
}

/** The statistics of matches and leagues. A match has its report once it has ended. */
export const statistics = defineSubject({
  name: 'statistics',

  siteConfig: {
    sportLine: {
      sportEventStatisticsEnabled: true,
      sportLeagueStatisticsEnabled: true,
      leagueHeaderDataRequestEnabled: true,
    },
  },

  operations: {
    getLeagueData: byLeague('data', leagueData),
    getLeagueStandingsByLeagueId: byLeague('standings', standings),
    getLeaguePlayoffByLeagueId: byLeague('playoff', playoff),
    getBetlineLeagueTopPlayers: byLeague('topPlayers', topPlayers),
    getLeagueStatisticsByLeagueId: byLeague('statistics', seasonFigures),
    getLeagueBackground: byLeague('data', (): GetLeagueBackgroundResult => ({ img: null })),
    getBetlineLeagueStatus: byLeague('data', (_, league): GetBetlineLeagueStatusResult => ({
      enabledEntities: Object.entries(COVERAGE).flatMap(([kind, covers]) => (covers(league) ? [kind] : [])),
    })),

    // Unlike the match report, this is also open to matches that have not ended.
    getBetlineMatchEventStatistics: ({ eventId }: EventIdInput, call) => headToHead(call, requireMatch(call, eventId)),

    // The match check alone is not enough: a covered match can belong to a league without a table,
    // so the league is looked up again under the standings kind.
    getBetlineLeagueStandings({ eventId }: EventIdInput, call) {
      return standings(call, requireLeague(call, requireMatch(call, eventId).league.id, 'standings'))
    },

    getBetlineMatchStatistics({ eventId }: EventIdInput, call) {
      const event = requireMatch(call, eventId)
      // The report describes a final score, so a match still to come or in play gets the same
      // error as an unknown one.
      if (!isEnded(event)) throw notFound()
      return matchReport(call, event)
    },
  },
})
