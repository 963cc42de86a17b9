import { defineStore } from 'pinia'
import { computed } from 'vue'
import { CustomerBasedIdsBackgroundUpdateKey } from '@/sportline/data/favorites/CustomerBasedIdsBackgroundUpdateKey'
import { type Sport, SportSegmentId } from '@/sportline/data/model/catalog'
import { filterRegionsListEvents } from '@/sportline/data/model/treeTransforms'
import {
  useAllLiveCybersportPageUpdateInterval,
  useComingLiveCybersportPageUpdateInterval,
  useSelectedCybersportLivePageUpdateInterval,
} from '@/sportline/data/polling/segmentUpdateIntervals'
import {
  useSegmentStorePageSettingsComposable,
  useSegmentStoreSettingsComposable,
} from '@/sportline/data/segments/segmentStoreSettings'
import {
  useSegmentStoreOptimisticCheckComposable,
  useSegmentStoreReadyStateComposable,
  useSegmentStoreResponsesComposable,
} from '@/sportline/data/segments/segmentStoreState'
import { useSegmentStoreComingComposable } from '@/sportline/data/segments/useSegmentStoreComingComposable'
import { useSegmentStoreFavoritesComposable } from '@/sportline/data/segments/useSegmentStoreFavoritesComposable'
import { useSegmentStoreLiveComposable } from '@/sportline/data/segments/useSegmentStoreLiveComposable'
import { useSegmentStoreRequestsComposable } from '@/sportline/data/segments/useSegmentStoreRequestsComposable'
import { computedByContent } from '@/sportline/data/settings/settingSources'
import { checkMatchStreamIndicator } from '@/sportline/data/streams/matchStreamAccess'
import { useMatchStreamAccess, useSportlineStreamsStoreComposable } from '@/sportline/data/streams/streamAccessors'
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
  const consumerKey = CustomerBasedIdsBackgroundUpdateKey.CYBERSPORT
  const settings = useSegmentStoreSettingsComposable({ segmentId: RouteName.SPORTLINE_CYBERSPORT })
  const segment = {
    ...settings,
    ...useSegmentStorePageSettingsComposable(settings),
    allLiveTabUpdateInterval: useAllLiveCybersportPageUpdateInterval().timeout,
    selectedLiveTabUpdateInterval: useSelectedCybersportLivePageUpdateInterval().timeout,
    comingUpdateInterval: useComingLiveCybersportPageUpdateInterval().timeout,
    segmentSportFamily: CYBERSPORT_SPORT_FAMILY,
  }

  const filters = useCybersportFilterStoreComposable(segment)
  const { filterOptionsIds, selectedEntityId } = filters
  const live = useSegmentStoreLiveComposable({ ...segment, filterOptionsIds, selectedEntityId })
  const coming = useSegmentStoreComingComposable(segment)

  const held = {
    rawLiveEventsResponse: live.rawLiveEventsResponse,
    rawComingEventsResponse: coming.rawComingEventsResponse,
  }
  const responses = { ...held, ...useSegmentStoreResponsesComposable(held) }
  const trees = useCybersportResponseMappingStoreComposable({ ...segment, ...responses })
  const lists = useSegmentStoreReadyStateComposable({ liveIsReady: live.isReady, filterIsReady: filters.isReady })

  const favorites = useSegmentStoreFavoritesComposable({
    ...useSegmentStoreOptimisticCheckComposable(responses),
    backgroundFavoritesId: consumerKey,
    filterEventsListBySegmentId: SportSegmentId.CyberSport,
  })
  const streams = useSportlineStreamsStoreComposable({ backgroundStreamsId: consumerKey })
  const requests = useSegmentStoreRequestsComposable({ live, coming, filters, favorites, streams })
  requests.onInit()

  // The sports tree has the counts, but only lists of events bring a sport's columns.
  const findColumns = ({ id }: Sport) =>
    trees.sportListForDisciplines.value.find(({ sport }) => sport.id === id)?.marketsColumns
  const sportElement = computedByContent(
    () => createCybersportSportElements(filters.fullSportsList.value, findColumns)[0] ?? null,
  )
  const disciplinesList = computed(() =>
    Object.freeze((sportElement.value?.regions ?? []).filter(({ counters }) => counters.live + counters.prematch > 0)),
  )

  const streamAccess = useMatchStreamAccess()
  const customerStreamsDisciplinesList = computed(() =>
    filterRegionsListEvents(Object.values(trees.liveDisciplinesMap.value), (event) =>
      checkMatchStreamIndicator(streamAccess.value, event),
    ),
  )

  const allRegions = useCybersportAllRegionsStoreComposable({ sportElement })

  async function initialRequests(): Promise<void> {
    allRegions.initialRequests()
    await requests.initialRequests()
  }

  function setBackgroundUpdateEnabled(isEnabled: boolean): void {
    requests.setBackgroundUpdateEnabled(isEnabled)
    void allRegions.setBackgroundUpdateEnabled(isEnabled)
  }

  return {
    isPageEnabled: segment.isPageEnabled,
    isMarketTypesSelectionEnabled: settings.isMarketTypesSelectionEnabled,
    isFilterTransitionFadeEffectEnabled: settings.isFilterTransitionFadeEffectEnabled,
    filterTransitionDuration: settings.filterTransitionDuration,
    isReady: computed(() => allRegions.isReady.value && lists.isReady.value),

    filterIsReady: filters.isReady,
    selectedFilter: filters.selectedFilter,
    setSelectedFilter: filters.setSelectedFilter,
    activeRegionElement: filters.activeRegionElement,
    rawFullSportsListResponse: filters.rawFullSportsListResponse,
    sportElement,
    disciplinesList,

    ...responses,
    liveDisciplinesMap: trees.liveDisciplinesMap,
    comingDisciplinesMap: trees.comingDisciplinesMap,
    compiledComingDisciplinesList: trees.compiledComingDisciplinesList,
    customerStreamsDisciplinesList,

    hasFavoritesOptimistic: favorites.hasFavoritesOptimistic,
    isFavoritesTabAvailable: favorites.isFavoritesTabAvailable,
    favoriteEventsFullList: favorites.favoriteEventsFullList,
    favoriteEventsListForDisplay: favorites.favoriteEventsListForDisplay,
    favoriteSelectedRegionFamily: favorites.favoriteSelectedRegionFamily,
    setFavoriteSelectedRegionFamily: favorites.setFavoriteSelectedRegionFamily,
    customerOptimisticFavoriteSportEventsIds: favorites.customerOptimisticFavoriteSportEventsIds,
    customerOptimisticFavoriteLeaguesIds: favorites.customerOptimisticFavoriteLeaguesIds,

    ...useCybersportTotalCount({ ...allRegions, isSportsTreeReady: allRegions.isReady }),
    isFilterLoading: allRegions.isFilterLoading,
    sportsTreeElement: allRegions.sportsTreeElement,
    sportsTreeDateTimeFilter: allRegions.sportsTreeDateTimeFilter,
    isRegionOpen: allRegions.isRegionOpen,
    setOpenRegionState: allRegions.setOpenRegionState,
    reloadSportsTreeForFilter: allRegions.reloadSportsTreeForFilter,

    initialRequests,
    syncBackgroundRequests: requests.syncBackgroundRequests,
    setBackgroundUpdateEnabled,
  }
})
