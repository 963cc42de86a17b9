import {
  getClipboardText,
  getInputElement,
  getTextSelection,
  replaceSelection,
  restoreText,
  writeText,
} from '@/forms/inputs/core/textEditing'

/** A broken pattern in a server's schema filters nothing, so that the field can still be filled. */
export function createTextFilter(source: string | undefined): RegExp | undefined {
  try {
    return source ? new RegExp(source, 'm') : undefined
  } catch {
    return undefined
  }
}

/** The text, or else the text without the white space around it, which an address is often copied with. */
export const findFittingText = (text: string, pattern: RegExp) =>
  [text, text.trim()].find((candidate) => pattern.test(candidate))

/** Keeps the typed text when the filter matches it, and undoes the edit otherwise. A field can always be emptied. */
export function handleRegexpInput(event: Event, previousValue: string, filter: RegExp): string {
  const element = getInputElement(event)
  if (!element) return previousValue
  const text = element.value && (findFittingText(element.value, filter) ?? previousValue)
  if (text !== element.value) restoreText(element, text)
  return text
}

/** Pastes the clipboard's text when the filter matches that text alone. */
export function handleRegexpPaste(event: ClipboardEvent, currentValue: string, filter: RegExp): string {
  event.preventDefault()
  const element = getInputElement(event)
  const pasted = findFittingText(getClipboardText(event), filter)
  if (!element || element.readOnly || pasted === undefined) return currentValue

  const selection = getTextSelection(element)
  const text = replaceSelection(currentValue, selection, pasted)
  writeText(element, text, selection.start + pasted.length)
  return text
}
