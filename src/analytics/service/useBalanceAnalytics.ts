import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { useAnalyticsService } from './useAnalyticsService'

export function useBalanceAnalytics() {
  /** A tap on a button beside the balance that leads to the deposits. */
  function trackDepositClick() {
    useAnalyticsService().pushDL(CommonEvent.CTA_BUTTON, {
      event_action: EventActionGoogleAnalytics.DEPOSIT_LEAD_BUTTON_CLICKS,
      event_label: 'Header modal',
    })
  }

  return { trackDepositClick }
}
