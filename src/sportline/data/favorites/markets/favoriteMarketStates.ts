/*
 * Keeps favourite markets as maps from market type id to a boolean, with one such map for a
 * guest's stars. Changes replace the whole map, and a star that is turned off stays in it as
 * false.
 */
import { shallowRef } from 'vue'
import { reuseUnchanged } from '@/sportline/data/answers/reuseUnchanged'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'

/** By market type id. */
export type FavoriteMarketStates = Readonly<Partial<Record<string, boolean>>>

export interface FavoriteMarketToggle {
  marketTypeId: string
  state: boolean
}

export function getFavoriteMarketIdsFromMap(states: FavoriteMarketStates): string[] {
  // Entries that are off are left out: { 7: true, 9: false } gives ['7'].
  return Object.keys(states).filter((id) => states[id])
}

/** The two overlap only just after a login, when a guest's stars must stay on until they are saved. */
export function getOptimisticFavoriteMap(
  server: FavoriteMarketStates,
  pending: FavoriteMarketStates,
): FavoriteMarketStates {
  // The server's entry wins for an id in both maps, while one found only in the pending map stays.
  return { ...pending, ...server }
}

export function useFavoriteMarketStates() {
  const states = shallowRef<FavoriteMarketStates>({})

  function setFavoriteMarketState(id: string | number, isFavorite: boolean): void {
    // A new object is needed, as a shallow ref does not notice a change inside its value.
    states.value = { ...states.value, [id]: isFavorite }
  }

  /** These become the only favourites. */
  function updateFavoriteMarketIdsState(ids: readonly (string | number)[]): void {
    states.value = reuseUnchanged<FavoriteMarketStates>(states.value, Object.fromEntries(ids.map((id) => [id, true])))
  }

  return { states, setFavoriteMarketState, updateFavoriteMarketIdsState }
}

/** A guest's stars. */
export function usePendingFavoriteMarketsListStoreComposable() {
  const { isLoggedIn } = useIsLoggedIn()
  const { states, setFavoriteMarketState, updateFavoriteMarketIdsState } = useFavoriteMarketStates()

  function togglePendingState({ marketTypeId, state }: FavoriteMarketToggle): void {
    // After login a tap no longer changes the guest's map.
    if (!isLoggedIn.value) setFavoriteMarketState(marketTypeId, state)
  }

  return {
    pendingFavoriteMarketStates: states,
    togglePendingState,
    clearPendingStates: () => updateFavoriteMarketIdsState([]),
  }
}
