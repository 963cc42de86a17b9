import { OnboardingIdsEnum } from '@/api/enums/onboarding'
import { useAchievementsStore } from '@/gamification/achievements/store/useAchievementsStore'
import { openOnboardingOnce } from '@/gamification/onboarding/openOnboardingOnce'
import { useOnboardingStore } from '@/gamification/onboarding/useOnboardingStore'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

export default class AchievementsRoutePagePrefetch extends AbstractPrefetch {
  async prefetch(): Promise<PrefetchResult> {
    const store = useAchievementsStore()
    await store.fetchAvailability()
    if (!store.isAvailable) return { name: RouteName.HOME }

    const onboarding = useOnboardingStore()
    await Promise.all([useUserStore().loadCustomerData(), onboarding.loadListOnce()])
    const id = OnboardingIdsEnum.ACHIEVEMENTS_MAIN
    const isDue = !useCustomerDataStore().isAchievementsMainOnboardingShown && !!onboarding.getOnboardingById(id)
    return isDue ? openOnboardingOnce(id) : undefined
  }
}
