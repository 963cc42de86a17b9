/*
 * Pushes partner clicks to the analytics data layer; reportAs fixes the event, so callers pass
 * only the click text and action.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'

const reportAs = (event: CommonEvent) => (clickText: string, action: string) =>
  useAnalyticsService().pushDL(event, { click_text: clickText, event_action: action })

export const reportPartnerAction = reportAs(CommonEvent.ACTION_BUTTON)
export const reportPartnerCta = reportAs(CommonEvent.CTA_BUTTON)
