/*
 * Hands the scroll offset of each layout scroll event on the bus to a callback.
 */
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useBusSafeSubscribe } from '@/kernel/bus/useBusSafeSubscribe'

export function useLayoutScrollSubscribe(onScroll: (scrollTop: number) => void): void {
  useBusSafeSubscribe(BusEvent.LAYOUT_CONTENT_SCROLL, ({ scrollTop }) => onScroll(scrollTop))
}
