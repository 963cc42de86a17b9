import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import { NEGLIGIBLE } from './buttonPlaces'

/** Resolves once what has just changed stands still, with the time from which it could be seen so. */
export async function whenSeen(element: Element): Promise<number> {
  // A transition begins only after the first frame.
  await nextAnimationFrame()
  for (;;) {
    const seenAt = performance.now()
    const before = element.getBoundingClientRect()
    await nextAnimationFrame()
    const now = element.getBoundingClientRect()
    if (Math.hypot(now.x - before.x, now.y - before.y) <= NEGLIGIBLE) return seenAt
  }
}
