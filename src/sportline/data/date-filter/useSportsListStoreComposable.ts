import { computed, type MaybeRefOrGetter, shallowRef } from 'vue'
import { reuseUnchanged } from '@/sportline/data/answers/reuseUnchanged'
import { SportsListAdapter } from '@/sportline/data/factories/SportsListAdapter'
import { useSportlineApiService } from '@/sportline/data/loaders/useSportlineApiService'
import type { SportsTreeSportElement } from '@/sportline/data/model/elements'
import { SportlineType } from '@/sportline/data/model/sportlineEnums'
import { useParseSportlineSettingsRef } from '@/sportline/data/settings/settingAccessors'
import { useFullSportsListRef, useReloadFullSportsList } from '@/sportline/data/sports-tree/sportsTreeAccessors'
import { BetlineType } from '@/sportline/data/wire/betline'
import type { GetSportsResponse } from '@/sportline/data/wire/envelopes'
import { hasBothBounds } from './dateTimeRanges'
import { type DateTimeFilterValue, getFilterKey } from './filterValues'
import { useSportsListDateFilterStoreComposable } from './useSportsListDateFilterStoreComposable'

/** A sports tree that follows a date filter: the shared full tree while none is active, else one of its own. */
export function useSportsListStoreComposable({ updateInterval }: { updateInterval: MaybeRefOrGetter<number> }) {
  const api = useSportlineApiService()
  const parseSettings = useParseSportlineSettingsRef()
  const fullList = useFullSportsListRef()
  const reloadFullList = useReloadFullSportsList(updateInterval)
  const {
    dateTimeFilter: filter,
    dateTimeFilterInterval: range,
    setDateTimeFilter,
  } = useSportsListDateFilterStoreComposable()

  /** It outlives its filter, so that the next one has something to show while it loads. */
  const filteredTree = shallowRef<GetSportsResponse | null>(null)
  const filteredList = computed(
    () => filteredTree.value && new SportsListAdapter(filteredTree.value, parseSettings.value).getSports(),
  )

  const isFilterActive = computed(() => hasBothBounds(range.value) || !!filter.value.sportlineType)
  const actualSportsList = computed((): readonly SportsTreeSportElement[] | null =>
    isFilterActive.value ? filteredList.value : fullList.value,
  )

  async function loadFilteredList(silent?: boolean): Promise<void> {
    if (!isFilterActive.value) return
    const filterKey = getFilterKey(filter.value)
    const isLiveOnly = filter.value.sportlineType === SportlineType.Live
    const answer = await api.loadSportsTree({
      dateTime: range.value,
      betlines: isLiveOnly ? [BetlineType.Live] : [BetlineType.Live, BetlineType.Prematch],
      silent,
    })
    // The customer may have chosen another filter meanwhile.
    if (filterKey === getFilterKey(filter.value)) filteredTree.value = reuseUnchanged(filteredTree.value, answer)
  }

  async function reloadAllSportsLists(silent?: boolean): Promise<void> {
    await Promise.all([loadFilteredList(silent), reloadFullList(silent)])
  }

  async function setSportsListFilter(value: DateTimeFilterValue): Promise<void> {
    setDateTimeFilter(value)
    await loadFilteredList(false)
  }

  return {
    sportsListFilter: filter,
    fullSportsList: computed(() => fullList.value ?? []),
    actualSportsList,
    isReady: computed(() => actualSportsList.value !== null),
    reloadAllSportsLists,
    setSportsListFilter,
  }
}
