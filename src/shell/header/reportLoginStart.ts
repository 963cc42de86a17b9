import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { TargetParamEnter } from '@/vocabulary/analytics/clickMapTargets'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'

/** Reports a tap on a login button; `enter` and `label` name its place to the two analytics systems. */
export function reportLoginStart(enter: TargetParamEnter, label: string): void {
  const analytics = useAnalyticsService()
  analytics.clickMap({ enter })
  analytics.pushDL(CommonEvent.CTA_BUTTON, {
    click_text: 'LOGIN',
    event_action: EventActionGoogleAnalytics.LOGIN_START_CLICK,
    event_label: label,
  })
}
