import { nextTick, onActivated, onBeforeMount, onBeforeUnmount, onDeactivated, onMounted, watch } from 'vue'
import { findPageHeading } from '@/kernel/dom/pageHeading'
import { resolveElement, type ElementTarget } from '@/kernel/observers/elementTarget'
import { addOpenWindow, findNoticesOver, findTopWindow, removeOpenWindow } from './openWindows'

const TAB_STOPS = 'a[href], button, input, select, textarea, iframe, [tabindex]'

function getTabStops(root: Element): HTMLElement[] {
  return [...root.querySelectorAll<HTMLElement>(TAB_STOPS)].filter(
    (element) => element.tabIndex >= 0 && !element.matches(':disabled') && element.getClientRects().length > 0,
  )
}

function focus(element: Element | null | undefined) {
  if (element instanceof HTMLElement || element instanceof SVGElement) element.focus({ preventScroll: true })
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
    const target = next && !next.contains(opener) ? next : opener
    focus(target)
    // The opener may have gone meanwhile, or wait for an answer.
    if (target === document.body || document.activeElement !== target) focus(findPageHeading())
  }

  function keepFocusInside(event: KeyboardEvent) {
    if (!openWindow) return
    const stops = getTabStops(openWindow)
    if (event.shiftKey) stops.reverse()
    const isLeaving = event.target === openWindow ? event.shiftKey || stops.length === 0 : event.target === stops.at(-1)
    if (!isLeaving) return
    event.preventDefault()
    const noticeStops = findNoticesOver(openWindow).flatMap(getTabStops)
    const next = event.shiftKey ? noticeStops.at(-1) : noticeStops[0]
    ;(next ?? stops[0])?.focus()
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
