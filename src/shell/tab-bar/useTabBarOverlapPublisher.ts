/*
 * Measures the bar whenever its size, place or visibility may have changed, and passes the covered
 * height to the header store. Unmounting resets that height to 0.
 */
import { useEventListener } from '@vueuse/core'
import { onMounted, onUnmounted, watch, type Ref } from 'vue'
import { useLifecycleResizeObserver } from '@/kernel/observers/resizeObservers'
import { useHeaderStore } from '@/stores/layout/useHeaderStore'

/** Tells the header store how much of the window the bar covers. */
export function useTabBarOverlapPublisher(bar: Readonly<Ref<HTMLElement | null>>, isHidden: () => boolean): void {
  const header = useHeaderStore()

  function publish() {
    const box = isHidden() ? undefined : bar.value?.getBoundingClientRect()
    // In a window 800 high, a bar whose top is at 744 covers 56. One moved below the edge would
    // give a negative number, hence the lower limit of 0.
    header.setTabBarOverlapHeight(box?.height ? Math.max(0, Math.round(window.innerHeight - box.top)) : 0)
  }

  onMounted(publish)
  useLifecycleResizeObserver(bar, publish)
  useEventListener(window, 'resize', publish, { passive: true })
  useEventListener(bar, 'transitionend', publish)
  // The flush comes after rendering, so the box measured is already the new one.
  watch(isHidden, publish, { flush: 'post' })
  onUnmounted(() => header.setTabBarOverlapHeight(0))
}
