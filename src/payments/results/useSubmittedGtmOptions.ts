/*
 * Builds the analytics entries for an accepted and for a refused withdrawal request. Both start
 * from the same description, read from the withdrawal store at the moment of the call, and add or
 * override fields for their outcome.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { NO_CHOICE } from '@/payments/core/lists/usePaymentSubmoduleState'
import { PaymentFormFieldName } from '@/payments/core/paymentsEnums'
import { findFormParam, type PaymentPayload } from '@/payments/core/submit/submitRequest'
import { useWithdrawalStore } from '@/payments/core/withdrawal/useWithdrawalStore'
import { useCurrency } from '@/stores/money/useCurrencyStore'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { PaymentEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'

/** Reports how a withdrawal request ended. */
export function useSubmittedGtmOptions() {
  const analytics = useAnalyticsService()
  const withdrawal = useWithdrawalStore()
  const formatMoney = useFormatMoney()
  const { currency } = useCurrency()

  // Without an id from the caller, the system is taken from the last submitted request.
  function describeRequest(paymentSystemId?: string) {
    const { paymentSystemData: system, submittedAmount, selectedChoice, submitData } = withdrawal
    // A crypto system is reported without a commission, and so is a fee of 0 or none. A fee of 2
    // on a submitted 50 gives an amount of 1 and "2%".
    const feePercent = system?.isCrypto ? undefined : system?.companyFeePercent
    return {
      event_action: EventActionGoogleAnalytics.WITHDRAWAL_REQUEST_COMPLETION,
      system_id: paymentSystemId || submitData?.payload.paymentSystemId,
      amount: submittedAmount || undefined,
      currency: currency.value,
      commission_applied: !!feePercent,
      commission_amount: feePercent ? (submittedAmount * feePercent) / 100 : '',
      commission_percentage: feePercent ? `${feePercent}%` : '',
      predefined_sum: selectedChoice !== NO_CHOICE && formatMoney(Number(selectedChoice)),
    }
  }

  // Called without an id by the result page, so the store must still hold the submitted request.
  function sentGTMWithdrawalsSuccess(paymentSystemId?: string) {
    analytics.pushDL(PaymentEvent.WITHDRAWAL_REQUEST, {
      ...describeRequest(paymentSystemId),
      status: 'Success',
      transaction_id: withdrawal.latestPaymentId || undefined,
    })
  }

  // Without a payload nothing is reported. The amount comes from the payload and overrides the
  // store's, because it stands after the spread; a missing or unreadable one becomes 0.
  function sentGTMWithdrawalsError(errorCode = '', message = '', payload?: PaymentPayload) {
    if (!payload) return
    analytics.pushDL(PaymentEvent.WITHDRAWAL_REQUEST_ERROR, {
      ...describeRequest(payload.paymentSystemId),
      status: 'Error',
      amount: Number(findFormParam(payload, PaymentFormFieldName.AMOUNT)) || 0,
      error_code: errorCode,
      message,
    })
  }

  return { sentGTMWithdrawalsSuccess, sentGTMWithdrawalsError }
}
