import { computed } from 'vue'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

/** Whether a search may say that a blocked game or provider can be reached through the VPN. */
export function useVpnAvailableAlert() {
  const siteConfig = useSiteConfigStore()
  return { isShowAvailableViaVpnAlert: computed(() => !!siteConfig.isShowAvailableViaVpnAlert) }
}
