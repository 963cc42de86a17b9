/*
 * Adds and removes favourites for customers and collects the ids that guests mark. For a customer,
 * the flag is set through the lobby store first, then the request goes out, and a failure turns
 * the flag back. A login sends the collected ids through the same path.
 */
import type { RequestOptions } from '@/api/graphql/requestOptions'
import { useEgsApi } from '@/casino/lobby/data/useEgsApi'
import { sendAndCheck } from '@/stores/press/sendAndCheck'
import { defineStore } from 'pinia'
import { ref, watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { addFavoriteGame, addFavoriteGameV2, removeFavoriteGame } from '@/api/operations/casino/myGames'
import type { EgsGame } from '@/api/types/casino/games'
import { useLobbyStore } from '@/casino/lobby/store/useLobbyStore'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

/** A mark shows at once, and goes back if the server refuses. A guest's marks wait for the login. */
export const useEgsFavoriteGamesStore = defineStore('egs-favorite-games', () => {
  const api = useEgsApi()
  const { setFavorite } = useLobbyStore()
  const siteConfig = useSiteConfigStore()
  const { isLoggedIn } = useIsLoggedIn()
  const unlessLoggedOut = useUnlessLoggedOut()
  // A set, so a game that a guest marks twice is sent once.
  const pendingIds = new Set<string>()
  /** The game for which the server asks to point to the favourites in the app. */
  const pendingToAppSnackbar = ref<string | null>(null)

  async function change<Answer>(
    ids: readonly string[],
    isFavorite: boolean,
    send: (travel: RequestOptions) => Promise<Answer>,
  ) {
    setFavorite(ids, isFavorite)
    // Asks the server for the first id alone and takes its flag as the sign for the whole list.
    const isDone = async () => !!(await api.getGameById(ids[0] ?? ''))?.isFavorite === isFavorite
    try {
      return await unlessLoggedOut(sendAndCheck(send, isDone))
    } catch (error) {
      setFavorite(ids, !isFavorite)
      // Thrown on after the flag is turned back, so the caller still learns of the failure.
      throw error
    }
  }

  async function addFavoriteGames(ids: readonly string[]): Promise<void> {
    if (!isLoggedIn.value) {
      for (const id of ids) pendingIds.add(id)
    } else if (siteConfig.isSnackbarToAppEnabled) {
      const answer = await change(ids, true, (travel) =>
        addFavoriteGameV2(useGraphqlClient(), { options: { ids } }, travel),
      )
      // The hint names one game, so it is set only when a single id was added. The answer may be
      // undefined, as after a logout.
      if (answer?.showToAppSnackbar && ids.length === 1) pendingToAppSnackbar.value = ids[0] ?? null
    } else {
      await change(ids, true, (travel) => addFavoriteGame(useGraphqlClient(), { options: { ids } }, travel))
    }
  }

  async function removeFavoriteGames(ids: readonly string[]): Promise<void> {
    await change(ids, false, (travel) => removeFavoriteGame(useGraphqlClient(), { options: { ids } }, travel))
  }

  const clearToAppSnackbar = () => void (pendingToAppSnackbar.value = null)

  watch(isLoggedIn, () => {
    if (!isLoggedIn.value || pendingIds.size === 0) return
    // The ids are copied before the set is cleared. The login is already in force here, so the
    // call sends them instead of collecting them again.
    void addFavoriteGames([...pendingIds])
    pendingIds.clear()
  })
  onLogout(clearToAppSnackbar)

  return {
    pendingToAppSnackbar,
    clearToAppSnackbar,
    addFavoriteGames,
    removeFavoriteGames,
    // Goes by the flag on the record passed in, not by a fresh look at the store.
    toggleFavoriteGame: ({ id, isFavorite }: EgsGame) => (isFavorite ? removeFavoriteGames : addFavoriteGames)([id]),
  }
})
