// The page content scrolls with the document, not inside a box of its own.

/** What scrolls the page content and sends its "scroll" events. */
export function getContentScrollTarget(): Window {
  return window
}

/** What measures the page content. It is as high as the viewport; `scrollHeight` is the height of the content. */
export function getContentScrollElement(): HTMLElement {
  return document.documentElement
}

export function getEffectiveScrollTop(): number {
  // Elastic scrolling reports less than 0.
  return Math.max(0, window.scrollY)
}

/** The element's distance from the top of the page content, 0 without one. `offsetTop` would count from a positioned ancestor. */
export function getTopInContent(element?: Element | null): number {
  return element ? element.getBoundingClientRect().top + getEffectiveScrollTop() : 0
}
