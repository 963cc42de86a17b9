import { computed } from 'vue'
import type { GetBetlineMatchStatisticsResult } from '@/api/types/bet-line/matchStatistics'
import { useSportlineEventStatisticStore } from './useSportlineEventStatisticStore'

export interface PostMatchProps {
  /** The record of a finished match. */
  postMatchStatistic: GetBetlineMatchStatisticsResult
}

/** The server's record of the finished match, if it has one. */
export function usePostMatchStatisticRef() {
  const store = useSportlineEventStatisticStore()
  return computed(() => store.betlinePostMatchStatistics || null)
}

export function useHasPostMatchStatisticRef() {
  const store = useSportlineEventStatisticStore()
  return computed(() => !!store.postMatchStatistics)
}
