/*
 * Lets a finger drag an element inside an overlay. Touching the element records where it is held
 * and arms the drag; moves over the overlay then pass through applyBoundaries, which keeps the
 * corner within bounds, and end up in position. Lifting the finger disarms the drag but leaves
 * position as it was.
 */
import { useEventListener } from '@vueuse/core'
import { type MaybeRefOrGetter, ref, shallowRef } from 'vue'
import { noop } from '@/kernel/values/functions'
import {
  type DragOffset,
  measureDraggable,
  type MeasuredElement,
  measureOverlay,
  type Point,
  useDragBoundaries,
} from './useDragBoundaries'

type Touches = ArrayLike<Pick<Touch, 'clientX' | 'clientY'>>

interface DraggableOptions {
  overlay: MeasuredElement
  draggable: MeasuredElement
  options?: { isReversed?: MaybeRefOrGetter<boolean> }
}

const NO_OFFSET: DragOffset = { top: 0, left: 0 }

/** In the viewport: the overlay does not move with the page that is scrolled under it. */
function getFinger(touches: Touches): Point {
  return { x: touches[0]?.clientX ?? 0, y: touches[0]?.clientY ?? 0 }
}

export function useDraggableElement({ overlay, draggable, options }: DraggableOptions) {
  /** Empty until the first drag. */
  const position = shallowRef<Partial<DragOffset>>({})
  const offset = shallowRef(NO_OFFSET)
  const isDragStarted = ref(false)
  const { applyBoundaries } = useDragBoundaries({ overlay, draggable, offset, isReversed: options?.isReversed })

  function onDraggableTouchStart({ touches }: { touches: Touches }): void {
    const [finger, area, box] = [getFinger(touches), measureOverlay(overlay), measureDraggable(draggable)]
    // Adding the overlay's origin makes upright positions relative to the overlay. With the
    // overlay at 0, the element at 20 and the finger at 170, left is 150; a move to 270 then gives
    // 270 − 150 = 120.
    offset.value = { left: area.x + finger.x - box.x, top: area.y + finger.y - box.y }
    isDragStarted.value = true
  }

  function onOverlayTouchMove({ targetTouches }: { targetTouches: Touches }): void {
    // A touch that did not begin on the element must not move it.
    if (!isDragStarted.value) return
    const { x, y } = applyBoundaries(getFinger(targetTouches))
    position.value = { left: x, top: y }
  }

  function resetPosition(): void {
    position.value = {}
    offset.value = NO_OFFSET
  }

  useEventListener(document, ['touchend', 'touchcancel'], () => (isDragStarted.value = false), { passive: true })

  return {
    position,
    isDragStarted,
    resetPosition,
    onDraggableTouchStart,
    onOverlayTouchMove,
    // Only a finger drags.
    onDraggableMouseDown: noop,
    onOverlayMouseMove: noop,
  }
}
