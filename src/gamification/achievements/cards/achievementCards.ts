/*
 * Turns an achievement into the fields that a card shows, and opens its details page when a card
 * is pressed. The plain card holds what is common, and the customer's own card adds amounts,
 * rewards and the expiry to it. State, progress and newness come from shared helpers, so the two
 * kinds of card agree on them.
 */
import { ProgressUnit } from '@/api/enums/achievements'
import type { Achievement } from '@/api/types/gamification/achievements'
import { describeCard, reportAction } from '@/gamification/achievements/store/achievementAnalytics'
import { AchievementsCardColorEnum } from '@/gamification/achievements/store/achievementEnums'
import {
  getAchievementProgress,
  getAchievementState,
  isNewAchievement,
} from '@/gamification/achievements/store/achievementState'
import { useAppRouter } from '@/routing/useAppRouter'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** What every card shows of its achievement. */
export function toPlainCard(achievement: Achievement) {
  // Takes nothing from the raw progress amounts; those are added only for the customer's own
  // cards.
  return {
    image: achievement.image,
    label: achievement.name,
    state: getAchievementState(achievement),
    progress: getAchievementProgress(achievement),
    showNew: isNewAchievement(achievement),
  }
}

/** A card on the customer's own pages. */
export function toOwnCard(achievement: Achievement) {
  // An achievement without progress gives undefined for both amounts and false for isMoney, so a
  // card has to cope with missing amounts.
  return {
    ...toPlainCard(achievement),
    color: AchievementsCardColorEnum.WHITE,
    actualProgress: achievement.progress?.actual,
    expectedProgress: achievement.progress?.expected,
    isMoney: achievement.progress?.unitKey === ProgressUnit.CURRENCY,
    hasAvailableRewards: achievement.hasAvailableRewards,
    expirationDate: achievement.archivedAt,
  }
}

/** `category` tells analytics where the card stood. */
export function useOpenAchievement() {
  // The router is taken while the composable runs, and the function returned can then be called
  // later from a click handler.
  const router = useAppRouter()

  return (achievement: Achievement, category?: string | null): void => {
    reportAction(EventActionGoogleAnalytics.ACHIEVEMENTS_CARD_CLICK, 'Profile', {
      ...describeCard(achievement),
      category,
    })
    // The click is reported first, and the navigation is not awaited.
    void router.push({ name: RouteName.ACHIEVEMENTS_DETAILS, params: { id: achievement.id } })
  }
}
