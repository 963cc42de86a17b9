/*
 * Holds the favourite leagues of whoever is using the site and toggles them. A guest's tap only
 * changes the pending list, which the background updates send after login. A customer's tap marks
 * the star at once, makes sure the server's list is known, sends the toggle and reloads the ids.
 * Login makes the list unknown and loads it, and logout empties everything.
 */
import { defineStore } from 'pinia'
import { watch } from 'vue'
import { toggleFavoriteLeagueRequest } from '@/sportline/data/queries/customerRequests'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import {
  type CustomerLeagueParameters,
  useFavoritesLeaguesEventsStoreComposable,
  useOptimisticFavoritesLeagues,
  usePendingToFavoriteLeaguesStoreComposable,
} from './favoriteLeaguesState'
import { useFavoriteLeaguesBackgroundUpdates } from './useFavoriteLeaguesBackgroundUpdates'

/** The customer's favourite leagues. Screens reach it through `useCustomerFavoritesService`. */
export const useCustomerLeaguesStore = defineStore('sportline-customer-leagues', () => {
  const { isLoggedIn } = useIsLoggedIn()
  const held = useFavoritesLeaguesEventsStoreComposable()
  const pending = usePendingToFavoriteLeaguesStoreComposable(held.customerLeaguesIds)
  const { switches, synchronizeLeaguesIds, whenPendingSendingEnds } = useFavoriteLeaguesBackgroundUpdates(held, pending)

  const unlessLoggedOut = useUnlessLoggedOut()

  const reloadIds = () => synchronizeLeaguesIds({ force: true, silent: true })

  /** While the star may be wrong about what the server has, a blind toggle could do the opposite of the tap. */
  async function ensureListed(wasPending: boolean): Promise<true> {
    // The sending has to end before the reload, or the ids could miss a league that is just being
    // added.
    if (wasPending) await whenPendingSendingEnds()
    if (wasPending || !held.customerLeaguesIds.value) await synchronizeLeaguesIds({ force: true })
    return true
  }

  async function toggleCustomerLeague(league: CustomerLeagueParameters): Promise<void> {
    if (!isLoggedIn.value) return pending.togglePendingLeague(league)

    const wasPending = pending.removePendingLeague(league)
    // A pending league already shows a star, so tapping it means removal even if the server does
    // not list it yet.
    const isRemoval = wasPending || pending.isListed(league.leagueId)
    // Marked before the first await, so the star turns with the tap.
    const unmark = pending.addLeagueIdToTogglePrepared(league.leagueId, isRemoval)
    try {
      // After a logout it would go to the next customer's leagues.
      if (!(await unlessLoggedOut(ensureListed(wasPending))) || pending.isListed(league.leagueId) !== isRemoval) return

      await toggleFavoriteLeagueRequest(league)
      await reloadIds()
    } finally {
      // Runs after the reload, when the list itself shows the new state, so the star does not
      // flicker. After a failure it turns the star back.
      unmark()
    }
  }

  function reset(): void {
    // Empty rather than null, because null means "not loaded yet", and a guest has nothing to
    // load.
    held.customerLeaguesIds.value = []
    held.rawFavoriteLeaguesEventsResponse.value = null
    pending.clearPendingLeagues()
    pending.clearPrepared()
  }

  if (!isLoggedIn.value) reset()
  onLogout(reset)
  watch(
    isLoggedIn,
    (isCustomer) => {
      if (!isCustomer) return
      // A guest's empty list says nothing about the customer.
      held.customerLeaguesIds.value = null
      void reloadIds()
    },
    { immediate: true },
  )

  return {
    ...held,
    ...switches,
    optimisticCustomerLeaguesIds: useOptimisticFavoritesLeagues(held, pending),
    pendingToFavoriteLeaguesList: pending.pendingToFavoriteLeaguesList,
    toggleCustomerLeague,
    initialRequests: reloadIds,
    synchronizeLeaguesIds,
  }
})
