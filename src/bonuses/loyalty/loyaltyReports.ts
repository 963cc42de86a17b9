/*
 * Passes the loyalty screens' events on to the analytics service, as data-layer records or as
 * clicks on its map, and keeps the labels that several of those screens share.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { CommonEvent, MarketingEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'

export const POINTS_LABEL = 'Loyalty points modal'

export const BONUS_EXCHANGE = {
  event_action: EventActionGoogleAnalytics.LOYALTY_EXCHANGE_COMPLETION,
  event_label: 'Bonus exchange',
}

export function reportLoyalty(event: CommonEvent | MarketingEvent, fields: object): void {
  // The fields are spread last, so an `event` among them would replace the name in the record.
  useAnalyticsService().pushDL(event, { event, ...fields })
}

export function reportShopClick(orvoshop: string): void {
  useAnalyticsService().clickMap({ orvoshop })
}
