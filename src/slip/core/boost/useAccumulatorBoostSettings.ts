/*
 * Reads the accumulator boost from the slip block of the site config and gives missing values a
 * default: switched off, no steps, minimum odds of 1. The steps are filled in and sorted, and the
 * bounds are derived from them, so both follow the config when it changes.
 */
import { computed } from 'vue'
import { useSlipWalletSettings } from '@/slip/core/wallet/useSlipWalletSettings'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { getAccumulatorBoostValues, getSortedBoostSettings } from './boostSteps'

/** The operator's accumulator boost. It needs nothing of the slip, so the route module and the history can ask it. */
export function useAccumulatorBoostSettings() {
  const siteConfig = useSiteConfigStore()
  // A function rather than a constant, so that the computed values read the current block again
  // when the config arrives late or is reloaded.
  const slip = () => siteConfig.slipBlock ?? {}

  const accumulatorBoostEnabled = computed(() => slip().accumulatorBoostEnabled ?? false)
  const isWinBoost = computed(() => slip().accumulatorBoostIsWinBoost ?? false)
  const steps = computed(() => {
    const configured = slip().accumulatorBoostPerOutcomeCount ?? []
    return getSortedBoostSettings(configured.map(({ count = 0, boost = 0 }) => ({ count, boost })))
  })

  return {
    accumulatorBoostEnabled,
    isWinBoost,
    isWinBoostOffered: computed(() => accumulatorBoostEnabled.value && isWinBoost.value),
    isSportBonusWalletEnabled: useSlipWalletSettings().isSportBonusWalletEnabled,
    accumulatorBoostMinOdds: computed(() => slip().accumulatorBoostMinOdds ?? 1),
    accumulatorBoostOnlyPrimaryMarkets: computed(() => slip().accumulatorBoostOnlyPrimaryMarkets ?? false),
    /** By ascending count. */
    accumulatorBoostPerOutcomeCount: steps,
    bounds: computed(() => getAccumulatorBoostValues({ sortedSettings: steps.value, isWinBoost: isWinBoost.value })),
  }
}
