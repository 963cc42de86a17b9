/*
 * Exposes two slip switches from the site configuration as computed flags, each false while the
 * configuration has no value for it.
 */
import { computed } from 'vue'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

export function useSlipWalletSettings() {
  const siteConfig = useSiteConfigStore()
  return {
    isSportBonusWalletEnabled: computed(() => siteConfig.slipBlock?.sportBonusWalletEnabled ?? false),
    singleBetSlipEnabled: computed(() => siteConfig.slipBlock?.singleBetSlipEnabled ?? false),
  }
}
