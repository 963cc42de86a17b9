import { defineStore } from 'pinia'
import { watch } from 'vue'
import { toggleFavoriteLeagueRequest } from '@/sportline/data/queries/customerRequests'
import { onLogout } from '@/stores/auth/logoutHooks'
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

  const reloadIds = () => synchronizeLeaguesIds({ force: true, silent: true })

  async function sendToggle(league: CustomerLeagueParameters): Promise<void> {
    await toggleFavoriteLeagueRequest(league)
    await reloadIds()
  }

  /** A pending league wears a star whether or not the server has it yet, and a blind toggle could add it. */
  async function withdraw(league: CustomerLeagueParameters): Promise<void> {
    await whenPendingSendingEnds()
    await reloadIds()
    if (pending.isListed(league.leagueId)) await sendToggle(league)
  }

  async function toggleCustomerLeague(league: CustomerLeagueParameters): Promise<void> {
    if (!isLoggedIn.value) return pending.togglePendingLeague(league)

    const wasPending = pending.removePendingLeague(league)
    const unmark = pending.addLeagueIdToTogglePrepared(league.leagueId, wasPending || pending.isListed(league.leagueId))
    try {
      await (wasPending ? withdraw(league) : sendToggle(league))
    } finally {
      unmark()
    }
  }

  function reset(): void {
    held.customerLeaguesIds.value = []
    held.rawFavoriteLeaguesEventsResponse.value = null
    pending.clearPendingLeagues()
    pending.clearPrepared()
  }

  if (!isLoggedIn.value) reset()
  onLogout(reset)
  watch(isLoggedIn, (isCustomer) => isCustomer && void reloadIds(), { immediate: true })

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
