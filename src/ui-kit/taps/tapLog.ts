import { useEventListener } from '@vueuse/core'

/** A finger does not hit the same point twice. */
const EDGE = 8
/** A busy page hears of the next fingers before it gets the click of the first. */
const KEPT_TAPS = 8

export interface Tap {
  x: number
  y: number
  /** When the finger came down: by the device, however late the page heard of it. */
  at: number
  /** A button that spends has obeyed it. */
  isPress?: boolean
}

/** The latest comes first. */
let taps: readonly Tap[] = []

const readTap = ({ clientX: x, clientY: y, timeStamp: at }: MouseEvent): Tap => ({ x, y, at })

const EVERYWHERE = { capture: true, passive: true }
// Not "click": a button that is disabled, or waits for its answer, has none, and is tapped all the same.
useEventListener(
  window,
  'pointerdown',
  (event) => void (taps = [readTap(event), ...taps.slice(0, KEPT_TAPS - 1)]),
  EVERYWHERE,
)
// The finger scrolls.
useEventListener(window, 'pointercancel', () => void (taps = taps.slice(1)), EVERYWHERE)

/** The tap that has clicked. */
export const getTapOf = (click: MouseEvent): Tap => taps.find(({ at }) => at <= click.timeStamp) ?? readTap(click)

/** What the customer does is drawn before their event ends; what comes later has come by itself. */
export function getCustomersEvent(): Event | undefined {
  const { event } = window
  return event instanceof UIEvent || event?.type === 'change' ? event : undefined
}

/** The last tap before another that hit the place where the element lies now, whatever lay there then. */
export function findTapBefore(tap: Tap, element: Element): Tap | undefined {
  const { left, right, top, bottom } = element.getBoundingClientRect()
  return taps.find(
    ({ x, y, at }) => at < tap.at && x >= left - EDGE && x <= right + EDGE && y >= top - EDGE && y <= bottom + EDGE,
  )
}
