/*
 * Joins the filtered tree, the favourites, the highest odds and the streams into the one store of
 * the sports page. The filter part is built first and shared: the tree is requested by it, and the
 * other two event lists are cut down by it in memory. `initialRequests` starts all four parts and
 * marks the first load as over, which `isLoaded`, `hasFailed` and `awaitStateIsLoaded` build on.
 * Later updates come from the polls, which the page switches on and off.
 */
import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { whileAwaited } from '@/api/connection/whileAwaited'
import { useAwaitConditionQueue } from '@/kernel/async/useAwaitConditionQueue'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { computedByContent } from '@/sportline/data/answers/computedByContent'
import { useSportlineGlobalEventsStore } from '@/sportline/data/broadcast/useSportlineGlobalEventsStore'
import type { DateTimeFilterValue } from '@/sportline/data/date-filter/filterValues'
import { CustomerBasedIdsBackgroundUpdateKey } from '@/sportline/data/favorites/CustomerBasedIdsBackgroundUpdateKey'
import { useCustomerFavoritesService } from '@/sportline/data/favorites/useCustomerFavoritesService'
import { useSportlineFavoritesStoreComposable } from '@/sportline/data/favorites/useSportlineFavoritesStoreComposable'
import { CustomFilter } from '@/sportline/data/model/CustomFilter'
import type { SportElement } from '@/sportline/data/model/elements'
import { isSportFamilyEquals } from '@/sportline/data/model/identity'
import { sportElementEqualsTo } from '@/sportline/data/model/catalogIdentity'
import {
  useSaveOpenRegionStateStoreComposable,
  useSportlinePageIdentifier,
} from '@/sportline/data/navigation/pageState'
import { useIsSportDateTimeFiltersEnabledRef } from '@/sportline/data/settings/settingAccessors'
import { useLoadMissingSport } from '@/sportline/data/sports-tree/sportsTreeAccessors'
import { useSportlineStreamsStoreComposable } from '@/sportline/data/streams/useMatchStreamAccess'
import { filterSportEventsListByFilter } from './sportsListRules'
import { useFilteredSportsList } from './useFilteredSportsList'
import { useSportlineSportsFilterComposable } from './useSportlineSportsFilterComposable'
import { useSportlineZeroMarginSportsComposable } from './useSportlineZeroMarginSportsComposable'

/** The sports page: one entry at a time, which is a sport, the favourites or the highest odds, under a date filter. */
export const useSportlineSportsStore = defineStore('sportline-sports', () => {
  useSportlineGlobalEventsStore().initSportlineEvents()

  const consumerKey = CustomerBasedIdsBackgroundUpdateKey.PREMATCH
  const isDateFilterEnabled = useIsSportDateTimeFiltersEnabledRef()
  const { isFavoritesIdsLoaded } = useCustomerFavoritesService()
  const filter = useSportlineSportsFilterComposable()
  const { selectedSportFamily, sportsListFilter } = filter

  // Favourites and highest odds do not come narrowed by the page's filter, so it is applied here.
  // It takes the absolute interval because kickoffs are compared with it; a relative one such as 0
  // to 180 would match no real kickoff.
  function prepareEventsList(list: readonly SportElement[]) {
    return filterSportEventsListByFilter(list, {
      dateTimeRange: filter.absoluteFilterDateTimeInterval.value,
      sportlineType: sportsListFilter.value.sportlineType,
    })
  }

  // `poll` is taken out so that the spread of `list` into the store does not expose it; the
  // functions below are the way to it.
  const { poll, ...list } = useFilteredSportsList(filter)
  const favorites = useSportlineFavoritesStoreComposable({ backgroundFavoritesId: consumerKey, prepareEventsList })
  const zeroMargin = useSportlineZeroMarginSportsComposable({ selectedSportFamily, prepareEventsList })
  const streams = useSportlineStreamsStoreComposable({ backgroundStreamsId: consumerKey })
  favorites.onInit()
  zeroMargin.onInit()

  /** The default entry is the line's first sport, even when the date filter leaves it empty. */
  const actualListFilter = computedByContent((): { sportFamily?: string } => {
    const selected = selectedSportFamily.value
    // Whatever spelling matches is replaced by the constant, so readers of `sportFamily` can
    // compare with it directly.
    if (isSportFamilyEquals(CustomFilter.Favorites, selected)) return { sportFamily: CustomFilter.Favorites }
    if (selected) return { sportFamily: selected }
    // The full tree has priority, so the default entry does not jump when the date filter changes.
    // The filtered list helps out only until the full one has come.
    const first = list.fullSportsList.value[0] ?? list.actualSportsList.value?.[0]
    return { sportFamily: first?.sport.navigationParameters.urlName }
  })

  // Searched in the list under the filter, so it is null for a sport that the filter hides.
  // `activeListFilterSportElement` searches the full tree and still finds that sport, which tells
  // a hidden sport from an unknown one.
  const actualSportElement = computed(
    () => list.actualSportsList.value?.find(sportElementEqualsTo(actualListFilter.value.sportFamily)) ?? null,
  )
  const activeListFilterSportElement = computed(() =>
    selectedSportFamily.value
      ? list.fullSportsList.value.find(sportElementEqualsTo(selectedSportFamily.value))
      : list.fullSportsList.value[0],
  )

  // An empty list counts as loaded; only null means that nothing has come yet.
  const isActualSportsListLoaded = computed(() => list.actualSportsList.value !== null)
  /** The first requests have ended, well or badly. The page can then do without all but the tree. */
  const isFirstLoadOver = ref(false)
  // Both trees are needed in every case. Favourites and highest odds are waited for only during
  // the first load; once that is over, a failure among them no longer keeps the page back.
  const isLoaded = computed(
    () =>
      isActualSportsListLoaded.value &&
      // The tabs and the check of the address read the full tree, also under a date filter.
      list.isFullSportsListLoaded.value &&
      (isFirstLoadOver.value || (isFavoritesIdsLoaded.value && zeroMargin.state.isZeroMarginLoaded.value)),
  )
  // True when the first load has ended without a tree that the page needs. It turns false by
  // itself if a later poll brings the tree.
  const hasFailed = computed(() => isFirstLoadOver.value && !isLoaded.value)
  // Failure also ends the wait, since otherwise a navigation would hang on a tree that does not
  // come. With `sync` the waiting code is released as soon as the flags change; prerendering uses
  // `post`, after the components have updated.
  const { awaitCondition } = useAwaitConditionQueue({
    value: () => isLoaded.value || hasFailed.value,
    condition: Boolean,
    source: 'Sportline sports page is loaded',
    flush: isPrerendering() ? 'post' : 'sync',
  })

  /** It leaves the polls to the page: the visitor may be elsewhere by the time it ends. */
  async function initialRequests({ dateTimeFilter }: { dateTimeFilter?: DateTimeFilterValue } = {}): Promise<void> {
    // The filter must be settled before the loads start, because the tree request reads it. A
    // filter handed in by the caller wins over the saved one, and with date filters switched off
    // neither is applied.
    if (isDateFilterEnabled.value) {
      if (dateTimeFilter) filter.setSportsListFilter(dateTimeFilter)
      else filter.loadCustomerFilter()
    }
    // Reopens the first load after a failure, so `hasFailed` drops and new callers wait for this
    // attempt. After a success the flag stays, and the page does not fall back to loading.
    if (hasFailed.value) isFirstLoadOver.value = false
    // Building the array already starts all four loads, so none of them waits for another.
    const loads = [
      whileAwaited(() => poll.syncBackgroundRequests({ silent: true, force: true })),
      zeroMargin.syncBackgroundRequests({ force: true }),
      favorites.initialRequests(),
      streams.initialRequests(),
    ]
    // The tree may come although the stars have failed.
    await Promise.allSettled(loads)
    // Set before the failures are passed on. If the rejection came first, this line would be
    // skipped and a missing tree would never show as `hasFailed`.
    isFirstLoadOver.value = true
    // Everything has settled by now, so this adds no waiting; it only rejects for the caller if
    // one of the loads has failed.
    await Promise.all(loads)
  }

  // Starts the updates without waiting for them and without force. Favourites and streams are not
  // part of this call.
  function syncBackgroundRequests(): void {
    void poll.syncBackgroundRequests({ silent: true })
    void zeroMargin.syncBackgroundRequests()
  }

  // All four parts are switched together; one left out would keep its previous state when the page
  // is left or entered again.
  function setBackgroundUpdateEnabled(isEnabled: boolean): void {
    for (const part of [poll, zeroMargin, favorites, streams]) void part.setBackgroundUpdateEnabled(isEnabled)
  }

  // The favourites bring an `isLoaded` of their own, which is exposed as `isFavoriteListLoaded`
  // because the plain name belongs to the whole page.
  return {
    ...useSportlinePageIdentifier(),
    ...useSaveOpenRegionStateStoreComposable(),
    ...list,
    ...zeroMargin.state,

    selectedSportFamily,
    sportsListFilter,
    allowedSportFamily: filter.allowedSportFamily,
    customFilters: filter.customFilters,
    setSelectedSportFamily: filter.setSelectedSportFamily,
    setSportsListFilter: filter.setSportsListFilter,
    resetFilterOnLeavingPage: filter.resetFilterOnLeavingPage,

    actualListFilter,
    actualSportElement,
    activeListFilterSportElement,
    isActualSportsListLoaded,
    isFavoritesIdsLoaded,
    isLoaded,
    hasFailed,

    filteredByDateTimeFavoriteEventsList: favorites.favoriteEventsFullList,
    favoriteEventsListForDisplay: favorites.favoriteEventsListForDisplay,
    favoriteSelectedSportFamily: favorites.favoriteSelectedSportFamily,
    favoriteSelectedRegionFamily: favorites.favoriteSelectedRegionFamily,
    isFavoriteListLoaded: favorites.isLoaded,
    setFavoriteSelectedSportFamily: favorites.setFavoriteSelectedSportFamily,
    setFavoriteSelectedRegionFamily: favorites.setFavoriteSelectedRegionFamily,
    selectFirstAvailableFavoriteSportFamily: favorites.selectFirstAvailableFavoriteSportFamily,

    initialRequests,
    syncBackgroundRequests,
    setBackgroundUpdateEnabled,
    /** Also ends when the load has failed. */
    awaitStateIsLoaded: () => awaitCondition(),
    loadMissingSport: useLoadMissingSport(),
  }
})
