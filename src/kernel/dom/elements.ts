type MaybeNode = Node | null | undefined

export function isElementContains(element: MaybeNode, container: MaybeNode): boolean {
  return container?.contains?.(element ?? null) ?? false
}

export function isClickOnElement(event: Event, element: MaybeNode): boolean {
  return event.target instanceof Element && isElementContains(event.target, element)
}

/** Tests only `visibility`; an element that is not displayed at all still counts as visible. */
export function isVisibleInDOM(element: Element): boolean {
  return getComputedStyle(element).visibility !== 'hidden'
}

/** The value of the input, or the text of the editable `div`, on which the event happened. */
export function getTargetValue({ target }: Event): string {
  if (target instanceof HTMLDivElement) return target.textContent ?? ''
  return target && 'value' in target ? String(target.value) : ''
}

export function moveCaretToEnd(input: HTMLInputElement | HTMLTextAreaElement): void {
  const { length } = input.value
  // Inputs without a selection (e-mail, number) have no `selectionStart`, and throw when given one.
  if (length > 0 && input.selectionStart !== null) input.setSelectionRange(length, length)
}
