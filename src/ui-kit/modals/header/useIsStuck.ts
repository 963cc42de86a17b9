import { useIntersectionObserver, type MaybeElementRef } from '@vueuse/core'
import { ref, type Ref } from 'vue'

/** Whether a bar that sticks at `top: -1px` is stuck: only then is its first row of pixels cut off. */
export function useIsStuck(bar: MaybeElementRef): Readonly<Ref<boolean>> {
  const isStuck = ref(false)
  useIntersectionObserver(
    bar,
    (entries) => {
      const entry = entries.at(-1)
      isStuck.value = !!entry && entry.intersectionRect.top > entry.boundingClientRect.top
    },
    { threshold: 1 },
  )
  return isStuck
}
