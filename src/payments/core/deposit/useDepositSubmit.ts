/*
 * Sends a deposit and turns its answer or refusal into form state, navigation and analytics.
 * submitDeposit first stops what should not be sent, then hands the request to the shared payment
 * submit, which calls back into send, onAnswer or onRefusal. An answer may just open the next
 * step; when it is paid, the campaign is ended as well. A refusal may reload the list or the
 * system before the error is passed on.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { doSubmitDeposit } from '@/api/operations/finance/deposit'
import type { SubmitDepositResult } from '@/api/types/finance/payments'
import type { AbstractError } from '@/kernel/errors/AbstractError'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { openPlayStore } from '@/native/updates/openPlayStore'
import { NO_CHOICE } from '@/payments/core/lists/usePaymentSubmoduleState'
import { PaymentErrorCode, PaymentRequestSource, PaymentsStatus } from '@/payments/core/paymentsEnums'
import { addCustomerFormPaymentsErrors } from '@/payments/core/submit/paymentFieldErrors'
import { isPaid } from '@/payments/core/submit/readSubmitAnswer'
import { finalizePaymentSubmitError } from '@/payments/core/submit/runPaymentSubmit'
import type { PaymentSubmitRequest } from '@/payments/core/submit/submitRequest'
import { usePaymentSubmit } from '@/payments/core/submit/usePaymentSubmit'
import { useAppRouter } from '@/routing/useAppRouter'
import { resetBetSlipDepositPending } from '@/stores/balance/betSlipDeposit'
import { useI18n } from '@/stores/i18n/useI18n'
import { useCurrency } from '@/stores/money/useCurrencyStore'
import { PaymentEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { getP2pCredentials, isDepositPaymentTypeStaleError, isEmptyCustBcodesField } from './depositRequest'
import type { DepositForm } from './useDepositForm'
import type { useDepositSystems } from './useDepositSystems'

/** Gives `submitDeposit`. See `usePaymentSubmit` for how it ends. */
export function useDepositSubmit(
  form: DepositForm,
  { selectedChoice, loadDepositSystems, endCampaign }: ReturnType<typeof useDepositSystems>,
) {
  const { $t } = useI18n()
  const analytics = useAnalyticsService()
  const { currency } = useCurrency()

  function reportError({ code, message }: AbstractError, paymentSystemId: string) {
    const minimum = form.selectedBonusMinAmount.value
    // A bonus counts as selected when the amount reaches its minimum, or when it has none. With a
    // minimum of 80, a refused deposit of 50 is reported without a bonus and one of 100 with it.
    const bonus = !minimum || form.amountAsNumber.value >= minimum ? form.currentBonus.value : undefined
    analytics.pushDL(PaymentEvent.DEPOSIT_ERROR, {
      event_action: 'Deposit completion',
      status: 'Error',
      system_id: paymentSystemId,
      amount: form.amount.value,
      currency: currency.value,
      bonus_selection: !!bonus,
      error_code: code.toString(),
      message,
      ...(bonus && { bonus_name: bonus.campaignName ?? '', bonus_min_deposit: String(minimum) }),
      predefined_sum: selectedChoice.value !== NO_CHOICE && `${selectedChoice.value}${currency.value}`,
    })
  }

  const submit = usePaymentSubmit<SubmitDepositResult>(form, {
    send({ paymentSystemId, schemaId, formParams }, requestOptions) {
      const options = {
        paymentSystemId,
        schemaId,
        formParams: formParams.filter((one) => !isEmptyCustBcodesField(one)),
      }
      return doSubmitDeposit(useGraphqlClient(), { options }, requestOptions)
    },

    onAnswer(answer, { action }) {
      form.setSubmittedAmount()
      form.setSubmitResponse(answer)
      if (answer.tovuOpenIn) form.setOpenIn(answer.tovuOpenIn)
      // An answer that asks for another step stops here. The OK status and the end of the campaign
      // must wait for a paid deposit, or the campaign would be lost halfway through.
      if (!isPaid(answer)) return
      form.paymentsProcedureStatus.value = { action, status: PaymentsStatus.OK }
      endCampaign()
    },

    describeLateSuccess: ({ msg }) => ({
      title: $t('TOVU_DEPOSIT_REFILL'),
      confirmMessage: msg || $t('JSP_CCGATEWAY_PAYMENT_SUCCESS_DESC'),
    }),

    async onRefusal(error, { payload, requestSource }) {
      const { paymentSystemId } = payload
      const isFromSlip = requestSource === PaymentRequestSource.BET_SLIP
      if (isFromSlip) resetBetSlipDepositPending()
      // Must come before the bonus choice is dropped below, because the report reads the current
      // bonus and its minimum from the form.
      reportError(error, paymentSystemId)
      // The bet slip gets this error as it is, with no navigation, field errors or further
      // reporting from here.
      if (isFromSlip && isDepositPaymentTypeStaleError(error)) throw error
      if (error.code.equals(PaymentErrorCode.DISABLED_ERROR)) {
        // The reload runs in the background, so a failure in it neither delays the move to the
        // list nor hides the refusal.
        loadDepositSystems(true).catch(reportQuietly)
        await useAppRouter().push({ name: RouteName.DEPOSITS })
      }

      if (error.code.equals(PaymentErrorCode.PAYMENT_METHOD_BONUS_UNAVAILABLE)) {
        // Without this the withdrawn bonus would be sent again with the next try. The refresh then
        // brings the bonuses still on offer.
        form.dropBonusChoice()
        void form.refreshPaymentSystem()
      }

      // Errors can be placed under fields only when an earlier answer has opened a step with a
      // schema. On the first form there is none, and fieldErrors is null.
      const stepSchema = form.submitPaymentResponse.value?.uiFormSchema
      const fieldErrors = stepSchema ? addCustomerFormPaymentsErrors(error, stepSchema, payload) : null
      analytics.push(YandexEvent.Z_MAKE_DEPOSITE, {
        deposits: { error: { paymentSystemId, message: error.message, code: error.code.toString() } },
      })
      finalizePaymentSubmitError(fieldErrors, 'DEPOSIT_FORM_ERROR', error, form.paymentsProcedureStatus)
    },
  })

  // Resolves to null without a request when the button is disabled or a required app is not
  // installed; in the second case the app's store page opens.
  return async function submitDeposit(request: PaymentSubmitRequest): Promise<SubmitDepositResult | null> {
    if (form.isFormButtonDisabled.value) return null
    const { payload } = request
    const missingApp = await form.getRequiredThirdPartyAppPackageId(payload.paymentSystemId)
    if (missingApp) {
      openPlayStore(missingApp)
      return null
    }
    // The credentials come from the schema of the step that is open. They go into a new array, so
    // the caller's request stays unchanged and a repeated submit does not add them twice.
    const formParams = [...payload.formParams, ...getP2pCredentials(form.submitPaymentResponse.value?.uiFormSchema)]
    return submit({ ...request, payload: { ...payload, formParams } })
  }
}
