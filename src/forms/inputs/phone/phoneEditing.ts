import {
  getClipboardText,
  getDigits,
  getInputElement,
  getTextSelection,
  replaceSelection,
  restoreText,
  writeText,
} from '@/forms/inputs/core/textEditing'
import { applyMaskedEdit, type MaskedEditResult } from '@/forms/inputs/mask/maskedEditing'
import { getMaskCapacity, type MaskOptions } from '@/forms/inputs/mask/maskPattern'
import { getInternationalDigits } from './internationalNumber'

interface PhonePaste {
  event: ClipboardEvent
  currentValue: string
  maskOptions?: MaskOptions
  /** The dialling code that stands beside the field. */
  prefix?: string
}

/**
 * The field holds the national number, so what stands before it in "+7 900…", "7 900…" or "8 900…" must not push its
 * last digit out. Without a plus, only a number that is too long for its mask by just that much tells.
 */
export function getNationalDigits(text: string, prefix = '', pattern?: string): string {
  const international = getInternationalDigits(text)
  if (international?.startsWith(prefix)) return international.slice(prefix.length)

  const digits = getDigits(text)
  const capacity = pattern && getMaskCapacity(pattern)
  const trunkCode = prefix === '7' ? '8' : '0'
  const start = [prefix, trunkCode].find((code) => digits.startsWith(code) && digits.length - code.length === capacity)
  return digits.slice(start?.length)
}

/** Keeps the typed text when it is all digits, and undoes the edit otherwise. Of a whole inserted number the digits stay. */
export function handleDigitsInput(event: Event, previousValue: string, maxLength = Infinity, prefix?: string): string {
  const element = getInputElement(event)
  if (!element) return previousValue
  const isNumberInserted = !(event instanceof InputEvent) || (event.data?.length ?? 0) > 1
  const text = isNumberInserted ? getNationalDigits(element.value, prefix) : element.value
  if (/^\d*$/.test(text) && text.length <= maxLength) {
    if (text !== element.value) writeText(element, text, text.length)
    return text
  }
  restoreText(element, previousValue)
  return previousValue
}

export function handlePhonePaste({
  event,
  currentValue,
  maskOptions,
  prefix,
}: PhonePaste): MaskedEditResult | undefined {
  event.preventDefault()
  const target = getInputElement(event)
  if (!target || target.readOnly) return undefined
  const { start, end } = getTextSelection(target)
  const text = getClipboardText(event)
  if (maskOptions) {
    return applyMaskedEdit({ target, selectionStart: start, selectionEnd: end, data: text, currentValue, maskOptions })
  }

  const data = getNationalDigits(text, prefix)
  const nextValue = replaceSelection(currentValue, { start, end }, data)
  writeText(target, nextValue, start + data.length)
  return { nextValue, isFilled: false }
}
