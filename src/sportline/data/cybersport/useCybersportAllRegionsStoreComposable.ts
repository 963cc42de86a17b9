/*
 * Loads and polls the sports list and picks the branch of one sport from it, once under the date
 * filter and once in full. The branch is matched by the id of the sport element passed in, so it
 * follows changes of that element as well as of the lists. `initialRequests` has to be called to
 * load the list and let polling go. The second composable turns the two branches into a single
 * count.
 */
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import { useSportsListStoreComposable } from '@/sportline/data/date-filter/useSportsListStoreComposable'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { SportElement, SportsTreeSportElement } from '@/sportline/data/model/elements'
import { isSportIdEquals } from '@/sportline/data/model/catalogIdentity'
import { useSaveOpenRegionStateStoreComposable } from '@/sportline/data/navigation/pageState'
import { useCybersportRegionsSportlineUpdateTimeout } from '@/sportline/data/polling/pageUpdateTimeouts'
import { useBackgroundAction } from '@/sportline/data/polling/usePolledAction'

/** The all-disciplines tab: the e-sport branch of the sports tree, under a date filter. */
export function useCybersportAllRegionsStoreComposable({
  sportElement,
}: {
  sportElement: OptionalSource<SportElement>
}) {
  const { timeout: period } = useCybersportRegionsSportlineUpdateTimeout()
  const list = useSportsListStoreComposable({ updateInterval: period })
  const action = useBackgroundAction({
    name: 'sportsList',
    period,
    load: ({ silent }) => list.reloadAllSportsLists(silent),
  })
  // Suspended at first, so that creating the composable does not by itself start the polling.
  const poll = action.startPolling({ suspendedByDefault: true })

  function findOwnSport(sports: readonly SportsTreeSportElement[] | null): SportsTreeSportElement | null {
    // Null both before the list has arrived and when it lacks the sport; a caller cannot tell the
    // two apart.
    return sports?.find(({ sport }) => isSportIdEquals(sport, toValue(sportElement)?.sport.id)) ?? null
  }

  /** Does not wait for the tree: the other tabs can be shown without it. */
  function initialRequests(): void {
    void action.initialRequests()
    // Comes right after the request is started, not after it ends, so a slow or failed first load
    // does not hold the polling back.
    poll.resumeSyncState()
  }

  return {
    ...useSaveOpenRegionStateStoreComposable(),
    isReady: list.isReady,
    isFilterLoading: list.isFilterLoading,
    hasFilterFailed: list.hasFilterFailed,
    sportsTreeDateTimeFilter: list.sportsListFilter,
    sportsTreeElement: computed(() => findOwnSport(list.actualSportsList.value)),
    fullSportsTreeElement: computed(() => findOwnSport(list.fullSportsList.value)),
    reloadSportsTreeForFilter: list.setSportsListFilter,
    initialRequests,
    setBackgroundUpdateEnabled: action.setBackgroundUpdateEnabled,
  }
}

/** Until a filter's tree has arrived, the count of the full tree stands in. */
export function useCybersportTotalCount(options: {
  isSportsTreeReady: MaybeRefOrGetter<boolean>
  sportsTreeElement: OptionalSource<SportsTreeSportElement>
  fullSportsTreeElement: OptionalSource<SportsTreeSportElement>
}) {
  const totalCount = computed(() => {
    // While the filter's tree is not ready and its branch is null, a full total of 40 gives 40.
    // Once it is ready, a missing branch means that nothing matches, and the count is 0. A branch
    // that is there wins in either case.
    const standIn = toValue(options.isSportsTreeReady) ? null : toValue(options.fullSportsTreeElement)
    return (toValue(options.sportsTreeElement) ?? standIn)?.counters.total ?? 0
  })
  return { totalCount }
}
