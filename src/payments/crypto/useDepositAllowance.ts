import { computed, watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { ResponsibleGamingLimitType } from '@/api/enums/customer'
import { getDepositLimits } from '@/api/operations/customer/limits'
import { repeatLoad } from '@/kernel/load/repeatLoad'
import { SECOND_MS } from '@/kernel/time/durations'
import { readPeriodLimits } from '@/responsible-gambling/limits/periodLimits'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { useBalance } from '@/stores/balance/useCustomerFinanceStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useComponentSyncState } from '@/stores/sync/useComponentSyncState'
import { useUserStore } from '@/stores/user/useUserStore'

const REFRESH_PERIOD = 15 * SECOND_MS

/** What the customer's own limits still let them deposit, for as long as the page is open. */
export function useDepositAllowance() {
  const customer = useCustomerDataStore()
  const user = useUserStore()
  const { balance } = useBalance()
  const isLimited = computed(() =>
    customer.responsibleGamingLimits.some(
      ({ type, isSet }) => isSet && type === ResponsibleGamingLimitType.DEPOSIT_LIMIT,
    ),
  )
  const limits = useCustomerLoad(async (silent?: boolean) =>
    readPeriodLimits(await getDepositLimits(useGraphqlClient(), { options: {} }, { silent })),
  )

  // A deposit that arrives leaves less.
  watch([isLimited, balance], () => isLimited.value && limits.refresh(), { immediate: true })
  // A limit may be set on another phone, and a planned break begins by itself.
  useComponentSyncState(
    () => Promise.all([user.loadCustomerData(true), isLimited.value && repeatLoad(limits, true)]),
    () => REFRESH_PERIOD,
    { disableLoginLogoutHandlers: true },
  )

  return {
    /** Unknown until the limits are there. */
    left: computed(() => {
      if (!isLimited.value) return Infinity
      const periods = limits.data.value?.filter(({ limit }) => limit !== null)
      return periods && Math.min(...periods.map(({ limit, left }) => left ?? limit ?? Infinity))
    }),
    hasFailed: computed(() => isLimited.value && limits.status.value === 'failed'),
    retry: () => limits.refresh(),
  }
}
