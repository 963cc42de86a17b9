/*
 * Sends clicks on settings rows and changes of settings to analytics, one pushed event per call.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'

export function reportRowClick(text = ''): void {
  useAnalyticsService().pushDL(CommonEvent.ACTION_BUTTON, {
    click_text: text,
    event_action: 'Profile settings list item click',
  })
}

/**
 * Without a status, or with an empty one, the spread adds nothing, so the event has no status key.
 */
export function reportSettingChange(action: string, text: string, status?: string): void {
  useAnalyticsService().pushDL(CommonEvent.SYSTEM_EVENT, {
    click_text: text,
    event_action: action,
    ...(status && { status }),
  })
}
