import type { ObjectDirective } from 'vue'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import { findTapBefore, getCustomersEvent, getTapOf, type Tap } from './tapLog'
import { BURST_MS, PAUSE_MS, REACTION_MS, READING_MS } from './tapTimes'
import { whenSeen } from './whenSeen'

/** The keyboard and screen readers press without a tap, and are obeyed. */
function ignoreTaps(view: HTMLElement, isStray: (tap: Tap, target: Element) => boolean) {
  function judge(event: MouseEvent) {
    if (event.detail === 0 || !isStray(getTapOf(event), event.target as Element)) return
    event.preventDefault()
    event.stopPropagation()
  }
  view.addEventListener('click', judge, { capture: true })
  // A field takes the focus, and opens its keypad, before the click.
  view.addEventListener('mousedown', judge, { capture: true })
}

/**
 * For the slip's sheet, which may come up by itself under a finger that goes on tapping. Nothing in it takes a tap before it
 * can have been read, but for what is marked "data-costs-nothing", such as the ways to close it: that waits for a moment.
 * So does what lies above the tab bar, whose height is the value, if a tap there has opened the sheet: unless it spends, or
 * a burst goes on.
 */
export const vUnread: ObjectDirective<HTMLElement, number> = {
  async mounted(sheet, { value: barHeight }) {
    const openedAt = performance.now()
    const isOnBar = (tap?: Tap) => !!tap && tap.y >= window.innerHeight - barHeight
    sheet.dataset.readAt = 'Infinity'
    ignoreTaps(sheet, (tap, target) => {
      if (target.closest('[data-costs-nothing]')) return tap.at < openedAt + REACTION_MS
      const readAt = Number(sheet.dataset.readAt)
      const knownAt = readAt - READING_MS + REACTION_MS
      const opener = findTapBefore({ ...tap, at: openedAt }, sheet)
      const before = findTapBefore(tap, sheet)
      const isBurst = !!before && before.at < knownAt && tap.at - before.at < BURST_MS
      const isAimed = isOnBar(opener) && !isOnBar(tap) && !isBurst && !target.closest('[data-spends]')
      return tap.at < (isAimed ? knownAt : readAt)
    })
    sheet.dataset.readAt = String((await whenSeen(sheet.querySelector('[role="dialog"]') ?? sheet)) + READING_MS)
  },
}

/** For the ways out of a bet's result: whoever presses on while the server thinks would leave it unread. */
export const vAfterPause: ObjectDirective<HTMLElement> = {
  mounted(view) {
    const readAt = performance.now() + REACTION_MS
    view.dataset.readAt = String(readAt)
    ignoreTaps(view, (tap) => {
      const before = findTapBefore(tap, view)
      return tap.at < readAt || (!!before && !before.isPress && tap.at - before.at < PAUSE_MS)
    })
  },
}

/** For what may come up by itself, where the finger was about to hit something else. What a press opens takes taps at once. */
export const vUnasked: ObjectDirective<HTMLElement> = {
  async mounted(view) {
    if (getCustomersEvent()) return
    view.dataset.readAt = 'Infinity'
    ignoreTaps(view, ({ at }) => at < Number(view.dataset.readAt))
    await nextAnimationFrame()
    view.dataset.readAt = String(performance.now() + REACTION_MS)
  },
}
