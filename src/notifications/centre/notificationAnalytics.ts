/*
 * Sends a notification event to the analytics service, with the title and button text when they
 * are known.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { CommonEvent, NotificationsEvent } from '@/vocabulary/analytics/dataLayerEvents'
import type { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'

export function reportNotificationEvent(
  event: CommonEvent | NotificationsEvent,
  action: EventActionGoogleAnalytics,
  { title, buttonText }: { title?: string; buttonText?: string } = {},
): void {
  // An undefined or empty value leaves its key out altogether, so no blank label is sent.
  useAnalyticsService().pushDL(event, {
    event_action: action,
    ...(title && { event_label: title }),
    ...(buttonText && { click_text: buttonText }),
  })
}
