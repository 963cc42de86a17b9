/**
 * Takes a plain click for the router: prevents the page from loading the address and gives true. A click that asks
 * for another tab or window, or that someone has already handled, is left alone.
 */
export function routerLinkClickGuard(event: MouseEvent): true | undefined {
  if (event.metaKey || event.altKey || event.ctrlKey || event.shiftKey) return
  if (event.defaultPrevented || event.button) return

  const target = event.currentTarget instanceof Element ? event.currentTarget.getAttribute('target') : null
  if (target && /\b_blank\b/i.test(target)) return

  event.preventDefault()
  return true
}
