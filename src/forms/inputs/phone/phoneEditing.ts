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
import type { MaskOptions } from '@/forms/inputs/mask/maskPattern'

/** Keeps the typed text when it is all digits, and undoes the edit otherwise. */
export function handleDigitsInput(event: Event, previousValue: string, maxLength = Infinity): string {
  const element = getInputElement(event)
  if (!element) return previousValue
  if (/^\d*$/.test(element.value) && element.value.length <= maxLength) return element.value
  restoreText(element, previousValue)
  return previousValue
}

interface PhonePaste {
  event: ClipboardEvent
  currentValue: string
  maskOptions?: MaskOptions
  /** The dialling code that stands beside the field. */
  prefix?: string
}

/** The field holds the national number, so the dialling code of "+7 900…" must not push its last digit out. */
function getNationalDigits(text: string, prefix = ''): string {
  const digits = getDigits(text)
  return /^\D*\+/.test(text) && digits.startsWith(prefix) ? digits.slice(prefix.length) : digits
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
  const data = getNationalDigits(getClipboardText(event), prefix)
  if (maskOptions) {
    return applyMaskedEdit({ target, selectionStart: start, selectionEnd: end, data, currentValue, maskOptions })
  }

  const nextValue = replaceSelection(currentValue, { start, end }, data)
  writeText(target, nextValue, start + data.length)
  return { nextValue, isFilled: false }
}
