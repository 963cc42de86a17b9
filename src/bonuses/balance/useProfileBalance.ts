/*
 * Loads the cashback and the loyalty points when the profile page mounts, and picks the layout
 * from what the customer has. The layout is computed, so it changes as those answers arrive.
 */
import { computed, onMounted } from 'vue'
import { useCashbackStore } from '@/bonuses/cashback/useCashbackStore'
import { useBonusLoyaltyStore } from '@/bonuses/loyalty/points/useBonusLoyaltyStore'
import { BalanceMode } from '@/bonuses/wallets/BalanceMode'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

const MODE_BY_COUNT = [BalanceMode.Single, BalanceMode.Multiple]

/** How the profile page lays out the customer's money, and what it loads for that. */
export function useProfileBalance() {
  const siteConfig = useSiteConfigStore()
  const bonuses = useBonusStore()
  const cashback = useCashbackStore()
  const points = useBonusLoyaltyStore()

  onMounted(() => {
    // Each load catches its own failure, so one that fails does not stop the other.
    if (siteConfig.isTovuBonusCashbackWidgetEnabled) cashback.getCashback(true).catch(reportQuietly)
    points.fetchBonusLoyalty(undefined, true).catch(reportQuietly)
  })

  return {
    balanceMode: computed(() => {
      const { length } = [bonuses.bonusCbc, bonuses.bonusSbc, cashback.isCashbackAvailable].filter(Boolean)
      // None gives Single and one gives Multiple. Two or three lie past the end of the array and
      // fall back to Slider.
      return MODE_BY_COUNT[length] ?? BalanceMode.Slider
    }),
  }
}
