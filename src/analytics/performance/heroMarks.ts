/*
 * Records user timing marks for the hero picture, each name at most once. The browser's own list
 * of marks is the state, so no variable has to be kept.
 */
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import { markUserTiming, readUserTimingMarks } from '@/kernel/dom/userTiming'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'

/** The name under which the paint of the page's first large picture is measured. */
export const HERO_ELEMENT_TIMING_ID = 'hero'

const isMarked = (name: string) => readUserTimingMarks(name).length > 0

function markOnce(name: string): void {
  if (isMarked(name)) return
  markUserTiming(name)
  getDebugLogger('performance:lcp')('%s', name)
}

export function markHeroLoaded(): void {
  markOnce('hero:loaded')
  void nextAnimationFrame().then(() => markOnce('hero:painted'))
}

export function markHeroVisible(): void {
  // A call that comes before the picture has loaded is dropped, not remembered.
  if (isMarked('hero:loaded')) markOnce('hero:visible')
}
