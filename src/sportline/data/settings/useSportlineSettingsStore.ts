/*
 * Merges the line, events and widgets blocks of the site configuration with defaults, layout
 * switches and developer switches into one store. The blocks are handed on as reactive sources to
 * the composables of each feature, whose results are spread into the store beside the entries
 * computed here. Some entries combine sources: top events are on if either the configuration or
 * the layout asks for them, and the virtual list if either the configuration or a developer does.
 */
import { defineStore } from 'pinia'
import { computed } from 'vue'
import { SECOND_MS } from '@/kernel/time/durations'
import { computedByContent } from '@/sportline/data/answers/computedByContent'
import { SportSegmentId } from '@/sportline/data/model/catalog'
import { sportFamilyValues } from '@/sportline/data/model/SportFamily'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import {
  useBetlineSettings,
  useSportlineStatisticsSettingsStoreComposable,
  useWidgetsSettings,
} from './featureSettings'
import { readPrematchUpdateInterval, readSegmentsSettings } from './segmentSettings'
import { switchesOf } from './settingSources'
import { useBetlineFlagsSettings } from './useBetlineFlagsSettings'
import { useBuildSportSettings } from './useBuildSportSettings'
import { useSportlineDebugStore } from './useSportlineDebugStore'
import { useSportlineLayoutSettingsStoreComposable } from './useSportlineLayoutSettings'

/**
 * Stands in for a missing interval and also for a configured 0, which would otherwise make the
 * line update without a pause.
 */
const DEFAULT_UPDATE_INTERVAL_SECONDS = 10

/**
 * Segments without an entry here have no representation settings, so a reader must be ready for
 * undefined.
 */
const segmentRepresentations: Readonly<Partial<Record<SportSegmentId, { streamAspectRatio: number }>>> = {
  [SportSegmentId.CyberSport]: { streamAspectRatio: 9 / 16 },
}

/** The one place where the line reads the site configuration, with every default. Intervals are in milliseconds. */
export const useSportlineSettingsStore = defineStore('sportline-settings', () => {
  const siteConfig = useSiteConfigStore()
  // A developer switch is joined to its setting by "or", so it can turn a feature on but not turn
  // off one that the configuration enables. Pinia unwraps the store's refs, which is why these
  // switches are read below without .value, while those of layout need it.
  const debug = useSportlineDebugStore()
  const line = computed(() => siteConfig.sportLineBlock)
  const events = computed(() => siteConfig.sportEventsBlock)
  // Bound to the line block. The sport filters switch lies in the events block and therefore makes
  // its own call to switchesOf.
  const isOn = switchesOf(line)

  // The blocks go out as a computed and a getter, not as values, so that the composables can read
  // the configuration as it is at the time of use.
  const blocks = { sportlineBlock: line, widgetsBlock: () => siteConfig.widgetsBlock }
  // Kept in a variable, as is build, because entries below read from it as well as spreading it.
  const layout = useSportlineLayoutSettingsStoreComposable()
  const build = useBuildSportSettings(blocks)

  // The spreads come first, so an entry written out below them wins over one of the same name. The
  // choice of operator matters for zero: with || a configured 0 gives way to the default, so
  // maxTopLeaguesInTab at 0 becomes 5, while with ?? it stands, so relatedEventsLimit at 0 stays
  // 0. In allowedSportFamily the Set drops repeated names and keeps the first place of each.
  return {
    ...layout,
    ...build,
    ...useBetlineSettings(blocks),
    ...useBetlineFlagsSettings(blocks),
    ...useSportlineStatisticsSettingsStoreComposable(blocks),
    ...useWidgetsSettings(blocks),

    sportLineUpdateInterval: computed(
      () => (events.value?.sportLineUpdateInterval || DEFAULT_UPDATE_INTERVAL_SECONDS) * SECOND_MS,
    ),
    sportLineSidebarSportsUpdateInterval: computed(() => events.value?.sportLineSidebarSportsUpdateInterval ?? null),
    sportLinePrematchUpdateInterval: computed(() => readPrematchUpdateInterval(events.value)),
    sportSegmentsSettings: computedByContent(() => readSegmentsSettings(line.value, events.value)),
    sportSegmentRepresentationSettings: computed(() => segmentRepresentations),

    /** What a route may name as its sport: the mapped url names, then the families. */
    allowedSportFamily: computed(() => [
      ...new Set([...Object.values(build.sportFamilyMapping.value), ...sportFamilyValues]),
    ]),
    isSportFiltersEnabled: switchesOf(events)('sportFiltersEnabled'),
    familyFilterResetEnabled: isOn('familyFilterResetEnabled'),
    isFilterTransitionFadeEffectEnabled: isOn('filterTransitionFadeEffectEnabled'),
    filterTransitionDuration: computedByContent(() => ({
      fadeOut: line.value?.filterTransitionFadeOutDuration || 200,
      fadeIn: line.value?.filterTransitionFadeInDuration || 250,
    })),
    doUseRelativeTimeForSportline: isOn('doUseRelativeTimeForSportline'),

    isTopEventsEnabled: computed(() => !!line.value?.topEventsEnabled || layout.isBetSwipeTopEventsLayoutEnabled.value),
    isTopEventsLogosEnabled: isOn('topEventsLogosEnabled'),
    maxTopLeaguesInTab: computed(() => line.value?.maxTopLeaguesInTab || 5),
    maxTopLeaguesTabsInSidebar: computed(() => line.value?.maxTopLeaguesTabsInSidebar || 6),

    isVirtualListEnabled: computed(() => !!line.value?.virtualListEnabled || debug.isVirtualListRendererEnabled),
    doRemoveDuplicateEvents: isOn('doRemoveDuplicateEvents'),
    isListMarketsDropDownEnabled: isOn('listMarketsDropdownEnabled'),
    listMarketsDropDownLimit: computed(() => line.value?.listMarketsDropdownLimit ?? 0),
    isMarketTypesSelectionEnabled: isOn('marketTypesSelectionEnabled'),
    isUsedMoreRunnersCount: isOn('runnersCountDisplayEnabled'),
    isNoMarketsBlockedBtnEnabled: isOn('noMarketsBlockedBtnEnabled'),
    isTimeReversedIndicatorAvailable: isOn('timeReversedIndicatorEnabled'),
    isPrematchFavoriteEnabled: isOn('prematchFavoriteEnabled'),

    isMarketGroupsTabsEnabled: isOn('marketGroupsTabsEnabled'),
    sportEventDetailsDatePattern: computed(() => line.value?.eventDateFormat || undefined),
    isEventChangeSubscriptionEnabled: isOn('eventChangeSubscriptionEnabled'),
    relatedEventsLimit: computed(() => line.value?.relatedEventsLimit ?? 0),
    isBetsInStreamsEnabled: computed(() => !!line.value?.betsInStreamEnabled || debug.isDevBetsInStreamsEnabled),
  }
})
