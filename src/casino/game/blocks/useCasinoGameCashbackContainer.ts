/*
 * Feeds the cashback widget of a game from the cashback store, for a logged-in customer on a site
 * that has the widget enabled. The store is asked before mounting and again when `hideWidget`
 * runs, and the computed values pass its state on to the view.
 */
import { useAppRouter } from '@/routing/useAppRouter'
import { useCashbackStore } from '@/bonuses/cashback/useCashbackStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { computed, onBeforeMount } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { getPromotionDetailsLocation } from '@/routing/getPromotionDetailsLocation'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'

export function useCasinoGameCashbackContainer() {
  const router = useAppRouter()
  const cashback = useCashbackStore()
  const siteConfig = useSiteConfigStore()
  const { isLoggedIn } = useIsLoggedIn()

  // Computed, so a logout hides a widget that is already on the page.
  const isEnabled = computed(() => isLoggedIn.value && !!siteConfig.isTovuBonusCashbackWidgetEnabled)

  async function onBalanceClick(): Promise<void> {
    const location = getPromotionDetailsLocation({
      categoryId: cashback.cashbackPromotionCategoryId,
      actionUrl: cashback.cashbackPromotionUrl,
    })
    // A click that leads nowhere is not reported either.
    if (!location) return
    useAnalyticsService().pushDL(CommonEvent.CTA_BUTTON, {
      event_action: 'Bonus wallet button click',
      event_label: 'Game cashback bonus balance',
    })
    await router.push(location)
  }

  // A round that has ended on the device comes back as ended, so this cannot go round in circles.
  function hideWidget(): Promise<void> {
    // Set before the request, so that the answer can have the last word on whether a cashback is
    // active.
    cashback.setCashbackActive(false)
    return cashback.getCashback()
  }

  // Checked once: a login that comes after mounting starts no request here.
  onBeforeMount(() => isEnabled.value && cashback.getCashback())

  return {
    isVisible: computed(() => isEnabled.value && cashback.isCurrentCashback),
    cashbackAmount: computed(() => cashback.cashbackAmount),
    timestamp: computed(() => cashback.timestampEndDate),
    onBalanceClick,
    hideWidget,
  }
}
