/*
 * Gives a picture component its address, fit style and prerender flag, recomputed as the props
 * change; the address is an empty string until one has been chosen.
 */
import { computed } from 'vue'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { getFitStyle, type VImageProps } from './imageProps'
import { useRecalculateImageSource } from './useRecalculateImageSource'

export function useVImage(props: VImageProps) {
  const { normalizedSrc, normalizeSrc } = useRecalculateImageSource({
    imageSource: () => {
      // Reading the fields one by one makes a change to any of them trigger a new choice.
      const { src, x1, x2, x3, x1webp, x2webp, x3webp } = props
      return { src, x1, x2, x3, x1webp, x2webp, x3webp }
    },
  })

  void normalizeSrc()

  return {
    address: computed(() => normalizedSrc.value ?? ''),
    style: computed(() => getFitStyle(props)),
    isDeferredByPrerender: computed(() => isPrerendering() && !!props.isPrerenderOptimized),
  }
}
