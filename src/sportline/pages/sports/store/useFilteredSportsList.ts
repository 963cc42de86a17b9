import { computed, ref, shallowRef } from 'vue'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { reuseUnchanged } from '@/sportline/data/answers/reuseUnchanged'
import { hasBothBounds } from '@/sportline/data/date-filter/dateTimeRanges'
import { type DateTimeFilterValue, getFilterKey } from '@/sportline/data/date-filter/filterValues'
import { SportsListAdapter } from '@/sportline/data/factories/SportsListAdapter'
import { useSportlineApiService } from '@/sportline/data/loaders/useSportlineApiService'
import type { SportsTreeSportElement } from '@/sportline/data/model/elements'
import { useSportsSportlineUpdateTimeout } from '@/sportline/data/polling/pageUpdateTimeouts'
import { usePolledAction } from '@/sportline/data/polling/usePolledAction'
import { useParseSportlineSettingsRef } from '@/sportline/data/settings/settingAccessors'
import { useFullSportsListRef, useReloadFullSportsList } from '@/sportline/data/sports-tree/sportsTreeAccessors'
import type { GetSportsResponse } from '@/sportline/data/wire/envelopes'
import { getLoadSportsTreeOptions, isLoadSportsTreeOptionsEmpty } from './sportsListRules'
import type { SportsFilterPart } from './useSportlineSportsFilterComposable'

/** The sports tree under the page's date filter: the shared full tree, or one that the server has narrowed. */
export function useFilteredSportsList(filter: SportsFilterPart) {
  const { sportsListFilter, filterDateTimeInterval } = filter
  const api = useSportlineApiService()
  const parseSettings = useParseSportlineSettingsRef()
  const { timeout: period } = useSportsSportlineUpdateTimeout()
  const fullList = useFullSportsListRef()
  const reloadFullList = useReloadFullSportsList(period)

  const filteredTree = shallowRef<GetSportsResponse | null>(null)
  const showLoadingIndicator = ref(false)
  const reloads = createLatestGuard()

  const filteredList = computed(
    () => filteredTree.value && new SportsListAdapter(filteredTree.value, parseSettings.value).getSports(),
  )
  const actualSportsList = computed((): readonly SportsTreeSportElement[] | null => {
    if (!hasBothBounds(filterDateTimeInterval.value) && !sportsListFilter.value.sportlineType) return fullList.value
    // Until the first narrowed tree comes, the full one stays under the loader.
    return filteredList.value ?? (showLoadingIndicator.value ? fullList.value : null)
  })

  async function loadFilteredList(silent?: boolean): Promise<void> {
    const { sportlineType } = sportsListFilter.value
    const options = getLoadSportsTreeOptions({ silent, sportlineType, interval: filterDateTimeInterval.value })
    if (isLoadSportsTreeOptionsEmpty(options)) return

    const filterKey = getFilterKey(sportsListFilter.value)
    const isStillChosen = () => filterKey === getFilterKey(sportsListFilter.value)
    try {
      const answer = await api.loadSportsTree(options)
      if (isStillChosen()) filteredTree.value = reuseUnchanged(filteredTree.value, answer)
    } catch (error) {
      // Without any list the page would wait for one; an empty one offers to reset the filter until a poll succeeds.
      if (isStillChosen()) filteredTree.value ??= []
      throw error
    }
  }

  async function reloadListForFilter(value: DateTimeFilterValue, silent?: boolean): Promise<void> {
    const isLatest = reloads.start()
    showLoadingIndicator.value = true
    try {
      filter.setSportsListFilter(value)
      filter.saveCustomerFilter()
      await loadFilteredList(silent)
    } finally {
      if (isLatest()) showLoadingIndicator.value = false
    }
  }

  const poll = usePolledAction({
    name: 'sportsList',
    period,
    load: async ({ silent }) => void (await Promise.all([loadFilteredList(silent), reloadFullList(silent)])),
  })

  return {
    fullSportsList: computed(() => fullList.value ?? []),
    isFullSportsListLoaded: computed(() => fullList.value !== null),
    actualSportsList,
    showLoadingIndicator,
    reloadListForFilter,
    poll,
  }
}
