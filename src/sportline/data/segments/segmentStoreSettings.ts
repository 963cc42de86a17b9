/*
 * Gathers the settings of one segment page into a bundle of refs. `useSegment` looks the settings
 * up by segment id, derives the page's own values from them and adds the intervals that the caller
 * supplies. The values stay reactive, so whoever reads `.value` later sees changed settings.
 */
import { computed, type Ref, toRef } from 'vue'
import { getFilterDateTimeInterval } from '@/sportline/data/date-filter/dateTimeRanges'
import type { SportSegmentSettings } from '@/sportline/data/settings/segmentSettings'
import { useSportSegmentsSettings } from '@/sportline/data/settings/settingAccessors'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'
import type { RouteName } from '@/vocabulary/routes/routeNames'

export interface SegmentSettingsSource {
  sportSegmentsSettings: Readonly<Ref<SportSegmentSettings>>
}

/** Milliseconds. */
export interface LiveIntervalsSource extends SegmentSettingsSource {
  allLiveTabUpdateInterval: Readonly<Ref<number>>
  selectedLiveTabUpdateInterval: Readonly<Ref<number>>
}

export function useSegmentStoreSettingsComposable({ segmentId }: { segmentId: RouteName }) {
  const settings = useSportlineSettingsStore()
  // The store's members are read inside `computed`; reading them directly here would copy the
  // present value and miss later changes.
  return {
    sportSegmentsSettings: useSportSegmentsSettings(segmentId),
    isMarketTypesSelectionEnabled: computed(() => settings.isMarketTypesSelectionEnabled),
    isFilterTransitionFadeEffectEnabled: computed(() => settings.isFilterTransitionFadeEffectEnabled),
    filterTransitionDuration: computed(() => settings.filterTransitionDuration),
    parseSportlineSettings: computed(() => settings.parseSportlineSettings),
    allowedSportFamily: computed(() => settings.allowedSportFamily),
    doUseRelativeTimeForSportline: computed(() => settings.doUseRelativeTimeForSportline),
  }
}

export function useSegmentStorePageSettingsComposable({
  sportSegmentsSettings,
  doUseRelativeTimeForSportline,
}: SegmentSettingsSource & { doUseRelativeTimeForSportline: Readonly<Ref<boolean>> }) {
  return {
    isPageEnabled: computed(() => sportSegmentsSettings.value.isPageEnabled),
    /** Worked out at each reading, so that the window moves with the clock. */
    comingEventsKickoffPeriod: toRef(() =>
      getFilterDateTimeInterval({
        activeKickoffPeriod: sportSegmentsSettings.value.comingKickoffFilter,
        doUseRelativeTimeForSportline: doUseRelativeTimeForSportline.value,
      }),
    ),
  }
}

/**
 * The settings ref is left out because `useSegment` finds it by the segment id.
 */
type SegmentIntervals = Omit<LiveIntervalsSource, keyof SegmentSettingsSource> & {
  comingUpdateInterval: Readonly<Ref<number>>
}

/** Everything that the parts of a segment page's store are set up with. */
export function useSegment(segmentId: RouteName, intervals: SegmentIntervals) {
  const settings = useSegmentStoreSettingsComposable({ segmentId })
  // The page values are derived from `settings`, so those have to exist first.
  return { ...settings, ...useSegmentStorePageSettingsComposable(settings), ...intervals }
}

/**
 * Inferred, so a setting added to either composable above reaches the users of this type without
 * another edit.
 */
export type Segment = ReturnType<typeof useSegment>

/** The period of the live list and of the tabs above it. */
export function useLiveUpdateInterval(source: LiveIntervalsSource) {
  // With 5000 for the selected tab and 20000 for all tabs, the result is 5000 while the setting is
  // on and 20000 while it is off.
  return computed(() =>
    source.sportSegmentsSettings.value.isUpdateOnlyActiveEntityEnabled
      ? source.selectedLiveTabUpdateInterval.value
      : source.allLiveTabUpdateInterval.value,
  )
}
