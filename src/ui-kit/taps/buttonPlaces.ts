import { useEventListener } from '@vueuse/core'

interface Place {
  x: number
  y: number
  /** Changes with the place in the page, however far that is scrolled. */
  inPage: number
  /** Changes with the size of whatever lies around the button. */
  surroundings: number
}

/** A finger still hits what has moved by this. */
export const NEGLIGIBLE = 8

/** Of each button that spends, while it is mounted. */
const places = new Map<HTMLElement, Place>()

export const getSpendingButtons = () => [...places.keys()]

/** Where the layout puts the button on the screen. Unlike its rectangle, that leaves animations out. */
function getPlace(button: HTMLElement): Place {
  let { offsetLeft: x, offsetTop: y, offsetParent: base } = button
  let scrolled = 0
  let surroundings = 0
  for (let outer = button.parentElement; outer; outer = outer.parentElement) {
    x -= outer.scrollLeft
    y -= outer.scrollTop
    scrolled += outer.scrollLeft + outer.scrollTop
    surroundings += outer.scrollHeight
    if (outer !== base || !(base instanceof HTMLElement)) continue
    x += base.offsetLeft
    y += base.offsetTop
    base = base.offsetParent
  }
  return { x, y, inPage: x + y + scrolled, surroundings }
}

export const rememberPlace = (button: HTMLElement) => void places.set(button, getPlace(button))
export const forgetPlace = (button: HTMLElement) => void places.delete(button)

/** The browser scrolls, too, when a page that stood at its end gets shorter. What is added below the button moves nothing. */
function isMovedByPage(now: Place, before: Place): boolean {
  return (
    now.surroundings < before.surroundings || (now.surroundings > before.surroundings && now.inPage !== before.inPage)
  )
}

/** The buttons that have come to lie elsewhere by themselves, since this was asked last or the customer did something. */
export function findMovedButtons(event?: unknown): HTMLElement[] {
  const isScroll = event instanceof Event && event.type === 'scroll'
  const moved: HTMLElement[] = []
  for (const [button, before] of places) {
    const now = getPlace(button)
    const hasMoved = Math.hypot(now.x - before.x, now.y - before.y) > NEGLIGIBLE
    // Small steps add up.
    places.set(button, hasMoved ? now : { ...now, x: before.x, y: before.y })
    if (hasMoved && (!isScroll || isMovedByPage(now, before))) moved.push(button)
  }
  return moved
}

// What the customer does is drawn in the next frame.
useEventListener(
  window,
  ['click', 'input', 'focusout'],
  () => requestAnimationFrame(() => getSpendingButtons().forEach(rememberPlace)),
  { capture: true, passive: true },
)
