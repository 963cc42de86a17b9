/*
 * Builds the withdrawal form by adding the company fee, a card number check and withdrawal options
 * for the widgets to the shared payment form. The system data loaded by the form also gives the
 * fee its currency, and the button combines the two. In the returned object the order of the
 * spreads matters: submitButton and customErrors at the end replace the shared form's members of
 * the same name.
 */
import { computed } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getWithdrawalsSystemInfo } from '@/api/operations/finance/withdrawal'
import type { SubmitWithdrawalResult, WithdrawalSystemInfo } from '@/api/types/finance/payments'
import { FormControlType } from '@/forms/schema/FormControlType'
import type { JsonSchemaAdapter } from '@/forms/server/JsonSchemaAdapter'
import { useCardNumberError } from '@/payments/core/cards/cardChecks'
import { buildPaymentFormProps } from '@/payments/core/form/buildPaymentFormProps'
import { usePaymentSystemData } from '@/payments/core/form/usePaymentSystemData'
import { PaymentsCardField, PaymentsFormStep } from '@/payments/core/paymentsEnums'
import { mergePaymentCustomErrors } from '@/payments/core/submit/paymentFieldErrors'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { usePaymentsConfig } from '@/stores/site-config/usePaymentsConfig'
import { useWithdrawalCompanyFee } from './useWithdrawalCompanyFee'

/** The form of the opened withdrawal system, with its fee. */
export function useWithdrawalForm() {
  const { $t } = useI18n()
  const formatMoney = useFormatMoney()
  const { isPaymentsCompanyFeeEnabled } = usePaymentsConfig()
  const form = usePaymentSystemData<WithdrawalSystemInfo, SubmitWithdrawalResult>((paymentSystemId) =>
    getWithdrawalsSystemInfo(useGraphqlClient(), { options: { paymentSystemId } }),
  )
  const fee = useWithdrawalCompanyFee(form.paymentSystemData)
  // One token is checked on behalf of two field names, so a bad number brings an error under each
  // of them.
  const { cardNumberErrors } = useCardNumberError(
    [PaymentsCardField.CARD, PaymentsCardField.CARD_NUMBER],
    form.creditCardToken,
  )

  const submitButton = computed(() => {
    const { payableAmount, companyFee } = fee.companyFee.value ?? {}
    const button = form.submitButton.value
    // The total appears only after the initial step and only when both amounts are above nothing;
    // a fee of 0 leaves the plain button. With 98 payable and 2 kept, the label ends in the
    // formatted 100, and spends carries the same text.
    const hasFee = form.formStep.value !== PaymentsFormStep.INITIAL && payableAmount && companyFee
    const total = fee.totalAmount.value
    return hasFee ? { ...button, label: `${$t('TOVU_WITHDRAW')} ${total}`, spends: total } : button
  })

  function configure(adapter: JsonSchemaAdapter) {
    // A balance of 0 is passed on as empty text, just like an unknown one.
    const available = form.currentPaymentSystem.value?.availableForWithdraw
    // These terms belong to the opened system and not to the list, whose terms sit in the fee refs
    // of the same names. Before a system has loaded, the empty object leaves them all undefined.
    const { isCrypto, companyFeePercent, companyFeeHoursLimit } = form.paymentSystemData.value ?? {}
    adapter
      .updateOptionsByWidget(FormControlType.FastSum, {
        availableForWithdraw: available ? formatMoney(available) : '',
        isCryptoWithdrawal: isCrypto,
        isPaymentsCompanyFeeEnabled: isPaymentsCompanyFeeEnabled.value,
        companyFeePercent: isPaymentsCompanyFeeEnabled.value ? companyFeePercent : undefined,
        companyFeeHoursLimit,
        isCurrentValueFromSuggestedAmounts: form.isCurrentValueFromSuggestedAmounts.value,
      })
      .addOptionsByWidget(FormControlType.DropListSelect, { isLabelOutside: isCrypto })
  }

  const formProps = computed(() =>
    buildPaymentFormProps(form.uiFormSchamAdapted.value, configure, () => ({
      submitButton: submitButton.value,
      validatorErrorPatterns: form.validatorErrorPatterns.value,
    })),
  )
  const customErrors = computed(() =>
    mergePaymentCustomErrors(form.customErrors.value, cardNumberErrors.value, form.formStep.value, [
      PaymentsFormStep.NEW_CARD,
      PaymentsFormStep.SECOND,
    ]),
  )

  return { ...form, ...fee, submitButton, formProps, customErrors }
}

/**
 * Derived from the return value, so a member added there is in the type without a second
 * declaration.
 */
export type WithdrawalForm = ReturnType<typeof useWithdrawalForm>
