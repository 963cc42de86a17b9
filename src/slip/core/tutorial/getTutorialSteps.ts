/*
 * Builds the two tutorial slides, in the order they are shown, from translated texts and one
 * theme's pictures. The result is a plain list, so a caller has to call again after the theme
 * changes.
 */
import { Theme } from '@/kernel/enums/Theme'
import { getImageSourceFromRawImageData, type ImageSource } from '@/ui-kit/images/imageSource'

export interface TutorialStep {
  id: string
  title: string
  description: string
  buttonLabel: string
  image?: ImageSource
}

interface SlideImages {
  slide1?: ImageSource
  slide2?: ImageSource
}

/** A theme without pictures of its own borrows those of the other. */
export function getTutorialSteps(
  $t: (key: string) => string,
  images: { light?: SlideImages; dark?: SlideImages } | undefined,
  theme: Theme,
): TutorialStep[] {
  // The set is chosen as a whole, not slide by slide: if the light set has only slide1, the light
  // theme shows no second picture even when the dark set has one.
  const slides = theme === Theme.LIGHT ? (images?.light ?? images?.dark) : (images?.dark ?? images?.light)
  return [
    {
      id: 'fast-bet-payment',
      title: $t('TOVU_TUTORIAL_SLIP_SLIDE_TITLE_1'),
      description: $t('TOVU_TUTORIAL_SLIP_SLIDE_DESC_1'),
      buttonLabel: $t('TOVU_TUTORIAL_SLIP_SLIDE_BTN_1'),
      image: getImageSourceFromRawImageData(slides?.slide1),
    },
    {
      id: 'how-it-works',
      title: $t('TOVU_TUTORIAL_SLIP_SLIDE_TITLE_2'),
      description: $t('TOVU_TUTORIAL_SLIP_SLIDE_DESC_2'),
      buttonLabel: $t('TOVU_TUTORIAL_SLIP_SLIDE_BTN_2'),
      image: getImageSourceFromRawImageData(slides?.slide2),
    },
  ]
}
