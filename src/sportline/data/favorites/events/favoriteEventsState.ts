/*
 * Holds the state of the favourite events in two parts: what waits to be sent, and what the server
 * has answered. Both sit in shallow refs, so a change is seen only when a whole new value is
 * assigned. The setters for server data first merge the answer with the held value, which keeps
 * unchanged records the same.
 */
import { computed, shallowRef } from 'vue'
import { type ResolvedEventsResponse, reuseEventsResponse } from '@/sportline/data/answers/reuseEventsResponse'
import { reuseUnchanged } from '@/sportline/data/answers/reuseUnchanged'
import { type IdList, usePendingToFavoriteStoreComposable } from '@/sportline/data/favorites/optimisticIds'
import type { AnySportEventsResponse } from '@/sportline/data/wire/envelopes'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'

/** What the customer has tapped and the server does not list yet. */
export function usePendingToFavoriteEventsStoreComposable() {
  /** A guest's stars, which are sent after login. */
  const pendingToFavoritesList = shallowRef<IdList>([])

  function addPendingToFavoritesList(id: string): void {
    // A new array is assigned because pushing into the old one would not notify a shallow ref.
    pendingToFavoritesList.value = [...pendingToFavoritesList.value, id]
  }

  function removeFromPendingToFavoritesList(id: string): void {
    pendingToFavoritesList.value = pendingToFavoritesList.value.filter((other) => other !== id)
  }

  function clearPendingToFavoritesList(): void {
    pendingToFavoritesList.value = []
  }

  return {
    ...usePendingToFavoriteStoreComposable(),
    pendingToFavoritesList,
    addPendingToFavoritesList,
    removeFromPendingToFavoritesList,
    clearPendingToFavoritesList,
  }
}

/** What the server last answered. Both lists are null until they are loaded. */
export function useFavoritesEventsStoreComposable() {
  const { isLoggedIn } = useIsLoggedIn()
  const favoritesIdsList = shallowRef<IdList | null>(null)
  const rawFavoriteEventsResponse = shallowRef<ResolvedEventsResponse | null>(null)

  function setFavoritesIdsList(ids: IdList): void {
    // An equal list leaves the held array in place, so watchers of the ids do not run after a
    // quiet load.
    favoritesIdsList.value = reuseUnchanged(favoritesIdsList.value, ids)
  }

  function setRawFavoriteEventsResponse(answer: AnySportEventsResponse | null): void {
    // Null empties the store, while an answer is merged into the one held before it.
    rawFavoriteEventsResponse.value = answer && reuseEventsResponse(rawFavoriteEventsResponse.value, answer)
  }

  // The loaded flag is true at once for a guest, for whom no events are fetched. For a customer it
  // waits for the first answer.
  return {
    favoritesIdsList,
    rawFavoriteEventsResponse,
    isFavoritesEventsListLoaded: computed(() => !isLoggedIn.value || rawFavoriteEventsResponse.value !== null),
    setFavoritesIdsList,
    setRawFavoriteEventsResponse,
  }
}

export type PendingFavoriteEvents = ReturnType<typeof usePendingToFavoriteEventsStoreComposable>
export type HeldFavoriteEvents = ReturnType<typeof useFavoritesEventsStoreComposable>
