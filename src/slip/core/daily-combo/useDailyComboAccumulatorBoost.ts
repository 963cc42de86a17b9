import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import { getAccumulatorBoostPercentage, winBoostPercentageString } from '@/slip/core/boost/boostPercentages'

/** A combo's boost as "+15%", ready as the parameter of a text. A win boost is a share, any other a multiplier. */
export function useDailyComboAccumulatorBoost(
  boostValue: MaybeRefOrGetter<number | null | undefined>,
  isWinBoost: MaybeRefOrGetter<boolean | undefined>,
) {
  const formattedBoostValue = computed(() => {
    const boost = toValue(boostValue) ?? 0
    const percentage = toValue(isWinBoost)
      ? winBoostPercentageString(boost)
      : `${getAccumulatorBoostPercentage(boost)}%`
    return { boost: `+${percentage}` }
  })
  return { formattedBoostValue }
}
