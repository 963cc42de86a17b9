/*
 * Builds the reward fields of analytics events from a promotion, and accepts a call without one by
 * using an empty record.
 */
import type { Promotion } from '@/api/types/promotions/promotions'
import { getPromotionRewardAnalyticsPayload } from '@/promotions/store/promotionStatus'

/** Dialogs and ratings report every promotion as a "Bonus". */
export function getBonusRewardPayload(promotion: Promotion = {}) {
  // Written last, so it replaces a reward_type from the shared payload.
  return { ...getPromotionRewardAnalyticsPayload(promotion), reward_type: 'Bonus' }
}

export function getCategoryRewardPayload(promotion: Promotion = {}) {
  return { event_label: promotion.categoryId, ...getPromotionRewardAnalyticsPayload(promotion) }
}
