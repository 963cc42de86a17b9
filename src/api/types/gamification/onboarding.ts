/*
 * Describes two separate shapes of onboarding. In the first a slide is one piece of HTML and the
 * onboarding itself says whether it can be skipped or shows by itself; in the second a slide is
 * split into texts, picture, button and duration. Neither is built from the other, so a change to
 * one does not reach the other.
 */
import type { OnboardingUiView } from '@/api/enums/onboarding'
import type { Sparse, TovuImageFields } from '@/api/types/common'

export interface OnboardingsInput {
  /** As a rule one of `OnboardingIdsEnum`. Without it, every onboarding that the visitor can get. */
  id?: string
  withSlides?: boolean
}

export interface OnboardingItem {
  id: string
  autoShow: boolean | null
  /** Each holds HTML. */
  slides: { content: string | null }[] | null
  skippable: boolean | null
  uiView: OnboardingUiView | null
}

export interface OnboardingsResult {
  items: OnboardingItem[] | null
}

export type OnboardingV2Slide = Sparse<{
  type: string
  number: number
  headerText: string
  durationSeconds: number
  descriptionText: string
  button: Sparse<{ text: string; url: string; urlType: string }>
  image: TovuImageFields
}>

export interface OnboardingV2 {
  id: string
  isNT: boolean | null
  slides: OnboardingV2Slide[] | null
}

export interface OnboardingsV2Result {
  onboardings: OnboardingV2[] | null
}
