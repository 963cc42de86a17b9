/*
 * Loads the fee for a withdrawal and turns the answer into formatted amounts. getCompanyFee
 * fetches it and the amounts follow by themselves, counting as zero while there is no answer. The
 * loaded fee and the list's terms are kept apart, because they are cleared at different moments.
 */
import { computed, ref, type Ref } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getCompanyFee } from '@/api/operations/finance/withdrawal'
import type { CompanyFeeInput, WithdrawalSystemData } from '@/api/types/finance/payments'
import { isNumber } from '@/kernel/guards/guards'
import { optional, readRecord } from '@/kernel/guards/readAnswer'
import { sumAmounts } from '@/kernel/values/decimals'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { useFormatMoney } from '@/stores/money/useFormatMoney'

/** What the company keeps of a withdrawal. */
export function useWithdrawalCompanyFee(paymentSystemData: Readonly<Ref<WithdrawalSystemData | null>>) {
  const formatMoney = useFormatMoney()
  /** Both are the terms of the list; a system has its own. */
  const companyFeePercent = ref<number | null>(null)
  const companyFeeHoursLimit = ref<number | null>(null)
  const fee = useCustomerLoad(
    async (options: CompanyFeeInput) =>
      readRecord(await getCompanyFee(useGraphqlClient(), { options }), {
        companyFee: optional(isNumber),
        payableAmount: optional(isNumber),
      }),
    { initial: null, rejects: true },
  )

  // This is what remains after the fee, not the sum asked for: 98 payable and 2 kept give a total
  // of 100.
  const payable = computed(() => fee.data.value?.payableAmount ?? 0)
  const kept = computed(() => fee.data.value?.companyFee ?? 0)

  function inFeeCurrency(amount: number): string {
    // Without a commission currency on the opened system, formatMoney gets empty options and
    // applies its own default.
    const currency = paymentSystemData.value?.minAmountCommission?.currency
    return formatMoney(amount, currency ? { currency } : {})
  }

  // Clears the list's terms too, unlike dropCompanyFee, which forgets only the loaded fee and
  // suits a change of system.
  function resetFee() {
    fee.reset()
    companyFeePercent.value = companyFeeHoursLimit.value = null
  }

  onLogout(resetFee)

  return {
    companyFee: fee.data,
    companyFeePercent,
    companyFeeHoursLimit,
    amountWithoutCommission: computed(() => inFeeCurrency(payable.value)),
    commission: computed(() => inFeeCurrency(kept.value)),
    totalAmount: computed(() => inFeeCurrency(sumAmounts([payable.value, kept.value]))),
    /** Gives the answer, or nothing when it no longer counts. */
    getCompanyFee: fee.refresh,
    dropCompanyFee: fee.reset,
    resetFee,
  }
}
