/*
 * Pushes a click on a button of a refused withdrawal to the analytics data layer.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'

/** A button of a dialog that refuses a withdrawal. */
export function reportWithdrawalErrorClick(event: CommonEvent, clickText: string, fields: object): void {
  // `fields` is spread last, so a key in it such as `event_label` replaces the value given here.
  useAnalyticsService().pushDL(event, {
    event,
    event_action: EventActionGoogleAnalytics.WITHDRAWAL_ERROR_BUTTON_CLICKS,
    event_label: 'Wallet modal | Widget',
    click_text: clickText,
    ...fields,
  })
}
