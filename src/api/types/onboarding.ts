import type { OnboardingIdsEnum, OnboardingUiView } from '@/api/enums/onboarding'

export interface OnboardingsInput {
  /** Without it, every onboarding that the visitor can get. */
  id?: OnboardingIdsEnum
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
