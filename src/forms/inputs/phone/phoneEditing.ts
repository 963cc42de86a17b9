import { handleDigitsPaste } from '@/forms/inputs/core/digitsEditing'
import { handleMaskedPaste, type MaskedEditResult } from '@/forms/inputs/mask/maskedEditing'
import type { MaskOptions } from '@/forms/inputs/mask/maskPattern'

interface PhonePaste {
  event: ClipboardEvent
  currentValue: string
  maskOptions?: MaskOptions
}

/** Here the zero is part of the number, or, in +66, of the logins that are in use. */
const CODES_WITH_ZERO = ['39', '66', '225', '229', '242', '378']

/**
 * In +1 nobody dials a zero first, so such a number is another country's, and must be refused there. In +7 only a mobile
 * number has a 9 there, and none begins with 79 or 89.
 */
const TRUNK_CODES: Record<string, RegExp | undefined> = { 1: /^1+/, 7: /^[78](?=9|\d{10}$)/ }

/**
 * What people put before a national number, as in "07700…", "1 416…" and "8 900…", though the dialling code beside the field
 * takes its place. The code itself, without a plus, is told only by a number that is too long for its mask by just that much.
 */
export function getTrunkCode(digits: string, prefix = '', capacity?: number): string {
  if (!prefix) return ''
  if (digits.startsWith(prefix) && digits.length - prefix.length === capacity) return prefix
  if (CODES_WITH_ZERO.includes(prefix)) return ''
  return (TRUNK_CODES[prefix] ?? /^0/).exec(digits)?.[0] ?? ''
}

export function handlePhonePaste({ event, currentValue, maskOptions }: PhonePaste): MaskedEditResult | undefined {
  if (maskOptions) return handleMaskedPaste({ event, currentValue, maskOptions })
  return { nextValue: handleDigitsPaste(event, currentValue), isFilled: false }
}
