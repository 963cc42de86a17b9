import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'

export interface SupportAnalyticsPayload {
  event_action?: string
  event_label?: string
  click_text?: string
  status?: string
}

/** The data-layer events that the support screens share. */
export function useSupportAnalytics() {
  const { pushDL } = useAnalyticsService()
  const pushing = (event: CommonEvent) => (payload: SupportAnalyticsPayload) => pushDL(event, { ...payload })

  return {
    pushSupportAnalytics: pushing(CommonEvent.SUPPORT_INTERACTION),
    pushSupportAnalyticsCtaButton: pushing(CommonEvent.CTA_BUTTON),
    pushSupportAnalyticsActionButton: pushing(CommonEvent.ACTION_BUTTON),
    pushSupportSuccessFeedbackAnalytics: pushing(CommonEvent.SUPPORT_FEEDBACK_SUCCESS),
  }
}
