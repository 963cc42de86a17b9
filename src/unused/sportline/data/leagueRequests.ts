/*
 * Sends two league requests through the GraphQL client, which is looked up on each call.
 */
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getBetlineLeagueStatus, getLeagueBackground } from '@/api/operations/bet-line/leagueStatistics'
import type { LeagueIdInput } from '@/api/types/bet-line/leagueStatistics'
import { group } from '@/sportline/data/queries/statisticsRequests'
import type { SilentInput } from '@/sportline/data/wire/requestInputs'

/**
 * Leaving out the second argument leaves silent undefined, so the request's own default applies.
 */
export function getBetlineLeagueTopBackground(options: LeagueIdInput, { silent }: SilentInput = {}) {
  return getLeagueBackground(useGraphqlClient(), { options }, { silent })
}

/**
 * Unlike the background request, this one also passes the group shared with the statistics
 * requests.
 */
export function getBetlineLeagueStatisticStatus(options: LeagueIdInput, { silent }: SilentInput = {}) {
  return getBetlineLeagueStatus(useGraphqlClient(), { options }, { silent, group })
}
