/*
 * Feeds an achievements page with two short previews, one of the whole list and one of the
 * unlocked achievements, and with the ways on to the full list. Setup starts three store loads
 * side by side; the page then reads their outcome from the store and not from the promise.
 */
import { computed } from 'vue'
import { useOpenAchievement } from '@/gamification/achievements/cards/achievementCards'
import { reportAction } from '@/gamification/achievements/store/achievementAnalytics'
import { AchievementStatus } from '@/gamification/achievements/store/achievementEnums'
import { useAchievementsStore } from '@/gamification/achievements/store/useAchievementsStore'
import type { LoadStatus } from '@/kernel/load/useLoad'
import { useAppRouter } from '@/routing/useAppRouter'
import { useCustomModalHeaderColorType } from '@/stores/theme/useCustomModalHeaderColorType'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'

/**
 * Upper limits of the two previews; a shorter list shows as it is.
 */
const ACHIEVEMENTS_VISIBLE_COUNT = 4
const ACHIEVEMENTS_UNLOCKED_COUNT = 3

export function useAchievementsRoutePage() {
  const store = useAchievementsStore()
  const router = useAppRouter()

  /** The store has logged a failure, and `status` shows it. */
  const load = () =>
    Promise.allSettled([store.fetchAchievements(), store.fetchProfileData(), store.fetchAvatarsAndBackgrounds()])

  function goToAchievementsList(isUnlockedOnly: boolean): void {
    const category = isUnlockedOnly ? 'My collection' : 'All achievements'
    reportAction(EventActionGoogleAnalytics.ACHIEVEMENTS_CATEGORIES_CLICK, 'Profile', { click_text: 'All', category })
    // The unlocked preview opens the list with its status already in the query; the other opens it
    // without a filter.
    void router.push({
      name: RouteName.ACHIEVEMENTS_LIST,
      query: isUnlockedOnly ? { status: AchievementStatus.UNLOCKED } : {},
    })
  }

  useCustomModalHeaderColorType(() => 'secondary')
  // `allSettled` does not reject, so the promise can be dropped here, and one failed load leaves
  // the results of the others alone.
  void load()

  // A failed profile fails the page even when the list is ready. In any other state of the
  // profile, the list's status decides.
  return {
    status: computed((): LoadStatus => (store.profileStatus === 'failed' ? 'failed' : store.listStatus)),
    visibleAchievements: computed(() => store.achievements?.slice(0, ACHIEVEMENTS_VISIBLE_COUNT) ?? []),
    unlockedAchievements: computed(() =>
      store.getAchievementsByStatus([AchievementStatus.UNLOCKED]).slice(0, ACHIEVEMENTS_UNLOCKED_COUNT),
    ),
    load,
    goToAchievementsList,
    goToAchievementPage: useOpenAchievement(),
  }
}
