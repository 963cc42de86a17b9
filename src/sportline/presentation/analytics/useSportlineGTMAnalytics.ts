import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { bbHighlightShownEvent, slotsWidgetViewEvent } from '@/vocabulary/analytics/sportlinePageMetricEvents'

/** The two reports whose record the caller builds. Every other one has a `send…` function of its own. */
export function useSportlineGTMAnalytics() {
  const { pushDL } = useAnalyticsService()

  return {
    pushBBHighlightShownGTMEvent: (record: object) => pushDL(bbHighlightShownEvent, record),
    pushSlotsWidgetView: (record: object) => pushDL(slotsWidgetViewEvent, record),
  }
}
