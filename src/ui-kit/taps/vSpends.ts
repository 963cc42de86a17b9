import type { ObjectDirective } from 'vue'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import { getTapOf, isBurst, TAP_PAUSE_MS } from './tapLog'

/** What the customer does is drawn before their event ends. What comes later has come by itself. */
function isCustomersDoing(): boolean {
  return window.event instanceof UIEvent || window.event?.type === 'change'
}

/** The attribute "data-spends" tells when the button last changed by itself: never before the screen shows it. */
async function noteChange(button: HTMLElement) {
  if (isCustomersDoing()) return
  button.dataset.spends = 'Infinity'
  await nextAnimationFrame()
  button.dataset.spends = String(performance.now())
}

/** For what lies over the page and may go by itself, just before it does: a tap that was meant for it falls through. */
export function noteUncovering(cover: Element) {
  const { left, right, top, bottom } = cover.getBoundingClientRect()
  for (const button of document.querySelectorAll<HTMLElement>('[data-spends]')) {
    const place = button.getBoundingClientRect()
    const isCovered = place.left < right && place.right > left && place.top < bottom && place.bottom > top
    if (isCovered) void noteChange(button)
  }
}

function isMeant(click: MouseEvent, button: HTMLElement, appearedAt: number): boolean {
  // The keyboard and screen readers press without a tap.
  if (click.detail === 0) return true
  const tap = getTapOf(click)
  return tap.start - Number(button.dataset.spends) >= TAP_PAUSE_MS && !isBurst(tap, button, appearedAt)
}

/**
 * For every button that spends money, points or spins. Its value is the amount or the price that the button stands for,
 * as far as the customer has not agreed to changes; `false` means that this one spends nothing. The button ignores a tap
 * that cannot have been meant for it: one of a burst on the same spot, or one that comes too soon after a change that
 * the customer did not make.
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
    let keyDownAt = 0
    button.addEventListener('keydown', (event) => {
      if (!event.repeat) keyDownAt = event.timeStamp
      // Enter, held down, presses again and again.
      else if (event.key === 'Enter') event.preventDefault()
    })
    // The space bar presses only when it is let go, and the button may have changed since it went down.
    button.addEventListener('keyup', (event) => {
      if (event.key === ' ' && Number(button.dataset.spends) > keyDownAt) event.preventDefault()
    })
  },
  mounted(button, { value }) {
    if (value !== false) void noteChange(button)
  },
  updated(button, { value, oldValue }) {
    if (value !== oldValue) void noteChange(button)
  },
}
