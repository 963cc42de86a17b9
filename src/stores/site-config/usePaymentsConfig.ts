import { computed } from 'vue'
import { paymentsShape } from '@/api/site-config/blocks/payments'
import { readBlock } from './readBlock'
import { useSiteConfigStore } from './useSiteConfigStore'

const LISTS_RELOAD_TIMEOUT = 300_000

const defaults = {
  lowBalanceAmounts: [],
  balanceButtonCurrencies: [],
  depositMetricsRequestDelay: 0,
  paymentsWithdrawalCancelPopupRoutes: [],
  paymentsWithdrawalCancelPopupDelay: 0,
  paymentsWithdrawalCancelPopupInterval: 0,
  zeroBalanceLimit: 0,
  cryptoBonusSelectionTtl: 0,
}

/** The payments settings, each with its default. */
export function usePaymentsConfig() {
  const siteConfig = useSiteConfigStore()
  return {
    ...readBlock(paymentsShape, () => siteConfig.payments, defaults),
    // Here 0 means "not set" too: it would reload the lists without a pause.
    paymentsListsReloadTimeout: computed(() => siteConfig.payments?.paymentsListsReloadTimeout || LISTS_RELOAD_TIMEOUT),
  }
}
