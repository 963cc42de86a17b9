/*
 * Translates between date filters and the tabs that show them. One part lists the labelled tabs,
 * one finds the tab for a filter, and one builds the filter for a tapped tab. The mapping has to
 * work both ways: the filter built for a tab must lead back to that tab, or another one would
 * light up after the tap.
 */
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import type { DateTimeRange } from '@/sportline/data/date-filter/dateTimeRanges'
import {
  DateTimeFilterTabId as TabId,
  DateTimeFilterTabSet,
  defaultMapTabIdToKickoffPeriod,
  findDefaultKickoffPeriodByTabId,
} from '@/sportline/data/date-filter/filterTabs'
import { getFilterKey } from '@/sportline/data/date-filter/filterValues'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { type SportDateTimeFilter, SportlineFilterKickoffPeriod as Period } from '@/sportline/data/model/dateTimeFilter'
import { isSportlineType, SportlineType } from '@/sportline/data/model/sportlineEnums'
import { useI18n } from '@/stores/i18n/useI18n'

export function useDateTimeFilterTabsSet({ tabSet }: { tabSet: MaybeRefOrGetter<DateTimeFilterTabSet> }) {
  const { $t } = useI18n()

  // Computed, so the list follows a `tabSet` that is given as a ref or a getter.
  const tabs = computed((): { id: TabId; label: string }[] => {
    const all = { id: TabId.ALL, label: $t('JS_SPORTS_QUICKFILTERS_ALL') }
    const hours = [
      { id: TabId.ONEHOUR, label: $t('TOVU_SPORTS_QUICKFILTERS_1H') },
      { id: TabId.THREEHOURS, label: $t('TOVU_SPORTS_QUICKFILTERS_3H') },
      { id: TabId.SIXHOURS, label: $t('TOVU_SPORTS_QUICKFILTERS_6H') },
      { id: TabId.TWELVEHOURS, label: $t('TOVU_SPORTS_QUICKFILTERS_12H') },
      { id: TabId.TWENTYFOURHOURS, label: $t('TOVU_SPORTS_QUICKFILTERS_24H') },
    ]
    // Only the default set is short, with six tabs; any other value gets the full list of ten.
    if (toValue(tabSet) === DateTimeFilterTabSet.Default) return [all, ...hours]
    return [
      all,
      { id: TabId.LIVE, label: $t('TOVU_LIVE_SPORTLINE') },
      { id: TabId.TODAY, label: $t('JS_SPORTS_QUICKFILTERS_TODAY') },
      { id: TabId.TOMORROW, label: $t('JS_SPORTS_QUICKFILTERS_TOMORROW') },
      ...hours,
      { id: TabId.DATE_RANGE, label: $t('TOVU_SPORTS_QUICKFILTERS_CALENDER') },
    ]
  })

  return { tabs }
}

/**
 * The live type wins over the period, because the live tab's filter carries the period for all:
 * ALL with Live gives the live tab, ALL alone the tab for all. Despite its name, the helper is
 * given a period and returns a tab id, or undefined if no tab fits.
 */
export function getFilterTabId(period: Period, sportlineType?: SportlineType): TabId | undefined {
  if (sportlineType === SportlineType.Live) return TabId.LIVE
  return period === Period.CUSTOM ? TabId.DATE_RANGE : findDefaultKickoffPeriodByTabId(period)
}

/** The filter that a tab stands for. */
export function getFilterSelectFilterPayload(
  tabId: TabId,
  range: { selectedRangeFrom?: number | null; selectedRangeTo?: number | null; lastSelectedCustomRange: DateTimeRange },
): SportDateTimeFilter {
  if (tabId === TabId.LIVE) return { activeKickoffPeriod: Period.ALL, sportlineType: SportlineType.Live }
  // A tab without a period in the map falls back to all events.
  if (tabId !== TabId.DATE_RANGE) return { activeKickoffPeriod: defaultMapTabIdToKickoffPeriod[tabId] ?? Period.ALL }
  // Each end falls back by itself, and only on null or undefined: a given start with a null end
  // keeps that start and takes the end of the last range.
  return {
    activeKickoffPeriod: Period.CUSTOM,
    customDateFrom: range.selectedRangeFrom ?? range.lastSelectedCustomRange.from,
    customDateTo: range.selectedRangeTo ?? range.lastSelectedCustomRange.to,
  }
}

export function isDifferentSportDateTimeFilter(
  a?: SportDateTimeFilter | null,
  b?: SportDateTimeFilter | null,
): boolean {
  // Compares by key, so two separate objects that yield the same key count as the same filter, and
  // changing the object alone is no difference.
  return getFilterKey(a) !== getFilterKey(b)
}

/** A filter taken apart into the properties of `DateTimeFilter`. */
export function useSportsListDateFilter({ dateTimeFilter }: { dateTimeFilter: OptionalSource<SportDateTimeFilter> }) {
  // Each property is computed from the source, so a filter replaced later is followed. A missing
  // filter counts as all events without a type or a range.
  return {
    activeKickoffPeriod: computed(() => toValue(dateTimeFilter)?.activeKickoffPeriod ?? Period.ALL),
    activeSportlineType: computed(() => {
      const type = toValue(dateTimeFilter)?.sportlineType
      // An unknown type is dropped, which lets the period alone decide on the tab.
      return isSportlineType(type) ? type : undefined
    }),
    selectedRangeFrom: computed(() => toValue(dateTimeFilter)?.customDateFrom),
    selectedRangeTo: computed(() => toValue(dateTimeFilter)?.customDateTo),
  }
}
