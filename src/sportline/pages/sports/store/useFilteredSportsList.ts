/*
 * Chooses between two sources for the sports list and keeps both up to date. The filter part
 * supplies the chosen type and range; from these come the request options, and empty options mean
 * that the shared full tree is shown and no narrowed one is loaded. The loader and failure flags
 * count only while the list is narrowed, so leftovers of an earlier filter do not show over the
 * full tree.
 */
import { computed } from 'vue'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import type { DateTimeFilterValue } from '@/sportline/data/date-filter/filterValues'
import { useNarrowedSportsTree } from '@/sportline/data/date-filter/useNarrowedSportsTree'
import { useSportlineApiService } from '@/sportline/data/loaders/useSportlineApiService'
import type { SportsTreeSportElement } from '@/sportline/data/model/elements'
import { useSportsSportlineUpdateTimeout } from '@/sportline/data/polling/pageUpdateTimeouts'
import { usePolledAction } from '@/sportline/data/polling/usePolledAction'
import { useFullSportsListRef, useReloadFullSportsList } from '@/sportline/data/sports-tree/sportsTreeAccessors'
import { getLoadSportsTreeOptions, isLoadSportsTreeOptionsEmpty } from './sportsListRules'
import type { SportsFilterPart } from './useSportlineSportsFilterComposable'

/** The sports tree under the page's date filter: the shared full tree, or one that the server has narrowed. */
export function useFilteredSportsList(filter: SportsFilterPart) {
  const { sportsListFilter, filterDateTimeInterval } = filter
  const api = useSportlineApiService()
  const { timeout: period } = useSportsSportlineUpdateTimeout()
  const fullList = useFullSportsListRef()
  const reloadFullList = useReloadFullSportsList(period)
  const narrowed = useNarrowedSportsTree(sportsListFilter)

  // Reads the filter anew at each call, so a poll asks with the filter of that moment and not with
  // the one at setup.
  const getOptions = (silent?: boolean) =>
    getLoadSportsTreeOptions({
      silent,
      sportlineType: sportsListFilter.value.sportlineType,
      interval: filterDateTimeInterval.value,
    })
  const isNarrowed = computed(() => !isLoadSportsTreeOptionsEmpty(getOptions()))

  const actualSportsList = computed((): readonly SportsTreeSportElement[] | null => {
    if (!isNarrowed.value) return fullList.value
    // Until the first narrowed tree comes, the full one stays under the loader. A snapshot of the page waits.
    return narrowed.sports.value ?? (isPrerendering() ? null : fullList.value)
  })

  async function loadFilteredList(silent?: boolean): Promise<void> {
    // Without a narrowing filter this ends at once with no request, since the poll reloads the
    // full tree anyway.
    if (isNarrowed.value) await narrowed.load(() => api.loadSportsTree(getOptions(silent)))
  }

  async function reloadListForFilter(value: DateTimeFilterValue, silent?: boolean): Promise<void> {
    // The filter comes first: saving and loading both read it from the shared refs, and in another
    // order they would use the previous one.
    filter.setSportsListFilter(value)
    filter.saveCustomerFilter()
    await loadFilteredList(silent)
  }

  const poll = usePolledAction({
    name: 'sportsList',
    period,
    // The full tree is reloaded under a date filter too, because other parts of the page read it.
    // A failure of either load fails the run.
    load: async ({ silent }) => void (await Promise.all([loadFilteredList(silent), reloadFullList(silent)])),
  })

  return {
    fullSportsList: computed(() => fullList.value ?? []),
    isFullSportsListLoaded: computed(() => fullList.value !== null),
    actualSportsList,
    /** The list is not yet that of the chosen filter. */
    showLoadingIndicator: computed(() => isNarrowed.value && narrowed.isAwaited.value),
    hasFilterFailed: computed(() => isNarrowed.value && narrowed.hasFailed.value),
    reloadListForFilter,
    poll,
  }
}
