import { computed, ref } from 'vue'
import noImage from '@/assets/pictures/no-image-landscape.svg'
import { getImageSourceFromRawImageData, type ImageSource } from '@/ui-kit/images/imageSource'

/** The picture with its variants, else the plain address. A stand-in shows for none, and for one that has failed. */
export function usePromotionPicture(
  getImage: () => ImageSource | null | undefined,
  getUrl: () => string | null | undefined,
) {
  const failedSrc = ref<string | null>()
  const source = computed(() => getImageSourceFromRawImageData(getImage()) ?? { src: getUrl() })

  return {
    picture: computed(() =>
      source.value.src && source.value.src !== failedSrc.value ? source.value : { src: noImage },
    ),
    onPictureError: () => void (failedSrc.value = source.value.src),
  }
}
