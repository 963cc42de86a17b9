/*
 * Observes each element anew after a scroll, because an observer delivers a first entry for a
 * newly observed target even when no threshold was crossed.
 */
import { watch } from 'vue'
import { useScrollStore } from '@/stores/layout/useScrollStore'
import { useFrameTask } from './useFrameTask'

/** Makes an observer report afresh after the page has scrolled. */
export function useReobserveOnScroll(
  getObserver: () => IntersectionObserver | undefined,
  getElements: () => Iterable<Element>,
): void {
  const scroll = useScrollStore()
  const reobserve = useFrameTask(() => {
    // Read inside the frame, as the observer may have been replaced since the scroll.
    const observer = getObserver()
    for (const element of getElements()) {
      observer?.unobserve(element)
      observer?.observe(element)
    }
  })
  watch(
    () => scroll.scrollTop,
    () => getObserver() && reobserve(),
  )
}
