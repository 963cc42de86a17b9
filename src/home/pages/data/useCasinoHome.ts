/*
 * Presents the top events and the daily combo as one HomeData for prefetchHomeData, ready once
 * both stores are.
 */
import { computed } from 'vue'
import { useSportlineTopStore } from '@/sportline/data/top/useSportlineTopStore'
import { useDailyComboStore } from '@/sportline/presentation/daily-combo/useDailyComboStore'
import type { HomeData } from './homeData'

/** The data of "/". */
export function useCasinoHome(): HomeData {
  const top = useSportlineTopStore()
  const dailyCombo = useDailyComboStore()

  return {
    isReady: computed(() => top.isReady && dailyCombo.isReady),
    async initialRequests() {
      // `allSettled` waits for both and swallows a rejection, as HomeData promises; `isReady` then
      // tells whether the data came.
      await Promise.allSettled([top.initialRequests(), dailyCombo.initialRequest()])
    },
    async syncBackgroundRequests() {
      // The daily combo has no part in the refresh.
      await Promise.allSettled([top.syncBackgroundRequests({ silent: true })])
    },
    async setBackgroundUpdateEnabled(isEnabled) {
      await Promise.allSettled([top.setBackgroundUpdateEnabled(isEnabled)])
    },
  }
}
