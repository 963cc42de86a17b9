import { useEventListener } from '@vueuse/core'
import { computed, nextTick, onScopeDispose, watch } from 'vue'
import { findPageHeading, focusAnew, isLeaving } from '@/kernel/dom/pageHeading'
import { SECOND_MS } from '@/kernel/time/durations'
import { Timer } from '@/kernel/time/Timer'
import { noop } from '@/kernel/values/functions'
import { getHistoryPosition } from '@/routing/history/historyState'
import { useAppRoute } from '@/routing/useAppRouter'
import { useRouterStore } from '@/routing/useRouterStore'
import { coverTheRest, findTopWindow } from '@/ui-kit/modals/window/openWindows'

const CONTROLS = 'a[href], button, [role="button"]'
const STEP_BUTTONS = 'form button, [type="submit"], [data-steps] button'
const FIELDS = 'input, select, textarea, iframe, [contenteditable]'

/** A page may be drawn anew when the visitor comes back, so a control is remembered by its name. */
interface Spot {
  name: string
  /** Among the controls of that name. */
  index: number
}

const getName = (control: Element) =>
  `${control.getAttribute('href')} ${control.getAttribute('aria-label') ?? control.textContent}`

const findControls = (name: string) =>
  [...document.querySelectorAll<HTMLElement>(CONTROLS)].filter((control) => getName(control) === name)

function describeSpot(element: Element | null): Spot | undefined {
  if (!element?.matches(CONTROLS)) return undefined
  const name = getName(element)
  return { name, index: findControls(name).findIndex((control) => control === element) }
}

/**
 * A new page is silent for whoever cannot see it, and the focus may have gone with the last one. So it moves to the page's
 * heading, or after Back to where it was.
 */
export function usePageFocus(): void {
  const route = useAppRoute()
  const store = useRouterStore()
  const shownPath = computed((shown?: string) => (shown && store.isPassingPages ? shown : route.path))
  const spots = new Map<number, Spot | undefined>()
  let position = getHistoryPosition()
  let pageName = store.currentRouteName
  let stopWaiting = noop

  /** A field, or a tab or filter that is still there. */
  function isInUse(element: Element | null, isSamePage: boolean): boolean {
    if (!element || element === document.body || isLeaving(element)) return false
    return isSamePage || element.matches(FIELDS) || !!element.closest('[role="tablist"]')
  }

  /** Moves the focus as soon as there is something to move it to. Whoever has gone on by then is not called back. */
  function focusWhenThere(findTarget: (isLate: boolean) => HTMLElement | undefined) {
    const { activeElement } = document
    let isLate = false

    function tryToFocus() {
      // A window has the focus, and gives it back when it goes.
      if (findTopWindow()) return
      const hasGoneOn = document.activeElement !== activeElement && document.activeElement !== document.body
      const target = hasGoneOn ? undefined : findTarget(isLate)
      focusAnew(target)
      if (target || hasGoneOn) stopWaiting()
    }

    stopWaiting()
    const observer = new MutationObserver(tryToFocus)
    const timer = Timer.setTimeout(() => {
      isLate = true
      tryToFocus()
    }, SECOND_MS)
    stopWaiting = () => {
      observer.disconnect()
      Timer.clearTimeout(timer)
    }
    observer.observe(document.body, { subtree: true, childList: true, attributeFilter: ['disabled'] })
    tryToFocus()
  }

  async function leadOn(spot: Spot | undefined) {
    stopWaiting()
    await nextTick()
    const isSamePage = pageName === store.currentRouteName
    pageName = store.currentRouteName
    coverTheRest()
    if (isInUse(document.activeElement, isSamePage)) return
    focusWhenThere((isLate) => {
      const control = spot && findControls(spot.name)[spot.index]
      // The page's own content may come after its heading.
      return control || (spot && !isLate) ? control : findPageHeading()
    })
  }

  // At once, while the last page still stands there.
  watch(
    shownPath,
    () => {
      spots.set(position, describeSpot(document.activeElement))
      const isBack = getHistoryPosition() < position
      position = getHistoryPosition()
      void leadOn(isBack ? spots.get(position) : undefined)
    },
    { flush: 'sync' },
  )

  // The button of a form, or of a page with steps, may go with its step, which no new address tells of, or only wait for
  // an answer.
  useEventListener(document, 'focusout', async ({ target, relatedTarget }) => {
    if (relatedTarget || !(target instanceof HTMLElement && target.matches(STEP_BUTTONS))) return
    const title = findPageHeading()?.textContent
    await nextTick()
    if (document.activeElement !== document.body) return
    const isPaused = target.matches(':disabled')
    focusWhenThere(() => {
      const heading = findPageHeading()
      if (!target.isConnected || heading?.textContent !== title) return heading
      return isPaused && !target.matches(':disabled') ? target : undefined
    })
  })

  onScopeDispose(() => stopWaiting())
}
