import { roundToPrecision, shiftDecimalPoint } from '@/kernel/values/numbers'

// A route's title needs these at start, so they do without the decimal library.
const toPerCent = (value: number) => (Number.isFinite(value) ? shiftDecimalPoint(value, 2) : 0)

/** By how many whole per cent a multiplier raises the odds: 1.15 gives 15. */
export function getAccumulatorBoostPercentage(multiplier = 0): number {
  return Math.floor(toPerCent(multiplier)) - 100
}

/** A share of the win as a whole percentage: 0.125 gives "13%". */
export function winBoostPercentageString(fraction: number): string {
  return `${roundToPrecision(toPerCent(fraction))}%`
}
