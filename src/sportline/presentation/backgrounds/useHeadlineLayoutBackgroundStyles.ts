/*
 * Builds the inline style of a headline layout from an optional colour and an optional raw image,
 * and keeps it reactive to the colour and to the normalised image source.
 */
import { computed, onBeforeMount, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { getImageSourceFromRawImageData, type ImageSource } from '@/ui-kit/images/imageSource'
import { useRecalculateImageSource } from '@/ui-kit/images/useRecalculateImageSource'

export function useHeadlineLayoutBackgroundStyles({
  backgroundColor,
  backgroundImage,
}: {
  backgroundColor: OptionalSource<string>
  backgroundImage: OptionalSource<ImageSource>
}) {
  const { normalizedSrc, normalizeSrc } = useRecalculateImageSource({
    imageSource: () => getImageSourceFromRawImageData(toValue(backgroundImage)),
  })
  // The hook binds to the component being set up, so the composable has to be called synchronously
  // in setup.
  onBeforeMount(normalizeSrc)

  // A null colour becomes undefined, which Vue leaves out of the style.
  const layoutStyles = computed(() => ({
    backgroundColor: toValue(backgroundColor) ?? undefined,
    // An apostrophe in a file name would end the text.
    backgroundImage: normalizedSrc.value ? `url('${normalizedSrc.value.replaceAll("'", '%27')}')` : undefined,
  }))

  return { layoutStyles }
}
