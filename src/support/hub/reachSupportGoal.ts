import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'

/** All of support reports to the web counter under one goal; the details tell what happened. */
export function reachSupportGoal(supportDetails: object): void {
  useAnalyticsService().push(YandexEvent.Z_OPEN_SUPPORT_PAGE, { supportDetails })
}
