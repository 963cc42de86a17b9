/*
 * Scrolls the layout's content and measures it. Scroll events go out to the store and the bus,
 * while requests to scroll come in over the bus and end in `scrollTo`. The position to restore is
 * read from the current history entry, so restoring makes sense only once the navigation has
 * changed that entry.
 */
import { useEventListener } from '@vueuse/core'
import { nextTick, useTemplateRef, watch } from 'vue'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useBusSafeSubscribe } from '@/kernel/bus/useBusSafeSubscribe'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { getContentScrollElement, getContentScrollTarget, getTopInContent } from '@/kernel/dom/contentScroll'
import { logger } from '@/kernel/logging/logger'
import { useLifecycleResizeObserver } from '@/kernel/observers/resizeObservers'
import { getHistoryState } from '@/routing/history/historyState'
import { useAppRoute } from '@/routing/useAppRouter'
import { useScrollStore } from '@/stores/layout/useScrollStore'
import { useRootStore } from '@/stores/root/useRootStore'
import { scrollLockService } from '@/ui-kit/scroll/scrollLockService'

/**
 * Kept outside the composable, so that a scroller that fails over and over is logged once, however
 * many layouts are mounted.
 */
let hasLoggedScrollFailure = false

function scrollTo(top: number, smooth?: boolean): void {
  try {
    // Some web views ignore a request for 0.
    getContentScrollTarget().scrollTo({ top: top || -1, behavior: smooth ? 'smooth' : 'instant' })
  } catch (error) {
    if (!hasLoggedScrollFailure) logger.error('Unable to scroll layout content', error)
    hasLoggedScrollFailure = true
  }
}

/**
 * Returns the position that was asked for, not the one reached; 0 also stands for an entry without
 * a saved position.
 */
function scrollToSavedPosition(): number {
  const top = getHistoryState()?.scrollTop ?? 0
  scrollTo(top)
  return top
}

async function restoreScrollPosition(): Promise<void> {
  // The top can be reached on any page, so one attempt is enough unless scrolling is locked. With
  // 1200 saved, a page 900 high in a view of 600 stops at 300, and the later attempts make up for
  // it.
  if (!scrollToSavedPosition() && !scrollLockService.isScrollLocked) return
  // The page that is leaving may be too short for the position, and the new one may take a frame to fill.
  await nextTick()
  scrollToSavedPosition()
  await nextAnimationFrame()
  scrollToSavedPosition()
}

/** Reports the scrolling of the page and scrolls it on request. The layout marks its page container `ref="mainContent"`. */
export function useLayoutScroll() {
  const bus = useEventsBus()
  const root = useRootStore()
  const route = useAppRoute()
  const store = useScrollStore()
  const mainContent = useTemplateRef<HTMLElement>('mainContent')

  function reportScroll() {
    const { scrollTop, clientHeight, scrollHeight } = getContentScrollElement()
    store.setScrollTop(scrollTop)
    bus.emit(BusEvent.LAYOUT_CONTENT_SCROLL, { scrollTop, offsetHeight: clientHeight, scrollHeight })
  }

  async function checkScrollable() {
    await nextTick()
    const { clientHeight, scrollHeight } = getContentScrollElement()
    // Content exactly as high as its view, such as 800 in 800, does not count as scrollable.
    store.setHasScrollableContent(clientHeight < scrollHeight)
  }

  useEventListener(getContentScrollTarget(), 'scroll', reportScroll, { passive: true })
  watch([() => route.path, () => root.isAppMainContentLoaded], checkScrollable, { immediate: true })
  // Content may also grow or shrink while the path stays the same, which the watcher above does
  // not notice.
  useLifecycleResizeObserver(mainContent, () => void checkScrollable())

  useBusSafeSubscribe(BusEvent.LAYOUT_CONTENT_SCROLL_TOP, ({ smooth }) => scrollTo(0, smooth))
  useBusSafeSubscribe(BusEvent.LAYOUT_CONTENT_SET_SCROLL, ({ scrollTop, smooth }) => scrollTo(scrollTop, smooth))
  useBusSafeSubscribe(BusEvent.SCROLL_TO_ELEMENT_ID, ({ id, inModal, smooth, offset = 0 }) => {
    const element = inModal ? null : document.getElementById(id)
    if (!element) return
    // An element keeps clear of the sticky bars by its scroll margin.
    const margin = Number.parseFloat(getComputedStyle(element).scrollMarginTop) || 0
    // An element at 900 with an offset of 50 and a margin of 120 scrolls to 730, which leaves 170
    // free above it.
    scrollTo(getTopInContent(element) - offset - margin, smooth)
  })

  return { restoreScrollPosition }
}
