/*
 * Builds a segment page's store out of live events, coming events, favourites and streams, with
 * the tabs passed in as `filters`. The live and coming lists flow into the merged responses, and
 * one of those lists feeds the check for favourites. The starting and requesting of the parts is
 * handed to one requests composable, and the setup itself runs its `onInit`.
 */
import { computed, type MaybeRefOrGetter } from 'vue'
import type { CustomerBasedIdsBackgroundUpdateKey } from '@/sportline/data/favorites/CustomerBasedIdsBackgroundUpdateKey'
import type { SportSegmentId } from '@/sportline/data/model/catalog'
import type { SportlineType } from '@/sportline/data/model/sportlineEnums'
import { useSportlineStreamsStoreComposable } from '@/sportline/data/streams/useMatchStreamAccess'
import type { SegmentEntity } from './segmentResponses'
import type { Segment } from './segmentStoreSettings'
import {
  useSegmentStoreOptimisticCheckComposable,
  useSegmentStoreReadyStateComposable,
  useSegmentStoreResponsesComposable,
} from './segmentStoreState'
import { useSegmentStoreComingComposable } from './useSegmentStoreComingComposable'
import { useSegmentStoreFavoritesComposable } from './useSegmentStoreFavoritesComposable'
import type { useSegmentStoreFilterRequestsComposable } from './useSegmentStoreFilterRequestsComposable'
import { useSegmentStoreLiveComposable } from './useSegmentStoreLiveComposable'
import { useSegmentStoreRequestsComposable } from './useSegmentStoreRequestsComposable'

interface SegmentStoreOptions {
  consumerKey: CustomerBasedIdsBackgroundUpdateKey
  /** The page's tabs. */
  filters: ReturnType<typeof useSegmentStoreFilterRequestsComposable>
  /** The families or the region ids of all the tabs. */
  filterOptionsIds: MaybeRefOrGetter<readonly string[]>
  selectedEntityId: MaybeRefOrGetter<SegmentEntity>
  /** For a page that is about one sport. */
  segmentSportFamily?: string
  /** Which of the customer's favourites belong on the page. */
  favoritesScope: { filterEventsListBySegmentId?: SportSegmentId; filterEventsListBySportlineType?: SportlineType }
}

type ComingPart = ReturnType<typeof useSegmentStoreComingComposable>

/** The site may leave coming events out, and then they are neither asked for nor shown. */
function onlyWhile(isEnabled: () => boolean, part: ComingPart) {
  // The setting is asked again at each read or call. Turning it off empties the visible list at
  // once, while the part keeps its own list and can show it again later.
  return {
    onInit: part.onInit,
    rawComingEventsResponse: computed(() => (isEnabled() ? part.rawComingEventsResponse.value : null)),
    // Being `async`, this gives a promise in both cases, so a caller can wait for it without
    // knowing the setting.
    initialRequests: async () => (isEnabled() ? part.initialRequests() : undefined),
    syncBackgroundRequests: async (options: { silent?: boolean }) =>
      isEnabled() ? part.syncBackgroundRequests(options) : undefined,
    // Switching off gets through whatever the setting says; switching on becomes `false` while
    // coming events are left out.
    setBackgroundUpdateEnabled: (isOn: boolean) => part.setBackgroundUpdateEnabled(isOn && isEnabled()),
  }
}

/** Puts together and starts what the stores of the live and the cyber-sport page have in common. */
export function useSegmentStoreComposable(
  segment: Segment,
  { consumerKey, filters, favoritesScope, ...entities }: SegmentStoreOptions,
) {
  // `entities` is the rest of the options: the ids of the tabs, the selected entity and the page's
  // sport family.
  const live = useSegmentStoreLiveComposable({ ...segment, ...entities })
  const coming = onlyWhile(
    () => segment.sportSegmentsSettings.value.isComingEnabled,
    useSegmentStoreComingComposable({ ...segment, ...entities }),
  )
  // Takes the gated coming list, so that the merged responses lose the coming events as well when
  // they are left out.
  const held = {
    rawLiveEventsResponse: live.rawLiveEventsResponse,
    rawComingEventsResponse: coming.rawComingEventsResponse,
  }
  const responses = { ...held, ...useSegmentStoreResponsesComposable(held) }

  // Has to follow `responses`, since the check for favourites picks one of those lists. `state`
  // goes to the page, the functions to the requests composable.
  const { state: favoritesState, ...favorites } = useSegmentStoreFavoritesComposable({
    ...favoritesScope,
    ...useSegmentStoreOptimisticCheckComposable({ ...favoritesScope, ...responses }),
    backgroundFavoritesId: consumerKey,
  })
  const streams = useSportlineStreamsStoreComposable({ backgroundStreamsId: consumerKey })
  // `onInit` is taken out of `requests` so that the store does not offer it; it runs here, once
  // the parts exist.
  const { onInit, ...requests } = useSegmentStoreRequestsComposable({ live, coming, filters, favorites, streams })
  onInit()

  // Readiness depends on the live list and the tabs; coming events, favourites and streams do not
  // hold the page up.
  return {
    ...useSegmentStoreReadyStateComposable({ liveIsReady: live.isReady, filterIsReady: filters.isReady }),
    selectedFilter: filters.selectedFilter,
    setSelectedFilter: filters.setSelectedFilter,
    ...responses,
    ...favoritesState,
    ...requests,
  }
}
