/*
 * Decides whether the notification page has anything to show. It lets the navigation go on when
 * some achievement is new, and otherwise sends the customer to the list.
 */
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getAchievementsRequest } from '@/gamification/achievements/store/achievementRequests'
import { AchievementStatus } from '@/gamification/achievements/store/achievementEnums'
import { isNewAchievement } from '@/gamification/achievements/store/achievementState'
import { useAchievementsStore } from '@/gamification/achievements/store/useAchievementsStore'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import { RouteName } from '@/vocabulary/routes/routeNames'

export default class AchievementsNotificationRoutePagePrefetch extends AbstractPrefetch {
  async prefetch(): Promise<PrefetchResult> {
    const store = useAchievementsStore()
    // Offered before availability is awaited, so the list need not wait for that answer. Without a
    // client the callback is never made.
    useGraphqlClient()?.preload(() => [getAchievementsRequest()])
    await store.fetchAvailability()
    if (!store.isAvailable) return { name: RouteName.ERROR_NOT_FOUND_404 }

    await store.fetchAchievements()
    // A list that did not come counts as one without new achievements and leads to the redirect
    // below.
    if (store.achievements?.some(isNewAchievement)) return undefined
    return { name: RouteName.ACHIEVEMENTS_LIST, query: { status: AchievementStatus.UNLOCKED } }
  }
}
