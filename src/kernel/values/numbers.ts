/** The integer at the start of the text, or `null`. */
export function safeParseInt(text: string | null | undefined, radix = 10): number | null {
  const value = Number.parseInt(text ?? '', radix)
  return Number.isNaN(value) ? null : value
}

/** An integer from a route query, whose values may also be lists or missing. */
export function safeIntQueryParameter<Fallback>(value: unknown, fallback: Fallback, radix = 10): number | Fallback {
  return (typeof value === 'string' ? safeParseInt(value, radix) : null) ?? fallback
}

/** Exactly two decimals, cut and never rounded: odds must not look better than they are. */
export function formatOdd(value: number | string): string {
  const [whole, decimals = ''] = String(value).split('.')
  return `${whole}.${decimals.padEnd(2, '0').slice(0, 2)}`
}

/** Multiplies by a power of ten without binary error: 1.15 by two places is exactly 115. */
export function shiftDecimalPoint(value: number, places: number): number {
  const [mantissa, exponent = 0] = String(value).split('e')
  return Number(`${mantissa}e${Number(exponent) + places}`)
}

/** Rounds decimal halves as they are written (1.005 gives 1.01), towards positive infinity. */
export function roundToPrecision(value: number, digits = 0): number {
  if (!Number.isFinite(value)) return value
  return shiftDecimalPoint(Math.round(shiftDecimalPoint(value, digits)), -digits)
}

/** Rounds to tenths, then to the nearest multiple of `step`. */
export function roundToStep(value: number, step: number): number {
  return Math.round(Math.round(value * 10) / (step * 10)) * step
}

/** Where `value` lies between `min` and `max`, from 0 to 100. An empty range gives 0. */
export function getSafePercentage(value: number, max = 100, min = 0): number {
  if (max <= min || value <= min) return 0
  return Math.min(((value - min) * 100) / (max - min), 100)
}

export function addLeadingZero(value: number | string, width: number): string {
  return String(value).padStart(width, '0')
}
