import {
  getClipboardText,
  getDigits,
  getInputElement,
  getTextSelection,
  replaceSelection,
  restoreText,
  writeText,
} from '@/forms/inputs/core/textEditing'
import { handleMaskedPaste, type MaskedEditResult } from '@/forms/inputs/mask/maskedEditing'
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
}

export function handlePhonePaste({ event, currentValue, maskOptions }: PhonePaste): MaskedEditResult | undefined {
  if (maskOptions) return handleMaskedPaste({ event, currentValue, maskOptions })

  event.preventDefault()
  const element = getInputElement(event)
  if (!element || element.readOnly) return undefined
  const selection = getTextSelection(element)
  const digits = getDigits(getClipboardText(event))
  const nextValue = replaceSelection(currentValue, selection, digits)
  writeText(element, nextValue, selection.start + digits.length)
  return { nextValue, isFilled: false }
}
