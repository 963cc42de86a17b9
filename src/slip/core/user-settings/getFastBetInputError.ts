export enum BetInputErrorKind {
  NONE = 'none',
  INVALID_INPUT = 'invalid_input',
  BELOW_MINIMUM = 'below_minimum',
  ABOVE_MAXIMUM = 'above_maximum',
}

/** Checks a whole amount typed into the settings. A limit of 0 is no limit. */
export function getFastBetInputError({
  input,
  isRequired,
  min,
  max,
}: {
  input: string
  isRequired: boolean
  min?: number | null
  max?: number | null
}): BetInputErrorKind {
  if (!input && !isRequired) return BetInputErrorKind.NONE
  const amount = Number(input)
  if (!/^\d+$/.test(input) || !Number.isFinite(amount)) return BetInputErrorKind.INVALID_INPUT
  if (min && amount < min) return BetInputErrorKind.BELOW_MINIMUM
  return max && amount > max ? BetInputErrorKind.ABOVE_MAXIMUM : BetInputErrorKind.NONE
}
