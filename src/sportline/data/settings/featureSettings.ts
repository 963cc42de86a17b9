/*
 * Turns fields of the site configuration into computed switches, grouped by the feature that asks
 * for them. The groups hold no state: a switch reads its block anew when the configuration
 * changes, and is on only for a value of exactly true.
 */
import { type BlockSource, type SportlineBlockSource, switchesOf } from './settingSources'

/** Which lines the live lists take in. */
export function useBetlineSettings({ sportlineBlock }: SportlineBlockSource) {
  // Bound to the source of the block, not to its present value, so a ref or getter may be filled
  // in later.
  const isOn = switchesOf(sportlineBlock)
  return {
    isLiveOutrightsEnabled: isOn('liveOutrightsEnabled'),
    isExtraLiveEnabled: isOn('virtualSportLiveEventsEnabled'),
    isUpcomingEventsEnabled: isOn('displayPrematchEventsInLiveEnabled'),
  }
}

export function useSportlineStatisticsSettingsStoreComposable({ sportlineBlock }: SportlineBlockSource) {
  const isOn = switchesOf(sportlineBlock)
  return {
    isSportEventStatisticEnabled: isOn('sportEventStatisticsEnabled'),
    isLeagueHeaderDataRequestEnabled: isOn('leagueHeaderDataRequestEnabled'),
    isLeagueStatisticEnabled: isOn('sportLeagueStatisticsEnabled'),
  }
}

/** Streams and match trackers. */
export function useWidgetsSettings({
  sportlineBlock,
  widgetsBlock,
}: SportlineBlockSource & { widgetsBlock: BlockSource<'widgets'> }) {
  // Covers the sportLine block alone; the match tracker switch below reads from the widgets block
  // instead.
  const isOn = switchesOf(sportlineBlock)
  return {
    isLiveStreamEnabled: isOn('liveStreamEnabled'),
    isSportradarLiveMatchTrackerEnabled: switchesOf(widgetsBlock)('sportradarLiveMatchTrackerEnabled'),
    isBetGeniusWidgetEnabled: isOn('betgeniusWidgetEnabled'),
    isLSportsWidgetEnabled: isOn('lsportsWidgetEnabled'),
    isLiveStreamWidgetFloatingEnabled: isOn('liveStreamWidgetFloatingEnabled'),
    isSportRadarWidgetFloatingEnabled: isOn('sportRadarWidgetFloatingEnabled'),
  }
}
