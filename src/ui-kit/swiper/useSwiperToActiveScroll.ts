import { nextTick, shallowRef, toValue, watch, type MaybeRefOrGetter, type Ref } from 'vue'
import { onComponentActivated } from '@/kernel/lifecycle/activity'
import { useIntersectionObserver } from '@/kernel/observers/useIntersectionObserver'
import type { VSwiperRef } from './swiperContext'

/** Keeps the chosen slide of a row in view. */
export function useSwiperToActiveScroll(
  activeIndex: MaybeRefOrGetter<number>,
  swiper: Readonly<Ref<VSwiperRef | null | undefined>> = shallowRef(),
  isCentered = true,
) {
  function scrollToSlide(index = 0, smooth = false) {
    if (index >= 0) swiper.value?.slideToSlide(index, { isCentered, smooth })
  }

  async function slideToActive(smooth = false) {
    await nextTick()
    scrollToSlide(toValue(activeIndex), smooth)
  }

  watch(
    () => toValue(activeIndex),
    () => slideToActive(true),
  )
  onComponentActivated(() => slideToActive())
  // This also serves a swiper that loads after its owner has mounted, or has no size until it is shown.
  useIntersectionObserver(
    () => swiper.value?.$el,
    () => void slideToActive(),
    undefined,
    true,
  )

  return { swiper, slideToActive, scrollToSlide }
}
