import type { ObjectDirective } from 'vue'
import { useEventListener } from '@vueuse/core'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import { findMovedButtons, forgetPlace, getSpendingButtons, rememberPlace } from './buttonPlaces'
import { getTapOf, isBurst, REACTION_MS } from './tapLog'

/** A tap that the page hears of later than this has waited for something else. */
const LATE_MS = 100
/** A finger that was on its way when the button changed comes down within this. Whoever waited for it is hardly quicker. */
const CHANGE_PAUSE_MS = 400

/** What the customer does is drawn before their event ends. What comes later has come by itself. */
function isCustomersDoing(): boolean {
  return window.event instanceof UIEvent || window.event?.type === 'change'
}

/** When a button last came to stand for another amount or price by itself. */
const repricedAt = new WeakMap<HTMLElement, number>()
const getRepricedAt = (button: HTMLElement) => repricedAt.get(button) ?? -Infinity

/**
 * The attribute "data-spends" tells when the button last changed by itself: never before the screen shows it. After a
 * change that asks for a shorter pause it names an earlier time, unless that would cut short a pause that still runs.
 */
async function noteUnaskedChange(button: HTMLElement, pause = CHANGE_PAUSE_MS) {
  const before = Number(button.dataset.spends)
  button.dataset.spends = 'Infinity'
  await nextAnimationFrame()
  const now = performance.now()
  button.dataset.spends = String(Math.min(Math.max(before, now - CHANGE_PAUSE_MS + pause), now))
}

function noteChange(button: HTMLElement, pause?: number) {
  if (!isCustomersDoing()) return void noteUnaskedChange(button, pause)
  // What the customer changes may be pressed at once, but not by a finger that was already down.
  const latest = Math.max(Number(button.dataset.spends), performance.now() - CHANGE_PAUSE_MS)
  button.dataset.spends = String(latest)
}

const noteMoves = (event?: unknown) => findMovedButtons(event).forEach((button) => void noteUnaskedChange(button))

// Something above the button came or went, or the keyboard did.
const shifts = globalThis.PerformanceObserver?.supportedEntryTypes?.includes('layout-shift')
  ? new PerformanceObserver(noteMoves)
  : undefined
shifts?.observe({ type: 'layout-shift' })
useEventListener(window, ['resize', 'scroll'], noteMoves, { capture: true, passive: true })

/** Sent to the window for those that judge no taps, such as frames. */
export const UNCOVERING_EVENT = 'uncovering'

/** For what lies over the page and may go by itself, just before it does: a tap that was meant for it falls through. */
export function noteUncovering(cover: Element) {
  window.dispatchEvent(new Event(UNCOVERING_EVENT))
  const { left, right, top, bottom } = cover.getBoundingClientRect()
  for (const button of getSpendingButtons()) {
    const place = button.getBoundingClientRect()
    const isCovered = place.left < right && place.right > left && place.top < bottom && place.bottom > top
    if (isCovered) noteChange(button)
  }
}

function isMeant(click: MouseEvent, button: HTMLElement, appearedAt: number): boolean {
  // The keyboard and screen readers press without a tap, and mean this button wherever it lies.
  if (click.detail === 0) return click.timeStamp - getRepricedAt(button) >= CHANGE_PAUSE_MS
  const tap = getTapOf(click)
  // A busy page gets the tap before it has drawn what it did to the button.
  if (shifts?.takeRecords().length || performance.now() - tap.end > LATE_MS) noteMoves()
  return tap.start - Number(button.dataset.spends) >= CHANGE_PAUSE_MS && !isBurst(tap, appearedAt, button)
}

/**
 * For every button that spends money, points or spins. Its value is the amount or the price that the button stands for,
 * as far as the customer has not agreed to changes; `false` means that this one spends nothing. The button ignores a tap
 * that cannot have been meant for it: one of a burst on the same spot, or one that comes too soon after a change that
 * the customer did not make. A press without a finger is ignored only after a change of the value.
 */
export const vSpends: ObjectDirective<HTMLElement, string | number | false | undefined> = {
  created(button, { value }) {
    if (value === false) return
    button.dataset.spends = '-Infinity'
    const appearedAt = performance.now()
    const onClick = (click: MouseEvent) => {
      if (isMeant(click, button, appearedAt)) return
      click.preventDefault()
      click.stopImmediatePropagation()
    }
    button.addEventListener('click', onClick, { capture: true })
    let keyDownAt = -Infinity
    button.addEventListener('keydown', (event) => {
      if (!event.repeat) keyDownAt = event.timeStamp
      // Enter, held down, presses again and again.
      else if (event.key === 'Enter') event.preventDefault()
    })
    // The space bar presses only when it is let go. It may have gone down elsewhere, or for another price.
    button.addEventListener('keyup', (event) => {
      if (event.key === ' ' && getRepricedAt(button) >= keyDownAt) event.preventDefault()
      keyDownAt = -Infinity
    })
  },
  mounted(button, { value }) {
    if (value === false) return
    rememberPlace(button)
    noteChange(button)
  },
  updated(button, { value, oldValue }) {
    if (value === oldValue) return
    // Without a price there was nothing to press. So the first one changes nothing for the keyboard, and a finger that has
    // waited for it only needs to see it.
    if (oldValue && !isCustomersDoing()) repricedAt.set(button, performance.now())
    noteChange(button, oldValue ? CHANGE_PAUSE_MS : REACTION_MS)
  },
  beforeUnmount: forgetPlace,
}
