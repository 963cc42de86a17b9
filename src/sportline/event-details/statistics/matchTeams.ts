/*
 * Reads the two sides of a match from its statistics record by their position, host first.
 */
import { computed, toValue } from 'vue'
import type { MatchStatisticsTeamFields } from '@/api/types/bet-line/matchStatistics'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'

export type MatchTeams = readonly [host: MatchStatisticsTeamFields, guest: MatchStatisticsTeamFields]

/** The first two teams of a record; nothing when it has fewer. */
export function useMatchStatisticsTeams(record: OptionalSource<{ teams?: MatchStatisticsTeamFields[] | null }>) {
  const teams = computed<MatchTeams | null>(() => {
    // A missing record and a null list both end up as an empty list, so the check below covers
    // them too.
    const [host, guest] = toValue(record)?.teams ?? []
    return host && guest ? [host, guest] : null
  })
  return { teams }
}
