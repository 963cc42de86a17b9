import { computed, ref } from 'vue'
import { useRecalculateImageSource, type ImageSourceOptions } from './useRecalculateImageSource'

/** The address of a picture once it has loaded, for a backdrop that must not start a download of its own. */
export function useLoadedImageSrc(options: ImageSourceOptions) {
  const { normalizedSrc, normalizeSrc } = useRecalculateImageSource(options)
  const isLoaded = ref(false)

  void normalizeSrc()

  return {
    loadedImageSrc: computed(() => (isLoaded.value ? normalizedSrc.value : undefined)),
    onImageLoaded() {
      isLoaded.value = true
    },
  }
}
