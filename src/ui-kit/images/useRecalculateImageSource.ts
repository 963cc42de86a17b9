import { ref, toValue, watch, type MaybeRefOrGetter } from 'vue'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { getImageSrcByDensity, type ImageSource } from './imageSource'
import { getKnownWebpSupport, isWebpSupported } from './webpSupport'

export interface ImageSourceOptions {
  imageSource: MaybeRefOrGetter<ImageSource | null | undefined>
}

/** Keeps the address of a picture up to date. The caller starts it with one `normalizeSrc()`. */
export function useRecalculateImageSource({ imageSource }: ImageSourceOptions) {
  function choose(withWebp: boolean) {
    const source = toValue(imageSource)
    return source ? getImageSrcByDensity(source, withWebp) : undefined
  }

  const normalizedSrc = ref(isPrerendering() ? choose(false) : undefined)

  async function normalizeSrc() {
    // Waiting costs the picture its place in the first render, so wait only for an answer that matters.
    const withWebp = getKnownWebpSupport() ?? (choose(true) !== choose(false) && (await isWebpSupported))
    normalizedSrc.value = choose(withWebp)
  }

  watch(() => ({ ...toValue(imageSource) }), normalizeSrc)

  return { normalizedSrc, normalizeSrc }
}
