/*
 * Reports to analytics that the chosen filters leave nothing to show, and hands back a function
 * that reports the click on reset. Both events take their facts from the same helper, which reads
 * the store and the date filter at the moment of sending. Emptiness is worked out from the tabs on
 * show, and the watcher reports it once loading has ended and the page is on screen.
 */
import { computed, type Ref, toValue, watch } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { CustomFilter, isCustomFilter } from '@/sportline/data/model/CustomFilter'
import type { SportDateTimeFilter } from '@/sportline/data/model/dateTimeFilter'
import {
  sendFilterNoResultsClick,
  sendFilterNoResultsView,
} from '@/sportline/presentation/analytics/filterResultEvents'
import {
  createCustomFilterAnalyticsLabel,
  getGTMEventScheduleByDateTimeFilter,
} from '@/sportline/presentation/analytics/filterLabels'
import { useI18n } from '@/stores/i18n/useI18n'
import type { SportsListTab } from './sportsListTabs'
import { useSportlineSportsStore } from './store/useSportlineSportsStore'

/** Reports the filters that leave the page empty, and the way out of them. */
export function useSportsRoutePageAnalytics({
  dateTimeFilter,
  fullTabsList,
  doCollectAnalytics,
}: {
  dateTimeFilter?: OptionalSource<SportDateTimeFilter>
  fullTabsList: Readonly<Ref<readonly SportsListTab[]>>
  doCollectAnalytics: Readonly<Ref<boolean>>
}) {
  const { $t } = useI18n()
  const store = useSportlineSportsStore()

  // The label comes from the custom filter if one is selected, otherwise from the active sport's
  // name. With neither it is an empty string, so the field is still sent.
  function getFacts() {
    const { sportFamily } = store.actualListFilter
    const label = isCustomFilter(sportFamily)
      ? createCustomFilterAnalyticsLabel(sportFamily)
      : store.activeListFilterSportElement?.sport.name
    return { scheduled: getGTMEventScheduleByDateTimeFilter(toValue(dateTimeFilter)), tournamentSportline: label ?? '' }
  }

  // The custom tabs count as empty once their own list has loaded. A sport tab looks for its id in
  // the filtered list: a failed request does not count as empty, but a missing list does, which is
  // why the watcher also checks the loading indicator.
  function isTabEmpty({ key }: SportsListTab): boolean {
    if (key === CustomFilter.Favorites) return store.isFavoriteListLoaded && !store.favoriteEventsListForDisplay.length
    if (key === CustomFilter.ZeroMargin) return store.isZeroMarginListLoaded && !store.zeroMarginEventsList.length
    return !store.hasFilterFailed && !store.actualSportsList?.some(({ sport }) => sport.id === key)
  }

  // One inactive tab in the list makes this false. With no tabs at all it is true.
  const isEmpty = computed(() => fullTabsList.value.every((tab) => tab.isActive && isTabEmpty(tab)))

  // The family and the date filter are watched as well, so moving from one empty filter to another
  // is reported again although isEmpty stays true.
  watch(
    [
      isEmpty,
      () => store.actualListFilter.sportFamily,
      () => toValue(dateTimeFilter),
      () => store.showLoadingIndicator,
      doCollectAnalytics,
    ],
    () => {
      if (isEmpty.value && !store.showLoadingIndicator && doCollectAnalytics.value) sendFilterNoResultsView(getFacts())
    },
    { immediate: true },
  )

  return {
    sendResetFilterAnalytics: () => sendFilterNoResultsClick({ clickText: $t('TOVU_RESET_FILTERS'), ...getFacts() }),
  }
}
