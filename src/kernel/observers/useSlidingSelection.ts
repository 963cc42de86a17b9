import { computed, shallowRef, toValue, type CSSProperties, type MaybeRefOrGetter } from 'vue'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import { useLifecycleResizeObserver } from './resizeObservers'
import { useIntersectionObserver } from './useIntersectionObserver'
import { useWindowResize } from './useWindowResize'

const RESIZE_DEBOUNCE = 100

/**
 * Places a marker under the selected child of `container`, such as a tab strip. The component calls `beforeMount`
 * once, and `recalculate` when the selection changes.
 */
export function useSlidingSelection(selectedIndex: MaybeRefOrGetter<number>) {
  const container = shallowRef<HTMLElement | null>(null)
  const positionCalculated = shallowRef(false)
  const isTransitionEnabled = shallowRef(false)
  const left = shallowRef(0)
  const width = shallowRef(0)

  const selectionStyle = computed<CSSProperties>(() => ({
    transform: `translateX(${left.value}px)`,
    transition: isTransitionEnabled.value ? 'transform 0.2s ease' : undefined,
    width: width.value ? `${width.value}px` : undefined,
  }))

  function recalculate() {
    const child = container.value?.children[toValue(selectedIndex)]
    const selected = child instanceof HTMLElement ? child : undefined
    left.value = selected?.offsetLeft ?? 0
    width.value = selected?.offsetWidth ?? 0
    if (selected) positionCalculated.value = true
  }

  async function beforeMount() {
    recalculate()
    await nextAnimationFrame()
    recalculate()
  }

  async function onIntersection(isIntersecting: boolean) {
    recalculate()
    if (!isIntersecting) return
    // The first placement must be painted before transitions start, or the marker would slide in from the edge.
    await nextAnimationFrame()
    isTransitionEnabled.value = true
  }

  useLifecycleResizeObserver(container, recalculate)
  useWindowResize(({ deltaX }) => deltaX !== 0 && recalculate(), { debounce: RESIZE_DEBOUNCE })
  useIntersectionObserver(container, onIntersection, undefined, true)

  return { container, positionCalculated, selectionStyle, recalculate, beforeMount }
}
