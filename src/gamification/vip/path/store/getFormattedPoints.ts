import Big from 'big.js'

/** Cuts to two decimals. In binary, 1.15 times 100 falls short of 115. */
export function getFormattedPoints(points: number | null | undefined): number {
  return Big(points ?? 0)
    .round(2, Big.roundDown)
    .toNumber()
}
