/*
 * Puts an achievement's status into words and reports actions on the details page with a common
 * set of fields.
 */
import type { Achievement } from '@/api/types/gamification/achievements'
import { reportCallToAction } from '@/gamification/achievements/store/achievementAnalytics'
import { getAchievementProgress } from '@/gamification/achievements/store/achievementState'

export function getStatusWord(achievement: Achievement): string {
  // Satisfied is checked first, so a finished achievement never reads as 'In progress' because of
  // its progress.
  if (achievement.satisfied) return 'Unlocked'
  return getAchievementProgress(achievement) > 0 ? 'In progress' : 'Locked'
}

/**
 * The given fields are spread last and so replace the common ones. A key passed as undefined
 * replaces too, which is how a caller blanks is_new.
 */
export function reportDetails(achievement: Achievement, action: string, label: string, fields: object): void {
  const { category, name, viewed } = achievement
  reportCallToAction(action, label, {
    category: category || 'All categories',
    achievement_name: name,
    status: 'Unlocked',
    is_new: !viewed,
    ...fields,
  })
}
