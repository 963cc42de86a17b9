import { getDigits } from '@/forms/inputs/core/textEditing'

const SLOT = '9'

export const DEFAULT_MASK_PLACEHOLDER = 'X'

export interface MaskOptions {
  /** "9" is a slot for a digit; every other character is shown as it is. */
  pattern: string
  /** One character for each empty slot, or a template as long as the pattern. */
  placeholder?: string
}

/** For each slot, the caret position right after it. */
export function getSlotCaretPositions(pattern: string): number[] {
  return pattern.split('').flatMap((character, index) => (character === SLOT ? [index + 1] : []))
}

export function getMaskCapacity(pattern: string): number {
  return getSlotCaretPositions(pattern).length
}

/** How many slots lie before the caret position. */
export function toDigitIndex(position: number, pattern: string): number {
  const literals = pattern.slice(0, position).replaceAll(SLOT, '')
  return position - literals.length
}

/** Lays the digits of `text` into the pattern. Without a placeholder a partial result ends at its last digit. */
export function toPattern(text: string, { pattern, placeholder }: MaskOptions): string {
  const digits = getDigits(text)
  let filled = 0
  const whole = pattern.replaceAll(SLOT, () => digits[filled++] ?? placeholder ?? SLOT)
  if (placeholder || digits.length >= filled) return whole
  return whole.slice(0, getSlotCaretPositions(pattern)[digits.length - 1] ?? 0)
}
