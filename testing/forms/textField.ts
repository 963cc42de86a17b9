/** Sets a field's text and selection from a picture: "12|3" is a caret, "1|23|4" a selection. */
export function showText(field: HTMLInputElement, picture: string): HTMLInputElement {
  const [before = '', selected = '', after] = picture.split('|')
  field.value = picture.replaceAll('|', '')
  field.setSelectionRange(before.length, before.length + (after === undefined ? 0 : selected.length))
  return field
}

/** The field's text with "|" at the caret. */
export function readText({ value, selectionStart }: HTMLInputElement): string {
  return `${value.slice(0, selectionStart ?? 0)}|${value.slice(selectionStart ?? 0)}`
}

/** Inserts the text at the selection as a virtual keyboard does: with an input event and no key. */
export function insertText(field: HTMLInputElement, data: string): void {
  const { value, selectionStart, selectionEnd } = field
  showText(field, `${value.slice(0, selectionStart ?? 0)}${data}|${value.slice(selectionEnd ?? 0)}`)
  field.dispatchEvent(new InputEvent('input', { data, inputType: 'insertText' }))
}

export function pressKey(field: HTMLInputElement, key: string): void {
  field.dispatchEvent(new KeyboardEvent('keydown', { key, cancelable: true }))
}

export function pasteText(field: HTMLInputElement, text: string): void {
  const clipboardData = new DataTransfer()
  clipboardData.setData('text/plain', text)
  field.dispatchEvent(new ClipboardEvent('paste', { clipboardData, cancelable: true }))
}
