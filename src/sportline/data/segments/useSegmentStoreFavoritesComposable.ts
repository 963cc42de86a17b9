/*
 * Narrows the customer's favourites to one segment page and works out whether the page should
 * offer a tab for them. The favourites store receives `prepareEventsList` as its filter, whereas
 * the question of the tab is settled with the page's own events and the customer's optimistic ids.
 */
import { computed } from 'vue'
import { SportEventsResponseChangeUtils } from '@/sportline/data/answers/SportEventsResponseChangeUtils'
import type { CustomerBasedIdsBackgroundUpdateKey } from '@/sportline/data/favorites/CustomerBasedIdsBackgroundUpdateKey'
import { createIsFavoritesTabAvailableRef } from '@/sportline/data/favorites/favoriteItems'
import { useCustomerFavoritesService } from '@/sportline/data/favorites/useCustomerFavoritesService'
import { useSportlineFavoritesStoreComposable } from '@/sportline/data/favorites/useSportlineFavoritesStoreComposable'
import type { SportSegmentId } from '@/sportline/data/model/catalog'
import type { SportElement } from '@/sportline/data/model/elements'
import type { SportlineType } from '@/sportline/data/model/sportlineEnums'
import { filterSportsListEvents } from '@/sportline/data/model/treeTransforms'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import type { HeldList } from './segmentStoreState'

interface SegmentFavoritesOptions {
  backgroundFavoritesId: CustomerBasedIdsBackgroundUpdateKey
  filterEventsListBySegmentId?: SportSegmentId
  /** Counts only without a segment id. */
  filterEventsListBySportlineType?: SportlineType
  /**
   * Holds `null` until the page has a list of its own.
   */
  eventsResponseForOptimisticCheck: HeldList
}

/** The customer's favourites within a segment page. */
export function useSegmentStoreFavoritesComposable({
  backgroundFavoritesId,
  filterEventsListBySegmentId: segmentId,
  filterEventsListBySportlineType: type,
  eventsResponseForOptimisticCheck,
}: SegmentFavoritesOptions) {
  const { isLoggedIn } = useIsLoggedIn()
  // Taken from the service and not from `favorites`, because the ids are needed before the list of
  // favourites is loaded.
  const { customerOptimisticFavoriteSportEventsIds, customerOptimisticFavoriteLeaguesIds } =
    useCustomerFavoritesService()

  function prepareEventsList(sports: readonly SportElement[]): readonly SportElement[] {
    // A segment keeps or drops a sport as a whole; the events inside it are not looked at.
    if (segmentId) return sports.filter(({ sport }) => sport.segment.id === segmentId)
    // A type sifts single events within the sports. With neither a segment nor a type, the same
    // array comes back.
    return type ? filterSportsListEvents(sports, (event) => event.type === type) : sports
  }

  // The filter goes in as a function, since there is no list to filter yet at this point.
  const favorites = useSportlineFavoritesStoreComposable({ backgroundFavoritesId, prepareEventsList })

  /** Judged by the page's own events: the favourites' own list is loaded only once their tab is open. */
  const hasFavoritesOptimistic = computed(() =>
    SportEventsResponseChangeUtils.isSomeIdsInList(eventsResponseForOptimisticCheck.value, {
      eventsIds: customerOptimisticFavoriteSportEventsIds.value,
      leaguesIds: customerOptimisticFavoriteLeaguesIds.value,
    }),
  )

  // The page store spreads `state` into what it returns, while the functions beside it go to the
  // requests composable. Moving a member from one group to the other changes who receives it.
  return {
    state: {
      favoriteEventsFullList: favorites.favoriteEventsFullList,
      favoriteEventsListForDisplay: favorites.favoriteEventsListForDisplay,
      favoriteSelectedRegionFamily: favorites.favoriteSelectedRegionFamily,
      setFavoriteSelectedRegionFamily: favorites.setFavoriteSelectedRegionFamily,
      hasFavoritesOptimistic,
      isFavoritesTabAvailable: createIsFavoritesTabAvailableRef(isLoggedIn, hasFavoritesOptimistic),
      customerOptimisticFavoriteSportEventsIds,
      customerOptimisticFavoriteLeaguesIds,
    },
    onInit: favorites.onInit,
    initialRequests: favorites.initialRequests,
    setBackgroundUpdateEnabled: favorites.setBackgroundUpdateEnabled,
  }
}
