import { useEventListener } from '@vueuse/core'

/** A pause that tells one meant tap from the next. Within it, taps are one burst. */
export const TAP_PAUSE_MS = 600

/** Nobody answers sooner to what they see. Until then, a tap is still meant for what lay there before. */
export const REACTION_MS = 250

/** A finger that moves further than this scrolls or drags. */
const DRAG_DISTANCE = 15
/** A finger does not hit the same point twice. */
const SPOT_RADIUS = 44
const EDGE = 8
const LONGEST_BURST = 20

interface Tap {
  x: number
  y: number
  /** When the finger came down, and when it left: by the device, however late the page heard of it. */
  start: number
  end: number
}

const held = new Map<number, Tap>()
/** The latest comes first. */
let taps: readonly Tap[] = []

const isNear = (a: { x: number; y: number }, b: { x: number; y: number }, distance: number) =>
  Math.hypot(a.x - b.x, a.y - b.y) <= distance

function isOn({ x, y }: Tap, { left, right, top, bottom }: DOMRect): boolean {
  return x >= left - EDGE && x <= right + EDGE && y >= top - EDGE && y <= bottom + EDGE
}

const readTap = ({ clientX: x, clientY: y, timeStamp }: PointerEvent): Tap => ({
  x,
  y,
  start: timeStamp,
  end: timeStamp,
})

function beginTouch(event: PointerEvent) {
  held.set(event.pointerId, readTap(event))
}

function endTouch(event: PointerEvent) {
  const begun = held.get(event.pointerId)
  held.delete(event.pointerId)
  const ended = readTap(event)
  if (!begun || event.type === 'pointercancel' || !isNear(begun, ended, DRAG_DISTANCE)) return
  taps = [{ ...ended, start: begun.start }, ...taps.slice(0, LONGEST_BURST)]
}

const EVERYWHERE = { capture: true, passive: true }
// Not "click": a button that is disabled, or waits for its answer, has none, and is tapped all the same.
useEventListener(window, 'pointerdown', beginTouch, EVERYWHERE)
useEventListener(window, ['pointerup', 'pointercancel'], endTouch, EVERYWHERE)

export const getLastTap = (): Tap | undefined => taps[0]

/** The tap that has clicked. It need not be the latest: a busy page hears of the next finger before it gets the click. */
export const getTapOf = ({ clientX: x, clientY: y, timeStamp }: MouseEvent): Tap =>
  taps.find(({ start }) => start <= timeStamp) ?? { x, y, start: timeStamp, end: timeStamp }

/**
 * Whether a tap goes on with a burst that was meant for something else on that spot: for what lay there before
 * `appearedAt`, or for whatever a button has been that stands for ever new things.
 */
export function isBurst(latest: Tap, appearedAt: number, button?: Element): boolean {
  const place = button?.getBoundingClientRect()
  let tap = latest
  for (const before of taps) {
    // The tap itself, and those since.
    if (before.start >= tap.start) continue
    if (tap.start - before.end >= TAP_PAUSE_MS) return false
    if (!isNear(tap, before, SPOT_RADIUS)) continue
    // A tap beside the button was meant for something else there, unless the button has come up only since.
    if (before.start < appearedAt || (place && isOn(before, place))) return true
    tap = before
  }
  return false
}
