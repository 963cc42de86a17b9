/*
 * Reads the page size and refresh interval of the open bets from the site configuration, as
 * computeds that follow its changes.
 */
import { computed } from 'vue'
import { MINUTE_MS } from '@/kernel/time/durations'
import { useSlipSiteConfigSettings } from '@/slip/core/settings/useSlipSiteConfigSettings'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

/**
 * Used for a configured 0 as well, since `||` picks the fallback, so a page is never empty by
 * configuration.
 */
const DEFAULT_PAGE_SIZE = 15
const DEFAULT_UPDATE_INTERVAL_MS = 10 * MINUTE_MS

export function usePendingBetsSettings() {
  const siteConfig = useSiteConfigStore()
  return {
    myBetsPaginationCount: computed(() => siteConfig.slipBlock?.pendingBetsPaginationCount || DEFAULT_PAGE_SIZE),
    pendingBetsUpdateInterval: computed(
      () => siteConfig.sportLineBlock?.pendingBetsUpdateInterval || DEFAULT_UPDATE_INTERVAL_MS,
    ),
    isOutrightNameSplittingEnabled: useSlipSiteConfigSettings().isOutrightNameSplittingEnabled,
  }
}
