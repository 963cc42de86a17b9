/*
 * Derives the label of a payment form's submit button, and whether it is disabled, from the checks
 * of the amount, the card holder and the balance.
 */
import { computed, ref, type Ref } from 'vue'
import { PaymentsFormStep } from '@/payments/core/paymentsEnums'
import { useBalance } from '@/stores/balance/useCustomerFinanceStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { IconSize } from '@/vocabulary/icons/IconSize'
import type { usePaymentAmount } from './usePaymentAmount'

interface SubmitButtonOptions extends ReturnType<typeof usePaymentAmount> {
  isDeposit: Readonly<Ref<boolean>>
  formStep: Readonly<Ref<PaymentsFormStep | null>>
  isInvalidCardHolder: Readonly<Ref<boolean>>
}

export function usePaymentSubmitButton(form: SubmitButtonOptions) {
  const { isDeposit, isAmountInRange } = form
  const { $t } = useI18n()
  const { balance } = useBalance()
  // Nothing here sets it, so the code that submits has to raise and lower it. It changes the label
  // but does not disable the button.
  const isFormPending = ref(false)

  // The balance limits withdrawals only. An empty field does not exceed it, as a comparison with
  // NaN is false.
  const exceedsBalance = computed(() => !isDeposit.value && form.amountAsNumber.value > balance.value)
  // The range counts on the initial step alone; the other checks hold on later steps too.
  const isFormButtonDisabled = computed(
    () =>
      (form.formStep.value === PaymentsFormStep.INITIAL && !isAmountInRange.value) ||
      exceedsBalance.value ||
      !form.isCurrentValueFromSuggestedAmounts.value ||
      form.isInvalidCardHolder.value ||
      form.isAmountNotAllowedByIncrement.value,
  )

  // The sum appears only when it is in range and covered by the balance, and it is the sum after
  // tax.
  function getLabel(): string {
    if (isFormPending.value) return $t('TOVU_PROCESSING')
    if (!isAmountInRange.value || exceedsBalance.value) return $t(isDeposit.value ? 'JS_ADD_FUNDS' : 'TOVU_WITHDRAW')
    return `${$t(isDeposit.value ? 'TOVU_REPLENISH' : 'TOVU_WITHDRAW')} ${form.submitButtonAmountAsMoney.value}`
  }

  const submitButton = computed(() => ({
    dataTestEl: 'payments-form-submit',
    label: getLabel(),
    spends: form.submitButtonAmountAsMoney.value,
    iconName: CommonIconName.SHIELD,
    iconSize: IconSize.SIZE_16,
    fullWidth: true,
    isUppercase: false,
    disabled: isFormButtonDisabled.value,
  }))

  return { isFormPending, isFormButtonDisabled, submitButton }
}
