/*
 * Joins two sources of starred market types: the server's list for a customer, and the pending
 * stars that a guest has tapped. Consumers read one merged map and call one toggle, which picks
 * the source by login state. Login hands the pending stars to the server and then clears them,
 * logout empties both sources, and a poll refreshes the server's list in between. With the feature
 * off in the site config the map is empty and toggles do nothing.
 */
import { defineStore } from 'pinia'
import { computed, watch } from 'vue'
import { computedByContent } from '@/sportline/data/answers/computedByContent'
import { useFavoriteMarketsSportlineUpdateTimeout } from '@/sportline/data/polling/pageUpdateTimeouts'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useSyncState } from '@/stores/sync/useSyncState'
import {
  type FavoriteMarketStates,
  type FavoriteMarketToggle,
  getFavoriteMarketIdsFromMap,
  getOptimisticFavoriteMap,
  usePendingFavoriteMarketsListStoreComposable,
} from './favoriteMarketStates'
import { useFavoriteMarketsListStoreComposable } from './useFavoriteMarketsListStoreComposable'

/** The starred market types: kinds of market across all events, which the event page lists first. */
export const useFavoriteMarketsStore = defineStore('sportline-favorite-markets', () => {
  const siteConfig = useSiteConfigStore()
  const { isLoggedIn } = useIsLoggedIn()
  const server = useFavoriteMarketsListStoreComposable()
  const pending = usePendingFavoriteMarketsListStoreComposable()

  const isFavoriteMarketsEnabled = computed(() => !!siteConfig.sportLineBlock?.customerFavoriteMarketsEnabled)
  const isSynced = () => isFavoriteMarketsEnabled.value && isLoggedIn.value

  const optimisticFavoriteMarketStates = computedByContent((): FavoriteMarketStates =>
    isFavoriteMarketsEnabled.value
      ? getOptimisticFavoriteMap(server.favoriteMarketStates.value, pending.pendingFavoriteMarketStates.value)
      : {},
  )

  async function toggleState(toggle: FavoriteMarketToggle): Promise<void> {
    if (!isFavoriteMarketsEnabled.value) return
    if (isLoggedIn.value) await server.toggleState(toggle)
    else pending.togglePendingState(toggle)
  }

  /** With nothing pending, this is the customer's first load. */
  async function savePendingStates(): Promise<void> {
    // The watch also fires at logout and at creation for a guest, where there is nothing to send.
    if (!isSynced()) return
    try {
      await server.bulkAddFavorites(getFavoriteMarketIdsFromMap(pending.pendingFavoriteMarketStates.value))
    } finally {
      // Cleared after the save, so that the stars stay lit while the requests run, and also when
      // the load failed. After a logout in the meantime the pending list belongs to the next guest
      // and is left alone.
      if (isLoggedIn.value) pending.clearPendingStates()
    }
  }

  // Immediate, because the store may be created when the customer is already logged in.
  watch(isLoggedIn, () => void savePendingStates(), { immediate: true })
  onLogout(() => {
    server.clearFavoriteStates()
    pending.clearPendingStates()
  })
  useSyncState(
    () => isSynced() && server.fetchFavoriteMarketIds({ silent: true }),
    useFavoriteMarketsSportlineUpdateTimeout().timeout,
    { disableLoginLogoutHandlers: true },
  )

  return { isFavoriteMarketsEnabled, optimisticFavoriteMarketStates, toggleState }
})
