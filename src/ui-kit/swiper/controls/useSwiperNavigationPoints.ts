import { computed, onScopeDispose, ref, type HTMLAttributes } from 'vue'
import { Timer } from '@/kernel/time/Timer'
import { useSwiperNavigation } from '@/ui-kit/swiper/useSwiperNavigation'
import { getCurrentPoint, isPointSelected } from './pointSelection'

export interface SwiperNavigationPointsProps {
  /** The active slide; the enclosing swiper's by default. */
  activeSlideIndex?: number
  /** The number of slides, outside a swiper. */
  countSlides?: number
  /** The shape. */
  type?: 'default' | 'small' | 'linear' | 'dash' | 'full-width'
  /** The colours. */
  colorScheme?: 'default' | 'secondary' | 'highlighted' | 'landing'
  /** How a point changes when it is selected. */
  transitionScheme?: 'default' | 'resize' | 'landing'
  /** Draws nothing for a single slide. */
  isSingleSlideHidden?: boolean
  /** Also selects the points before the active one. */
  isFilledPreviousPoint?: boolean
  /** The most points that are drawn. */
  maxSlidePointsCount?: number
  /** The point on which the selection waits while the active slide moves on. */
  maxSlidePointsHoldOnIndex?: number
  /** No transition. */
  isSmoothSlideDisabled?: boolean
  /** Further classes of a selected point. */
  addClassItemSelected?: HTMLAttributes['class']
  /** What a screen reader says before a point's number. */
  pointLabel?: string
}

const TRANSITION_DELAY_MS = 100

export function useSwiperNavigationPoints(props: SwiperNavigationPointsProps) {
  const { swiperState, slideToSlide, isSlideToSlideAvailable } = useSwiperNavigation()
  const isPlaced = ref(false)
  let timer = 0

  const points = computed(() => {
    const layout = {
      total: swiperState?.slidesCounter.value ?? props.countSlides ?? 0,
      active: props.activeSlideIndex ?? swiperState?.activeSlideIndex.value ?? -1,
      cap: props.maxSlidePointsCount,
      holdOn: props.maxSlidePointsHoldOnIndex,
    }
    return Array.from({ length: Math.min(layout.cap || Infinity, layout.total) }, (_, index) => ({
      index,
      isSelected: isPointSelected(index, layout, props.isFilledPreviousPoint),
      isCurrent: index === getCurrentPoint(layout),
    }))
  })

  /** The first placement must not animate. */
  function onPointsMounted() {
    Timer.clearTimeout(timer)
    timer = Timer.setTimeout(() => (isPlaced.value = true), TRANSITION_DELAY_MS)
  }

  onScopeDispose(() => Timer.clearTimeout(timer))

  return {
    points,
    isShown: computed(() => !props.isSingleSlideHidden || points.value.length > 1),
    isAnimated: computed(() => isPlaced.value && !props.isSmoothSlideDisabled),
    isClickable: isSlideToSlideAvailable,
    onPointsMounted,
    goTo: (index: number) => slideToSlide(index, { smooth: true }),
  }
}
