import { mapValues } from 'lodash-es'
import { useGraphqlClient } from '@/api/connection/apiClients'
import {
  getBetlineLeagueStandings as getEventLeagueStandings,
  getLeagueData,
  getLeaguePlayoffByLeagueId,
  getLeagueStandingsByLeagueId,
  getLeagueStatisticsByLeagueId,
  getBetlineLeagueTopPlayers as getLeagueTopPlayers,
} from '@/api/operations/bet-line/leagueStatistics'
import { getBetlineMatchEventStatistics, getBetlineMatchStatistics } from '@/api/operations/bet-line/matchStatistics'
import type { EventIdInput } from '@/api/types/bet-line/favorites'
import type { LeagueIdInput } from '@/api/types/bet-line/leagueStatistics'
import { isArray, isRecord } from '@/kernel/guards/guards'
import type { SilentInput } from '@/sportline/data/wire/requestInputs'

/** Statistics travel in batches of their own, so that they hold up nothing else. */
export const group = 's24'

/** A list can hold `null` for a record that the provider could not give, and one of them must not blank a whole view. */
function dropMissingRecords<Answer>(answer: Answer): Answer
function dropMissingRecords(value: unknown): unknown {
  if (isArray(value)) {
    // In a list of numbers the place tells the side.
    const isOfRecords = value.every((item) => item === null || isRecord(item))
    return isOfRecords ? value.filter((item) => item !== null).map((item) => dropMissingRecords(item)) : value
  }
  if (!isRecord(value)) return value
  // The same goes for the two teams, of which one alone would pass for the host.
  return mapValues(value, (member, name) =>
    name === 'teams' && isArray(member) && member.includes(null) ? [] : dropMissingRecords(member),
  )
}

export function getBetlineLeagueData(options: LeagueIdInput, { silent }: SilentInput = {}) {
  return getLeagueData(useGraphqlClient(), { options }, { silent, group })
}

export function getBetlineLeaguePlayoff(options: LeagueIdInput, { silent }: SilentInput = {}) {
  return getLeaguePlayoffByLeagueId(useGraphqlClient(), { options }, { silent, group }).then(dropMissingRecords)
}

/** The table of a league, or of the league that an event belongs to. */
export function getBetlineLeagueStandings(options: LeagueIdInput | EventIdInput, { silent }: SilentInput = {}) {
  const answer =
    'leagueId' in options
      ? getLeagueStandingsByLeagueId(useGraphqlClient(), { options }, { silent, group })
      : getEventLeagueStandings(useGraphqlClient(), { options }, { silent, group })
  return answer.then(dropMissingRecords)
}

export function getBetlineLeagueTopPlayers(options: LeagueIdInput, { silent }: SilentInput = {}) {
  return getLeagueTopPlayers(useGraphqlClient(), { options }, { silent, group }).then(dropMissingRecords)
}

/** Before a match: the teams' recent results and their head-to-head record. */
export function getBMEventStatistics(options: EventIdInput, { silent }: SilentInput = {}) {
  return getBetlineMatchEventStatistics(useGraphqlClient(), { options }, { silent, group }).then(dropMissingRecords)
}

/** After a match: its goals, cards and figures. */
export function getBMStatistics(options: EventIdInput, { silent }: SilentInput = {}) {
  return getBetlineMatchStatistics(useGraphqlClient(), { options }, { silent, group }).then(dropMissingRecords)
}

export function getBetlineLeagueStatistics(options: LeagueIdInput, { silent }: SilentInput = {}) {
  return getLeagueStatisticsByLeagueId(useGraphqlClient(), { options }, { silent, group }).then(dropMissingRecords)
}
