import { onBeforeMount, onBeforeUnmount, onMounted, onUpdated } from 'vue'
import { resolveElement, type ElementTarget } from '@/kernel/observers/elementTarget'

const TAB_STOPS = 'a[href], button, input, select, textarea, iframe, [tabindex]'

function getTabStops(root: Element): HTMLElement[] {
  return [...root.querySelectorAll<HTMLElement>(TAB_STOPS)].filter(
    (element) => element.tabIndex >= 0 && !element.matches(':disabled') && element.getClientRects().length > 0,
  )
}

/** Takes the focus into a window and gives it back when the window goes. `keepFocusInside` handles the Tab key. */
export function useModalFocus(target: ElementTarget) {
  let opener: Element | null = null

  const hasFocus = () => !!resolveElement(target)?.contains(document.activeElement)
  const isFocusLost = () => document.activeElement === document.body

  function focus(element: Element | null | undefined) {
    if (element instanceof HTMLElement) element.focus({ preventScroll: true })
  }

  function keepFocusInside(event: KeyboardEvent) {
    const root = resolveElement(target)
    if (!root) return
    const stops = getTabStops(root)
    if (event.shiftKey) stops.reverse()
    const isLeaving = event.target === root ? event.shiftKey || stops.length === 0 : event.target === stops.at(-1)
    if (!isLeaving) return
    event.preventDefault()
    stops[0]?.focus()
  }

  onBeforeMount(() => (opener = document.activeElement))
  // A field that focuses itself has done so by now, and keeps the focus.
  onMounted(() => hasFocus() || focus(resolveElement(target)))
  // The next dialog of the queue reuses the window, and may take away the button that had the focus.
  onUpdated(() => isFocusLost() && focus(resolveElement(target)))
  onBeforeUnmount(() => (hasFocus() || isFocusLost()) && focus(opener))

  return { keepFocusInside }
}
