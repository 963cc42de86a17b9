/*
 * Turns one live segment into the state of the live page. The segment is created first with its
 * three poll intervals, then its filter requests, then the common segment behaviour that builds on
 * both, and last the trees, which need everything before them. The selected filter and the list of
 * sports decide the active sport, and the live tree is the shared source of both the stream list
 * and the stream flag.
 */
import { defineStore } from 'pinia'
import { computed } from 'vue'
import { CustomerBasedIdsBackgroundUpdateKey } from '@/sportline/data/favorites/CustomerBasedIdsBackgroundUpdateKey'
import { sportElementEqualsTo } from '@/sportline/data/model/catalogIdentity'
import type { SportEvent } from '@/sportline/data/model/sportEvent'
import { SportlineType } from '@/sportline/data/model/sportlineEnums'
import { filterSportsListEvents } from '@/sportline/data/model/treeTransforms'
import {
  useAllLiveLivePageUpdateInterval,
  useComingLiveLivePageUpdateInterval,
  useSelectedLiveLivePageUpdateInterval,
} from '@/sportline/data/polling/segmentUpdateIntervals'
import { useSegment } from '@/sportline/data/segments/segmentStoreSettings'
import { useSegmentStoreComposable } from '@/sportline/data/segments/useSegmentStoreComposable'
import { useSegmentStoreFilterRequestsComposable } from '@/sportline/data/segments/useSegmentStoreFilterRequestsComposable'
import { useSegmentTrees } from '@/sportline/data/segments/useSegmentTrees'
import { checkMatchStreamIndicator } from '@/sportline/data/streams/matchStreamAccess'
import { useMatchStreamAccess } from '@/sportline/data/streams/useMatchStreamAccess'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** The live page: live and coming events by sport, favourites and streams. */
export const useSportlineLiveStore = defineStore('sportline-live-store', () => {
  const segment = useSegment(RouteName.SPORTLINE_LIVE_EVENTS, {
    allLiveTabUpdateInterval: useAllLiveLivePageUpdateInterval().timeout,
    selectedLiveTabUpdateInterval: useSelectedLiveLivePageUpdateInterval().timeout,
    comingUpdateInterval: useComingLiveLivePageUpdateInterval().timeout,
  })
  const filters = useSegmentStoreFilterRequestsComposable(segment)
  const { sportElementsList, selectedFilter } = filters
  // Undefined when no sport in the list matches the selected filter, so readers need the optional
  // chaining that selectedEntityId uses below; the sport family is then undefined too.
  const activeSportElement = computed(() => sportElementsList.value.find(sportElementEqualsTo(selectedFilter.value)))

  const common = useSegmentStoreComposable(segment, {
    consumerKey: CustomerBasedIdsBackgroundUpdateKey.LIVE,
    filters,
    // Both this and selectedEntityId are functions, so a call reads the list as it stands at that
    // moment and not the one present when the store was set up.
    filterOptionsIds: () => sportElementsList.value.map(({ sport }) => sport.representation.family),
    selectedEntityId: () => ({ sportFamily: activeSportElement.value?.sport.representation.family }),
    favoritesScope: { filterEventsListBySportlineType: SportlineType.Live },
  })
  // Must follow the call above, because the trees take the fields of the segment and of common as
  // one object. Where both have a field of the same name, the one from common wins, since it is
  // spread last.
  const { liveTree, comingTree, compiledComingTree } = useSegmentTrees(
    { ...segment, ...common },
    { entity: 'sport', factoryOptions: { keepLiveOutrightsInList: true } },
  )

  const streamAccess = useMatchStreamAccess()
  // Reads the access inside the function, so a computed that calls it depends on the access as
  // well as on the tree and is worked out again when either changes.
  const hasStream = (event: SportEvent) => checkMatchStreamIndicator(streamAccess.value, event)

  return {
    ...common,
    sportElementsList,
    activeSportElement,
    liveSportsList: liveTree,
    comingSportsList: comingTree,
    compiledComingSportsList: compiledComingTree,
    streamSportsList: computed(() => filterSportsListEvents(liveTree.value, hasStream)),
    /** Answers without building the list of streams, which only their own tab needs. */
    hasStreams: computed(() =>
      liveTree.value.some(({ regions }) =>
        regions.some(({ leagues }) =>
          leagues.some(({ sportEvents }) => sportEvents.some(({ sportEvent }) => hasStream(sportEvent))),
        ),
      ),
    ),
  }
})
