/*
 * Decides when a lazy picture may be shown and tracks whether it loaded or failed. With the native
 * method it is shown at once; otherwise it waits for the first visible report, unless `initial`
 * already counts it as seen. `forceHideImage` matters in the second case alone.
 */
import { computed, nextTick, ref, type EmitFn } from 'vue'
import { getLocationQueryParams } from '@/kernel/environment/environment'
import type { VLazyImageEvents, VLazyImageProps } from './imageProps'

/** Whether the web view itself defers pictures. The page address can force either method. */
export function isNativeLazyMethod(): boolean {
  const method = getLocationQueryParams()['feature-lazy-img-type']
  if (method === 'observer') return false
  return method === 'native' || 'loading' in HTMLImageElement.prototype
}

export function useVLazyImage(
  props: VLazyImageProps,
  emit: EmitFn<VLazyImageEvents>,
  { initial }: { initial: boolean },
) {
  const isNative = isNativeLazyMethod()
  const wasSeen = ref(initial)
  const imageLoadCompleted = ref(false)
  const failedSrc = ref<string>()

  function forceShowImage() {
    wasSeen.value = true
  }

  function visibilityChanged(isVisible: boolean) {
    // Leaving the view is ignored, so `wasSeen` never goes back to false.
    if (isVisible) forceShowImage()
  }

  async function onImageLoad() {
    if (isNative) forceShowImage()
    failedSrc.value = undefined
    // Pending updates reach the DOM before the load is announced.
    await nextTick()
    imageLoadCompleted.value = true
    emit('image-loaded')
  }

  function onImageError(event: Event) {
    // Keeping the address instead of a flag lets `isBroken` turn false by itself once `src`
    // changes.
    failedSrc.value = props.src
    emit('error', event)
  }

  return {
    isNativeLazyMethod: isNative,
    imageLoadCompleted,
    showImage: computed(() => isNative || (wasSeen.value && !props.forceHideImage)),
    isBroken: computed(() => !!failedSrc.value && failedSrc.value === props.src),
    visibilityChanged,
    forceShowImage,
    onImageLoad,
    onImageError,
  }
}
