/*
 * Turns a coupon card's state into a status string for analytics and sends coupon button clicks to
 * the data layer. Callers holding a full promotion convert it with `toReportedCampaign` before
 * calling `reportCouponClick`.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { Promotion } from '@/api/types/promotions/promotions'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'

type StatusFlag = 'isParticipating' | 'isCouponCollection' | 'isDrawing' | 'hasPrizes' | 'hasSuperPrize'

export function getCouponCardAnalyticsStatus(flags: Record<StatusFlag, boolean>): string {
  // The order sets the priority: a participant with both `isCouponCollection` and `hasPrizes` set
  // is reported as "Coupon collection", not "Winner". The super prize counts only when `hasPrizes`
  // is set too.
  if (!flags.isParticipating) return 'Not participate'
  if (flags.isCouponCollection) return 'Coupon collection'
  if (flags.isDrawing) return 'Drawing'
  if (!flags.hasPrizes) return 'No win'
  return flags.hasSuperPrize ? 'Winner super coupon' : 'Winner'
}

export interface ReportedCampaign {
  campaignId?: number | null
  promotion?: Pick<Promotion, 'name' | 'promotionType'> | null
}

export const toReportedCampaign = (promotion: Promotion): ReportedCampaign => ({
  campaignId: promotion.couponDetails?.campaignId,
  promotion,
})

export function reportCouponClick(
  event: CommonEvent,
  { campaignId, promotion }: ReportedCampaign,
  fields: { click_text: string; event_label: string; [more: string]: unknown },
): void {
  // The caller's fields are spread last, so one with the same key replaces the value set here. A
  // missing promotion leaves its fields undefined, and the event is still sent.
  useAnalyticsService().pushDL(event, {
    event_action: EventActionGoogleAnalytics.PROMO_COUPON_BUTTON_CLICK,
    reward_type: promotion?.promotionType,
    reward_id: campaignId,
    reward_description: promotion?.name,
    ...fields,
  })
}
