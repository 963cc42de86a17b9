/*
 * Presents the top events, the data of the card layout and the daily combo as one HomeData. It is
 * ready when all of them are, and the cards count as ready under the other layout.
 */
import { computed } from 'vue'
import { useSportlineTopStore } from '@/sportline/data/top/useSportlineTopStore'
import { useDailyComboStore } from '@/sportline/presentation/daily-combo/useDailyComboStore'
import type { HomeData } from './homeData'
import { useBetSwipeCardsData } from './useBetSwipeCardsData'

/** The data of "/top", in either of its layouts. */
export function useSportlineHome(): HomeData {
  const top = useSportlineTopStore()
  const dailyCombo = useDailyComboStore()
  const cards = useBetSwipeCardsData()

  return {
    isReady: computed(() => top.isReady && cards.isReady.value && dailyCombo.isReady),
    async initialRequests() {
      // `allSettled` keeps a failing store from rejecting the first load.
      await Promise.allSettled([top.initialRequests(), cards.initialRequests(), dailyCombo.initialRequest()])
    },
    async syncBackgroundRequests() {
      // The daily combo is loaded at the start but not refreshed here.
      await Promise.allSettled([top.syncBackgroundRequests({ silent: true }), cards.syncBackgroundRequests()])
    },
    async setBackgroundUpdateEnabled(isEnabled) {
      await Promise.all([top.setBackgroundUpdateEnabled(isEnabled), cards.setBackgroundUpdateEnabled(isEnabled)])
    },
  }
}
