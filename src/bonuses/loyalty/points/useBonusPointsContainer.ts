/*
 * Prepares the points store for the block that shows a customer's balance and the way to the next
 * exchange. Mounting it loads the points, and the computed values then decide whether the block is
 * shown, awaited or absent, and where a press on it leads.
 */
import { computed, onMounted, ref } from 'vue'
import { useAppRouter } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { bonusCurrency } from '@/stores/money/Currency'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useBonusLoyaltyStore } from './useBonusLoyaltyStore'

export function useBonusPointsContainer() {
  const router = useAppRouter()
  const siteConfig = useSiteConfigStore()
  const points = useBonusLoyaltyStore()
  const formatMoney = useFormatMoney()
  const { isLoggedIn } = useIsLoggedIn()

  const isLoading = ref(true)
  const isOffered = computed(() => isLoggedIn.value && !!siteConfig.loyaltyProgramEgsStatus)
  // `progress` is a fraction of the way to the threshold, so 1 means it has been reached.
  const canExchange = computed(() => points.progress >= 1)

  onMounted(async () => {
    try {
      // Unforced, so points that have already been answered are not asked for again.
      if (isLoggedIn.value) await points.fetchBonusLoyalty()
    } finally {
      // A failed load has to end the waiting too, or the place of the block would be held for
      // good.
      isLoading.value = false
    }
  })

  return {
    canExchange,
    isShown: computed(() => isOffered.value && points.bonusLoaded),
    /** The points are on the way, and their place is held. */
    isAwaited: computed(() => isOffered.value && isLoading.value),
    percentage: computed(() => (points.progress > 0 && Number.parseInt(points.progressPercentString, 10)) || 0),
    balance: computed(() => formatMoney(points.amountNumber, { currency: bonusCurrency, hideCurrency: true })),
    missingPoints: computed(() =>
      formatMoney(points.remainingAmountNumber, { currency: bonusCurrency, roundUpLoyaltyPoints: true }),
    ),
    open: () => router.push({ name: canExchange.value ? RouteName.BONUS_WITHDRAWALS : RouteName.LOYALTY_PROGRAM }),
  }
}
