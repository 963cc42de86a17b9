/*
 * Joins an amount field with its quick-amount chips for one payment form. The form's amount comes
 * in through the props and is passed on to the field, while a new amount goes out through
 * setValue, which remembers it for marking the active chip and emits it. Choosing a chip also
 * records the choice in the payment store. Analytics are kept apart from both, so reporting a chip
 * changes no amount.
 */
import { computed, type EmitFn, ref } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { PaymentType } from '@/api/enums/payments'
import type { BaseInputEvents } from '@/forms/inputs/core/inputEvents'
import { NO_CHOICE } from '@/payments/core/lists/usePaymentSubmoduleState'
import { usePaymentStoreAdapter } from '@/payments/core/usePaymentStoreAdapter'
import { useBalance } from '@/stores/balance/useCustomerFinanceStore'
import { useCurrencyStore } from '@/stores/money/useCurrencyStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { FastMoneyMaxPosition } from './FastMoneyMaxPosition'
import type { FastMoneyChoiceProps } from './useFastMoneyChoice'
import { type FastChoicesProps, usePaymentsFastChoices } from './usePaymentsFastChoices'
import type { PaymentsInputProps } from './usePaymentsInput'

export interface PaymentsFastSumInputProps extends FastChoicesProps {
  name?: string
  /** The form's amount, as typed. */
  amount?: string
  /** The amount that the field starts with. */
  defaultInputValue?: number | null
  /** False when only suggested amounts are taken, and this is none of them. */
  isCurrentValueFromSuggestedAmounts?: boolean
  /** What may be withdrawn, as money. */
  availableForWithdraw?: string
  /** Shows the quick amounts. */
  showSuggestedAmount?: boolean
  /** Offers the MAX chip. */
  isFastSumMaxEnabled?: boolean
  /** Shows what the chosen bonus adds. */
  isPaymentsBonusSelectorV2Enabled?: boolean
  /** The percent of the deposit that it adds. */
  selectedBonusDepositAmountPercent?: number
  /** The deposit that it needs. */
  selectedBonusMinAmount?: number
  /** The most that it adds. */
  selectedBonusMaxAmount?: number
  /** Hides the field's label. */
  balanceIsHidden?: boolean
  autofocus?: boolean
}

export function usePaymentsFastSumInput(props: PaymentsFastSumInputProps, emit: EmitFn<BaseInputEvents>) {
  const analytics = useAnalyticsService()
  const money = useCurrencyStore()
  const { balance } = useBalance()
  const { fastChoices, maxValueFastChoice } = usePaymentsFastChoices(props)
  // The type is given as a function, so that it can be read again when isDeposit changes.
  const { paymentSystemId, setSelectedChoice } = usePaymentStoreAdapter(() =>
    props.isDeposit ? PaymentType.DEPOSIT : PaymentType.WITHDRAWAL,
  )
  // What setValue was last given, which the chips compare themselves with. It is not read from the
  // form's amount, so it stays "0" until the first call.
  const lastValue = ref('0')

  // An empty amount falls back to the default just as an absent one does: "" with a default of 50
  // gives "50". Limits that are null become 0, which as a maximum means no limit.
  const inputProps = computed<PaymentsInputProps>(() => ({
    name: props.name,
    deposit: props.isDeposit,
    currency: money.currency,
    balance: balance.value,
    balanceIsHidden: props.balanceIsHidden,
    minAmount: props.minAmount ?? 0,
    maxAmount: props.maxAmount ?? 0,
    inputValue: props.amount || String(props.defaultInputValue ?? 0),
    defaultInitInputValue: props.defaultInputValue ?? 0,
    allowedIncrement: props.allowedIncrement,
    isCurrentValueFromSuggestedAmounts: props.isCurrentValueFromSuggestedAmounts,
    autofocus: props.autofocus,
  }))

  const chipsProps = computed<FastMoneyChoiceProps | undefined>(() => {
    // Undefined stands for no chips at all. A withdrawal without a balance has nothing to choose
    // from, while a deposit does not depend on the balance.
    if (!props.showSuggestedAmount || (!props.isDeposit && balance.value <= 0)) return undefined
    // The amount of MAX is also the upper limit of the other chips: a withdrawal with a balance of
    // 300 and a maximum of 5000 gives 300, so a chip of 500 is disabled. When a deposit needs no
    // MAX the amount is 0, which hides that chip and sets no limit. The decimal comma is replaced
    // because parseFloat would stop at it and read "12,5" as 12.
    return {
      items: fastChoices.value,
      currentValue: Number.parseFloat(lastValue.value.replace(',', '.')),
      maxValue: maxValueFastChoice.value,
      maxAvailableValue: maxValueFastChoice.value,
      minAvailableValue: props.minAmount ?? 0,
      maxEnabled: props.isFastSumMaxEnabled && !props.allowInputSuggestedAmountsOnly,
      maxPosition: FastMoneyMaxPosition.END,
    }
  })

  // Typed and chosen amounts should both pass through here, or the active chip would no longer
  // match what the form was told.
  function setValue(value: string) {
    lastValue.value = value
    emit('input', { target: { name: props.name ?? '', value } })
  }

  // The choice is recorded before the amount is emitted, so a handler of that event runs after the
  // store was told.
  function onChipChosen(amount: number) {
    setSelectedChoice(String(amount))
    setValue(String(amount))
  }

  function reportChip(amount: number) {
    // MAX is known by its amount alone: when it stands for 300, a report of 300 is sent as "MAX".
    const isMax = amount === maxValueFastChoice.value
    if (props.isDeposit) {
      // Keyed by the currency, as in { USD: 500 } or { USD: 'MAX' }, and sent for deposits only.
      const predefinedSum = { [money.currency]: isMax ? 'MAX' : amount }
      analytics.push(YandexEvent.Z_PREDEFINED_SUM_DEPOSIT, { deposits: { predefinedSum } })
    }
    // Sent for both directions, which differ in the action and the label.
    analytics.pushDL(CommonEvent.SYSTEM_EVENT, {
      click_text: isMax ? 'MAX' : `${amount}${money.formattedCurrency}`,
      event_action: props.isDeposit
        ? EventActionGoogleAnalytics.DEPOSIT_METHOD_PREDEFINED_SUM_CLICKS
        : EventActionGoogleAnalytics.WITHDRAWAL_METHOD_PREDEFINED_SUM_CLICKS,
      event_label: props.isDeposit ? 'Deposit method modal' : 'Withdrawal method modal',
      system_id: paymentSystemId.value,
    })
  }

  // clearChoice resets only the recorded choice; the amount in the field stays.
  return { inputProps, chipsProps, setValue, onChipChosen, reportChip, clearChoice: () => setSelectedChoice(NO_CHOICE) }
}
