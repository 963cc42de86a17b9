import { computed, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { LiveWidgetType, SportEventDetails } from '@/sportline/data/model/sportEvent'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'
import { isTrackerSwitchedOn, type SportEventWidgetConfig } from './widgetSwitches'

export function useSportEventWidgetConfig({
  sportEventDetails,
}: {
  sportEventDetails: OptionalSource<SportEventDetails>
}) {
  const settings = useSportlineSettingsStore()

  const sportEventWidgetConfig = computed((): SportEventWidgetConfig => ({
    liveStreamEnabled: settings.isLiveStreamEnabled,
    sportradarLiveMatchTrackerEnabled: settings.isSportradarLiveMatchTrackerEnabled,
    betGeniusWidgetEnabled: settings.isBetGeniusWidgetEnabled,
    lsportsWidgetEnabled: settings.isLSportsWidgetEnabled,
    liveStreamWidgetFloatingEnabled: settings.isLiveStreamWidgetFloatingEnabled,
    sportRadarWidgetFloatingEnabled: settings.isSportRadarWidgetFloatingEnabled,
  }))

  const liveWidgetType = computed((): LiveWidgetType | null => {
    const type = toValue(sportEventDetails)?.liveWidget?.type
    return type && isTrackerSwitchedOn(type, sportEventWidgetConfig.value) ? type : null
  })

  return { sportEventWidgetConfig, liveWidgetType }
}
