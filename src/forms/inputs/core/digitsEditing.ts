import {
  getClipboardText,
  getDigits,
  getInputElement,
  getTextSelection,
  replaceSelection,
  restoreText,
  writeText,
} from './textEditing'

/** Keeps the typed text when it is all digits, and undoes the edit otherwise. Of a text that is inserted whole the digits stay. */
export function handleDigitsInput(event: Event, previousValue: string, maxLength = Infinity): string {
  const element = getInputElement(event)
  if (!element) return previousValue
  const isInserted = !(event instanceof InputEvent) || (event.data?.length ?? 0) > 1
  const text = isInserted ? getDigits(element.value) : element.value
  const nextValue = /^\d*$/.test(text) && text.length <= maxLength ? text : previousValue
  if (nextValue !== element.value) restoreText(element, nextValue)
  return nextValue
}

export function handleDigitsPaste(event: ClipboardEvent, currentValue: string): string {
  event.preventDefault()
  const element = getInputElement(event)
  if (!element || element.readOnly) return currentValue
  const selection = getTextSelection(element)
  const digits = getDigits(getClipboardText(event))
  const nextValue = replaceSelection(currentValue, selection, digits)
  writeText(element, nextValue, selection.start + digits.length)
  return nextValue
}
