/*
 * Refreshes the jackpot amounts of lobby items in place. The ids of the games with a jackpot go
 * out in one request, and the answer goes both to the games store and into the items' own lists.
 * The whole run is handed to the lobby store's `keepThrough`.
 */
import { defineStore } from 'pinia'
import type { EgsGame, EgsMoney } from '@/api/types/casino/games'
import { useEgsGamesStore } from '@/casino/lobby/catalog/useEgsGamesStore'
import { isLobbyGamesItem, type LobbyItem } from '@/casino/lobby/data/lobbyItems'
import { useEgsGetGamesApi } from '@/casino/lobby/data/useEgsGetGamesApi'
import { useLobbyStore } from '@/casino/lobby/store/useLobbyStore'
import { useUnlessLoggedOut } from '@/stores/auth/logoutHooks'

export function getJackpotGameIdsFromLobbyItems(items: readonly LobbyItem[]): string[] {
  const games = items.filter(isLobbyGamesItem).flatMap((item) => item.games.filter(({ jackpot }) => jackpot))
  // A game may stand in several sections; the set leaves its id once, in the order of first
  // appearance.
  return [...new Set(games.map(({ id }) => id))]
}

/** The same record while the amount is the same, so that its tile is not drawn again. */
function withAmount(game: EgsGame, amount?: EgsMoney): EgsGame {
  const held = game.jackpot?.amount
  // A game that the answer leaves out, or returns without a jackpot, has no `amount` here and
  // keeps the one it had.
  if (!held || !amount || (held.value === amount.value && held.currency === amount.currency)) return game
  return { ...game, jackpot: { amount: { ...held, ...amount } } }
}

export const useLobbyJackpotsStore = defineStore('lobby-jackpots', () => {
  const { getGames } = useEgsGetGamesApi()
  const gamesStore = useEgsGamesStore()
  const { keepThrough } = useLobbyStore()
  const unlessLoggedOut = useUnlessLoggedOut()

  async function updateAmounts(items: readonly LobbyItem[]): Promise<void> {
    const gameIds = getJackpotGameIdsFromLobbyItems(items)
    if (gameIds.length === 0) return
    const answer = await unlessLoggedOut(getGames({ gameIds }, true))
    if (!answer) return

    gamesStore.updateGames(answer.games)
    const amounts = new Map(answer.games.map(({ id, jackpot }) => [id, jackpot?.amount]))
    for (const item of items.filter(isLobbyGamesItem)) {
      const held = item.games
      const games = held.map((game) => withAmount(game, amounts.get(game.id)))
      // An unchanged game is the same record, so comparing by identity tells whether the list has
      // to be replaced at all.
      if (games.some((game, index) => game !== held[index])) item.games = games
    }
  }

  return { updateLobbyJackpotGamesAmount: (items: readonly LobbyItem[]) => keepThrough(updateAmounts(items)) }
})
