import type { RouteLocationNormalized } from 'vue-router'
import { AbstractPrefetch } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import { getOnboardingId } from './onboardingConfig'
import { useOnboardingStore } from './useOnboardingStore'

export default class OnboardingPagePrefetch extends AbstractPrefetch {
  async prefetch(_router: AppRouter, to: RouteLocationNormalized): Promise<void> {
    const store = useOnboardingStore()
    const onboardingId = getOnboardingId(to)
    store.markOpened(onboardingId)
    // Asked here, while the page that opens the onboarding is still the current entry.
    store.recountExtraBackSteps()
    await store.getOnboarding({ onboardingId, withSlides: true })
  }
}
