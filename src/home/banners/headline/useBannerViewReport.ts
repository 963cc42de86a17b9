/*
 * Turns the visibility of an element into reports. An observer writes `isInView`, and a separate
 * watcher joins that with the props and calls `report` when the result becomes true. The observer
 * starts on mount, is set up again when its element or area changes, and stops before unmount.
 */
import { onBeforeUnmount, onMounted, type Ref, ref, watch } from 'vue'
import { observeVisibility } from '@/ui-kit/directives/observeVisibility'
import { VIEW_VISIBILITY_THRESHOLD } from '@/ui-kit/swiper/tracking/createSlideVisibilityHandler'
import { useFrameTask } from '@/ui-kit/swiper/tracking/useFrameTask'
import type { VHeadlineBannerProps } from './headlineBannerProps'

/** Calls `report` each time the banner comes into sight, or becomes the shown slide while it is in sight. */
export function useBannerViewReport(
  body: Readonly<Ref<Element | null>>,
  props: VHeadlineBannerProps,
  report: () => void,
) {
  const isInView = ref(false)
  let stopObserving: (() => void) | undefined

  function observe(): void {
    // The old observer ends first, even if tracking is now disabled and no new one follows.
    stopObserving?.()
    if (!body.value || props.isViewTrackingDisabled) return
    const area = { threshold: VIEW_VISIBILITY_THRESHOLD, rootMargin: props.rootMargin }
    stopObserving = observeVisibility(body.value, area, (isVisible) => (isInView.value = isVisible))
  }

  onMounted(observe)
  watch(
    [body, () => props.rootMargin, () => props.viewRecomputeKey, () => props.isViewTrackingDisabled],
    useFrameTask(observe),
  )
  onBeforeUnmount(() => stopObserving?.())

  // Staying in sight reports once. A stacked slide must also be active, because the slides under
  // it are in sight too.
  watch(
    () => !props.isViewTrackingDisabled && isInView.value && (props.isActive || !props.isStackedCarousel),
    (isSeen) => isSeen && report(),
  )
}
