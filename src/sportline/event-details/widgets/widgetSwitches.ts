/*
 * Describes which streams and trackers the site has turned on, and answers whether a given tracker
 * is among them.
 */
import type { LiveWidgetType } from '@/sportline/data/model/sportEvent'

/** The site's switches for streams and match trackers. */
export interface SportEventWidgetConfig {
  liveStreamEnabled: boolean
  sportradarLiveMatchTrackerEnabled: boolean
  betGeniusWidgetEnabled: boolean
  lsportsWidgetEnabled: boolean
  liveStreamWidgetFloatingEnabled: boolean
  sportRadarWidgetFloatingEnabled: boolean
}

/**
 * Typed as a full record, so a new tracker type does not compile until it has a switch here.
 */
const TRACKER_SWITCHES: Record<LiveWidgetType, keyof SportEventWidgetConfig> = {
  betgenius: 'betGeniusWidgetEnabled',
  lsports: 'lsportsWidgetEnabled',
  sportradar: 'sportradarLiveMatchTrackerEnabled',
}

/**
 * A missing type or configuration counts as off.
 */
export function isTrackerSwitchedOn(type?: LiveWidgetType | null, config?: SportEventWidgetConfig | null): boolean {
  return !!type && !!config?.[TRACKER_SWITCHES[type]]
}
