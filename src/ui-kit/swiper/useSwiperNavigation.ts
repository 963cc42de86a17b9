/*
 * Gathers what an enclosing swiper provides into one object, with a fallback for each entry so
 * that callers need no checks of their own. It relies on `inject`, so it has to be called during a
 * component's setup.
 */
import { inject } from 'vue'
import { noop } from '@/kernel/values/functions'
import { VSwiperProvidableKeys, type SlideToSlide, type VSwiperState } from './swiperContext'

/**
 * Serves as a marker too: `isSlideToSlideAvailable` compares by identity, so the fallback must be
 * this very function.
 */
export const slideToSlideStub: SlideToSlide = () => {}

/** The state and operations of the enclosing swiper. Outside one there is no state and the operations do nothing. */
export function useSwiperNavigation() {
  const slideToSlide = inject(VSwiperProvidableKeys.SlideToSlide, slideToSlideStub)

  return {
    swiperState: inject<VSwiperState | undefined>(VSwiperProvidableKeys.State, undefined),
    slideToNextVisibleSlide: inject(VSwiperProvidableKeys.SlideToNextVisibleSlide, noop),
    slideToPreviousVisibleSlide: inject(VSwiperProvidableKeys.SlideToPreviousVisibleSlide, noop),
    slideToNextSlide: inject<(step?: number) => void>(VSwiperProvidableKeys.SlideToNextSlide, noop),
    slideToPreviousSlide: inject<(step?: number) => void>(VSwiperProvidableKeys.SlideToPreviousSlide, noop),
    slideToSlide,
    isSlideToSlideAvailable: slideToSlide !== slideToSlideStub,
  }
}
