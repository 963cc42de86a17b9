import { defineStore } from 'pinia'
import { computed, type ComputedRef, ref } from 'vue'
import { BusEvent, type ScrollPosition } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'

/** How the page content is scrolled, as the layout reports it. */
export const useScrollStore = defineStore('scroll', () => {
  /** The content is taller than its viewport. */
  const hasScrollableContent = ref(false)
  const scrollTop = ref(0)
  /** The last movement went down, or the content sits at its bottom. */
  const isScrolledDown = ref(false)
  let lastOffset = 0

  function trackDirection({ scrollTop: offset, offsetHeight, scrollHeight }: ScrollPosition) {
    if (!offset && offsetHeight === scrollHeight) return
    const maximum = Math.max(0, scrollHeight - offsetHeight)

    // The first movement away from the top does not count, so that a restored position hides no bars.
    isScrolledDown.value = offset > 0 && (offset >= maximum || (lastOffset !== 0 && offset >= lastOffset))
    lastOffset = Math.min(Math.max(offset, 0), maximum)
  }

  useEventsBus().on(BusEvent.LAYOUT_CONTENT_SCROLL, trackDirection)

  return {
    hasScrollableContent,
    scrollTop,
    isScrolledDown,
    setHasScrollableContent: (value: boolean) => void (hasScrollableContent.value = value),
    setScrollTop: (value: number) => void (scrollTop.value = value),
  }
})

export function useIsScrolledDown(): ComputedRef<boolean> {
  const scroll = useScrollStore()
  return computed(() => scroll.isScrolledDown)
}
