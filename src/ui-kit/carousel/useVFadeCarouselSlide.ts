import { computed, ref, watchEffect } from 'vue'
import { useCarousel } from './carouselContext'

export function useVFadeCarouselSlide(props: { currentSlideIndex?: number }) {
  const { carouselOptions } = useCarousel()
  const isSlideVisible = computed(() => props.currentSlideIndex === carouselOptions.activeSlideIndex)
  /** True from the slide's first turn on, so that its content need not load before. */
  const isSlideShown = ref(false)

  watchEffect(() => {
    if (isSlideVisible.value) isSlideShown.value = true
  })

  return { isSlideVisible, isSlideShown }
}
