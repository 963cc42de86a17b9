import type { RouteLocationNormalized } from 'vue-router'
import { CustomerConfig } from '@/api/enums/customer'
import { OnboardingIdsEnum } from '@/api/enums/onboarding'
import { useProfileBonusesStore } from '@/bonuses/my-bonuses/useProfileBonusesStore'
import { openOnboardingOnce } from '@/gamification/onboarding/openOnboardingOnce'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

export default class ProfileBonusesPagePrefetch extends AbstractPrefetch {
  async prefetch(_router: AppRouter, to: RouteLocationNormalized): Promise<PrefetchResult> {
    const store = useProfileBonusesStore()
    await store.fetchBonuses()
    const { bonusesEnable } = useSiteConfigStore()

    if (bonusesEnable && !store.hideOnBoardingPage) {
      store.setHideOnBoardingPageState(true)
      const onboarding = openOnboardingOnce(OnboardingIdsEnum.BONUSES)
      if (onboarding) return onboarding
    }
    // The notification of a referral reward leads here with this mark.
    if ('assigned' in to.query) {
      const config = CustomerConfig.IS_REFERRAL_TO_BONUSES_CLICKED
      void useUserStore().setAdditionalPropsUser({ config, value: { value: true } })
      return { name: RouteName.BONUSES, query: {} }
    }
    return bonusesEnable ? undefined : { name: RouteName.ERROR_NOT_FOUND_404 }
  }
}
