/*
 * Decides, before the loyalty page opens, whether an onboarding comes first. It needs a current
 * level, an onboarding that is known to its store, and a mark that is not yet set. The mark is set
 * before the onboarding opens, so that the next check no longer finds it due.
 */
import { OnboardingIdsEnum } from '@/api/enums/onboarding'
import { useCasinoLoyaltyStore } from '@/casino/lobby/loyalty/useCasinoLoyaltyStore'
import { openOnboardingOnce } from '@/gamification/onboarding/openOnboardingOnce'
import { useOnboardingStore } from '@/gamification/onboarding/useOnboardingStore'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'

export default class CasinoLoyaltyProgramPagePrefetch extends AbstractPrefetch {
  async prefetch(): Promise<PrefetchResult> {
    const store = useCasinoLoyaltyStore()
    const id = OnboardingIdsEnum.EGS_LOYALTY_PROGRAM
    const isDue = store.currentLevelId > 0 && !store.hideCasinoLoyaltyOnboardingPage
    if (!isDue || !useOnboardingStore().getOnboardingById(id)) return undefined
    store.setHideCasinoLoyaltyOnBoardingPageState(true)
    return openOnboardingOnce(id)
  }
}
