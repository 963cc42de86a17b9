import { inject, provide } from 'vue'
import { noop } from '@/kernel/values/functions'

export enum PaginationLocation {
  RIGHT = 'right',
  CENTER = 'center',
  UNDER = 'under',
}

export enum PaginationType {
  POINTS = 'points',
}

export interface CarouselOptions {
  activeSlideIndex: number
  slidesCount: number
  /** Still true during the click that ends a mouse drag, so that a slide can ignore that click. */
  isDragInProgress: boolean
}

interface CarouselContext {
  carouselOptions: Readonly<CarouselOptions>
  moveToNextSlide: () => void
  moveToPreviousSlide: () => void
  moveToSlide: (index: number) => void
}

const NO_CAROUSEL: CarouselOptions = { activeSlideIndex: 0, slidesCount: 0, isDragInProgress: false }

export function provideCarousel(context: CarouselContext): void {
  for (const [key, value] of Object.entries(context)) provide(key, value)
}

/** The state and operations of the enclosing carousel. Outside one the operations do nothing. */
export function useCarousel(): CarouselContext {
  return {
    carouselOptions: inject('carouselOptions', NO_CAROUSEL),
    moveToNextSlide: inject('moveToNextSlide', noop),
    moveToPreviousSlide: inject('moveToPreviousSlide', noop),
    moveToSlide: inject('moveToSlide', noop),
  }
}
