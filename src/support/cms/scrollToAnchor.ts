/** Scrolls the element itself into view, because the text may stand in the page or in a dialog with its own scroller. */
export function scrollToAnchor(hash: string): void {
  const name = hash.slice(1)
  // Older texts mark their places with `<a name="…">`.
  const place = document.getElementById(name) ?? document.getElementsByName(name)[0]
  const behavior = window.matchMedia('(prefers-reduced-motion: reduce)').matches ? 'auto' : 'smooth'
  place?.scrollIntoView({ behavior })
}
