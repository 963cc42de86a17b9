/*
 * Joins the waiting stars, the server's answers and their polling into one store, and adds the
 * toggle. A guest's tap changes only a local list, while a customer's tap goes to the server and
 * is followed by a new load of the ids. Login triggers that load as well, and logout empties the
 * lists.
 */
import { defineStore } from 'pinia'
import { watch } from 'vue'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { type IdState, useOptimisticFavoriteIds } from '@/sportline/data/favorites/optimisticIds'
import { addFavoriteEventsRequest, removeFavoriteEventRequest } from '@/sportline/data/queries/customerRequests'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useFavoritesEventsStoreComposable, usePendingToFavoriteEventsStoreComposable } from './favoriteEventsState'
import { useFavoriteEventsBackgroundUpdatesStoreComposable } from './useFavoriteEventsBackgroundUpdatesStoreComposable'

/** The customer's favourite events. Screens reach it through `useCustomerFavoritesService`. */
export const useFavoritesEventsStore = defineStore('sportline-favorite-events', () => {
  const { isLoggedIn } = useIsLoggedIn()
  const pending = usePendingToFavoriteEventsStoreComposable()
  const held = useFavoritesEventsStoreComposable()
  const updates = useFavoriteEventsBackgroundUpdatesStoreComposable(held, pending)
  const { optimisticFavoriteIdsList } = useOptimisticFavoriteIds({
    ...pending,
    pendingIds: pending.pendingToFavoritesList,
    favoritesIdsList: held.favoritesIdsList,
  })

  async function initialRequests(): Promise<void> {
    await updates.fetchFavoriteEventsIdsList()
  }

  async function toggleCustomerSportEvent({ id, state }: IdState): Promise<void> {
    // Also for a customer: a star from before the login may still be waiting to be sent.
    if (!state) pending.removeFromPendingToFavoritesList(id)
    // For a guest nothing is sent; the star waits in the pending list until a login.
    if (!isLoggedIn.value) {
      if (state) pending.addPendingToFavoritesList(id)
      return
    }

    const eventId = Number.parseInt(id, 10)
    // Marks the change as under way before the request, so that the optimistic list can show it at
    // once.
    pending.setPreparedState(!state, { id, state: true })
    try {
      await (state ? addFavoriteEventsRequest({ eventIds: [eventId] }) : removeFavoriteEventRequest({ eventId }))
      // The ids are loaded before the mark is lifted, so the star does not flicker back in
      // between. There is no `catch`: a failure lifts the mark and still reaches the caller.
      await updates.fetchFavoriteEventsIdsList()
    } finally {
      pending.setPreparedState(!state, { id, state: false })
    }
  }

  // Does not run for a customer who is already logged in at setup; `initialRequests` is returned
  // for that.
  watch(isLoggedIn, (isCustomer) => isCustomer && void initialRequests())
  onLogout(() => {
    pending.clearPendingToFavoritesList()
    pending.clearPrepared()
    // The ids become an empty list, while the events go back to null, so the next customer waits
    // for a first answer.
    held.setFavoritesIdsList([])
    held.setRawFavoriteEventsResponse(null)
  })
  useEventsBus().on(BusEvent.NEW_BET_HAS_BEEN_PLACED, () => void updates.fetchFavoriteEventsIdsList(true))

  return {
    ...held,
    ...pending,
    ...updates,
    optimisticFavoritesSportEventsIdsList: optimisticFavoriteIdsList,
    initialRequests,
    toggleCustomerSportEvent,
  }
})
