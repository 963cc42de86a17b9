import type { ObjectDirective } from 'vue'
import { getTapOf, isBurst, REACTION_MS } from './tapLog'

/**
 * For a view that comes up under a finger and sets what will be spent, such as a stake or its wallet. It ignores the taps
 * of a burst that began before it was seen. Unlike with `vSpends`, whoever has begun in it may tap on as fast as they like.
 */
export const vStrayTaps: ObjectDirective<HTMLElement> = {
  created(view) {
    const seenAt = performance.now() + REACTION_MS
    const onClick = (click: MouseEvent) => {
      // The keyboard and screen readers press without a tap.
      if (click.detail === 0 || !isBurst(getTapOf(click), seenAt)) return
      click.preventDefault()
      click.stopPropagation()
    }
    view.addEventListener('click', onClick, { capture: true })
  },
}
