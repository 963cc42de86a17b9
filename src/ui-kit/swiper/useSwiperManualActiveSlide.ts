import { readonly, ref } from 'vue'

/** A slide that its screen marks as active, whatever the scroll position says. */
export function useSwiperManualActiveSlide() {
  const manualActiveSlide = ref<number>()

  function manualChangeSlideActiveState(index: number, isActive = true) {
    if (isActive) manualActiveSlide.value = index
    else if (manualActiveSlide.value === index) manualActiveSlide.value = undefined
  }

  return { manualActiveSlide: readonly(manualActiveSlide), manualChangeSlideActiveState }
}
