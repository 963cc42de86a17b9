/*
 * Connects the statistics store to the life of the league page and derives what the page shows
 * from the records.
 */
import { computed } from 'vue'
import { onComponentActivated, watchWhenActive } from '@/kernel/lifecycle/activity'
import { useProvideSendStatisticsExpandClickAnalytics } from '@/sportline/presentation/analytics/detailsHooks'
import { useLeagueStatisticStore } from './useLeagueStatisticStore'

/** Loads the statistics of the league that the page shows, each time it is shown. */
export function useLeaguePageStatistics(leagueId: () => string | null) {
  const store = useLeagueStatisticStore()
  // The id is read at each call, so a kept page opens its present league.
  const open = () => void store.open(leagueId())

  useProvideSendStatisticsExpandClickAnalytics({ leagueId })
  onComponentActivated(open)
  watchWhenActive(leagueId, open)

  // `leagueData` is blanked in a copy, so a header alone does not count as statistics.
  return {
    leagueData: computed(() => store.records.leagueData),
    hasStatistics: computed(() => Object.values({ ...store.records, leagueData: null }).some(Boolean)),
  }
}
