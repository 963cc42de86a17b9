/*
 * Sends one analytics event for a press on the deposit proceed button, filled from the deposit and
 * currency stores as they stand at the moment of the call.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { describeBonus } from '@/payments/bonus/bonusFacts'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import { useCurrencyStore } from '@/stores/money/useCurrencyStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'

/** The customer goes on with the opened deposit system. `overrides` replaces fields of the event. */
export function reportDepositProceed(clickText: string | undefined, overrides: object = {}): void {
  const deposit = useDepositStore()
  // The order of the spreads decides which value wins. The bonus facts can replace the fields
  // above them, and `overrides` comes last, so it can replace all of them.
  useAnalyticsService().pushDL(CommonEvent.CTA_BUTTON, {
    event_action: EventActionGoogleAnalytics.DEPOSIT_METHOD_PROCEED_BUTTON_CLICKS,
    event_label: 'Deposit method modal',
    click_text: clickText,
    system_id: deposit.paymentSystemId,
    bonus_selection: deposit.hasDepositBonusSelect,
    bonus_toggle: !!deposit.currentBonus,
    ...describeBonus(deposit.currentBonus),
    currency: useCurrencyStore().currency,
    ...overrides,
  })
}
