import { useEventListener } from '@vueuse/core'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import { getTapOf, type Tap } from './tapLog'
import { FINGER_WIDTH, REACTION_MS } from './tapTimes'

interface Hit {
  tap: Tap
  control: Element
  /** When the page had drawn what the tap did. */
  drawnAt: number
}

let last: Hit | undefined

/** A label and its field are one control, and so are the keys of a keypad, or fast digits would be lost. */
function findControl(target: Element): Element {
  const control = target.closest('[data-keypad]') ?? target.closest('a, button, label') ?? target
  return (control instanceof HTMLLabelElement && control.control) || control
}

const isSecond = (tap: Tap, { tap: first, drawnAt }: Hit) =>
  tap.at < drawnAt + REACTION_MS && Math.hypot(tap.x - first.x, tap.y - first.y) < FINGER_WIDTH

async function noteDrawing() {
  const hit = last
  if (!hit) return
  hit.drawnAt = Infinity
  await nextAnimationFrame()
  hit.drawnAt = performance.now()
}

/**
 * The second of a double tap belongs to what the first one hit, and never to what that has brought up under the finger.
 * The keyboard and screen readers press without a tap, and are obeyed.
 */
function judge(event: MouseEvent) {
  if (event.detail === 0) return
  const tap = getTapOf(event)
  if (tap !== last?.tap) {
    const control = findControl(event.target as Element)
    if (last && control !== last.control && isSecond(tap, last)) {
      event.preventDefault()
      event.stopPropagation()
      return
    }
    last = { tap, control, drawnAt: Infinity }
  }
  void noteDrawing()
}

// A field takes the focus, and opens its keypad, before the click.
useEventListener(window, ['mousedown', 'click'], judge, { capture: true })
// What comes up later, such as a page or a dialog, takes the focus.
useEventListener(window, 'focusin', noteDrawing)
