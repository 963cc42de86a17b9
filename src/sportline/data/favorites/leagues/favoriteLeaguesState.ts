import { type Ref, shallowRef } from 'vue'
import type { ResolvedEventsResponse } from '@/sportline/data/answers/reuseEventsResponse'
import {
  type IdList,
  useOptimisticFavoriteIds,
  usePendingToFavoriteStoreComposable,
} from '@/sportline/data/favorites/optimisticIds'

export interface CustomerLeagueParameters {
  sportId: string
  leagueId: string
}

export function isAddToCustomerLeaguesParametersEquals(
  a: CustomerLeagueParameters,
  b: CustomerLeagueParameters,
): boolean {
  return a.leagueId === b.leagueId && a.sportId === b.sportId
}

/** What the server last answered. Both are null until they are loaded. */
export function useFavoritesLeaguesEventsStoreComposable() {
  return {
    customerLeaguesIds: shallowRef<IdList | null>(null),
    /** False after a load that failed. */
    rawFavoriteLeaguesEventsResponse: shallowRef<ResolvedEventsResponse | null | false>(null),
  }
}

/** What the customer has tapped and the server does not list yet. */
export function usePendingToFavoriteLeaguesStoreComposable(customerLeaguesIds: Readonly<Ref<IdList | null>>) {
  const prepared = usePendingToFavoriteStoreComposable()
  /** A guest's stars. They stay here after login until the server lists them all. */
  const list = shallowRef<readonly CustomerLeagueParameters[]>([])

  const isListed = (leagueId: string) => !!customerLeaguesIds.value?.includes(leagueId)

  /** Tells whether the league was pending. */
  function removePendingLeague(league: CustomerLeagueParameters): boolean {
    const rest = list.value.filter((other) => !isAddToCustomerLeaguesParametersEquals(other, league))
    if (rest.length === list.value.length) return false
    list.value = rest
    prepared.setPrepareToAddState({ id: league.leagueId, state: false })
    return true
  }

  function togglePendingLeague(league: CustomerLeagueParameters): void {
    if (!removePendingLeague(league)) list.value = [...list.value, league]
  }

  /** Gives the pending leagues that are still to be sent. A toggle would remove those that the server lists. */
  function setupPendingLeagues(): CustomerLeagueParameters[] {
    const unlisted = list.value.filter(({ leagueId }) => !isListed(leagueId))
    for (const { leagueId } of unlisted) prepared.setPrepareToAddState({ id: leagueId, state: true })
    return unlisted
  }

  function clearPendingLeagues(): void {
    for (const { leagueId } of list.value) prepared.setPrepareToAddState({ id: leagueId, state: false })
    list.value = []
  }

  /** Turns the star at once, and gives the function that takes the mark back. */
  function addLeagueIdToTogglePrepared(id: string, isRemove: boolean): () => void {
    prepared.setPreparedState(isRemove, { id, state: true })
    return () => prepared.setPreparedState(isRemove, { id, state: false })
  }

  return {
    ...prepared,
    pendingToFavoriteLeaguesList: list,
    isListed,
    removePendingLeague,
    togglePendingLeague,
    setupPendingLeagues,
    clearPendingLeagues,
    addLeagueIdToTogglePrepared,
  }
}

export type HeldFavoriteLeagues = ReturnType<typeof useFavoritesLeaguesEventsStoreComposable>
export type PendingFavoriteLeagues = ReturnType<typeof usePendingToFavoriteLeaguesStoreComposable>

export function useOptimisticFavoritesLeagues(held: HeldFavoriteLeagues, pending: PendingFavoriteLeagues) {
  return useOptimisticFavoriteIds({
    ...pending,
    pendingIds: () => pending.pendingToFavoriteLeaguesList.value.map(({ leagueId }) => leagueId),
    favoritesIdsList: held.customerLeaguesIds,
  }).optimisticFavoriteIdsList
}
