/*
 * Works out the amount that the customer's deposit limits still allow. Customer data tells whether
 * there is a deposit limit at all, and only then are the amounts requested. Each change of the
 * balance refreshes them and also reloads the customer data, which can turn the limit on or off
 * and so start the first request. Infinity stands for no limit and undefined for not known yet,
 * and callers must tell the two apart.
 */
import { computed, watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { ResponsibleGamingLimitType } from '@/api/enums/customer'
import { getDepositLimits } from '@/api/operations/customer/limits'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { readPeriodLimits } from '@/responsible-gambling/limits/periodLimits'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { useBalance } from '@/stores/balance/useCustomerFinanceStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useUserStore } from '@/stores/user/useUserStore'

/** What the customer's own limits still let them deposit. */
export function useDepositAllowance() {
  const customer = useCustomerDataStore()
  const { balance } = useBalance()
  const isLimited = computed(() =>
    customer.responsibleGamingLimits.some(
      ({ type, isSet }) => isSet && type === ResponsibleGamingLimitType.DEPOSIT_LIMIT,
    ),
  )
  const limits = useCustomerLoad(async () =>
    readPeriodLimits(await getDepositLimits(useGraphqlClient(), { options: {} })),
  )

  // A deposit that arrives leaves less.
  watch([isLimited, balance], () => isLimited.value && limits.refresh(), { immediate: true })
  // By then a limit may have been set on another phone.
  watch(balance, () => useUserStore().loadCustomerData(true).catch(reportQuietly))

  return {
    /** Unknown until the limits are there. */
    left: computed(() => {
      if (!isLimited.value) return Infinity
      // The tightest period wins: with 60 left of a daily limit and 475 of a monthly one, the
      // result is 60. A period whose remainder is null counts with its full limit, and if no
      // period has a limit, Math.min() of nothing gives Infinity.
      const periods = limits.data.value?.filter(({ limit }) => limit !== null)
      return periods && Math.min(...periods.map(({ limit, left }) => left ?? limit ?? Infinity))
    }),
    hasFailed: computed(() => isLimited.value && limits.status.value === 'failed'),
    retry: () => limits.refresh(),
  }
}
