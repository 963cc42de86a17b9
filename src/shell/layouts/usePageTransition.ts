import { computed, ref, watch } from 'vue'
import { useAppRoute } from '@/routing/useAppRouter'

const OVERLAY_IN = 'overlay-in'
const OVERLAY_OUT = 'overlay-out'

/** Plays the route's transition, and restores the scroll position when the page is in its place. */
export function usePageTransition(restoreScrollPosition: () => unknown) {
  const route = useAppRoute()
  /** A page is sliding in over the layout, or out of it. */
  const isOverlayMoving = ref(false)

  watch(
    () => route.meta,
    ({ transition, doSaveScrollPosition }, previous) => {
      const isOverlay = transition === OVERLAY_IN || transition === OVERLAY_OUT
      isOverlayMoving.value = isOverlay && !!previous && previous.transition !== transition
      if (!isOverlayMoving.value && !doSaveScrollPosition) restoreScrollPosition()
    },
    { immediate: true },
  )

  function finishOverlay(name: string) {
    if (route.meta.transition !== name) return
    isOverlayMoving.value = false
    restoreScrollPosition()
  }

  /** The properties of a `Transition`; without a transition it swaps its views at once. */
  const transition = computed(() => ({ name: route.meta.transition, css: Boolean(route.meta.transition) }))

  return {
    transition,
    isOverlayMoving,
    onBeforeTransitionEnter() {
      if (route.meta.transition === OVERLAY_IN) isOverlayMoving.value = true
      else if (route.meta.transition === OVERLAY_OUT) restoreScrollPosition()
    },
    onAfterTransitionEnter: () => finishOverlay(OVERLAY_IN),
    onAfterTransitionLeave: () => finishOverlay(OVERLAY_OUT),
  }
}
