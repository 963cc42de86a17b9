/*
 * Copies form values into the deposit store while the customer types and after a field changes, so
 * that code outside the form can read them. The input handler also updates the operator logo, and
 * the change handler raises the amount for a chosen bonus. A third handler answers a press on the
 * disabled button by offering the minimum amount.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormDataValue } from '@/forms/schema/formValues'
import { raiseDepositAmount, setDepositAmount } from '@/payments/bonus/setDepositAmount'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import { PaymentFormFieldName } from '@/payments/core/paymentsEnums'
import { DialogAction, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { usePaymentsConfig } from '@/stores/site-config/usePaymentsConfig'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { changeLogoIfNeeded } from './phoneLogo'

const textOf = (value: FormDataValue | null | undefined) => String(value ?? '')

/** Keeps the store up with what is typed into the deposit form. */
export function useDepositFormEvents() {
  const { $t } = useI18n()
  const formatMoney = useFormatMoney()
  const { isPaymentsMinAmountSuggestionEnabled } = usePaymentsConfig()
  const deposit = useDepositStore()

  function onInput({ formData, field }: FormOutput) {
    const { amount, cardnumber, card, expiration, phone } = formData
    // Clearing the amount field stores '0'. If another field is edited while the amount is empty,
    // the stored amount stays as it was.
    if (amount || field === PaymentFormFieldName.AMOUNT) deposit.amount = String(amount || '0')
    // The card fields and the expiration are copied only when filled, so emptying one leaves its
    // last value in the store.
    if (cardnumber || card) deposit.creditCardToken = textOf(cardnumber || card)
    if (expiration) deposit.setCardExpirationDate(textOf(expiration))
    if (phone) changeLogoIfNeeded(phone, deposit.formProps?.uiSchema.fields?.phone?.options, deposit.changePhoneLogo)
  }

  function onChange({ formData, field }: FormOutput) {
    if (formData.amount) deposit.amount = textOf(formData.amount)
    // The raise comes after the copy above, because in the other order the form's amount could
    // overwrite the raised one.
    if (field === PaymentFormFieldName.CUST_BCODES) raiseDepositAmount(deposit.selectedBonusMinAmount)
  }

  function onDepositDisableClick({ formData }: FormOutput) {
    const { amount, amountAsNumber, minAmount, paymentSystemId } = deposit
    // The store and the form must hold the same amount, so a stale value does not lead to the
    // notice. With a minimum of 10, a matching '5' qualifies and '10' does not.
    const isTooSmall = amount === formData.amount && amountAsNumber < minAmount
    if (!isTooSmall || !isPaymentsMinAmountSuggestionEnabled.value) return
    const deposits = { clickNonActiveDeposit: paymentSystemId }
    useAnalyticsService().push(YandexEvent.Z_CLICK_NON_ACTIVE_DEPOSIT_BUTTON, { deposits })
    // The minimum is filled in when the dialog reports that it was closed, not when it opens.
    useDialogs()
      .showDialog({
        presetName: PresetName.ALERT_WARNING,
        options: {
          title: $t('TOVU_CHANGE_DEPOSIT'),
          confirmMessage: $t('TOVU_ALLOWED_FROM', { value: formatMoney(minAmount) }),
          buttons: [{ label: $t('TOVU_CHANGE') }],
        },
      })
      .subscribe({ [DialogAction.MODAL_CLOSE]: () => setDepositAmount(minAmount) })
  }

  return { onInput, onChange, onDepositDisableClick }
}
