export interface TextSelection {
  start: number
  end: number
}

export function getDigits(text: string): string {
  return text.replace(/\D/g, '')
}

export function getInputElement({ target }: Event): HTMLInputElement | undefined {
  return target instanceof HTMLInputElement ? target : undefined
}

/** An e-mail field tells no selection; its caret counts as standing at the end. */
export function getTextSelection({ selectionStart, selectionEnd, value }: HTMLInputElement): TextSelection {
  return { start: selectionStart ?? value.length, end: selectionEnd ?? value.length }
}

/** Without line breaks, as the browser itself would paste it into an input. */
export function getClipboardText({ clipboardData }: ClipboardEvent): string {
  return (clipboardData?.getData('text/plain') ?? '').replace(/[\r\n]/g, '')
}

export function replaceSelection(text: string, { start, end }: TextSelection, insertion: string): string {
  return text.slice(0, start) + insertion + text.slice(end)
}

/** Writes the text together with its caret; a render that writes the text first would send the caret to the end. */
export function writeText(element: HTMLInputElement, text: string, caret: number): void {
  element.value = text
  if (element.selectionStart !== null) element.setSelectionRange(caret, caret)
}

/** Undoes an edit of the element, leaving the caret where it was before the edit. */
export function restoreText(element: HTMLInputElement, text: string): void {
  const charactersAfterCaret = element.value.length - getTextSelection(element).end
  writeText(element, text, Math.max(0, text.length - charactersAfterCaret))
}
