import { computed } from 'vue'
import { isNumber } from '@/kernel/guards/guards'
import { isMultipleOf } from '@/payments/core/form/usePaymentAmount'
import { useWithdrawalStore } from '@/payments/core/withdrawal/useWithdrawalStore'
import { useBalance } from '@/stores/balance/useCustomerFinanceStore'
import { useCurrency } from '@/stores/money/useCurrencyStore'
import { type MoneyFormatter, useFormatMoney } from '@/stores/money/useFormatMoney'
import { usePaymentsConfig } from '@/stores/site-config/usePaymentsConfig'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { isValueInRange } from './amountText'
import type { FastMoneyItem } from './useFastMoneyChoice'

export interface FastChoicesProps {
  /** The amount of a deposit, not of a withdrawal. */
  isDeposit?: boolean
  /** The system's smallest amount. */
  minAmount?: number | null
  /** The system's largest amount. */
  maxAmount?: number | null
  /** The system's own quick amounts. */
  suggestedAmounts?: readonly number[]
  /** The amount must be a multiple of it. */
  allowedIncrement?: number
  /** The system takes no other amounts than those. */
  allowInputSuggestedAmountsOnly?: boolean
  /** The operator's fee on withdrawals is switched on. */
  isPaymentsCompanyFeeEnabled?: boolean
}

/** Each list is absent when its source offers nothing, and empty when nothing of the offer fits. */
export function usePaymentsSuggestedAmounts(props: FastChoicesProps) {
  const withdrawal = useWithdrawalStore()
  const siteConfig = useSiteConfigStore()
  const { currency } = useCurrency()
  const { isPaymentsCompanyFeeEnabled } = usePaymentsConfig()

  const limits = computed(() => ({ minAmount: props.minAmount ?? 0, maxAmount: props.maxAmount ?? 0 }))
  const isBetweenLimits = (amount: number) => amount >= limits.value.minAmount && amount <= limits.value.maxAmount
  // The withdrawal that was opened last has no say in a deposit's amounts.
  const withdrawalSystem = computed(() => (props.isDeposit ? null : withdrawal.paymentSystemData))

  const amountsWithFee = computed(() => {
    const system = withdrawalSystem.value
    if (!isPaymentsCompanyFeeEnabled.value || !system?.allowInputSuggestedAmountsOnly) return undefined
    const available = withdrawal.currentPaymentSystem?.availableForWithdraw || Infinity
    return system.suggestedAmountsCommission?.[0]?.commissions
      ?.map(({ amountCommission }) => amountCommission)
      .filter((amount) => amount <= available && isBetweenLimits(amount))
  })

  function getDefaultAmounts() {
    const [record, ...others] = siteConfig.suggestedAmounts?.filter((one) => one?.currency === currency.value) ?? []
    if (others.length > 0 || !record?.depositAmounts?.length) return undefined
    const least = withdrawalSystem.value?.minAmountCommission?.amount ?? 0
    return record.depositAmounts
      .filter(isNumber)
      .filter((amount) => amount >= least && isValueInRange(amount, limits.value))
  }

  function getSystemAmounts() {
    const { suggestedAmounts, allowedIncrement: step } = props
    if (!suggestedAmounts?.length) return undefined
    return suggestedAmounts.filter((amount) => isBetweenLimits(amount) && (!step || isMultipleOf(amount, step)))
  }

  return {
    filteredDefaultSuggestedAmounts: computed(() => amountsWithFee.value ?? getDefaultAmounts()),
    filteredCurrentPaymentSystemSuggestedAmounts: computed(() => amountsWithFee.value ?? getSystemAmounts()),
  }
}

export function suggestedAmountsToFastChoices(amounts: readonly number[] | undefined, formatMoney: MoneyFormatter) {
  return amounts?.map((value): FastMoneyItem => ({ value, label: formatMoney(value) }))
}

export function usePaymentsFastChoices(props: FastChoicesProps) {
  const formatMoney = useFormatMoney()
  const { balance } = useBalance()
  const { filteredDefaultSuggestedAmounts: defaults, filteredCurrentPaymentSystemSuggestedAmounts: own } =
    usePaymentsSuggestedAmounts(props)

  /** The amount of the MAX chip; 0 when it would repeat a chip, or could not be paid in. */
  const maxValueFastChoice = computed(() => {
    const maxAmount = props.maxAmount ?? 0
    if (!props.isDeposit) return Math.min(balance.value, maxAmount || Infinity)
    const isOffered = [own.value, defaults.value].some((amounts) => (amounts?.at(-1) ?? 0) >= maxAmount)
    return props.allowInputSuggestedAmountsOnly || isOffered ? 0 : maxAmount
  })

  function isShown(amount: number): boolean {
    const isListOnly = props.allowInputSuggestedAmountsOnly
    if (isListOnly && props.isPaymentsCompanyFeeEnabled) return true
    if (isListOnly && !props.isDeposit && own.value) return amount <= maxValueFastChoice.value
    return amount !== maxValueFastChoice.value
  }

  return {
    maxValueFastChoice,
    fastChoices: computed(() =>
      suggestedAmountsToFastChoices((own.value ?? defaults.value)?.filter(isShown), formatMoney),
    ),
  }
}
