import { computed } from 'vue'
import { useSportlineEventStatisticStore } from './useSportlineEventStatisticStore'

/** The server's record of the finished match, if it has one. */
export function usePostMatchStatisticRef() {
  const store = useSportlineEventStatisticStore()
  return computed(() => store.betlinePostMatchStatistics || null)
}

export function useHasPostMatchStatisticRef() {
  const store = useSportlineEventStatisticStore()
  return computed(() => !!store.postMatchStatistics)
}
