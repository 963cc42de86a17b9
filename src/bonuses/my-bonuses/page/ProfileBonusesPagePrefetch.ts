import type { RouteLocationNormalized } from 'vue-router'
import { CustomerConfig } from '@/api/enums/customer'
import { OnboardingIdsEnum } from '@/api/enums/onboarding'
import { useProfileBonusesStore } from '@/bonuses/my-bonuses/useProfileBonusesStore'
import { openOnboardingOnce } from '@/gamification/onboarding/openOnboardingOnce'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

export default class ProfileBonusesPagePrefetch extends AbstractPrefetch {
  async prefetch(_router: AppRouter, to: RouteLocationNormalized): Promise<PrefetchResult> {
    const store = useProfileBonusesStore()
    const { bonusesEnable } = useSiteConfigStore()
    // The page itself tells of a failure, and offers a retry. Only the end of the session closes it.
    await store.fetchBonuses().catch(reportQuietly)
    if (!useIsLoggedIn().isLoggedIn.value) return false

    // Without an answer nobody knows whether the customer has seen the onboarding.
    if (bonusesEnable && !store.hasLoadFailed && !store.hideOnBoardingPage) {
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
