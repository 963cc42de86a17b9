/*
 * Keeps the amount of a payment form as the text that was typed, and derives from it the number,
 * the formatted sums and the checks against range, increment and suggestions. Limits and
 * suggestions are read from the data of the opened system, so they follow when another one is
 * loaded. The submitted amount is a copy that changes only when it is set, so typing on does not
 * alter it.
 */
import Big from 'big.js'
import { computed, ref, type Ref } from 'vue'
import type { PaymentSystemData, PaymentSystemInfo } from '@/api/types/finance/payments'
import { useBalance } from '@/stores/balance/useCustomerFinanceStore'
import { useCurrency } from '@/stores/money/useCurrencyStore'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { usePaymentsConfig } from '@/stores/site-config/usePaymentsConfig'
import { getKraAmountAfterTax, getKraTaxPercent } from './kraTax'

interface AmountOptions {
  currentPaymentSystem: Readonly<Ref<PaymentSystemInfo | null>>
  paymentSystemData: Readonly<Ref<PaymentSystemData | null>>
  isDeposit: Readonly<Ref<boolean>>
}

/** An amount that is yet to be typed passes. */
export function isValueInSuggestedAmounts(suggestedAmounts: readonly number[], value?: number | null): boolean {
  // An empty field parses to NaN, which is falsy and so passes, as 0 does.
  return !value || suggestedAmounts.includes(value)
}

/** In decimals: to `%`, 0.3 is no multiple of 0.1. */
export function isMultipleOf(amount: number, increment: number): boolean {
  // The finite check has to come first, because `Big` throws on NaN. An increment of 0 would throw
  // too, so the caller tests that it is above 0 before it asks.
  return Number.isFinite(amount) && Big(amount).mod(increment).eq(0)
}

/** The amount of a payment form, with the system's limits and suggestions. */
export function usePaymentAmount({ currentPaymentSystem, paymentSystemData: system, isDeposit }: AmountOptions) {
  const formatMoney = useFormatMoney()
  const { currency } = useCurrency()
  const { balance } = useBalance()
  const { isPaymentsCompanyFeeEnabled, isPaymentsFastSumEnabled } = usePaymentsConfig()

  /** As typed. */
  const amount = ref('')
  /** The amount of the last submit that was answered. */
  const submittedAmount = ref(0)

  /** Not a number while the field is empty. */
  const amountAsNumber = computed(() => Number.parseFloat(amount.value.replace(',', '.')))
  // A system without a minimum gets 1, while a minimum of 0 stays 0.
  const minAmount = computed(() => system.value?.minAmount?.amount ?? 1)
  /** 0 is no limit. */
  const maxAmount = computed(() => system.value?.maxAmount?.amount ?? (isDeposit.value ? 0 : balance.value))

  // Without an entry in the customer's currency the suggestions are empty and the increment is 0,
  // which turns the increment check off.
  const isInOwnCurrency = (entry: { currency: string }) => entry.currency === currency.value
  const suggestedAmounts = computed(() => system.value?.suggestedAmounts?.find(isInOwnCurrency)?.amounts ?? [])
  const allowedIncrement = computed(() => system.value?.allowedIncrements?.find(isInOwnCurrency)?.amount ?? 0)
  const allowInputSuggestedAmountsOnly = computed(() => !!system.value?.allowInputSuggestedAmountsOnly)

  // The suggestions bind only if both the system and the site's config say so. With the company
  // fee enabled, the typed amount is compared with the `amountCommission` values, and with the
  // plain suggestions only if there is no list of commissions.
  const isCurrentValueFromSuggestedAmounts = computed(() => {
    if (!allowInputSuggestedAmountsOnly.value || !isPaymentsFastSumEnabled.value) return true
    const withFee = isPaymentsCompanyFeeEnabled.value
      ? system.value?.suggestedAmountsCommission?.[0]?.commissions?.map(({ amountCommission }) => amountCommission)
      : undefined
    return isValueInSuggestedAmounts(withFee ?? suggestedAmounts.value, amountAsNumber.value)
  })

  // The tax is rounded before it is taken off: 12.5 at 5 percent gives a tax of 0.625, rounded to
  // 0.63, and the button shows 11.87. Without a tax percent the gross amount is shown.
  const submitButtonAmountAsMoney = computed(() => {
    const { taxType, taxPercent } = currentPaymentSystem.value ?? {}
    const percent = getKraTaxPercent(taxType, taxPercent)
    const gross = amountAsNumber.value || 0
    return formatMoney(percent ? getKraAmountAfterTax(gross, percent) : gross)
  })

  const fastSumOptions = computed(() => ({
    minAmount: minAmount.value,
    suggestedAmounts: suggestedAmounts.value,
    allowedIncrement: allowedIncrement.value,
    allowInputSuggestedAmountsOnly: allowInputSuggestedAmountsOnly.value,
  }))

  // While the field is empty, `isAmountInRange` is false, as NaN fails the comparison, and
  // `isAmountNotAllowedByIncrement` is true if there is an increment. `fastSumWidgetOptions`
  // overrides the minimum with null where the system sets none, so the default of 1 does not reach
  // the widget.
  return {
    amount,
    amountAsNumber,
    amountAsMoney: computed(() => formatMoney(amountAsNumber.value || 0)),
    minAmount,
    submitButtonAmountAsMoney,
    isAmountInRange: computed(
      () => amountAsNumber.value >= minAmount.value && (!maxAmount.value || amountAsNumber.value <= maxAmount.value),
    ),
    isAmountNotAllowedByIncrement: computed(
      () => allowedIncrement.value > 0 && !isMultipleOf(amountAsNumber.value, allowedIncrement.value),
    ),
    isCurrentValueFromSuggestedAmounts,
    fastSumOptions,
    fastSumWidgetOptions: computed(() => ({
      ...fastSumOptions.value,
      amount: amount.value,
      minAmount: system.value?.minAmount?.amount ?? null,
      maxAmount: system.value?.maxAmount?.amount ?? null,
      defaultInputValue: system.value?.defaultInputValue,
    })),
    submittedAmount,
    submittedAmountAsMoney: computed(() => formatMoney(submittedAmount.value)),
    setSubmittedAmount: () => void (submittedAmount.value = amountAsNumber.value || 0),
  }
}
