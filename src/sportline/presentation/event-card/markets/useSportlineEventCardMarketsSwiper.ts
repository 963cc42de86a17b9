/*
 * Keeps the index of the active slide outside the swiper, and moves data both ways: `onScroll`
 * takes over the slide that the swiper reports, while the sliding functions bring the swiper to
 * the index held here.
 */
import { nextTick, type Ref, shallowRef, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { VSwiperRef } from '@/ui-kit/swiper/swiperContext'
import type { SwiperScrollEvent } from '@/ui-kit/swiper/swiperProps'

export type SwiperSource = Readonly<Ref<Pick<VSwiperRef, 'slideToSlide'> | null | undefined>>

/** Remembers a swiper's slide, also while the swiper is not there. */
export function useSportlineEventCardMarketsSwiper({
  swiper,
  initialActiveSlide,
}: {
  swiper: SwiperSource
  initialActiveSlide?: OptionalSource<number>
}) {
  const getInitialSlide = () => toValue(initialActiveSlide) ?? 0
  // Read once. A later change of `initialActiveSlide` has no effect until `slideToInitial` reads
  // it again.
  const activeSlideIndex = shallowRef(getInitialSlide())

  async function slideToActive(smooth = false): Promise<void> {
    // Waits for the pending render, so that a swiper brought in by the same change is already in
    // the ref. Without a swiper the move is skipped, and the index is still kept.
    await nextTick()
    swiper.value?.slideToSlide(activeSlideIndex.value, { isCentered: true, smooth })
  }

  function slideToIndex(index: number, smooth = false): Promise<void> {
    activeSlideIndex.value = index
    return slideToActive(smooth)
  }

  function onScroll({ activeSlide }: Pick<SwiperScrollEvent, 'activeSlide'>) {
    activeSlideIndex.value = activeSlide
  }

  return {
    activeSlideIndex,
    onScroll,
    slideToActive,
    slideToIndex,
    slideToInitial: (smooth = false) => slideToIndex(getInitialSlide(), smooth),
  }
}
