/*
 * Keeps the forms that a payment goes through as a stack. `setNextSteps` pushes the form found in
 * an answer, `clearCurrentStep` goes back by one, and `formStep` falls back to the payment
 * system's own data when the stack is gone. The array is replaced and not changed in place, since
 * a shallow ref notices only a new value.
 */
import { computed, type Ref, shallowRef } from 'vue'
import type { UiFormSchema } from '@/api/types/forms'
import type { PaymentSystemData, SubmitPaymentResult } from '@/api/types/finance/payments'
import { isPaymentsFormStep, type PaymentsFormStep } from '@/payments/core/paymentsEnums'

export interface PaymentStep {
  formStep: PaymentsFormStep
  uiFormSchema: UiFormSchema
  formValidationSchema: string
}

function findStep(answer: SubmitPaymentResult | null): PaymentStep | undefined {
  const { formStep, uiFormSchema, formValidationSchema, redirectFormParams } = answer ?? {}
  if (!isPaymentsFormStep(formStep) || !uiFormSchema || !formValidationSchema || redirectFormParams) return undefined
  return { formStep, uiFormSchema, formValidationSchema }
}

/** The forms that followed the payment system's own, the latest on top. */
export function usePaymentSteps(paymentSystemData: Readonly<Ref<PaymentSystemData | null>>) {
  /** Never empty. */
  const nextSteps = shallowRef<readonly PaymentStep[] | null>(null)
  const lastStep = computed(() => nextSteps.value?.at(-1) ?? null)
  const formStep = computed(() => {
    const step = (lastStep.value ?? paymentSystemData.value)?.formStep
    return isPaymentsFormStep(step) ? step : null
  })

  function setNextSteps(answer: SubmitPaymentResult | null) {
    const step = findStep(answer)
    // An answer without a usable step drops the whole stack, not just its top.
    nextSteps.value = step ? [...(nextSteps.value ?? []), step] : null
  }

  function clearCurrentStep() {
    const rest = nextSteps.value?.slice(0, -1)
    // Removing the only step leaves an empty array, which becomes null.
    nextSteps.value = rest?.length ? rest : null
  }

  return { nextSteps, lastStep, formStep, setNextSteps, clearCurrentStep }
}
