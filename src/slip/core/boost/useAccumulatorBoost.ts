/*
 * Exposes the boost store's state to a component as computed refs, along with the store's three
 * logging functions unchanged. It keeps no state of its own; the one value worked out here is
 * whether the current multiplier equals the highest.
 */
import { computed } from 'vue'
import { useAccumulatorBoostStore } from './useAccumulatorBoostStore'

/** The boost's progress, as the slip's footer shows it. */
export function useAccumulatorBoost() {
  const boost = useAccumulatorBoostStore()
  // Pinia unwraps refs on access, so without `computed` a field would be frozen at the value it
  // had on this call.
  return {
    isAccumulatorBoostApplicable: computed(() => boost.isAccumulatorBoostApplicable),
    currentMultiplier: computed(() => boost.currentAccumulatorBoostMultiplier),
    nextMultiplier: computed(() => boost.nextAccumulatorBoostMultiplier),
    maxMultiplier: computed(() => boost.maxAccumulatorBoostMultiplier),
    isMaxMultiplier: computed(() => boost.currentAccumulatorBoostMultiplier === boost.maxAccumulatorBoostMultiplier),
    requiredOdds: computed(() => boost.formattedAccumulatorBoostMinOdds),
    itemsToNextBoost: computed(() => boost.itemsToReachNextBoost),
    isWinBoost: computed(() => boost.isWinBoost),
    boostedWinValue: computed(() => boost.boostedWinValue),
    winBoostValue: computed(() => boost.winBoostValue),
    logBoostInfoClicked: boost.logBoostInfoClicked,
    logBoostInfoDialogShown: boost.logBoostInfoDialogShown,
    logBoostInfoDialogClosed: boost.logBoostInfoDialogClosed,
  }
}
