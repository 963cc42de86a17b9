import { useEventListener } from '@vueuse/core'
import { nextTick } from 'vue'
import { requestIdleCallback } from '@/kernel/async/requestIdleCallback'

/** What a layout marks as parts of its page. A notice lies over the windows, and is never one. */
const PAGE_PARTS = '[data-page-part]'

/** Until a screen reader has told of the window, nobody looks for what lies behind it. */
const LATEST_COVER_MS = 500

const openWindows = new Set<HTMLElement>()
let covered: HTMLElement[] = []

/** The z-index of the outermost layer around the element. */
function getLevel(element: HTMLElement): number {
  let level = 0
  for (let outer: HTMLElement | null = element; outer; outer = outer.parentElement)
    level = Number.parseInt(getComputedStyle(outer).zIndex) || level
  return level
}

/** As they lie on the screen: a dialog stays on top of a slip that opens later. */
function isAbove(element: HTMLElement, other: HTMLElement): boolean {
  const difference = getLevel(element) - getLevel(other)
  const isLater = other.compareDocumentPosition(element) & Node.DOCUMENT_POSITION_FOLLOWING
  return difference > 0 || (difference === 0 && isLater > 0)
}

export function findTopWindow(): HTMLElement | undefined {
  const [first, ...others] = [...openWindows].filter(({ isConnected }) => isConnected)
  return first && others.reduce((top, window) => (isAbove(window, top) ? window : top), first)
}

/** The notices that lie over a window, such as the one that the window waits for. */
export function findNoticesOver(window: HTMLElement): HTMLElement[] {
  const notices = [...document.querySelectorAll<HTMLElement>('[role="alert"], [role="status"]')]
  return notices.filter((notice) => !window.contains(notice) && !notice.closest('[inert]') && isAbove(notice, window))
}

/**
 * Leaves only the top window and the notices to screen readers and keys, which would else press what no finger can reach. To be
 * called again when the page changes under a window.
 */
export function coverTheRest() {
  for (const element of covered) element.inert = false
  const top = findTopWindow()
  const others = top ? [...document.querySelectorAll<HTMLElement>(PAGE_PARTS), ...openWindows] : []
  covered = others.filter((element) => !element.contains(top ?? null))
  for (const element of covered) element.inert = true
}

export function addOpenWindow(window: HTMLElement) {
  openWindows.add(window)
  // The whole page is styled anew for it, and the window need not wait for that.
  requestIdleCallback(coverTheRest, { timeout: LATEST_COVER_MS })
}

export function removeOpenWindow(window: HTMLElement) {
  if (openWindows.delete(window)) coverTheRest()
}

// A button that is disabled or goes takes the focus with it, and then no key would reach the window.
useEventListener(document, 'focusout', async ({ relatedTarget }) => {
  if (relatedTarget || openWindows.size === 0) return
  await nextTick()
  if (document.activeElement === document.body) findTopWindow()?.focus({ preventScroll: true })
})
