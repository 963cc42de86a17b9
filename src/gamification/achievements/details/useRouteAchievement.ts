import { computed } from 'vue'
import { useAchievementsStore } from '@/gamification/achievements/store/useAchievementsStore'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { reportDetails } from './detailsAnalytics'

/** A copy of the achievement that the address names. The page and its top bar each hold one. */
export function useRouteAchievement() {
  const store = useAchievementsStore()
  const router = useAppRouter()
  const route = useAppRoute()

  // The page is still there for a moment after the address has changed.
  const id = computed((last?: string) =>
    route.name === RouteName.ACHIEVEMENTS_DETAILS ? String(route.params.id) : (last ?? ''),
  )
  const copy = useCustomerLoad(() => store.fetchAchievementById(Number(id.value)))

  function goToSharePage(): void {
    if (!copy.data.value) return
    reportDetails(copy.data.value, EventActionGoogleAnalytics.SHARE_ONE_ACHIEVEMENT_CLICK, 'Achievement header', {
      click_text: 'Share',
    })
    void router.push({ name: RouteName.ACHIEVEMENTS_SHARE, params: { achievementId: id.value } })
  }

  return { id, copy, goToSharePage }
}
