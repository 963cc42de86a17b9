/*
 * Picks the sports tree that a page shows and loads the narrowed one when its date filter calls
 * for it. The filter and its range decide whether the filter counts as active, and that one flag
 * steers which tree is read, whether a filtered request is sent, and whether its loading and
 * failure states are reported. Reloading covers both trees, while a change of filter loads only
 * the narrowed one.
 */
import { computed, type MaybeRefOrGetter } from 'vue'
import { useSportlineApiService } from '@/sportline/data/loaders/useSportlineApiService'
import type { SportsTreeSportElement } from '@/sportline/data/model/elements'
import { SportlineType } from '@/sportline/data/model/sportlineEnums'
import { useFullSportsListRef, useReloadFullSportsList } from '@/sportline/data/sports-tree/sportsTreeAccessors'
import { BetlineType } from '@/sportline/data/wire/betline'
import { hasBothBounds } from './dateTimeRanges'
import type { DateTimeFilterValue } from './filterValues'
import { useNarrowedSportsTree } from './useNarrowedSportsTree'
import { useSportsListDateFilterStoreComposable } from './useSportsListDateFilterStoreComposable'

/** A sports tree that follows a date filter: the shared full tree while none is active, else one of its own. */
export function useSportsListStoreComposable({ updateInterval }: { updateInterval: MaybeRefOrGetter<number> }) {
  const api = useSportlineApiService()
  const fullList = useFullSportsListRef()
  const reloadFullList = useReloadFullSportsList(updateInterval)
  const {
    dateTimeFilter: filter,
    dateTimeFilterInterval: range,
    setDateTimeFilter,
  } = useSportsListDateFilterStoreComposable()

  const narrowed = useNarrowedSportsTree(filter)

  // Either condition is enough: a live-only filter without any time bounds is active too, while a
  // range with a single bound is not.
  const isFilterActive = computed(() => hasBothBounds(range.value) || !!filter.value.sportlineType)
  // Null means that the chosen tree has not arrived, which `isReady` relies on; an empty array
  // counts as ready.
  const actualSportsList = computed((): readonly SportsTreeSportElement[] | null =>
    isFilterActive.value ? narrowed.sports.value : fullList.value,
  )

  async function loadFilteredList(silent?: boolean): Promise<void> {
    if (!isFilterActive.value) return
    const isLiveOnly = filter.value.sportlineType === SportlineType.Live
    const betlines = isLiveOnly ? [BetlineType.Live] : [BetlineType.Live, BetlineType.Prematch]
    await narrowed.load(() => api.loadSportsTree({ dateTime: range.value, betlines, silent }))
  }

  async function reloadAllSportsLists(silent?: boolean): Promise<void> {
    // Both start at once. If either fails, the promise rejects without waiting for the other.
    await Promise.all([loadFilteredList(silent), reloadFullList(silent)])
  }

  async function setSportsListFilter(value: DateTimeFilterValue): Promise<void> {
    // The filter has to change first, because the load reads the active flag, the betlines and the
    // range from it.
    setDateTimeFilter(value)
    await loadFilteredList(false)
  }

  return {
    sportsListFilter: filter,
    fullSportsList: computed(() => fullList.value ?? []),
    actualSportsList,
    isReady: computed(() => actualSportsList.value !== null),
    isFilterLoading: computed(() => isFilterActive.value && narrowed.isAwaited.value),
    hasFilterFailed: computed(() => isFilterActive.value && narrowed.hasFailed.value),
    reloadAllSportsLists,
    setSportsListFilter,
  }
}
