import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { usePathToVipStore } from './usePathToVipStore'

/** A data-layer event with the visitor's level. It counts as a click in the programme unless `fields` names another action. */
export function reportPathToVip(event: string, fields: object): void {
  const store = usePathToVipStore()
  useAnalyticsService().pushDL(event, {
    event_action: EventActionGoogleAnalytics.PATH_TO_VIP_LOYALTY_PROGRAM_CLICK,
    kLProgram: `${store.levelSettingsCurrentItem?.id ?? ''}|${store.levelSettingsCurrentItemName}`,
    step: store.levelGroupsStep,
    ...fields,
  })
}
