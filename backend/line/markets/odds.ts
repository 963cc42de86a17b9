const MARGIN = 0.06
const LOWEST_PRICE = 1.01
const HIGHEST_PRICE = 250

/** Long prices move in bigger steps. */
const STEPS = [
  { below: 3, step: 0.01 },
  { below: 6, step: 0.05 },
  { below: 12, step: 0.25 },
  { below: 25, step: 0.5 },
]

export function roundPrice(price: number): number {
  const step = STEPS.find(({ below }) => price < below)?.step ?? 1
  const rounded = Number((Math.round(price / step) * step).toFixed(2))
  return Math.min(Math.max(rounded, LOWEST_PRICE), HIGHEST_PRICE)
}

/** The margin comes out of the winnings, so even a near certainty pays something. */
export function priceOf(chance: number, hasZeroMargin = false): number {
  return roundPrice(1 + (1 / chance - 1) * (hasZeroMargin ? 1 : 1 - 2 * MARGIN))
}

export const isWorthABet = (chance: number) => chance > 0.002 && chance < 0.99

/** "1.42", or the same price the American way, "-238". */
export function formatOdds(price: number, isAmerican = false): string {
  if (!isAmerican) return price.toFixed(2)
  return price >= 2 ? `+${Math.round((price - 1) * 100)}` : `-${Math.round(100 / (price - 1))}`
}
