/*
 * Holds one page's chosen date filter and derives two time ranges from it. The setter looks up the
 * full filter record for a value and replaces the held one, which both ranges read. One range also
 * depends on the relative time setting, the other on the filter alone.
 */
import { shallowRef, toRef } from 'vue'
import type { SportDateTimeFilter } from '@/sportline/data/model/dateTimeFilter'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'
import { getDateTimeRangeForFilter, getFilterDateTimeInterval } from './dateTimeRanges'
import { type DateTimeFilterValue, defaultListFilter, getSportDateTimeFilterByValue } from './filterValues'

/** A page's date filter. Its two ranges are worked out at each reading, so that they move with the clock. */
export function useSportsListDateFilterStoreComposable() {
  const settings = useSportlineSettingsStore()
  const dateTimeFilter = shallowRef<SportDateTimeFilter>(defaultListFilter)

  // A computed would keep its first result, since the passing of time is no reactive change.
  const dateTimeFilterInterval = toRef(() =>
    getFilterDateTimeInterval({
      activeKickoffPeriod: dateTimeFilter.value.activeKickoffPeriod,
      sportsListFilter: dateTimeFilter.value,
      doUseRelativeTimeForSportline: settings.doUseRelativeTimeForSportline,
    }),
  )

  function setDateTimeFilter(value: DateTimeFilterValue): void {
    // A value without a filter record selects the default, not the filter that was set before.
    dateTimeFilter.value = getSportDateTimeFilterByValue(value) ?? defaultListFilter
  }

  return {
    dateTimeFilter,
    dateTimeFilterInterval,
    dateTimeFilterAbsoluteInterval: toRef(() => getDateTimeRangeForFilter(dateTimeFilter.value)),
    setDateTimeFilter,
  }
}
