/*
 * Reads the lottery settings from the `nli` block, reactively and with fallbacks: switches off,
 * URL empty, threshold 0. The quick bets image alone has none, so callers must expect undefined
 * there.
 */
import { computed } from 'vue'
import { useSiteConfigStore } from './useSiteConfigStore'

export function useNationalLotterySettings() {
  const siteConfig = useSiteConfigStore()
  return {
    isNliEnabled: computed(() => siteConfig.nliBlock?.nliEnabled ?? false),
    isCupisWidgetDemoEnabled: computed(() => !!siteConfig.nliBlock?.nliCupisWidgetDemoEnabled),
    frameAnonymousUrl: computed(() => siteConfig.nliBlock?.nliAnonymousIframeUrl ?? ''),
    nliQuickBetsImage: computed(() => siteConfig.nliBlock?.nliQuickBetsImage),
    /** From this win on, a ticket tells how it is paid out. */
    nliWinAmountHintThreshold: computed(() => siteConfig.nliBlock?.nliWinAmountHintThreshold ?? 0),
  }
}
