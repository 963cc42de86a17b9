/*
 * Decides, before the loyalty programme opens, whether the customer goes there or somewhere else.
 * It loads what the decision needs and then checks in order: the page for a missing route, the
 * family page, and the onboarding of the shop. An undefined result leaves the customer on the way
 * to the programme.
 */
import { useErrorHandler } from '@/analytics/errors/useErrorHandler'
import { OnboardingIdsEnum } from '@/api/enums/onboarding'
import { useBonusLoyaltyStore } from '@/bonuses/loyalty/points/useBonusLoyaltyStore'
import { useLoyaltyShopStore } from '@/bonuses/loyalty/shop/useLoyaltyShopStore'
import { useBenefitProgramStore } from '@/bonuses/loyalty/useBenefitProgramStore'
import { openOnboardingOnce } from '@/gamification/onboarding/openOnboardingOnce'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import { isRouteRegistered } from '@/routing/useAppRouter'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

export default class BonusLoyaltyProgramPagePrefetch extends AbstractPrefetch {
  async prefetch(router: AppRouter): Promise<PrefetchResult> {
    const { isLoyaltyEnabledMain, isLoyaltyEnabled, isZeraDuroEnabled } = useSiteConfigStore()
    if (!isLoyaltyEnabledMain) return { name: RouteName.ERROR_NOT_FOUND_404 }

    const shop = useLoyaltyShopStore()
    const points = useBonusLoyaltyStore()
    const benefits = useBenefitProgramStore()
    const { handleError } = useErrorHandler(router)
    const loads = isZeraDuroEnabled ? [shop.fetchCustomerOffers(), points.fetchBonusLoyalty()] : []
    // Each load handles its own failure, so one that fails neither hides the others nor blocks the
    // page. The checks below then work with whatever the stores hold.
    await Promise.all([...loads, benefits.fetchBenefitProgramStatus()].map((load) => load.catch(handleError)))

    if (isLoyaltyEnabled && !benefits.confirmed && isRouteRegistered(RouteName.FAMILY))
      return { name: RouteName.FAMILY }

    // The onboarding needs offers to present and loaded points, because the flag that hides it
    // arrives with the points and is false until then.
    const isShopNew =
      isZeraDuroEnabled && shop.offers.length > 0 && points.bonusLoaded && !points.hideZeraDuroOnboardingPage
    const onboarding = isShopNew ? openOnboardingOnce(OnboardingIdsEnum.ZERADURO) : undefined
    // Makes `isShopNew` false on the next visit, until another answer sets the flag anew.
    if (onboarding) points.setHideZeraDuroOnBoardingPageState(true)
    return onboarding
  }
}
