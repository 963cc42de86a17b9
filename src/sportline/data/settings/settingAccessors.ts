/*
 * Gives components single settings as read-only refs, so that they need not hold the settings
 * store themselves. Most accessors go through useSetting, which reads the store on access, while
 * the page settings and the top events flags are derived in computeds.
 */
import { computed, type MaybeRefOrGetter, type Ref, toRef, toValue } from 'vue'
import { BetlineFlag } from '@/sportline/data/wire/betline'
import { defaultSportSegmentsSettings } from './segmentSettings'
import { useSportlineSettingsStore } from './useSportlineSettingsStore'

type Settings = ReturnType<typeof useSportlineSettingsStore>

// A plain getter, not a computed of its own: every row of a long list asks for some of these.
function useSetting<Name extends keyof Settings>(name: Name): Readonly<Ref<Settings[Name]>> {
  // The store is looked up once per call and its property on each read, so a later change of the
  // configuration is seen through the same ref.
  const settings = useSportlineSettingsStore()
  return toRef(() => settings[name])
}

export function useSportlineTopEventsSettings() {
  const defaultRestApiFlags = useSetting('defaultRestApiFlags')
  // The flags here are the default ones without NoDuplicate; their order is otherwise kept, and
  // the default list itself is not altered.
  return {
    isTopEventsEnabled: useSetting('isTopEventsEnabled'),
    isLiveOutrightsEnabled: useSetting('isLiveOutrightsEnabled'),
    isTopEventsLogosEnabled: useSetting('isTopEventsLogosEnabled'),
    isMarketTypesSelectionEnabled: useIsMarketTypesSelectionEnabledRef(),
    parseSportlineSettings: useParseSportlineSettingsRef(),
    defaultRestApiFlags,
    flags: computed(() => defaultRestApiFlags.value.filter((flag) => flag !== BetlineFlag.NoDuplicate)),
  }
}

/** The settings of a page, by its route name. A page without its own gets the default ones. */
export function useSportSegmentsSettings(pageKey: MaybeRefOrGetter<string>) {
  const settings = useSportlineSettingsStore()
  // The key is read inside the computed, so a page that changes its route name gets the other
  // settings without a new call.
  return computed(() => settings.sportSegmentsSettings[toValue(pageKey)] ?? defaultSportSegmentsSettings)
}

/**
 * A plain constant, not a ref, so it is read without .value.
 */
export function useMainMarketSettings() {
  return { doUseFullAlternativeMarketsList: true }
}

export function useRunnersSettings() {
  return { isUsedMoreRunnersCount: useSetting('isUsedMoreRunnersCount') }
}

export const useIsTimeReversedIndicatorAvailableSetting = () => useSetting('isTimeReversedIndicatorAvailable')
export const useSportEventDetailsDatePatternSetting = () => useSetting('sportEventDetailsDatePattern')
export const useParseSportlineSettingsRef = () => useSetting('parseSportlineSettings')
export const useIsZeroMarginEnabledRef = () => useSetting('isZeroMarginEnabled')
export const useIsStreamsEnabledRef = () => useSetting('isLiveStreamEnabled')
export const useIsSportDateTimeFiltersEnabledRef = () => useSetting('isSportFiltersEnabled')
export const useIsMarketTypesSelectionEnabledRef = () => useSetting('isMarketTypesSelectionEnabled')
