import type { HTMLAttributes } from 'vue'

export enum VSwiperOuterPadding {
  PADDING_8 = '8',
  PADDING_16 = '16',
  PADDING_0_12 = '0-12',
  PADDING_0_16 = '0-16',
}

export interface VSwiperProps {
  /** Each slide takes the full width, and a page is one slide. */
  isBlock?: boolean
  /** Takes the height of its parent. */
  isFullHeight?: boolean
  /** The space around the row. */
  outerPadding?: VSwiperOuterPadding
  /** The space above the row; "8" has a look. */
  topMargin?: string
  /** Further classes of the element that scrolls. */
  wrapperClass?: HTMLAttributes['class']
  /** The row comes to rest on a slide. */
  useModernSnapApi?: boolean
  /** The share of a slide that may be scrolled out to the left before it stops counting as visible; 1 by default. */
  slideVisibilityRate?: number
  /** A slide comes to rest in the middle. */
  isSlideCenteredAlign?: boolean
  /** Slides that do not fill the row stand in its middle. */
  isContentCentered?: boolean
  /** Only the swiper's operations scroll the row. */
  disableGestures?: boolean
  /** Has no effect. */
  isAutoScroll?: boolean
  /** Has no effect; see `useModernSnapApi`. */
  isScrollSnapEnabled?: boolean
  /** Has no effect. */
  isInfiniteLoop?: boolean
  /** Has no effect. */
  isOverflowVisible?: boolean
}

export interface SwiperScrollEvent {
  scrollLeft: number
  offsetWidth: number
  scrollWidth: number
  activeSlide: number
}

// A caller's `mouseenter` and `mouseleave` listeners fall through to the root element.
export type VSwiperEvents = {
  scroll: [position: SwiperScrollEvent]
  'visible-slides-change': [indexes: number[]]
}
