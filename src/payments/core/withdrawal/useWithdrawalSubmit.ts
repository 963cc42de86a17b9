/*
 * Submits a withdrawal through the shared payment submit and spreads the outcome over the form,
 * the customer's balance and the hit-rate offer. An accepted answer writes the payment id, the
 * submitted amount and the response into the form, and the schema kept there is what a later
 * refusal is matched against. A refusal can lead to the list of withdrawal methods, to the PIN
 * step, or to errors on the form. The offer is state of this composable alone and ends with the
 * customer's session.
 */
import { shallowRef } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { PinCodePlace } from '@/api/enums/auth'
import { PinCodeRequiredExceptionCode } from '@/api/enums/errorCodes'
import { doSubmitWithdrawal } from '@/api/operations/finance/withdrawal'
import type { HitRateOffer, SubmitWithdrawalResult } from '@/api/types/finance/payments'
import { PinCodeStep } from '@/auth/pin-code/PinCodeStep'
import { usePinCodeStore } from '@/auth/pin-code/usePinCodeStore'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { setterOf } from '@/kernel/values/setterOf'
import { PaymentErrorCode, PaymentsSubmitAction } from '@/payments/core/paymentsEnums'
import { addCustomerFormPaymentsErrors } from '@/payments/core/submit/paymentFieldErrors'
import { finalizePaymentSubmitError } from '@/payments/core/submit/runPaymentSubmit'
import { usePaymentSubmit } from '@/payments/core/submit/usePaymentSubmit'
import { useAppRouter } from '@/routing/useAppRouter'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useCustomerFinanceStore } from '@/stores/balance/useCustomerFinanceStore'
import { JumbotronIconKind } from '@/stores/dialogs/dialogEnums'
import { useI18n } from '@/stores/i18n/useI18n'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import type { WithdrawalForm } from './useWithdrawalForm'

/** See `usePaymentSubmit` for how `submitWithdrawal` ends. */
export function useWithdrawalSubmit(form: WithdrawalForm, loadWithdrawalSystems: (force: boolean) => Promise<void>) {
  const { $t } = useI18n()
  const analytics = useAnalyticsService()
  const finance = useCustomerFinanceStore()
  const hitRateData = shallowRef<HitRateOffer | null>(null)

  const submitWithdrawal = usePaymentSubmit<SubmitWithdrawalResult>(form, {
    send: (options, requestOptions) => doSubmitWithdrawal(useGraphqlClient(), { options }, requestOptions),

    // An answer that brings a form schema but no id keeps the id the form already has, since the
    // withdrawal goes on. With neither of them the id becomes 0.
    onAnswer(answer, { payload: { paymentSystemId } }) {
      const { balance, balanceTimestamp, paymentId, msg, uiFormSchema, redirectUrl } = answer
      // The two are stored as a pair, so an answer with only one of them leaves the known balance
      // alone.
      if (balance && balanceTimestamp) finance.setBalance(balance, balanceTimestamp)
      // An id from an earlier withdrawal must not pass for this one's: it is the one that "Cancel" takes back.
      if (paymentId || !uiFormSchema) form.setPaymentId(paymentId ?? 0)
      form.setSubmittedAmount()
      form.setSubmitResponse(answer)
      // An answer without an offer empties this, so the offer of an earlier withdrawal does not
      // stay on screen.
      hitRateData.value = answer.limitedTopHitRateEgsGames ?? null
      // Only a message with no further step counts as a successful request. A schema or a redirect
      // means that the customer still has something to do.
      if (msg && !uiFormSchema && !redirectUrl) {
        analytics.push(YandexEvent.Z_WITHDRAWAL_REQUEST, { withdrawals: { ok: { paymentSystemId } } })
      }
    },

    describeLateSuccess: () => ({
      iconName: CommonIconName.CLOCK,
      iconKind: JumbotronIconKind.ALERT,
      title: $t('TOVU_WITHDRAWALOK_TITLE'),
      confirmMessage: $t('TOVU_WITHDRAWALOK_TEXT'),
    }),

    async onRefusal(error, { payload, action }) {
      // The reload is not awaited, so a slow or failing list does not hold up the redirect. There
      // is no return: the refusal still goes through the steps below.
      if (error.code.equals(PaymentErrorCode.DISABLED_ERROR)) {
        loadWithdrawalSystems(true).catch(reportQuietly)
        await useAppRouter().push({ name: RouteName.WITHDRAWALS })
      }
      // Rethrowing skips the field errors, the analytics event and the finalizing below. The place
      // and the step are set first, so the PIN store is ready when the caller gets the error.
      if (error.code.equals(PinCodeRequiredExceptionCode.PIN_CODE_VERIFICATION_NEEDED)) {
        const pin = usePinCodeStore()
        pin.setPinCodePlace(PinCodePlace.WITHDRAWAL)
        pin.setStepWithLS(PinCodeStep.VERIFY)
        throw error
      }

      const schema = form.uiFormSchema.value
      const fieldErrors = schema && addCustomerFormPaymentsErrors(error, schema, payload)
      // A refused cancel is no failed withdrawal request, so it stays out of the analytics but is
      // still finalized.
      if (action !== PaymentsSubmitAction.CANCEL) {
        const { paymentSystemId } = payload
        analytics.push(YandexEvent.Z_WITHDRAWAL_REQUEST, {
          withdrawals: { error: { paymentSystemId, message: error.message, code: error.code.toString() } },
        })
      }
      finalizePaymentSubmitError(fieldErrors, 'WITHDRAWAL_FORM_ERROR', error, form.paymentsProcedureStatus)
    },
  })

  onLogout(() => (hitRateData.value = null))

  return { hitRateData, submitWithdrawal, handleChangeHitRateData: setterOf(hitRateData) }
}
