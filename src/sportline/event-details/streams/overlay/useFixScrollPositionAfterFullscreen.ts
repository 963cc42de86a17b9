/*
 * Remembers the page's scroll position on entering full screen and scrolls back to it after a
 * resize has settled outside full screen. A touch outside full screen drops the saved value, so
 * the reader's own scrolling is not undone.
 */
import { useEventListener } from '@vueuse/core'
import { type Ref, watch } from 'vue'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { useWindowResize } from '@/kernel/observers/useWindowResize'
import { useScrollStore } from '@/stores/layout/useScrollStore'

const RESIZE_DEBOUNCE_MS = 300

/** Turning the screen moves the page. It goes back once the screen has turned back, unless a finger came first. */
export function useFixScrollPositionAfterFullscreen({ isFullscreen }: { isFullscreen: Readonly<Ref<boolean>> }): void {
  const scroll = useScrollStore()
  const bus = useEventsBus()
  let savedTop: number | undefined

  function forgetUnlessFullscreen(): void {
    if (!isFullscreen.value) savedTop = undefined
  }

  function restore(): void {
    if (isFullscreen.value || savedTop === undefined || savedTop === scroll.scrollTop) return
    bus.emit(BusEvent.LAYOUT_CONTENT_SET_SCROLL, { scrollTop: savedTop, smooth: true })
    savedTop = undefined
  }

  watch(isFullscreen, (isEntered) => {
    // ??= keeps the first value when full screen is entered again before the page went back, as
    // scrollTop may have moved by then.
    if (isEntered) savedTop ??= scroll.scrollTop
  })
  useEventListener(document, 'touchstart', forgetUnlessFullscreen, { passive: true })
  useWindowResize(restore, { debounce: RESIZE_DEBOUNCE_MS })
}
