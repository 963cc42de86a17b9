/*
 * Serves the app's introductions: one for the bet builder, defined here, and those of the
 * features, built for each call. A request can narrow the list to one id and decides whether
 * slides are sent along. A control can empty an introduction of its slides, which leaves it in the
 * list.
 */
import { OnboardingIdsEnum, OnboardingUiView } from '@/api/enums/onboarding'
import type { OnboardingItem } from '@/api/types/gamification/onboarding'
import { requireCustomer } from '@backend/accounts/customers'
import { defineSubject } from '@backend/core/defineSubject'
import { defineState } from '@backend/core/world'
import { getFeatureOnboardings } from './featureSlides'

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

const useEmptiedIds = defineState(() => new Set<string>())

export const onboarding = defineSubject({
  name: 'onboarding',

  operations: {
    getOnboarding(input, call) {
      // Without an id all are listed; an unknown id gives an empty list and no error.
      const items = [...ITEMS, ...getFeatureOnboardings(call)].filter(({ id }) => !input?.id || id === input.id)
      const hasSlides = ({ id }: OnboardingItem) => input?.withSlides && !useEmptiedIds(call).has(id)
      // The slides are dropped from a copy, since the bet builder's item is shared by all calls
      // and would otherwise lose them for good.
      return { items: items.map((item) => (hasSlides(item) ? item : { ...item, slides: [] })) }
    },

    getOnboardingV2: () => ({ onboardings: [] }),

    doMarkOnboardingViewedV2(_, call) {
      requireCustomer(call)
      return { result: 'OK' }
    },
  },

  controls: {
    /** The onboarding is still listed, but has no slides. */
    removeOnboardingSlides: (world, id: OnboardingIdsEnum) => void useEmptiedIds(world).add(id),
  },
})
