import type { RouteLocationRaw } from 'vue-router'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useAuthHooks, type WithdrawalSubmitData } from '@/stores/auth/authHooks'
import { useCurrency } from '@/stores/money/useCurrencyStore'
import { PaymentEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'

/** How analytics names a check of identity. */
interface IdentityCheck {
  method: string
  page: string
}

export const PIN_CHECK: IdentityCheck = { method: 'Pin-code verification', page: 'Pin-code page' }
export const OTP_CHECK: IdentityCheck = { method: 'SMS-code verification', page: 'SMS-code page' }

/** The withdrawal that waits for a check, if it was started on the route that the check leads back to. */
export function findWaitingWithdrawal(
  routeFrom: RouteLocationRaw | null,
  submitData = useAuthHooks().getWithdrawalSubmitData?.(),
): WithdrawalSubmitData | undefined {
  return routeFrom && submitData && useAuthHooks().hasSubmitDataForGTM?.(routeFrom, submitData) ? submitData : undefined
}

function report(event: PaymentEvent, withdrawal: WithdrawalSubmitData | undefined, fields: object) {
  const amount = withdrawal?.formParams.find(({ key }) => key === 'amount')
  if (!withdrawal?.paymentSystemId || !amount) return
  useAnalyticsService().pushDL(event, {
    ...fields,
    system_id: withdrawal.paymentSystemId,
    amount: amount.value,
    currency: useCurrency().currency.value,
  })
}

/** Reports a passed check, if it was a withdrawal that asked for it. */
export function reportWithdrawalVerified(
  { method }: IdentityCheck,
  routeFrom: RouteLocationRaw | null,
  submitData?: WithdrawalSubmitData | null,
): void {
  report(PaymentEvent.WITHDRAWAL_VERIFICATION_COMPLETE, findWaitingWithdrawal(routeFrom, submitData), {
    event_action: EventActionGoogleAnalytics.WITHDRAWAL_VERIFICATION_COMPLETED,
    method,
  })
}

/** Reports an abandoned check, if it was a withdrawal that asked for it. */
export function reportWithdrawalCancelled(
  { method, page }: IdentityCheck,
  routeFrom: RouteLocationRaw | null,
  { isUnload = false } = {},
): void {
  report(PaymentEvent.WITHDRAWAL_VERIFICATION_CANCEL, findWaitingWithdrawal(routeFrom), {
    event_action: isUnload
      ? EventActionGoogleAnalytics.WITHDRAWAL_VERIFICATION_CANCELLED_RELOAD
      : EventActionGoogleAnalytics.WITHDRAWAL_VERIFICATION_CANCELLED,
    event_label: page,
    method,
  })
}
