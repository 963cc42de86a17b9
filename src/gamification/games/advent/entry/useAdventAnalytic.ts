import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { AdventEvent, CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'

export function useAdventAnalytic() {
  return {
    /** `place` names the entry point through which the visitor goes to the calendar. */
    pushEnterAdventAnalytic(place: string): void {
      useAnalyticsService().pushDL(CommonEvent.ACTION_BUTTON, {
        event_action: AdventEvent.ADVENT_ENTER_POINT_CLICK,
        event_label: place,
      })
    },
  }
}
