import { computed } from 'vue'
import { MINUTE_MS, SECOND_MS } from '@/kernel/time/durations'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

const DEFAULT_UPDATE_INTERVAL_MS = 3 * SECOND_MS
const DEFAULT_CLOSED_EVENT_TIMEOUT_MS = 20 * MINUTE_MS

/** The operator's switches and timings for the slip. A period of 0 counts as unset. */
export function useSlipSiteConfigSettings() {
  const siteConfig = useSiteConfigStore()
  const slip = () => siteConfig.slipBlock ?? {}
  const line = () => siteConfig.sportLineBlock ?? {}

  return {
    /** The server may replace an entry whose total or handicap line has moved. */
    totalHandicapReplaceEnabled: computed(() => slip().totalHandicapReplaceEnabled ?? false),
    isOutrightNameSplittingEnabled: computed(() => slip().outrightNameSplittingEnabled ?? false),
    isSlipSavingOnBackendFeatureEnabled: computed(() => slip().forgottenCouponEnabled ?? false),
    isZeroMarginEnabled: computed(() => line().zeroMarginEnabled ?? false),
    singleBetSlipEnabled: computed(() => slip().singleBetSlipEnabled ?? false),
    singleBetSlipAllowed: computed(() => slip().singleBetSlipAllowed ?? false),
    slipEventsUpdateInterval: computed(() => line().slipEventsUpdateInterval || DEFAULT_UPDATE_INTERVAL_MS),
    /** How long an entry stays in the slip after its market has closed. */
    slipDeleteClosedEventTimeout: computed(() => line().deleteClosedEventTimeout || DEFAULT_CLOSED_EVENT_TIMEOUT_MS),
    isReceiveFromCodeEnabled: computed(() => slip().sharedBetSlipCodeInputEnabled ?? false),
    sharedBetSlipBookingCodeEnabled: computed(() => slip().sharedBetSlipBookingCodeEnabled ?? false),
    sharedBetSlipLinkEnabled: computed(() => slip().sharedBetSlipLinkEnabled ?? false),
    customerBetShareEnabled: computed(() => slip().customerBetShareEnabled ?? false),
    /** The coupon never collapses by itself on a phone. */
    isCouponCollapsible: computed(() => false),
  }
}
