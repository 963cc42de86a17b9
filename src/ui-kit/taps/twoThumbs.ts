import { useEventListener } from '@vueuse/core'
import { FINGER_WIDTH } from './tapTimes'

/** Those whose key has yet to be clicked, in the order in which they came down. */
const fingers = new Map<number, Touch>()
let areSeveral = false

function noteFingers({ touches, changedTouches }: TouchEvent) {
  areSeveral = touches.length > 1
  if (!areSeveral) fingers.clear()
  for (const finger of changedTouches) fingers.set(finger.identifier, finger)
}

function clickKeys({ touches, changedTouches }: TouchEvent) {
  for (const [id, { target, clientX, clientY }] of fingers) {
    if (!areSeveral || ![...changedTouches].some(({ identifier }) => fingers.has(identifier))) return
    fingers.delete(id)
    const now = [...changedTouches, ...touches].find(({ identifier }) => identifier === id)
    if (!now || Math.hypot(now.clientX - clientX, now.clientY - clientY) > FINGER_WIDTH / 2) continue
    // A tap, not a press of the keyboard: what ignores stray taps must judge it.
    const click = new MouseEvent('click', { bubbles: true, cancelable: true, detail: 1 })
    ;(target as Element).closest('[data-keypad] button')?.dispatchEvent(click)
  }
}

// The browser clicks nothing for fingers that are down together, so two fast thumbs would lose digits. Pointer events would
// not do: the browser may cancel them all when the next finger comes down elsewhere.
useEventListener(window, 'touchstart', noteFingers, { capture: true, passive: true })
useEventListener(window, 'touchend', clickKeys, { capture: true, passive: true })
