import { defineStore } from 'pinia'
import { computed } from 'vue'
import { CustomerBasedIdsBackgroundUpdateKey } from '@/sportline/data/favorites/CustomerBasedIdsBackgroundUpdateKey'
import { sportElementEqualsTo } from '@/sportline/data/model/identity'
import { SportlineType } from '@/sportline/data/model/sportlineEnums'
import {
  useAllLiveLivePageUpdateInterval,
  useComingLiveLivePageUpdateInterval,
  useSelectedLiveLivePageUpdateInterval,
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
import { useSegmentStoreFilterRequestsComposable } from '@/sportline/data/segments/useSegmentStoreFilterRequestsComposable'
import { useSegmentStoreLiveComposable } from '@/sportline/data/segments/useSegmentStoreLiveComposable'
import { useSegmentStoreRequestsComposable } from '@/sportline/data/segments/useSegmentStoreRequestsComposable'
import { useSportlineStreamsStoreComposable } from '@/sportline/data/streams/streamAccessors'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useLiveTrees } from './useLiveTrees'

type ComingPart = ReturnType<typeof useSegmentStoreComingComposable>

/** The site may leave coming events out, and then they are not asked for. */
function loadOnlyWhile(isEnabled: () => boolean, part: ComingPart): ComingPart {
  return {
    ...part,
    initialRequests: async () => (isEnabled() ? part.initialRequests() : undefined),
    syncBackgroundRequests: async (options) => (isEnabled() ? part.syncBackgroundRequests(options) : undefined),
    setBackgroundUpdateEnabled: (isOn) => part.setBackgroundUpdateEnabled(isOn && isEnabled()),
  }
}

/** The live page: live and coming events by sport, favourites and streams. */
export const useSportlineLiveStore = defineStore('sportline-live-store', () => {
  const consumerKey = CustomerBasedIdsBackgroundUpdateKey.LIVE
  const settings = useSegmentStoreSettingsComposable({ segmentId: RouteName.SPORTLINE_LIVE_EVENTS })
  const segment = {
    ...settings,
    ...useSegmentStorePageSettingsComposable(settings),
    allLiveTabUpdateInterval: useAllLiveLivePageUpdateInterval().timeout,
    selectedLiveTabUpdateInterval: useSelectedLiveLivePageUpdateInterval().timeout,
    comingUpdateInterval: useComingLiveLivePageUpdateInterval().timeout,
  }
  const isComingEnabled = () => settings.sportSegmentsSettings.value.isComingEnabled

  const filters = useSegmentStoreFilterRequestsComposable(segment)
  const { sportElementsList, selectedFilter } = filters
  const activeSportElement = computed(() => sportElementsList.value.find(sportElementEqualsTo(selectedFilter.value)))
  const live = useSegmentStoreLiveComposable({
    ...segment,
    filterOptionsIds: () => sportElementsList.value.map(({ sport }) => sport.representation.family),
    selectedEntityId: () => ({ sportFamily: activeSportElement.value?.sport.representation.family }),
  })
  const coming = loadOnlyWhile(isComingEnabled, useSegmentStoreComingComposable(segment))

  const held = {
    rawLiveEventsResponse: live.rawLiveEventsResponse,
    rawComingEventsResponse: computed(() => (isComingEnabled() ? coming.rawComingEventsResponse.value : null)),
  }
  const responses = { ...held, ...useSegmentStoreResponsesComposable(held) }

  const onlyLive = { filterEventsListBySportlineType: SportlineType.Live }
  const favorites = useSegmentStoreFavoritesComposable({
    ...onlyLive,
    ...useSegmentStoreOptimisticCheckComposable({ ...onlyLive, ...responses }),
    backgroundFavoritesId: consumerKey,
  })
  const streams = useSportlineStreamsStoreComposable({ backgroundStreamsId: consumerKey })
  const { onInit, ...requests } = useSegmentStoreRequestsComposable({ live, coming, filters, favorites, streams })
  onInit()

  return {
    ...useSegmentStoreReadyStateComposable({ liveIsReady: live.isReady, filterIsReady: filters.isReady }),
    ...useLiveTrees({ ...segment, ...responses }),
    ...requests,

    selectedFilter,
    setSelectedFilter: filters.setSelectedFilter,
    sportElementsList,
    activeSportElement,

    isFavoritesTabAvailable: favorites.isFavoritesTabAvailable,
    favoriteEventsFullList: favorites.favoriteEventsFullList,
    favoriteEventsListForDisplay: favorites.favoriteEventsListForDisplay,
    favoriteSelectedRegionFamily: favorites.favoriteSelectedRegionFamily,
    setFavoriteSelectedRegionFamily: favorites.setFavoriteSelectedRegionFamily,
  }
})
