/*
 * Tells the footer when to offer a way back to the top, and sends the tap over the event bus
 * instead of scrolling by itself.
 */
import { computed } from 'vue'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { useScrollStore } from '@/stores/layout/useScrollStore'

export function useFooterRouteComponent() {
  const scroll = useScrollStore()
  const bus = useEventsBus()

  return {
    showScrollTopButton: computed(() => scroll.hasScrollableContent && scroll.scrollTop > 0),
    goTop: () => bus.emit(BusEvent.LAYOUT_CONTENT_SCROLL_TOP, {}),
  }
}
