/*
 * Holds the statistics of one league at a time. `open` sets the current league and starts the
 * requests that the settings allow; each goes through `loadRecord`, which merges its answer into
 * the shared `records`. An answer counts only if its league is still the current one when it
 * arrives, so late answers cannot mix two leagues.
 */
import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import type {
  GetLeaguePlayoffResult,
  GetLeagueStatisticsResult,
  GetLeagueTopPlayersResult,
  LeagueIdInput,
  LeagueStandingFields,
} from '@/api/types/bet-line/leagueStatistics'
import { safeParseInt } from '@/kernel/values/numbers'
import {
  getBetlineLeagueData,
  getBetlineLeaguePlayoff,
  getBetlineLeagueStandings,
  getBetlineLeagueStatistics,
  getBetlineLeagueTopPlayers,
} from '@/sportline/data/queries/statisticsRequests'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'
import type { SilentInput } from '@/sportline/data/wire/requestInputs'
import { isStatisticNotFoundError } from '@/sportline/data/wire/SportlineRestErrorCode'
import {
  type LeagueHeaderData,
  parseBetlineLeagueDataResponse,
} from '@/sportline/presentation/statistics/parsing/leagueData'

/** A record that is missing or empty is null. */
interface LeagueRecords {
  /**
   * A key that is absent has had no answer yet.
   */
  leagueData?: LeagueHeaderData | null
  standings?: readonly LeagueStandingFields[] | null
  playoff?: GetLeaguePlayoffResult | null
  topPlayers?: GetLeagueTopPlayersResult | null
  matchesStatistic?: GetLeagueStatisticsResult | null
  matchesResults?: GetLeagueStatisticsResult | null
}

/**
 * Keeps the whole answer if at least one part has an entry. With no scorers and two assists the
 * answer stays; with both lists empty it becomes null. `Object.keys` serves arrays and plain
 * objects alike.
 */
function unlessEmpty<Answer>(answer: Answer, ...parts: (object | null | undefined)[]): Answer | null {
  return parts.some((part) => part && Object.keys(part).length > 0) ? answer : null
}

/** The statistics of the league page, and the season for its header. */
export const useLeagueStatisticStore = defineStore('sportline-league-statistic', () => {
  const settings = useSportlineSettingsStore()
  const records = shallowRef<LeagueRecords>({})
  let currentLeagueId: number | null = null

  async function loadRecord<Answer>(
    request: (input: LeagueIdInput, options: SilentInput) => Promise<Answer>,
    read: (answer: Answer | null) => LeagueRecords,
  ): Promise<void> {
    // Kept from before the request, since `currentLeagueId` may change while it runs.
    const leagueId = currentLeagueId
    if (leagueId === null) return
    const answer = await request({ leagueId }, { silent: true }).catch((error: unknown) => {
      // Statistics that do not exist read as null, and so does any failure for a league already
      // left. Other errors go on to the caller of `open`.
      if (isStatisticNotFoundError(error) || leagueId !== currentLeagueId) return null
      throw error
    })
    // A new object is needed because a shallow ref does not notice changed keys. The old records
    // are read after the wait, so answers that came meanwhile are kept.
    if (leagueId === currentLeagueId) records.value = { ...records.value, ...read(answer) }
  }

  const loadHeader = () => [
    loadRecord(getBetlineLeagueData, (answer) => ({ leagueData: parseBetlineLeagueDataResponse(answer) })),
  ]

  // Calling this starts the requests at once. The last one fills two records from a single answer.
  const loadStatistics = () => [
    loadRecord(getBetlineLeagueStandings, (answer) => ({
      standings: unlessEmpty(answer?.standings, answer?.standings),
    })),
    loadRecord(getBetlineLeaguePlayoff, (answer) => ({ playoff: unlessEmpty(answer, answer?.rounds) })),
    loadRecord(getBetlineLeagueTopPlayers, (answer) => ({
      topPlayers: unlessEmpty(answer, answer?.scorers, answer?.assists),
    })),
    loadRecord(getBetlineLeagueStatistics, (answer) => ({
      matchesStatistic: unlessEmpty(answer, answer?.sum, answer?.average),
      matchesResults: unlessEmpty(answer, answer?.overallResults, answer?.overallGoals),
    })),
  ]

  /** Each record shows as it comes, whatever becomes of the others. The same league keeps its records meanwhile. */
  async function open(id: string | null): Promise<void> {
    const leagueId = safeParseInt(id)
    // A null id clears the records too, and `loadRecord` then asks for nothing.
    if (leagueId !== currentLeagueId) records.value = {}
    currentLeagueId = leagueId
    await Promise.all([
      ...(settings.isLeagueHeaderDataRequestEnabled ? loadHeader() : []),
      ...(settings.isLeagueStatisticEnabled ? loadStatistics() : []),
    ])
  }

  return { records, open }
})
