/**
 * Works out, without any state, which amount a payment field starts with, keeps from typed text
 * and accepts.
 */
interface AmountLimits {
  minAmount: number
  /** 0 is no limit. */
  maxAmount: number
}

/**
 * A wanted amount of 0 or NaN counts as none, and gives the minimum.
 */
export function getDefaultInitValue(wanted: number, { minAmount, maxAmount }: AmountLimits): number {
  if (!wanted) return minAmount
  return maxAmount && wanted > maxAmount ? maxAmount : Math.max(wanted, minAmount)
}

/** A deposit has no decimals. Rounding up keeps a minimum of 10.5 payable. */
export function toWholeAmount(amount: number, maxAmount: number): number {
  return maxAmount && Math.ceil(amount) > maxAmount ? Math.floor(amount) : Math.ceil(amount)
}

function keepAmountCharacters(text: string, { deposit, isInt }: { deposit?: boolean; isInt?: boolean }): string {
  // Leaving out the point alone would make 2050 of "20.50".
  if (deposit || isInt) return text.replace(/[.,].*|\D/g, '')
  const kept = text.replace(/[^\d.,]/g, '').replace(/[.,]+$/, '')
  // The match ends at a second separator or a third decimal: "12.345" gives "12.34".
  return /^\d*(?:[.,]\d{0,2})?/.exec(kept)?.[0] ?? ''
}

export function getParsedValue(text: string, mode: { deposit?: boolean; isInt?: boolean }): string {
  const parsed = keepAmountCharacters(text, mode).replace(/^0{2,}/, '0')
  // Only a lone zero counts as nothing typed; "0.5" keeps its zero.
  return parsed === '0' ? '' : parsed
}

export function isValueInRange(value: number, { minAmount, maxAmount }: AmountLimits): boolean {
  // Both limits are themselves allowed.
  return value >= minAmount && (!maxAmount || value <= maxAmount)
}
