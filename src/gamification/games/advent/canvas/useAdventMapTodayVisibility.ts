/*
 * Reports whether today's anchor is in sight of the scroll area, through an observer that is
 * replaced when either element changes.
 */
import { type Ref, watch } from 'vue'

const TODAY_VISIBILITY_THRESHOLD = 0.2

export function useAdventMapTodayVisibility(
  scrollArea: Readonly<Ref<Element | null>>,
  todayAnchor: Readonly<Ref<Element | null>>,
  onChange: (isVisible: boolean) => void,
): void {
  watch(
    [scrollArea, todayAnchor],
    ([root, anchor], _, onCleanup) => {
      if (!root || !anchor) return
      // One call may carry several entries in order of time; the last is the current state.
      const observer = new IntersectionObserver((entries) => onChange(!!entries.at(-1)?.isIntersecting), {
        root,
        threshold: TODAY_VISIBILITY_THRESHOLD,
      })
      observer.observe(anchor)
      onCleanup(() => observer.disconnect())
    },
    { flush: 'post' },
  )
}
