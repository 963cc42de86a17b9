import type { ObjectDirective } from 'vue'
import { findTapBefore, getLastTap, getTapOf } from './tapLog'
import { BURST_MS, REACTION_MS } from './tapTimes'
import { whenSeen } from './whenSeen'

/**
 * For a view that comes up under a finger and sets what will be spent, such as a stake or its wallet. Where it was opened,
 * it ignores taps until it has been seen, and the rest of their burst. Elsewhere, and later, it takes any.
 */
export const vStrayTaps: ObjectDirective<HTMLElement> = {
  async mounted(view) {
    const openedAt = getLastTap()?.at ?? 0
    let takesTapsFrom = Infinity
    const onClick = (click: MouseEvent) => {
      const tap = getTapOf(click)
      // The keyboard and screen readers press without a tap.
      const before = click.detail === 0 ? undefined : findTapBefore(tap, click.target as Element)
      if (!before || before.at < openedAt || before.at >= takesTapsFrom) return
      if (tap.at >= Math.max(takesTapsFrom, before.at + BURST_MS)) return
      click.preventDefault()
      click.stopPropagation()
    }
    view.addEventListener('click', onClick, { capture: true })
    takesTapsFrom = (await whenSeen(view.firstElementChild ?? view)) + REACTION_MS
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
