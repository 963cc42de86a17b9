/*
 * Keeps the last answer to a submitted payment form and derives from it what a page shows or
 * follows next. The answer sits in one shallow ref and the values read from it are computed, so a
 * new answer replaces them together. setSubmitResponse is the full way in: it stores the answer,
 * brings the tax amounts in local storage in line with it, then hands it to the caller's
 * setNextSteps. Assigning submitPaymentResponse directly skips the last two steps.
 */
import { computed, type Ref, shallowRef } from 'vue'
import type { PaymentSystemData, SubmitPaymentResult } from '@/api/types/finance/payments'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { PaymentsNDFLType, PaymentsStatus, PaymentsSubmitAction } from '@/payments/core/paymentsEnums'
import { useI18n } from '@/stores/i18n/useI18n'
import { NO_PROCEDURE } from './paymentsProcedure'
import { getSubmitPaymentPayload, type PaymentSubmitRequest } from './submitRequest'

export const NDFL_AMOUNT_KEYS = [
  PaymentsNDFLType.NETTO_AMOUNT,
  PaymentsNDFLType.BRUTTO_AMOUNT,
  PaymentsNDFLType.TAX_AMOUNT,
] as const

interface SubmitResponseOptions {
  paymentSystemData: Readonly<Ref<PaymentSystemData | null>>
  isDeposit: Readonly<Ref<boolean>>
  setNextSteps(answer: SubmitPaymentResult | null): void
}

function leadsOn(answer: SubmitPaymentResult): boolean {
  const { formStep, redirectUrl, redirectMethod, redirectCharset, redirectFormParams } = answer
  // The test is against null and undefined only, so an empty string still counts as a field that
  // leads on.
  return [formStep, redirectUrl, redirectMethod, redirectCharset, redirectFormParams].some((field) => field != null)
}

/** The last answer to a payment form, and what the pages read from it. */
export function usePaymentSubmitResponse<Answer extends SubmitPaymentResult>(options: SubmitResponseOptions) {
  const { paymentSystemData, isDeposit, setNextSteps } = options
  const { $t } = useI18n()
  const storage = useLocalStorageManager()

  const submitPaymentResponse = shallowRef<Answer | null>(null)
  const paymentsProcedureStatus = shallowRef(NO_PROCEDURE)
  const answer = computed((): SubmitPaymentResult | null => submitPaymentResponse.value)

  /** What to tell the customer when the answer ended the payment; otherwise empty. */
  const paymentMessage = computed(() => {
    if (!answer.value) return ''
    const { msg, uiFormSchema, redirectUrl } = answer.value
    // A message is shown only when no form or redirect comes with it. With a msg and a
    // redirectUrl, the code falls through to the paid check, where leadsOn then keeps the text
    // empty.
    if (msg && !uiFormSchema && !redirectUrl) return msg
    const isPaid = isDeposit.value && paymentsProcedureStatus.value.status === PaymentsStatus.OK
    return isPaid && !leadsOn(answer.value) ? $t('JSP_CCGATEWAY_PAYMENT_SUCCESS_DESC') : ''
  })

  /** The tax figures are stored, to outlive a visit to the provider's page. */
  function setSubmitResponse(response: Answer | null, keepTaxAmounts = false) {
    submitPaymentResponse.value = response
    for (const key of NDFL_AMOUNT_KEYS) {
      const amount = response?.[key]
      // An amount of 0 is treated like a missing one. An answer with nettoAmount 87 and taxAmount
      // 13 stores those two and removes the third key, unless keepTaxAmounts is true.
      if (amount) storage.setItem(key, String(amount))
      else if (!keepTaxAmounts) storage.removeItem(key)
    }
    setNextSteps(response)
  }

  function getPaymentSubmitCancelPayload(): PaymentSubmitRequest | null {
    const { formParams, schemaId } = answer.value?.cancel ?? {}
    // Null means that the last answer offers nothing to cancel, so callers have to check before
    // they send.
    if (!formParams?.length || !schemaId) return null
    return getSubmitPaymentPayload({
      paymentSystemId: paymentSystemData.value?.id ?? '',
      schemaId: paymentSystemData.value?.schemaId ?? '',
      formParams: [...formParams],
      action: PaymentsSubmitAction.CANCEL,
    })
  }

  return {
    submitPaymentResponse,
    paymentsProcedureStatus,
    paymentMessage,
    redirectUrl: computed(() => answer.value?.redirectUrl ?? ''),
    redirectMethod: computed(() => answer.value?.redirectMethod ?? null),
    redirectCharset: computed(() => answer.value?.redirectCharset ?? ''),
    redirectFormParams: computed(() => answer.value?.redirectFormParams ?? null),
    htmlContent: computed(() => answer.value?.htmlContent ?? ''),
    htmlContentProperties: computed(() => answer.value?.htmlContentProperties ?? null),
    cancel: computed(() => answer.value?.cancel ?? null),
    setSubmitResponse,
    // Clearing takes the same path as a new answer, so setNextSteps is called with null as well.
    clearSubmitResponse: (keepTaxAmounts = false) => setSubmitResponse(null, keepTaxAmounts),
    clearNDFLLocalStorageData: () => NDFL_AMOUNT_KEYS.forEach((key) => storage.removeItem(key)),
    getPaymentSubmitCancelPayload,
  }
}
