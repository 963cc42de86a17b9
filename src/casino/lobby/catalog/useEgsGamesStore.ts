import { defineStore } from 'pinia'
import { type ShallowRef, shallowRef } from 'vue'
import type { EgsGame } from '@/api/types/casino/games'
import { withFavorite } from '@/casino/lobby/data/games'
import { useEgsApi } from '@/casino/lobby/data/useEgsApi'
import { createChangeLog } from '@/kernel/load/createChangeLog'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'

type GameHolder = ShallowRef<EgsGame | undefined>

/** Every game that has been seen. Each has a holder of its own, so a change wakes only those who read that game. */
export const useEgsGamesStore = defineStore('egs-games', () => {
  const api = useEgsApi()
  const unlessLoggedOut = useUnlessLoggedOut()
  const { change, keepThrough, forget } = createChangeLog()
  const byUrl = new Map<string, GameHolder>()
  const byId = new Map<string, GameHolder>()

  function holderOf(groupUrl: string, gameUrl: string): GameHolder {
    // Both names may hold hyphens, or any other sign that could join them.
    const key = JSON.stringify([groupUrl, gameUrl])
    const holder = byUrl.get(key) ?? shallowRef()
    byUrl.set(key, holder)
    return holder
  }

  function updateGames(games: readonly EgsGame[]): void {
    for (const game of games) {
      const holder = holderOf(game.group.url, game.url)
      holder.value = game
      byId.set(game.id, holder)
    }
  }

  function getGameById(id: string): EgsGame | undefined {
    const game = byId.get(id)?.value
    // Another game may have taken its address over.
    return game?.id === id ? game : undefined
  }

  function markGames(ids: Iterable<string>, isFavorite: boolean): void {
    for (const id of ids) {
      const game = getGameById(id)
      if (game) updateGames([withFavorite(game, isFavorite)])
    }
  }

  /** Asks again after a logout: the first answer tells whether the game is a favourite of the customer who has left. */
  async function requestGame<Game extends EgsGame | null>(request: () => Promise<Game>): Promise<Game> {
    const game = await unlessLoggedOut(request())
    if (game === undefined) return requestGame(request)
    if (game) updateGames([game])
    return game
  }

  const loadGame = <Game extends EgsGame | null>(request: () => Promise<Game>) => keepThrough(requestGame(request))

  onLogout(() => {
    forget()
    markGames(byId.keys(), false)
  })

  return {
    updateGames,
    /** Empty until the game arrives. */
    getGameByUrl: (groupUrl: string, gameUrl: string): Readonly<GameHolder> => holderOf(groupUrl, gameUrl),
    getGameById,
    setFavorite: (ids: readonly string[], isFavorite: boolean) => change(() => markGames(ids, isFavorite)),
    loadGame,
    loadGameById: (id: string) => loadGame(() => api.getGameById(id)),
  }
})
