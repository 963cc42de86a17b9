/*
 * Brings the site's settings and the providers' configurations together to say which match
 * tracker, if any, an event gets. One computed collects the switches into a plain object for other
 * code; the other walks through the providers in a fixed order and names the first that fits the
 * event's live widget.
 */
import { computed, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { LiveWidgetType, SportEventDetails } from '@/sportline/data/model/sportEvent'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'
import { isBetgeniusWidgetAvailable, isSportradarLiveMatchTrackerAvailable } from './trackerAvailability'
import { useSportlineWidgetsStore } from './useSportlineWidgetsStore'
import type { SportEventWidgetConfig } from './widgetSwitches'

export function useSportEventWidgetConfig({
  sportEventDetails,
}: {
  sportEventDetails: OptionalSource<SportEventDetails>
}) {
  const settings = useSportlineSettingsStore()
  const widgets = useSportlineWidgetsStore()

  const sportEventWidgetConfig = computed((): SportEventWidgetConfig => ({
    liveStreamEnabled: settings.isLiveStreamEnabled,
    sportradarLiveMatchTrackerEnabled: settings.isSportradarLiveMatchTrackerEnabled,
    betGeniusWidgetEnabled: settings.isBetGeniusWidgetEnabled,
    lsportsWidgetEnabled: settings.isLSportsWidgetEnabled,
    liveStreamWidgetFloatingEnabled: settings.isLiveStreamWidgetFloatingEnabled,
    sportRadarWidgetFloatingEnabled: settings.isSportRadarWidgetFloatingEnabled,
  }))

  // A provider needs three things at once: the widget's type must be its own, its switch must be
  // on and its configuration active. While a configuration is still loading it counts as inactive,
  // and the answer is corrected when it arrives.
  const liveWidgetType = computed((): LiveWidgetType | null => {
    const event = toValue(sportEventDetails)
    const widget = event?.liveWidget
    // No event and no live widget end the same way, with no tracker.
    if (!widget) return null

    const { isBetGeniusWidgetEnabled, isLSportsWidgetEnabled, isSportradarLiveMatchTrackerEnabled } = settings
    const { betgeniusConfigFinal, lsportsConfigFinal, sportradarLiveMatchTrackerConfigFinal: tracker } = widgets
    if (isBetgeniusWidgetAvailable(widget, isBetGeniusWidgetEnabled, !!betgeniusConfigFinal?.active)) return 'betgenius'

    const isLSports = widget.type === 'lsports' && isLSportsWidgetEnabled && lsportsConfigFinal?.active
    // This provider must also list the event's sport among its active ones. Reading the flag's
    // value here makes this computed follow it.
    if (isLSports && widgets.isActiveLSportWidgetSport(event.sport.representation.family).value) return 'lsports'

    return isSportradarLiveMatchTrackerAvailable(widget, isSportradarLiveMatchTrackerEnabled, tracker)
      ? 'sportradar'
      : null
  })

  return { sportEventWidgetConfig, liveWidgetType }
}
