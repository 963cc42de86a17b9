/** A page that slides out stays a moment beside the one that has come. */
export const isLeaving = (element: Element) => !!element.closest('[class*="-leave-active"]')

/** Pages and steps may share the element of their heading, and only a new focus is read out. */
export function focusAnew(element?: HTMLElement): void {
  element?.blur()
  element?.focus({ preventScroll: true })
}

/** The heading that tells which page is shown. It can then take the focus, though no key leads to it. */
export function findPageHeading(): HTMLElement | undefined {
  const heading = [...document.querySelectorAll('h1')].find(
    (element) => element.getClientRects().length > 0 && !isLeaving(element),
  )
  if (heading) heading.tabIndex = -1
  return heading
}
