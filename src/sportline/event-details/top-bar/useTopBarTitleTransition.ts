/*
 * Turns the page's scroll position into the switch between the headline and a title in the top
 * bar. One composable holds the state and exposes a writable ref; the other writes that ref on
 * each content scroll message from the bus.
 */
import { computed, type MaybeRefOrGetter, ref, type Ref, toValue } from 'vue'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useBusSafeSubscribe } from '@/kernel/bus/useBusSafeSubscribe'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { HEADLINE_ELEMENT_ID, HeadlineSlideName } from '@/sportline/event-details/headline/HeadlineSlideName'
import { awaitPaint } from './awaitPaint'

const TITLE_OFFSET = 16

/** The title and the bar's inner part take turns: one comes only after the other has faded out. */
export function useTopBarTitleTransition({ activeSlideId }: { activeSlideId: MaybeRefOrGetter<HeadlineSlideName> }) {
  const isPastHeadline = ref(false)
  const isTransitioning = ref(false)

  const isReadyToShowTitle = computed({
    get: () => isPastHeadline.value,
    set(value) {
      // Scrolling repeats the same answer many times; dropping it keeps a transition from being
      // started again.
      if (value === isPastHeadline.value) return
      isTransitioning.value = value
      isPastHeadline.value = value
    },
  })
  // On the live widget slide the title stays hidden however far the page has scrolled.
  const isTitleShown = computed(() => isPastHeadline.value && toValue(activeSlideId) !== HeadlineSlideName.LiveWidget)

  return { isTitleShown, isReadyToShowTitle, isTransitioning }
}

export function useTopBarTitleTransitionOnScroll({ isReadyToShowTitle }: { isReadyToShowTitle: Ref<boolean> }) {
  const bus = useEventsBus()

  function followScroll({ scrollTop }: { scrollTop: number }): void {
    const headlineHeight = document.getElementById(HEADLINE_ELEMENT_ID)?.offsetHeight ?? 0
    // With a headline 200 pixels high the title is due from 185, just past 200 - 16. A headline
    // that is absent or has no height gives false.
    isReadyToShowTitle.value = headlineHeight > 0 && scrollTop > headlineHeight - TITLE_OFFSET
  }

  async function scrollToTop(): Promise<void> {
    bus.emit(BusEvent.LAYOUT_CONTENT_SCROLL_TOP, { smooth: false })
    // Applied directly, so the state does not depend on a scroll message coming back before the
    // paint is awaited.
    followScroll({ scrollTop: 0 })
    await awaitPaint()
  }

  useBusSafeSubscribe(BusEvent.LAYOUT_CONTENT_SCROLL, followScroll)

  return { scrollToTop }
}
