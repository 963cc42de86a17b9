/*
 * Carries a press on the withdraw button from the filled form to its outcome. A press builds a
 * request, reports the click, puts the request through the questions, and sends it only while the
 * same payment system is still chosen. The answer then opens the success dialog, while a refusal
 * leads to a PIN or code check, to the restriction dialog, or to the store's error handling. A
 * request that the store has released takes the same sending step before mount, without the
 * questions. A guard against outdated answers and the success dialog's ending flag decide whether
 * a press may go on.
 */
import { computed, onScopeDispose, ref, watch } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { OtpCodeRequiredExceptionCode, PinCodeRequiredExceptionCode } from '@/api/enums/errorCodes'
import type { FormOutput } from '@/forms/schema/FormOutput'
import { mapFormData } from '@/forms/server/formParams'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { PaymentErrorCode, PaymentsFormStep, type PaymentsSubmitAction } from '@/payments/core/paymentsEnums'
import { isFinal } from '@/payments/core/submit/readSubmitAnswer'
import { findFormParam, getSubmitPaymentPayload, type PaymentSubmitRequest } from '@/payments/core/submit/submitRequest'
import { useWithdrawalStatsStore } from '@/payments/core/useWithdrawalStatsStore'
import { useWithdrawalStore } from '@/payments/core/withdrawal/useWithdrawalStore'
import { useSubmittedGtmOptions } from '@/payments/results/useSubmittedGtmOptions'
import { useWithdrawalSuccessModal } from '@/payments/withdrawals/success/useWithdrawalSuccessModal'
import { closeWithdrawalDialogs, WithdrawalDialogId } from '@/payments/withdrawals/withdrawalDialogs'
import { useAppRouter } from '@/routing/useAppRouter'
import { askToConfirm } from '@/stores/dialogs/askDialog'
import { useI18n } from '@/stores/i18n/useI18n'
import { usePress } from '@/stores/press/usePress'
import { usePaymentsConfig } from '@/stores/site-config/usePaymentsConfig'
import { CommonEvent, PaymentEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useCompanyFeeCheck } from './useCompanyFeeCheck'
import { useVaultOffer } from './useVaultOffer'
import { useWagerRestriction } from './useWagerRestriction'
import { useWithdrawalIdentityChecks } from './useWithdrawalIdentityChecks'

/** The withdraw button: the questions before the request, the request, and what its answer leads to. */
export function useWithdrawalSubmitFlow() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const analytics = useAnalyticsService()
  const withdrawal = useWithdrawalStore()
  const { isPaymentsCompanyFeeEnabled } = usePaymentsConfig()
  const { sentGTMWithdrawalsSuccess, sentGTMWithdrawalsError } = useSubmittedGtmOptions()
  const { settleCompanyFee, ...fee } = useCompanyFeeCheck()
  const { passVaultOffer, ...vault } = useVaultOffer()
  const { passPinOffer, verifyByPin, verifyByCode } = useWithdrawalIdentityChecks()
  const { showRestriction, reportIfUnrestricted, ...restriction } = useWagerRestriction()
  const { showWithdrawalSuccessModal, isEnding, ...success } = useWithdrawalSuccessModal()
  // Starts true and is cleared only by runBeforeMount, so a form that waits for it needs that
  // call.
  const loading = ref(true)

  // A question can outlast its form, and its answer must then send nothing.
  const form = createLatestGuard()
  // With a sync flush the guard is cancelled at the moment the id changes. A batched watcher would
  // run later, and a question answered in between could still send a request for the system that
  // was left.
  watch(() => withdrawal.paymentSystemId, form.cancel, { flush: 'sync' })
  onScopeDispose(form.cancel)

  // Demands for a PIN or a code are a further step, not an error, so they return before the error
  // event is sent. For other failures the restriction dialog has first say, and the store shows
  // the error only when that dialog declines it. Nothing is returned to submit, which takes that
  // as the end.
  async function onRefused(failure: unknown, request: PaymentSubmitRequest): Promise<void> {
    const error = toAbstractError(failure)
    if (error.code.equals(PinCodeRequiredExceptionCode.PIN_CODE_VERIFICATION_NEEDED)) return verifyByPin(request)
    if (error.code.equals(OtpCodeRequiredExceptionCode.OTP_CODE_VERIFICATION_NEEDED)) return verifyByCode(request)
    sentGTMWithdrawalsError(error.code.toString(), error.message, request.payload)
    if (!showRestriction(error)) withdrawal.handlePaymentError(error, undefined, request.payload.paymentSystemId)
  }

  async function submit(request: PaymentSubmitRequest) {
    // A refused request leaves no answer here, so everything below the next line runs only for a
    // request the server has accepted.
    const answer = await withdrawal.submitWithdrawal(request).catch((failure) => onRefused(failure, request))
    if (!answer) return
    // An answer that is not final and brings no message opens no dialog.
    if (withdrawal.paymentMessage || isFinal(answer)) showWithdrawalSuccessModal(request)
    // The step is read after the answer has come, so it is the step the store holds now, not the
    // one at the time of the press.
    if (withdrawal.formStep === PaymentsFormStep.INITIAL) sentGTMWithdrawalsSuccess(request.payload.paymentSystemId)
    reportIfUnrestricted()
    // Not awaited, and its failure is only reported: statistics that do not load must not make a
    // sent withdrawal look failed.
    useWithdrawalStatsStore().loadWithdrawalStats().catch(reportQuietly)
  }

  function acceptsRate(currency: string): Promise<boolean> {
    const options = {
      title: $t('TOVU_CRYPTO_EXCHANGE_MODAL_TITLE'),
      confirmMessage: $t('TOVU_CRYPTO_EXCHANGE_MODAL_MESSAGE', { currency }),
      buttons: [
        { label: $t('TOVU_CRYPTO_EXCHANGE_MODAL_CONFIRM') },
        { label: $t('TOVU_CRYPTO_EXCHANGE_MODAL_CANCEL') },
      ],
      dataTestId: 'crypto-exchange-rate-confirm',
    }
    return askToConfirm(options, WithdrawalDialogId.QUESTION)
  }

  /** The request to send, or nothing when a question has ended the press. */
  async function runChecks(typed: PaymentSubmitRequest, isWanted: () => boolean) {
    // Taken before the first question. On later steps of the form the rate and fee questions are
    // left out, while the vault and PIN offers are still made.
    const isFirstStep = withdrawal.formStep === PaymentsFormStep.INITIAL
    const { isCrypto, cryptoRateEstimate: estimate } = withdrawal.paymentSystemData ?? {}
    // A crypto system with a known rate asks about that rate alone and skips the fee, vault and
    // PIN questions. Without a rate it goes through the others. The guard is not consulted on this
    // path, so the check before submit in onSubmit has to cover it.
    if (isFirstStep && isCrypto && estimate?.rate)
      return (await acceptsRate(estimate.toCrypto ?? '')) ? typed : undefined

    // The fee question may answer with another request than the typed one, so the steps below must
    // use request and not typed.
    const request = isFirstStep && isPaymentsCompanyFeeEnabled.value ? await settleCompanyFee(typed, isWanted) : typed
    // The order matters: the guard is asked again after the fee question, so that the vault offer
    // does not open for a form that has been left.
    if (!request || !isWanted() || !(await passVaultOffer(isWanted))) return undefined
    return (await passPinOffer(request, isWanted)) ? request : undefined
  }

  // When the failure says that the system is disabled, the list of systems is loaded again in the
  // background. The error itself is handled in either case, without waiting for that list.
  function onCheckFailed(failure: unknown) {
    const isSystemOff = toAbstractError(failure).code.equals(PaymentErrorCode.DISABLED_ERROR)
    if (isSystemOff) withdrawal.loadWithdrawalSystems(true).catch(reportQuietly)
    withdrawal.handlePaymentError(failure)
  }

  const { press: onSubmit, isPending } = usePress(
    async ({ formData }: FormOutput, action: PaymentsSubmitAction) => {
      // While the success dialog or what follows it still holds the form, a press does nothing at
      // all and is not reported.
      if (isEnding.value) return
      // Started before the first await, so a change of system during any of the questions is
      // noticed.
      const isWanted = form.start()
      const typed = getSubmitPaymentPayload({
        paymentSystemId: withdrawal.paymentSystemId ?? '',
        schemaId: withdrawal.paymentSystemData?.schemaId ?? '',
        formParams: mapFormData(formData),
        action,
      })
      // Sent before the questions, so it also counts presses that a question ends. A payload
      // without stepIndex is reported as step 1.
      analytics.pushDL(CommonEvent.CTA_BUTTON, {
        event_action: EventActionGoogleAnalytics.WITHDRAWAL_METHOD_PROCEED_BUTTON_CLICKS,
        event_label: 'Withdrawal method modal',
        step: Number(findFormParam(typed.payload, 'stepIndex') ?? 1),
        click_text: withdrawal.submitButton.label ?? '',
        system_id: withdrawal.paymentSystemId,
      })
      const request = await runChecks(typed, isWanted)
      // The last look at the guard. Once submit has begun, a change of system no longer stops the
      // request.
      if (request && isWanted()) await submit(request)
    },
    // Only a question's own request can end here, and so it is certain that nothing was paid.
    { onUnknown: onCheckFailed, onRefused: onCheckFailed },
  )

  // Sends a request that the store has kept for this system, if there is one. Only a visit without
  // such a request is reported as the opening of the method.
  async function runBeforeMount() {
    const request = withdrawal.takeReleasedSubmitData(withdrawal.paymentSystemId)
    if (!request) {
      analytics.pushDL(PaymentEvent.OPEN_WITHDRAWAL_METHOD, {
        event_action: EventActionGoogleAnalytics.WITHDRAWAL_METHOD_OPENED,
        system_id: withdrawal.paymentSystemId,
      })
    }
    // The form must stop loading even when the sending throws, and the error still reaches the
    // caller.
    try {
      if (request) await submit(request)
    } finally {
      loading.value = false
    }
  }

  function checkSuccessMessageVisibility() {
    const { query, params } = router.currentRoute.value
    if (query.successMessage !== 'show') return
    // The query is dropped by replacing the route, so the same history entry does not ask for the
    // dialog a second time.
    void router.replace({ name: RouteName.WITHDRAWALS_DETAILS, params })
    if (withdrawal.paymentMessage) showWithdrawalSuccessModal()
    reportIfUnrestricted()
  }

  return {
    ...fee,
    ...vault,
    ...restriction,
    ...success,
    loading,
    isBusy: computed(() => isPending.value || isEnding.value),
    onSubmit,
    runBeforeMount,
    checkSuccessMessageVisibility,
    resetModalsState: closeWithdrawalDialogs,
  }
}
