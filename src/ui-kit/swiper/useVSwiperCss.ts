/*
 * Runs the state of a swiper from the position of its scrolling element. Scrolling, activation and
 * changes among the element's children lead to `recompute`, which refreshes the refs and widths
 * that descendants inject. The slide count goes its own way, through requests made by the slides.
 * Moves only scroll the element; the state follows from the scroll events this causes.
 */
import { nextTick, provide, reactive, ref, type EmitFn, type Ref } from 'vue'
import { onComponentActivated, onComponentDeactivated } from '@/kernel/lifecycle/activity'
import { createSwiperMoves } from './createSwiperMoves'
import { VSwiperProvidableKeys, type SwiperScrollWidthState, type VSwiperRef, type VSwiperState } from './swiperContext'
import { isAtEnd } from './swiperGeometry'
import type { VSwiperEvents, VSwiperProps } from './swiperProps'

export function useVSwiperCss(
  wrapper: Readonly<Ref<HTMLElement | null>>,
  props: VSwiperProps,
  emit: EmitFn<VSwiperEvents>,
) {
  const moves = createSwiperMoves(wrapper, props)
  const state = {
    slidesCounter: ref(0),
    activeSlideIndex: ref(0),
    isPreviousButtonAllowed: ref(false),
    isNextButtonAllowed: ref(false),
  }
  const widths = reactive<SwiperScrollWidthState>({ scrollWidth: 0, offsetWidth: 0, hiddenWidth: 0 })
  const childrenObserver = new MutationObserver(recompute)
  // An element that leaves the page for the keep-alive cache loses its scroll position.
  let rememberedScrollLeft = 0
  // The visible indexes last reported, joined as text, because every reading gives a new array
  // that could not be compared by identity.
  let visibleSignature = ''
  let isCountPending = false

  function recompute() {
    if (!wrapper.value) return
    const { scrollLeft, scrollWidth, offsetWidth } = wrapper.value
    const visible = moves.getStrictVisibleSlideIndexes()
    const hasReachedEnd = isAtEnd(wrapper.value)

    // At the end several slides may be in view, yet the last one is active: with slides 3, 4 and 5
    // visible at 350, the result is 5, not 3.
    state.activeSlideIndex.value = hasReachedEnd ? Math.max(moves.getSlides().length - 1, 0) : (visible[0] ?? 0)
    // A row that fits its view allows neither direction, as it also counts as being at its end.
    state.isPreviousButtonAllowed.value = scrollWidth > offsetWidth && scrollLeft > 0
    state.isNextButtonAllowed.value = !hasReachedEnd
    Object.assign(widths, { scrollWidth, offsetWidth, hiddenWidth: Math.max(scrollWidth - offsetWidth, 0) })

    if (visible.join() === visibleSignature) return
    visibleSignature = visible.join()
    emit('visible-slides-change', visible)
  }

  function onScroll() {
    if (!wrapper.value) return
    const { scrollLeft, offsetWidth, scrollWidth } = wrapper.value
    // Noted on each scroll, since by the time of deactivation the position may already be lost.
    rememberedScrollLeft = scrollLeft
    // Must come before the event, whose `activeSlide` is read from the state refreshed here.
    recompute()
    emit('scroll', { scrollLeft, offsetWidth, scrollWidth, activeSlide: state.activeSlideIndex.value })
  }

  /** Every slide that comes or goes asks for this; those of one render share one count. */
  async function countSlides() {
    if (isCountPending) return
    isCountPending = true
    // After the tick the rendered slides are in the page, so the query counts the new row.
    await nextTick()
    // Lowered before counting, so that a slide which comes later starts a count of its own.
    isCountPending = false
    state.slidesCounter.value = moves.getSlides().length
  }

  onComponentActivated(() => {
    // The position is put back first, so that `recompute` reads the restored one. The jump is not
    // animated.
    if (rememberedScrollLeft) moves.scrollTo(rememberedScrollLeft)
    if (wrapper.value) childrenObserver.observe(wrapper.value, { childList: true })
    recompute()
  })
  // Children are watched only while the swiper is active; the `recompute` on activation catches up
  // with changes made in between.
  onComponentDeactivated(() => childrenObserver.disconnect())

  provide<VSwiperState>(VSwiperProvidableKeys.State, state)
  provide(VSwiperProvidableKeys.ScrollWidthState, widths)
  provide(VSwiperProvidableKeys.OnSlideToggle, () => void countSlides())
  provide(VSwiperProvidableKeys.SlideToSlide, moves.slideToSlide)
  provide(VSwiperProvidableKeys.SlideToNextSlide, moves.slideToNextSlide)
  provide(VSwiperProvidableKeys.SlideToPreviousSlide, moves.slideToPreviousSlide)
  provide(VSwiperProvidableKeys.SlideToNextVisibleSlide, moves.slideToNextVisibleSlide)
  provide(VSwiperProvidableKeys.SlideToPreviousVisibleSlide, moves.slideToPreviousVisibleSlide)

  // Vue itself supplies `$el` on a component instance, so it is left out here.
  const exposed: Omit<VSwiperRef, '$el'> = {
    resetScrollPosition() {
      // Without this, the next activation would bring back the old position.
      rememberedScrollLeft = 0
      moves.scrollTo(0)
    },
    slideToSlide: moves.slideToSlide,
    slideToNextSlide: moves.slideToNextSlide,
    slideToPreviousSlide: moves.slideToPreviousSlide,
    // Read at the time of the call, so a caller gets a plain number and not a ref.
    getActiveSlideIndex: () => state.activeSlideIndex.value,
    getNumberOfSlides: () => state.slidesCounter.value,
    getStrictVisibleSlideIndexes: moves.getStrictVisibleSlideIndexes,
  }

  return { activeSlideIndex: state.activeSlideIndex, recompute, onScroll, exposed }
}
