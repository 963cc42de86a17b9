import { computed } from 'vue'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useRootStore } from '@/stores/root/useRootStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

const DEFAULT_VALIDATION_TIMEOUT_MS = 2000

/** For how many milliseconds after the last key a stake's error stays hidden. */
export function useStakeInputValidationTimeout() {
  const siteConfig = useSiteConfigStore()
  return {
    stakeInputValidationTimeout: computed(
      () => siteConfig.sportLineBlock?.stakeInputValidationTimeout || DEFAULT_VALIDATION_TIMEOUT_MS,
    ),
  }
}

/** The stake of a fresh slip: the customer's standard stake, or else the site's. */
export function useDefaultBetValue() {
  const customer = useCustomerDataStore()
  const root = useRootStore()
  return {
    defaultBetValue: computed(() => (customer.useStandardBet && customer.standardBetAmount) || root.slipDefaultAmount),
  }
}
