import { defineMutation, defineQuery, type NoInput } from '@/api/documents/defineOperation'
import type { Acknowledgement } from '@/api/types/common'
import type { OnboardingsInput, OnboardingsResult, OnboardingsV2Result } from '@/api/types/gamification/onboarding'

/** The onboardings whose slides are bare content. */
export const getOnboarding = defineQuery<OnboardingsInput | undefined, OnboardingsResult>({
  name: 'getOnboarding',
  path: 'onboarding.getItems',
  input: 'OnboardingsRequest',
  select: `
    items { id autoShow slides { content } skippable uiView }
  `,
})

/** The onboardings whose slides have texts, a picture and a button. */
export const getOnboardingV2 = defineQuery<NoInput, OnboardingsV2Result>({
  name: 'getOnboardingV2',
  path: 'onboarding.getOnboardings',
  select: `
    onboardings {
      id isNT
      slides {
        type number headerText durationSeconds descriptionText
        button { text url urlType }
        image { src x1 x1webp x2 x2webp x3 x3webp }
      }
    }
  `,
})

/** Marks an onboarding as seen. */
export const doMarkOnboardingViewedV2 = defineMutation<{ id: string }, Acknowledgement>({
  name: 'doMarkOnboardingViewedV2',
  path: 'onboardings.markOnboardingViewed',
  input: 'MarkOnboardingViewedRequest!',
  select: 'result',
  sendOnce: false,
})
