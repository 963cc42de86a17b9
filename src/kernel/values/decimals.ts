import Big from 'big.js'

/**
 * An amount or odds as the decimal that it is written as. In binary, 1.15 × 100 is a little less than 115, which
 * costs a cent once it is rounded down. What is not a finite number counts as 0.
 */
export function decimal(value: number): Big {
  return new Big(Number.isFinite(value) ? value : 0)
}

/** Rounds towards minus infinity. */
export function floorToPlaces(value: Big, places: number): number {
  return value.round(places, value.lt(0) ? Big.roundUp : Big.roundDown).toNumber()
}

/** Rounds down to two decimals. */
export function floorDecimal(value: number): number {
  return floorToPlaces(decimal(value), 2)
}

export function sumAmounts(amounts: readonly number[]): number {
  return amounts.reduce((sum, amount) => sum.plus(decimal(amount)), decimal(0)).toNumber()
}
