import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import { NEGLIGIBLE } from './buttonPlaces'

/** The transitions that carry the element to its place. */
function findSlides(element: Element): Animation[] {
  const motions: Animation[] = []
  for (let outer: Element | null = element; outer; outer = outer.parentElement) motions.push(...outer.getAnimations())
  return motions.filter((motion) => motion instanceof CSSTransition && motion.transitionProperty === 'transform')
}

const getEnd = ({ startTime, effect }: Animation) => Number(startTime) + Number(effect?.getComputedTiming().endTime)

/** When what carries the element is over: by its own clock, for a busy page hears of it late. */
async function whenSlid(element: Element): Promise<number> {
  const ends = findSlides(element).map(({ finished }) => finished.then(getEnd, () => performance.now()))
  return ends.length > 0 ? Math.max(...(await Promise.all(ends))) : performance.now()
}

/** Resolves once what has just changed stands still, with the time from which it could be seen so. */
export async function whenSeen(element: Element): Promise<number> {
  // A transition begins only after the first frame, and may stand at its start for some more.
  await nextAnimationFrame()
  let seenAt = performance.now()
  for (;;) {
    const before = element.getBoundingClientRect()
    await nextAnimationFrame()
    const slidAt = await whenSlid(element)
    const now = element.getBoundingClientRect()
    if (Math.hypot(now.x - before.x, now.y - before.y) <= NEGLIGIBLE) return seenAt
    seenAt = slidAt
  }
}
