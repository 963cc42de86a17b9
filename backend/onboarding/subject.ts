import { OnboardingIdsEnum, OnboardingUiView } from '@/api/enums/onboarding'
import type { OnboardingItem, OnboardingsInput, OnboardingsResult } from '@/api/types/onboarding'
import { defineSubject } from '@backend/core/defineSubject'

const BET_BUILDER_SLIDE =
  '<h2>Build your own bet</h2>' +
  '<p>Combine several outcomes of one match into a single bet. Pick the first, and a badge marks those that go with it.</p>'

const ITEMS: OnboardingItem[] = [
  {
    id: OnboardingIdsEnum.BETBUILDER,
    autoShow: true,
    skippable: false,
    uiView: OnboardingUiView.MODAL,
    slides: [{ content: BET_BUILDER_SLIDE }],
  },
]

export const onboarding = defineSubject({
  name: 'onboarding',

  operations: {
    getOnboarding(input?: OnboardingsInput): OnboardingsResult {
      const items = ITEMS.filter(({ id }) => !input?.id || id === input.id)
      return { items: input?.withSlides ? items : items.map((item) => ({ ...item, slides: [] })) }
    },
  },
})
