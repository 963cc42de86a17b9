/*
 * The contract between a swiper and the code around it. Descendants inject the state and
 * operations under the string keys, while an owner calls the methods of `VSwiperRef` on a template
 * reference. `VSwiperState` holds refs that are read through `.value`, whereas the scroll widths
 * are plain numbers.
 */
import type { Ref } from 'vue'

export interface VSwiperState {
  slidesCounter: Readonly<Ref<number>>
  activeSlideIndex: Readonly<Ref<number>>
  isPreviousButtonAllowed: Readonly<Ref<boolean>>
  isNextButtonAllowed: Readonly<Ref<boolean>>
}

export interface SwiperScrollWidthState {
  scrollWidth: number
  offsetWidth: number
  /**
   * The part of the row that does not fit the view, never below 0: widths of 600 and 250 give 350.
   */
  hiddenWidth: number
}

export interface SlideToOptions {
  isCentered?: boolean
  smooth?: boolean
}

export type SlideToSlide = (index: number, options?: SlideToOptions) => void

/** What a template reference to a swiper offers. */
export interface VSwiperRef {
  $el: Element
  resetScrollPosition(): void
  slideToSlide: SlideToSlide
  slideToNextSlide(step?: number): void
  slideToPreviousSlide(step?: number): void
  getActiveSlideIndex(): number
  getNumberOfSlides(): number
  getStrictVisibleSlideIndexes(): number[]
}

/** The keys under which a swiper provides its state and operations to its descendants. */
export enum VSwiperProvidableKeys {
  State = 'swiperState',
  ScrollWidthState = 'swiperScrollWidthState',
  SlideToNextVisibleSlide = 'slideToNextVisibleSlide',
  SlideToPreviousVisibleSlide = 'slideToPreviousVisibleSlide',
  /**
   * Asks the swiper to count its slides again.
   */
  OnSlideToggle = 'onSlideToggle',
  SlideToSlide = 'slideToSlide',
  SlideToNextSlide = 'slideToNextSlide',
  SlideToPreviousSlide = 'slideToPreviousSlide',
}
