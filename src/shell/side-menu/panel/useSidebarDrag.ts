import { onBeforeUnmount, onMounted, ref, watch, type Ref } from 'vue'
import { trackSwipes, type Swipe } from '@/ui-kit/gestures/trackSwipes'
import { SidebarMenuDisplayState } from './useSidebarMenuContainer'

/** A leftward swipe of this many pixels closes the menu. */
const offsetToHide = 80
const SWIPE_THRESHOLD = 20
/** Up to this sideways movement, a mostly vertical swipe is taken for scrolling. */
const SCROLL_DRIFT = 50
/** For this many ms after its content has scrolled, the panel cannot be dragged. */
const SCROLL_REST = 300

/** Lets the panel follow a finger to the left. */
export function useSidebarDrag(
  holder: Readonly<Ref<HTMLElement | null>>,
  state: Readonly<Ref<SidebarMenuDisplayState>>,
  close: () => void,
) {
  const isDragging = ref(false)
  /** Never above 0. A closing swipe leaves it as it is, and the panel slides out from there. */
  const dragOffset = ref(0)
  let scrolledAt = -Infinity
  let stopTracking: (() => void) | undefined

  const isBlocked = () => state.value === SidebarMenuDisplayState.ENTERING || Date.now() - scrolledAt < SCROLL_REST

  function reset() {
    isDragging.value = false
    dragOffset.value = 0
  }

  function onStart() {
    isDragging.value = !isBlocked()
  }

  function onMove({ deltaX, absX, absY }: Swipe, event: Event) {
    if (isBlocked() || (absY > absX && absX < SCROLL_DRIFT)) reset()
    if (!isDragging.value) return
    event.stopPropagation()
    // Otherwise the browser follows a quick swipe with a fling of its own, and spends the next tap on stopping it.
    if (event.cancelable) event.preventDefault()
    dragOffset.value = Math.min(deltaX, 0)
  }

  function onEnd({ deltaX }: Swipe, event: Event) {
    if (!isDragging.value || isBlocked()) {
      reset()
      return
    }
    isDragging.value = false
    event.stopPropagation()
    if (event.cancelable) event.preventDefault()
    if (-deltaX >= offsetToHide) close()
    else reset()
  }

  watch(state, (value) => value !== SidebarMenuDisplayState.LEAVING && reset())
  onMounted(() => {
    if (holder.value) stopTracking = trackSwipes(holder.value, { onStart, onMove, onEnd }, SWIPE_THRESHOLD)
  })
  onBeforeUnmount(() => stopTracking?.())

  return { isDragging, dragOffset, onContentScroll: () => void (scrolledAt = Date.now()) }
}
