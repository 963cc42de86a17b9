/*
 * Keeps the customer's recently played games and passes loaded ones on to the games store, so that
 * they can be found there by id and address.
 */
import { defineStore } from 'pinia'
import { LobbyType } from '@/api/enums/casino'
import type { EgsGame } from '@/api/types/casino/games'
import { EgsGamesCategoryId } from '@/casino/lobby/data/EgsGamesCategoryId'
import { joinGames } from '@/casino/lobby/data/games'
import { useEgsApi } from '@/casino/lobby/data/useEgsApi'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { useEgsGamesStore } from './useEgsGamesStore'

/** The games that were played last, newest first. */
export const useEgsHistoryGamesStore = defineStore('egs-history-games', () => {
  const api = useEgsApi()
  const gamesStore = useEgsGamesStore()
  const history = useCustomerLoad(
    async () => (await api.getGames({ type: LobbyType.SLOTS, category: EgsGamesCategoryId.HISTORY_GAMES }, true)).games,
    { initial: [] },
  )

  async function loadHistoryGames(): Promise<void> {
    // A refresh that brings nothing counts as an empty list here and leaves the games store as it
    // is.
    gamesStore.updateGames((await history.refresh()) ?? [])
  }

  return {
    games: history.data,
    loadHistoryGames,
    // Moves a replayed game to the front without doubling it: B played after [A, B, C] gives [B,
    // A, C].
    updateHistoryGame: (game: EgsGame) => history.set(joinGames([game], history.data.value)),
    removeRecentGamesHandler: (category: string) => api.removeRecentGames(category),
  }
})
