/*
 * Binds the event types and fixed texts of the cash-out to functions, so that callers pass just
 * the part that varies. Two curried helpers build most of them: one merges in a payload object,
 * the other adds a message to a button's text.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { CashoutEvent, CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'

const EVENT_LABEL = 'Cashout popup'
const POPUP_CLICK_ACTION = 'Cashout popup click'
/**
 * Shared by success and failure; the event type tells them apart.
 */
const COMPLETION_ACTION = 'Bet cashout completion'

/** The data-layer events of a cash-out and of its panel. */
export function useCashoutGtmLogging() {
  const { pushDL } = useAnalyticsService()

  // The payload is spread last, so an `event_action` inside it would replace the one bound here.
  const withPayload = (event: CashoutEvent, action: string) => (payload: object) =>
    pushDL(event, { event_action: action, ...payload })
  const buttonClick = (event: CommonEvent, text: string) => (message: string) =>
    pushDL(event, { click_text: text, event_action: POPUP_CLICK_ACTION, event_label: EVENT_LABEL, message })

  return {
    logCashoutPrice: withPayload(CashoutEvent.CASHOUT_PRICE, 'Bet cashout price click'),
    logCashoutSuccess: withPayload(CashoutEvent.CASHOUT_SUCCESS, COMPLETION_ACTION),
    logCashoutError: withPayload(CashoutEvent.CASHOUT_ERROR, COMPLETION_ACTION),
    logCashoutPopup: (message: string) =>
      pushDL(CommonEvent.SYSTEM_POPUP, { event_action: 'Cashout popup view', event_label: EVENT_LABEL, message }),
    logCashoutCancel: buttonClick(CommonEvent.ACTION_BUTTON, 'Cancel'),
    logCashoutConfirm: buttonClick(CommonEvent.CTA_BUTTON, 'Cash out'),
    logCashoutDone: buttonClick(CommonEvent.ACTION_BUTTON, 'Close'),
  }
}
