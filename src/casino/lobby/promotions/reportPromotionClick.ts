/*
 * Reports a click on a promotion card in two places: a lead on the events bus if the promotion's
 * id is known, and an analytics event in either case. Data from the current promotion list is
 * preferred, with the card's own link and headline as the fallback.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { PromoBannerData } from '@/api/types/banners'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { MarketingEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { useLobbyPromotionsStore } from './useLobbyPromotionsStore'

/**
 * "#/promotions/casino/spring" gives "casino". Empty segments are dropped first, so a trailing
 * slash does not shift the result; a link with fewer than two segments gives undefined.
 */
function getCategoryFromUrl(url?: string | null): string | undefined {
  return url?.split('/').filter(Boolean).at(-2)
}

function getBannerRewardAnalyticsPayload({ headline }: PromoBannerData) {
  return {
    reward_type: undefined,
    reward_id: undefined,
    reward_description: headline ?? undefined,
    status: undefined,
    is_new: false,
    time_to_start: undefined,
    time_to_end: undefined,
  }
}

function getLobbyPromoCardClickData(tile: PromoBannerData) {
  const store = useLobbyPromotionsStore()
  const reward = store.getRewardAnalyticsPayload(tile.url) ?? getBannerRewardAnalyticsPayload(tile)
  const description = reward.reward_description ?? tile.headline ?? undefined
  // The description is written again after the spread, so that reward_description equals
  // click_text even when the reward has none.
  return {
    event_action: 'Promo card click',
    event_label: store.getPromotion(tile.url)?.categoryId ?? getCategoryFromUrl(tile.url),
    click_text: description,
    click_url: tile.url,
    ...reward,
    reward_description: description,
  }
}

export function reportPromotionClick(tile: PromoBannerData): void {
  const promotionId = useLobbyPromotionsStore().getPromotionId(tile.url)
  if (promotionId) useEventsBus().emit(BusEvent.PROMOTION_ACTIVITY_EVENT, { type: 'lead', promotionId })
  useAnalyticsService().pushDL(MarketingEvent.PROMO_CARD_CLICK, getLobbyPromoCardClickData(tile))
}
