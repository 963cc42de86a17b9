import { nextTick, onActivated, onBeforeMount, onBeforeUnmount, onDeactivated, onMounted, watch } from 'vue'
import { resolveElement, type ElementTarget } from '@/kernel/observers/elementTarget'
import { addOpenWindow, findTopWindow, removeOpenWindow } from './openWindows'

const TAB_STOPS = 'a[href], button, input, select, textarea, iframe, [tabindex]'

function getTabStops(root: Element): HTMLElement[] {
  return [...root.querySelectorAll<HTMLElement>(TAB_STOPS)].filter(
    (element) => element.tabIndex >= 0 && !element.matches(':disabled') && element.getClientRects().length > 0,
  )
}

function focus(element: Element | null) {
  if (element instanceof HTMLElement) element.focus({ preventScroll: true })
}

/**
 * Takes the focus into a window, keeps it and every press there, and gives it back when the window goes. `keepFocusInside`
 * handles the Tab key. A window that stays mounted while it cannot be used says so by `isOpen`.
 */
export function useModalFocus(target: ElementTarget, isOpen: () => boolean = () => true) {
  let opener: Element | null = null
  let openWindow: HTMLElement | undefined

  function noteOpener() {
    opener = document.activeElement
  }

  function open() {
    const root = resolveElement(target)
    if (!isOpen() || !(root instanceof HTMLElement)) return
    openWindow = root
    addOpenWindow(root)
    // A field that focuses itself has done so by now, and keeps the focus.
    if (findTopWindow() === root && !root.contains(document.activeElement)) focus(root)
  }

  function close() {
    if (!openWindow) return
    const { activeElement } = document
    const hadFocus = openWindow.contains(activeElement) || activeElement === document.body
    removeOpenWindow(openWindow)
    openWindow = undefined
    if (!hadFocus) return
    // A window that has come up underneath covers the opener.
    const next = findTopWindow()
    focus(next && !next.contains(opener) ? next : opener)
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

  onBeforeMount(noteOpener)
  onMounted(open)
  onBeforeUnmount(close)
  // The window of a parked page leaves the screen with it, and comes back a moment after it.
  onActivated(() => nextTick(open))
  onDeactivated(close)
  watch(isOpen, (isNowOpen) => {
    if (!isNowOpen) return close()
    noteOpener()
    return nextTick(open)
  })

  return { keepFocusInside }
}
