/*
 * Feeds the promotions block of a home page from the shared promotions store and handles its taps.
 * Showing the page refreshes the store, whose list is filtered into the cards. Tracking of the
 * visible slides and the reports of the taps go out from here too.
 */
import { computed } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { ListedPromotion } from '@/api/types/promotions/promotions'
import { usePromotionsTopStore } from '@/home/pages/data/usePromotionsTopStore'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { onComponentActivated } from '@/kernel/lifecycle/activity'
import { getPromotionRewardAnalyticsPayload } from '@/promotions/store/promotionStatus'
import { getPromotionDetailsLocation } from '@/routing/getPromotionDetailsLocation'
import { useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSwiperIntersectionTracking } from '@/ui-kit/swiper/tracking/useSwiperIntersectionTracking'
import { CommonEvent, MarketingEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'

export function useHomePromotionsBlock() {
  const { $t } = useI18n()
  const { pushDL } = useAnalyticsService()
  const router = useAppRouter()
  const store = usePromotionsTopStore()

  const allPromotionsRoute = { name: RouteName.PROMOTIONS }
  // A promotion that still counts down to its start is left out. The list is also empty before the
  // first load has ended, which is why `isEmpty` asks for `isReady` as well.
  const promotions = computed(() => store.promotions?.filter((item) => !item.isShowStartDateCountdown) ?? [])

  const { onSlideIntersection } = useSwiperIntersectionTracking({
    eventType: BusEvent.PROMOTION_ACTIVITY_EVENT,
    // The filter makes a new array whenever the store's list changes, so the key changes too, even
    // if the cards look the same.
    getResetKey: () => promotions.value,
  })

  async function openPromotion(promotion: ListedPromotion) {
    const location = getPromotionDetailsLocation(promotion)
    // Without a details page the tap does nothing and is not reported.
    if (!location) return
    if (promotion.id)
      useEventsBus().emit(BusEvent.PROMOTION_ACTIVITY_EVENT, { type: 'lead', promotionId: promotion.id })
    // Reported before the navigation. The reward's fields come last, so they would win over a
    // field of the same name.
    pushDL(MarketingEvent.PROMO_CARD_CLICK, {
      event_action: EventActionGoogleAnalytics.PROMO_CARD_CLICK,
      event_label: promotion.categoryId,
      click_text: promotion.name,
      click_url: router.resolve(location).href,
      ...getPromotionRewardAnalyticsPayload(promotion),
    })
    await router.push(location)
  }

  // Only reports the tap; the navigation is left to `openAllPromotions` or to a link with
  // `allPromotionsRoute`.
  function onShowAllClick() {
    pushDL(CommonEvent.ACTION_BUTTON, {
      click_text: $t('TOVU_HOME_HEADING_PROMOTIONS_BTN'),
      click_url: router.resolve(allPromotionsRoute).href,
      event_action: 'Page section all button click',
    })
  }

  // Runs at each showing of the page, yet the store sends a request only when its period is over.
  onComponentActivated(store.syncBackgroundRequests)

  return {
    promotions,
    isEmpty: computed(() => store.isReady && promotions.value.length === 0),
    allPromotionsRoute,
    // Does not report anything; `onShowAllClick` does that.
    openAllPromotions: () => router.push(allPromotionsRoute),
    openPromotion,
    onShowAllClick,
    onSlideIntersection,
  }
}
