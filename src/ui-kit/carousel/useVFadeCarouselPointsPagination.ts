import { computed } from 'vue'
import { PaginationLocation, useCarousel } from './carouselContext'

export interface PointsPaginationProps {
  /** With more than three slides, shows only a window of the points. */
  isLimitedView?: boolean
  /** Where the points stand. */
  paginationLocation?: PaginationLocation
  /** The number of points in that window; 0 shows all. */
  bannerSliderDotsCount?: number
  /** The carousel has other arrows. */
  isWithoutArrows?: boolean
  /** What a screen reader says before a point's number. */
  pointLabel?: string
  /** What a screen reader calls the back arrow. */
  previousLabel?: string
  /** What a screen reader calls the forward arrow. */
  nextLabel?: string
}

const POINT_WIDTH = 24
const MAX_UNLIMITED_SLIDES = 3
const POINTS_BEFORE_ACTIVE = 2

export function useVFadeCarouselPointsPagination(props: PointsPaginationProps) {
  const carousel = useCarousel()
  const options = carousel.carouselOptions
  const isLimited = computed(() => !!props.isLimitedView && options.slidesCount > MAX_UNLIMITED_SLIDES)
  const getWidthStyle = (points: number) => (isLimited.value ? { width: `${points * POINT_WIDTH}px` } : undefined)

  return {
    ...carousel,
    stripStyle: computed(() => getWidthStyle(options.slidesCount)),
    windowStyle: computed(() => getWidthStyle(Math.min(options.slidesCount, props.bannerSliderDotsCount || Infinity))),
    scrollOffset: computed(() =>
      isLimited.value ? Math.max(options.activeSlideIndex - POINTS_BEFORE_ACTIVE, 0) * POINT_WIDTH : 0,
    ),
    hasArrows: computed(
      () => !props.isWithoutArrows && !isLimited.value && props.paginationLocation !== PaginationLocation.UNDER,
    ),
  }
}
