/** Keeps a click from whatever it has hit, and from following a link. */
export function swallowClick(event: Event): void {
  event.preventDefault()
  event.stopPropagation()
}

/** For a press that has just begun, and does its work before it becomes a click. */
export function swallowClickOfPress(): void {
  document.addEventListener('click', swallowClick, { capture: true, once: true })
  // A press that turned into a drag clicks nothing, and the next one is meant.
  document.addEventListener('pointerdown', () => document.removeEventListener('click', swallowClick, true), {
    capture: true,
    once: true,
  })
}
