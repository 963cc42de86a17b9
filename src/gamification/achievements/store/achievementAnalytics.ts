/*
 * Sends achievement clicks to analytics in one common form. The two exported reporters differ in
 * the event alone, and `describeCard` supplies fields that describe an achievement.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { Achievement } from '@/api/types/gamification/achievements'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { getAchievementStateGTM, isNewAchievement } from './achievementState'

function report(event: CommonEvent, action: string, label: string, fields: object): void {
  // The event goes in twice, as an argument and as a field. `fields` is spread last, so an entry
  // named `event_label`, say, would replace the one set here.
  useAnalyticsService().pushDL(event, { event, event_action: action, event_label: label, ...fields })
}

export function reportAction(action: string, label: string, fields: object): void {
  report(CommonEvent.ACTION_BUTTON, action, label, fields)
}

export function reportCallToAction(action: string, label: string, fields: object): void {
  report(CommonEvent.CTA_BUTTON, action, label, fields)
}

export function describeCard(achievement: Achievement) {
  return {
    achievement_name: achievement.name,
    status: getAchievementStateGTM(achievement),
    is_new: isNewAchievement(achievement),
  }
}
