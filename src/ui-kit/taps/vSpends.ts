import type { ObjectDirective } from 'vue'
import { useEventListener } from '@vueuse/core'
import { findMovedButtons, forgetPlace, getSpendingButtons, rememberPlace } from './buttonPlaces'
import './doubleTaps'
import { findTapBefore, getCustomersEvent, getTapOf } from './tapLog'
import { BURST_MS, REACTION_MS } from './tapTimes'
import { whenSeen } from './whenSeen'

/** The attribute "data-spends" tells from when on the button takes a tap. */
async function pause(button: HTMLElement) {
  button.dataset.spends = 'Infinity'
  const seenAt = await whenSeen(button)
  // Where it lay before it was drawn, nobody could tap it.
  if (button.isConnected) rememberPlace(button)
  button.dataset.spends = String(seenAt + REACTION_MS)
}

/** What the customer does elsewhere costs no pause. */
function pauseUnlessAsked(button: HTMLElement) {
  const event = getCustomersEvent()
  if (!event || button.contains(event.target as Node)) void pause(button)
}

const noteMoves = (event?: unknown) => findMovedButtons(event).forEach((button) => void pause(button))

// Something above the button came or went, or the keyboard did.
if (globalThis.PerformanceObserver?.supportedEntryTypes?.includes('layout-shift'))
  new PerformanceObserver(noteMoves).observe({ type: 'layout-shift' })
// A busy page gets a tap before it has drawn what it did to the button.
useEventListener(window, ['resize', 'scroll', 'pointerdown'], noteMoves, { capture: true, passive: true })

/** Sent to the window for those that judge no taps, such as frames. */
export const UNCOVERING_EVENT = 'uncovering'

/** For what lies over the page and may go by itself, just before it does: a tap that was meant for it falls through. */
export function noteUncovering(cover: Element) {
  window.dispatchEvent(new Event(UNCOVERING_EVENT))
  const { left, right, top, bottom } = cover.getBoundingClientRect()
  for (const button of getSpendingButtons()) {
    const place = button.getBoundingClientRect()
    const isCovered = place.left < right && place.right > left && place.top < bottom && place.bottom > top
    if (isCovered) pauseUnlessAsked(button)
  }
}

/**
 * For every button that spends money, points or spins. Its value is the amount or the price that the button stands for,
 * as far as the customer has not agreed to changes; `false` means that this one spends nothing. The button ignores a tap
 * that cannot have been meant for it: one that comes before the customer can have seen what lies there, or that goes on
 * with a burst. The keyboard and screen readers press without a tap, and are obeyed.
 */
export const vSpends: ObjectDirective<HTMLElement, string | number | false | undefined> = {
  created(button, { value }) {
    if (value === false) return
    const onClick = (click: MouseEvent) => {
      const tap = getTapOf(click)
      const before = findTapBefore(tap, button)
      const isBurst = before && tap.at - before.at < (before.isPress ? REACTION_MS : BURST_MS)
      if (click.detail === 0 || (tap.at >= Number(button.dataset.spends) && !isBurst)) return void (tap.isPress = true)
      click.preventDefault()
      click.stopImmediatePropagation()
    }
    button.addEventListener('click', onClick, { capture: true })
  },
  mounted(button, { value }) {
    if (value !== false) void pause(button)
  },
  updated(button, { value, oldValue }) {
    if (value !== oldValue) pauseUnlessAsked(button)
  },
  beforeUnmount: forgetPlace,
}
