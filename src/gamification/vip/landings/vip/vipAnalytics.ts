import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { YandexEvent } from '@/vocabulary/analytics/YandexEvent'

/** How the goals of this page name the login state. */
export const getVisitorKind = (isLoggedIn: boolean) => (isLoggedIn ? 'auth' : 'non_auth')

export function reportVipGoal(goal: YandexEvent, fields: Record<string, string>): void {
  useAnalyticsService().push(goal, { vip_program: fields })
}
