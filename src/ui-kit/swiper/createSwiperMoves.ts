/*
 * Turns requests such as "next slide" or "next page" into one scroll of the row. Step moves start
 * from the first visible slide and page moves from the view's edges; both yield an index for
 * `slideToSlide`, which turns it into a left offset for `scrollTo`. No position is kept here, so a
 * move made during a smooth scroll starts from wherever the row is by then.
 */
import type { Ref } from 'vue'
import type { SlideToOptions } from './swiperContext'
import { findNextPageIndex, findPreviousPageIndex, getScrollTarget, getVisibleIndexes } from './swiperGeometry'
import type { VSwiperProps } from './swiperProps'

const SMOOTH = { smooth: true }

/** The ways to scroll a row. Each reads the page afresh, and does nothing while the row is not in it. */
export function createSwiperMoves(wrapper: Readonly<Ref<HTMLElement | null>>, props: VSwiperProps) {
  const getSlides = () => [...(wrapper.value?.querySelectorAll<HTMLElement>('.swiper-slide') ?? [])]

  function getStrictVisibleSlideIndexes(): number[] {
    return wrapper.value ? getVisibleIndexes(getSlides(), wrapper.value, props.slideVisibilityRate) : []
  }

  function scrollTo(left: number, smooth = false) {
    // A reader's preference for reduced motion overrides a request for a smooth scroll.
    const isAnimated = smooth && !matchMedia('(prefers-reduced-motion: reduce)').matches
    wrapper.value?.scrollTo({ left, behavior: isAnimated ? 'smooth' : 'auto' })
  }

  function slideToSlide(index: number, { isCentered, smooth }: SlideToOptions = {}) {
    // An index without a slide, including the -1 of a failed page search, ends here without a
    // scroll.
    const slide = getSlides()[index]
    if (wrapper.value && slide) scrollTo(getScrollTarget(slide, wrapper.value, isCentered), smooth)
  }

  function slideToNextSlide(step = 1) {
    const last = getSlides().length - 1
    // When no slide is visible, `first` becomes `last` and the row goes to its end. With six
    // slides, a step of 4 from slide 3 gives 7, which is cut to 5.
    const [first = last] = getStrictVisibleSlideIndexes()
    slideToSlide(Math.min(first + step, last), SMOOTH)
  }

  function slideToPreviousSlide(step = 1) {
    const [first = 0] = getStrictVisibleSlideIndexes()
    slideToSlide(Math.max(first - step, 0), SMOOTH)
  }

  function slideToNextVisibleSlide() {
    if (props.isBlock) slideToNextSlide()
    else if (wrapper.value) slideToSlide(findNextPageIndex(getSlides(), wrapper.value), SMOOTH)
  }

  function slideToPreviousVisibleSlide() {
    if (props.isBlock) slideToPreviousSlide()
    else if (wrapper.value) slideToSlide(findPreviousPageIndex(getSlides(), wrapper.value), SMOOTH)
  }

  return {
    getSlides,
    getStrictVisibleSlideIndexes,
    scrollTo,
    slideToSlide,
    slideToNextSlide,
    slideToPreviousSlide,
    slideToNextVisibleSlide,
    slideToPreviousVisibleSlide,
  }
}
