/*
 * Pushes the analytics event for a withdrawal whose PIN check has passed, with its payment system,
 * amount and currency. The registered hook decides whether the route and the submitted form count
 * as such a withdrawal, and the amount is looked up among the form's parameters.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useAuthHooks, type WithdrawalSubmitData } from '@/auth/authHooks'
import { useCurrency } from '@/stores/money/useCurrencyStore'
import { PaymentEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import type { PinCodeRoute } from './pinCodeStorage'

/** Reports a verified PIN, if it was a withdrawal that asked for it. */
export function reportWithdrawalVerified(routeFrom: PinCodeRoute | null, submitData?: WithdrawalSubmitData | null) {
  // Without a registered hook the optional call gives undefined, which ends here just like a "no".
  if (!routeFrom || !submitData || !useAuthHooks().hasSubmitDataForGTM?.(routeFrom, submitData)) return
  const amount = submitData.formParams.find(({ key }) => key === 'amount')
  if (!submitData.paymentSystemId || !amount) return
  useAnalyticsService().pushDL(PaymentEvent.WITHDRAWAL_VERIFICATION_COMPLETE, {
    event_action: EventActionGoogleAnalytics.WITHDRAWAL_VERIFICATION_COMPLETED,
    method: 'Pin-code verification',
    system_id: submitData.paymentSystemId,
    amount: amount.value,
    currency: useCurrency().currency.value,
  })
}
