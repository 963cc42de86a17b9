import type { ObjectDirective } from 'vue'
import { findTapBefore, getLastTap, getTapOf, type Tap } from './tapLog'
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

/** For a sheet that comes up over the page, perhaps by itself. What sets or spends money in it has `v-stray-taps`, and waits. */
export const vUnread: ObjectDirective<HTMLElement> = {
  async mounted(sheet) {
    sheet.dataset.readAt = 'Infinity'
    sheet.dataset.readAt = String((await whenSeen(sheet)) + READING_MS)
  },
}

/**
 * For a view that comes up under a finger and sets what will be spent, such as a stake or its wallet. Where it was opened,
 * it ignores taps until it has been seen, and the rest of their burst. Elsewhere, and later, it takes any. In a sheet that
 * nobody can have read yet, it takes none.
 */
export const vStrayTaps: ObjectDirective<HTMLElement> = {
  async mounted(view) {
    const openedAt = getLastTap()?.at ?? 0
    let seenFrom = Infinity
    ignoreTaps(view, (tap, target) => {
      const readAt = Number(view.closest<HTMLElement>('[data-read-at]')?.dataset.readAt ?? 0)
      const takesTapsFrom = Math.max(seenFrom, readAt)
      const before = findTapBefore(tap, target)
      const isOfBurst = !!before && before.at >= openedAt && before.at < takesTapsFrom
      return tap.at < readAt || (isOfBurst && tap.at < Math.max(takesTapsFrom, before.at + BURST_MS))
    })
    seenFrom = (await whenSeen(view.firstElementChild ?? view)) + REACTION_MS
  },
}

/** For the ways out of an answer. Whoever taps there again and again, before it comes or after, would miss it. */
export const vAfterPause: ObjectDirective<HTMLElement> = {
  mounted(view) {
    const takesTapsFrom = performance.now() + REACTION_MS
    const last = getLastTap()
    // Of a double tap, the second belongs to the press.
    const pressedUntil = last?.isPress ? last.at + BURST_MS : -Infinity
    ignoreTaps(view, (tap) => {
      const before = findTapBefore(tap, view)
      const isGoingOn = !!before && before.at > pressedUntil && tap.at - before.at < PAUSE_MS
      return tap.at < takesTapsFrom || isGoingOn
    })
  },
}

/** For what lies over the page and may go by itself, just before it does: its place takes the tap that was meant for it. */
export function leaveStrayTaps(cover: Element): void {
  const { left, top, width, height } = cover.getBoundingClientRect()
  const shield = document.createElement('div')
  shield.className = 'stray-taps keeps-moving'
  shield.style.cssText = `position: fixed; inset: auto; top: ${top}px; left: ${left}px; width: ${width}px; height: ${height}px; z-index: calc(var(--ZSnackbar) + 1)`
  shield.addEventListener('animationend', () => shield.remove())
  cover.parentElement?.append(shield)
}
