import { roundToPrecision } from '@/kernel/values/numbers'
import { decimal, floorToPlaces } from '@/slip/core/money/decimals'

/** By how many whole per cent a multiplier raises the odds: 1.15 gives 15. */
export function getAccumulatorBoostPercentage(multiplier = 0): number {
  return floorToPlaces(decimal(multiplier).times(100).minus(100), 0)
}

/** A share of the win as a whole percentage: 0.125 gives "13%". */
export function winBoostPercentageString(fraction: number): string {
  return `${roundToPrecision(decimal(fraction).times(100).toNumber())}%`
}
