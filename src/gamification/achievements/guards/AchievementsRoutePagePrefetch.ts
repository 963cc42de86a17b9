/*
 * Guards the main, share, list, filter and details pages. It first hands the client the requests
 * that the target page will need, then waits for the availability check and leaves for the home
 * page if that fails. Only after that does it wait for the customer data and the onboarding list,
 * which together decide whether the introduction opens.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { OnboardingIdsEnum } from '@/api/enums/onboarding'
import {
  getAchievementRequest,
  getAchievementsProfileRequest,
  getAchievementsRequest,
  getAvatarsAndBackgroundsRequest,
} from '@/gamification/achievements/store/achievementRequests'
import { useAchievementsStore } from '@/gamification/achievements/store/useAchievementsStore'
import { openOnboardingOnce } from '@/gamification/onboarding/openOnboardingOnce'
import { useOnboardingStore } from '@/gamification/onboarding/useOnboardingStore'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

/**
 * Picks the requests by route name. The list and filter pages reach the third line and ask for the
 * list only, while the main page also asks for the profile and the avatars.
 */
function askForPage({ name, params }: RouteLocationNormalized): Promise<unknown>[] {
  if (name === RouteName.ACHIEVEMENTS_DETAILS) return [getAchievementRequest(Number(params.id))]
  if (name === RouteName.ACHIEVEMENTS_SHARE) return [getAchievementsProfileRequest(), getAchievementsRequest()]
  if (name !== RouteName.ACHIEVEMENTS) return [getAchievementsRequest()]
  return [getAchievementsRequest(), getAchievementsProfileRequest(), getAvatarsAndBackgroundsRequest()]
}

export default class AchievementsRoutePagePrefetch extends AbstractPrefetch {
  async prefetch(_router: AppRouter, to: RouteLocationNormalized): Promise<PrefetchResult> {
    const store = useAchievementsStore()
    const user = useUserStore()
    const onboarding = useOnboardingStore()
    // The requests are started together here, and the page's own are not awaited, so they do not
    // hold up the navigation.
    useGraphqlClient()?.preload(() => [user.loadCustomerData(), onboarding.loadListOnce(), ...askForPage(to)])
    await store.fetchAvailability()
    if (!store.isAvailable) return { name: RouteName.HOME }

    // Both must be there before the next step, which reads whether the introduction was shown and
    // whether it exists.
    await Promise.all([user.loadCustomerData(), onboarding.loadListOnce()])
    const id = OnboardingIdsEnum.ACHIEVEMENTS_MAIN
    // Due only if it was not shown before and the list contains it; an introduction missing from
    // the list is skipped without an error.
    const isDue = !useCustomerDataStore().isAchievementsMainOnboardingShown && !!onboarding.getOnboardingById(id)
    return isDue ? openOnboardingOnce(id) : undefined
  }
}
