/*
 * Turns a touch's start and end into one call of `onSwipe`. The start is kept only for a single
 * finger at the page's top, and the end measures the move and forgets the start.
 */
import { useBusSafeSubscribe } from '@/kernel/bus/useBusSafeSubscribe'
import { BusEvent } from '@/kernel/bus/BusEvent'

export const minVerticalMove = 80

/** One finger that is pulled down, on a page that stands at its top and is not zoomed. */
export function useCasinoGamePreviewSwipeListener(onSwipe: () => void) {
  let isAtTop = true
  let startY: number | undefined

  useBusSafeSubscribe(BusEvent.LAYOUT_CONTENT_SCROLL, ({ scrollTop }) => (isAtTop = scrollTop === 0))

  function touchStart({ touches }: TouchEvent): void {
    startY = touches.length === 1 && isAtTop ? touches[0]?.screenY : undefined
  }

  function touchEnd({ changedTouches }: TouchEvent): void {
    const endY = changedTouches.length === 1 ? changedTouches[0]?.screenY : undefined
    // A start at 100 and an end at 180 move exactly 80, which is not enough; 181 is.
    const isPulled = startY !== undefined && endY !== undefined && endY - startY > minVerticalMove
    startY = undefined
    if (isPulled && isAtTop && document.documentElement.clientWidth === window.innerWidth) onSwipe()
  }

  return { touchStart, touchEnd }
}
