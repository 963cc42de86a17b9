import { getDigits } from '@/forms/inputs/core/textEditing'

export interface InternationalNumber {
  /** The dialling code, without the plus. */
  prefix: string
  /** The national number. */
  suffix: string
}

/** The digits of a number that is written with its dialling code, as "+44 (0)7700…" or "0044 7700…". */
export function getInternationalDigits(text: string): string | undefined {
  const start = /^[^\d+]*(\+|00)/.exec(text)?.[0]
  if (start === undefined) return undefined
  // The zero in brackets is dialled only within the country.
  return getDigits(text.slice(start.length).replace('(0)', ''))
}

export function splitInternationalDigits(
  digits: string,
  diallingCodes: readonly string[],
): InternationalNumber | undefined {
  const [prefix] = diallingCodes.filter((code) => digits.startsWith(code)).sort((a, b) => b.length - a.length)
  return prefix ? { prefix, suffix: digits.slice(prefix.length) } : undefined
}

/** Whether more digits can still make a dialling code of these. */
export function isDiallingCodeBegun(digits: string, diallingCodes: readonly string[]): boolean {
  return diallingCodes.some((code) => code.startsWith(digits))
}
