/*
 * Assembles one Pinia store from composables that each own a part of the page's state. The segment
 * comes first and is handed to the filters and the common segment store; the response mapping then
 * reads segment and common together. The sport element, derived from the filters' full list, feeds
 * both the disciplines list and the all-regions tree, so the order of creation follows the data.
 * Loading and background updates drive the common store and the tree side by side.
 */
import { defineStore } from 'pinia'
import { computed } from 'vue'
import { computedByContent } from '@/sportline/data/answers/computedByContent'
import { CustomerBasedIdsBackgroundUpdateKey } from '@/sportline/data/favorites/CustomerBasedIdsBackgroundUpdateKey'
import { type Sport, SportSegmentId } from '@/sportline/data/model/catalog'
import { filterRegionsListEvents } from '@/sportline/data/model/treeTransforms'
import {
  useAllLiveCybersportPageUpdateInterval,
  useComingLiveCybersportPageUpdateInterval,
  useSelectedCybersportLivePageUpdateInterval,
} from '@/sportline/data/polling/segmentUpdateIntervals'
import { useSegment } from '@/sportline/data/segments/segmentStoreSettings'
import { useSegmentStoreComposable } from '@/sportline/data/segments/useSegmentStoreComposable'
import { checkMatchStreamIndicator } from '@/sportline/data/streams/matchStreamAccess'
import { useMatchStreamAccess } from '@/sportline/data/streams/useMatchStreamAccess'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { createCybersportSportElements, CYBERSPORT_SPORT_FAMILY } from './cybersportElements'
import {
  useCybersportAllRegionsStoreComposable,
  useCybersportTotalCount,
} from './useCybersportAllRegionsStoreComposable'
import { useCybersportFilterStoreComposable } from './useCybersportFilterStoreComposable'
import { useCybersportResponseMappingStoreComposable } from './useCybersportResponseMappingStoreComposable'

/** The cyber-sport page: live and coming events by discipline, favourites, streams and the all-disciplines tree. */
export const useSportlineCybersportStore = defineStore('sportline-cybersport-store', () => {
  const segment = useSegment(RouteName.SPORTLINE_CYBERSPORT, {
    allLiveTabUpdateInterval: useAllLiveCybersportPageUpdateInterval().timeout,
    selectedLiveTabUpdateInterval: useSelectedCybersportLivePageUpdateInterval().timeout,
    comingUpdateInterval: useComingLiveCybersportPageUpdateInterval().timeout,
  })
  // Has to exist before `common`, which takes the option ids and the selected entity id from it.
  const filters = useCybersportFilterStoreComposable(segment)
  const common = useSegmentStoreComposable(segment, {
    consumerKey: CustomerBasedIdsBackgroundUpdateKey.CYBERSPORT,
    filters,
    filterOptionsIds: filters.filterOptionsIds,
    selectedEntityId: filters.selectedEntityId,
    segmentSportFamily: CYBERSPORT_SPORT_FAMILY,
    favoritesScope: { filterEventsListBySegmentId: SportSegmentId.CyberSport },
  })
  // `sportListForDisciplines` is taken out here so that spreading `trees` into the store does not
  // expose it; only `findColumns` needs it. Where segment and common share a name, the value of
  // common wins.
  const { sportListForDisciplines, ...trees } = useCybersportResponseMappingStoreComposable({ ...segment, ...common })

  // The sports tree has the counts, but only lists of events bring a sport's columns.
  const findColumns = ({ id }: Sport) =>
    sportListForDisciplines.value.find(({ sport }) => sport.id === id)?.marketsColumns
  // Null while the full list yields no element.
  const sportElement = computedByContent(
    () => createCybersportSportElements(filters.fullSportsList.value, findColumns)[0] ?? null,
  )
  // A discipline with 0 live and 2 prematch events stays, one with 0 and 0 goes. The filter makes
  // a new array, so freezing it leaves the regions of `sportElement` alone while keeping callers
  // from sorting or pushing into the cached result.
  const disciplinesList = computed(() =>
    Object.freeze((sportElement.value?.regions ?? []).filter(({ counters }) => counters.live + counters.prematch > 0)),
  )

  const streamAccess = useMatchStreamAccess()
  // Built from the live disciplines only. Stream access is read inside the predicate, so a change
  // of access filters the list again.
  const customerStreamsDisciplinesList = computed(() =>
    filterRegionsListEvents(Object.values(trees.liveDisciplinesMap.value), (event) =>
      checkMatchStreamIndicator(streamAccess.value, event),
    ),
  )

  const allRegions = useCybersportAllRegionsStoreComposable({ sportElement })

  async function initialRequests(): Promise<void> {
    // Not awaited: the returned promise follows the common requests alone, and the tree may still
    // be loading when it resolves. `isReady` is what waits for both.
    allRegions.initialRequests()
    await common.initialRequests()
  }

  function setBackgroundUpdateEnabled(isEnabled: boolean): void {
    common.setBackgroundUpdateEnabled(isEnabled)
    void allRegions.setBackgroundUpdateEnabled(isEnabled)
  }

  // Later keys win. `common` brings its own `isReady`, `initialRequests` and
  // `setBackgroundUpdateEnabled`, and the entries below replace them with versions that include
  // the tree, so the spread must stay above them.
  return {
    ...common,
    ...trees,
    isPageEnabled: segment.isPageEnabled,
    isMarketTypesSelectionEnabled: segment.isMarketTypesSelectionEnabled,
    isFilterTransitionFadeEffectEnabled: segment.isFilterTransitionFadeEffectEnabled,
    filterTransitionDuration: segment.filterTransitionDuration,

    isReady: computed(() => allRegions.isReady.value && common.isReady.value),
    filterIsReady: filters.isReady,
    activeRegionElement: filters.activeRegionElement,
    rawFullSportsListResponse: filters.rawFullSportsListResponse,
    sportElement,
    disciplinesList,
    customerStreamsDisciplinesList,

    ...useCybersportTotalCount({ ...allRegions, isSportsTreeReady: allRegions.isReady }),
    isFilterLoading: allRegions.isFilterLoading,
    hasFilterFailed: allRegions.hasFilterFailed,
    sportsTreeElement: allRegions.sportsTreeElement,
    sportsTreeDateTimeFilter: allRegions.sportsTreeDateTimeFilter,
    isRegionOpen: allRegions.isRegionOpen,
    setOpenRegionState: allRegions.setOpenRegionState,
    reloadSportsTreeForFilter: allRegions.reloadSportsTreeForFilter,

    initialRequests,
    setBackgroundUpdateEnabled,
  }
})
