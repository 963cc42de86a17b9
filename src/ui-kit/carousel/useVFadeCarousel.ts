/*
 * Runs a carousel whose slides are children of one holder element. Autoplay, swipes and direct
 * calls all end in one function that sets the active index and emits it. The slide count is read
 * from the DOM on activation and after each update, and the index is clamped to it. Slides and
 * pagination read the same reactive state through the provided context, so it is changed in place
 * and not replaced.
 */
import { onUpdated, reactive, type EmitFn, type Ref } from 'vue'
import { onComponentActivated, onComponentDeactivated } from '@/kernel/lifecycle/activity'
import { SwipeDirection, trackSwipes, type Swipe, type SwipeHandlers } from '@/ui-kit/gestures/trackSwipes'
import { provideCarousel, type CarouselOptions, type PaginationLocation, type PaginationType } from './carouselContext'
import { useAutoplay } from './useAutoplay'

export interface VFadeCarouselProps {
  /** The slide shown first. */
  initSlideIndex?: number
  /** Milliseconds for which each slide stays; 0 switches autoplay off. */
  autoplayTimeout?: number
  /** The pagination drawn when its slot is not given. */
  pagination?: PaginationType
  /** Where that pagination stands. */
  paginationLocation?: PaginationLocation
}

export type VFadeCarouselEvents = {
  'slide-changed': [index: number]
  mounted: [index: number]
}

/** Pixels a millisecond. */
const MIN_SWIPE_VELOCITY = 0.05

export function useVFadeCarousel(
  holder: Readonly<Ref<HTMLElement | null>>,
  props: VFadeCarouselProps,
  emit: EmitFn<VFadeCarouselEvents>,
) {
  const options = reactive<CarouselOptions>({
    activeSlideIndex: props.initSlideIndex ?? 0,
    slidesCount: 0,
    isDragInProgress: false,
  })
  let isSwiping = false
  let stopTracking: (() => void) | undefined

  const autoplay = useAutoplay(
    () => props.autoplayTimeout ?? 0,
    () => {
      // A swipe stops the timer, but a changed period or a window that becomes visible can start
      // it again meanwhile, so each tick checks the flags too.
      if (!options.isDragInProgress && !isSwiping) moveToNextSlide()
    },
  )

  function show(index: number) {
    options.activeSlideIndex = index
    emit('slide-changed', index)
  }

  function moveBy(step: number) {
    const { activeSlideIndex, slidesCount } = options
    // Adding the count keeps the remainder from going negative: back from 0 among 3 slides gives
    // (0 - 1 + 3) % 3 = 2. A count of 0 would give NaN.
    if (slidesCount > 0) show((activeSlideIndex + step + slidesCount) % slidesCount)
  }

  const moveToNextSlide = () => moveBy(1)
  const moveToPreviousSlide = () => moveBy(-1)

  function moveToSlide(index: number) {
    const exists = Number.isInteger(index) && index >= 0 && index < options.slidesCount
    if (!exists || index === options.activeSlideIndex) return
    autoplay.restart()
    show(index)
  }

  function countSlides() {
    options.slidesCount = [...(holder.value?.children ?? [])].filter((child) =>
      child.matches('.fade-carousel-slide'),
    ).length
    // While there are no slides the index is kept for those to come.
    if (options.slidesCount === 0) return
    const index = Math.min(Math.max(options.activeSlideIndex, 0), options.slidesCount - 1)
    // This runs after each update and itself causes another, so it must emit only when the clamp
    // changed something.
    if (index !== options.activeSlideIndex) show(index)
  }

  function follow({ absX, absY, velocity, directionX }: Swipe) {
    // Equal horizontal and vertical distances still count as a swipe; a speed of exactly the
    // minimum does not.
    if (absY > absX || velocity <= MIN_SWIPE_VELOCITY) return
    if (directionX === SwipeDirection.LEFT) moveToNextSlide()
    if (directionX === SwipeDirection.RIGHT) moveToPreviousSlide()
  }

  function endDrag() {
    options.isDragInProgress = false
  }

  const swipeHandlers: SwipeHandlers = {
    onStart() {
      isSwiping = true
      autoplay.stop()
    },
    onMove(_swipe, event) {
      // The first move only raises the flag, so a press without movement is no drag; the browser's
      // default is cancelled from the second move on.
      if (options.isDragInProgress && event.cancelable) event.preventDefault()
      options.isDragInProgress = true
    },
    onEnd(swipe, event) {
      isSwiping = false
      follow(swipe)
      autoplay.restart()
      // A released mouse button is followed by a click, which must still see the drag, and ends it.
      if (event.type !== 'mouseup') endDrag()
    },
  }

  onComponentActivated(() => {
    if (holder.value) stopTracking = trackSwipes(holder.value, swipeHandlers)
    countSlides()
    // Comes after the count, so with slides present the reported index is already in range.
    emit('mounted', options.activeSlideIndex)
  })
  onUpdated(countSlides)
  onComponentDeactivated(() => {
    stopTracking?.()
    // A swipe cut off by deactivation may never reach `onEnd`, and flags left set would block
    // autoplay after the next activation.
    isSwiping = false
    endDrag()
  })

  provideCarousel({ carouselOptions: options, moveToNextSlide, moveToPreviousSlide, moveToSlide })

  return { options, autoplay, moveToSlide, endDrag }
}
