import { useEgsApi } from '@/casino/lobby/data/useEgsApi'
import { useEgsGamesStore } from '@/casino/lobby/catalog/useEgsGamesStore'
import { useLobbyStore } from '@/casino/lobby/store/useLobbyStore'
import { computed, shallowRef, watch } from 'vue'
import type { EgsGame, EgsGameUrlInput } from '@/api/types/casino/games'
import { useLoad } from '@/kernel/load/useLoad'
import type { EgsStartGameData, StartEgsGameInput } from '@/api/types/casino/start'

/** One game, named by its address, and the answer to its latest start. Each caller has a holder of its own. */
export function useActiveGameData() {
  const api = useEgsApi()
  const gamesStore = useEgsGamesStore()
  const lobbyStore = useLobbyStore()

  const address = shallowRef<EgsGameUrlInput>()
  const activeGame = computed(
    () => address.value && gamesStore.getGameByUrl(address.value.groupUrl, address.value.gameUrl).value,
  )
  const start = useLoad(api.startGame, { rejects: true })

  function loadGameByUrl(groupUrl: string, gameUrl: string): Promise<EgsGame> {
    return gamesStore.loadGame(() => api.getGameByUrl({ gameUrl, groupUrl }))
  }

  /** From the catalogue or else from the server. The active game stays as it is. */
  async function findGameByUrl(groupUrl: string, gameUrl: string): Promise<EgsGame> {
    return gamesStore.getGameByUrl(groupUrl, gameUrl).value ?? loadGameByUrl(groupUrl, gameUrl)
  }

  async function setActiveUrl(groupUrl: string, gameUrl: string): Promise<void> {
    address.value = { groupUrl, gameUrl }
    await findGameByUrl(groupUrl, gameUrl)
  }

  async function loadGameById(id: string): Promise<void> {
    const game = await gamesStore.loadGameById(id)
    if (game) await setActiveUrl(game.group.url, game.url)
  }

  async function reloadActiveGame(): Promise<void> {
    if (activeGame.value) await loadGameByUrl(activeGame.value.group.url, activeGame.value.url)
  }

  /** Gives the start data, or nothing when a newer start, another game or `clearStartGameData` came in between. */
  async function startGame(options: StartEgsGameInput, isVpnGame = false): Promise<EgsStartGameData | undefined> {
    const data = await start.load(options, isVpnGame)
    if (data) lobbyStore.setVisitedGame(activeGame.value)
    return data
  }

  watch(() => activeGame.value?.id, start.reset, { flush: 'sync' })

  return {
    activeGame,
    startGameData: start.data,
    isStartGameLoading: start.isPending,
    findGameByUrl,
    setActiveUrl,
    loadGameById,
    reloadActiveGame,
    resetActiveGame: () => void (address.value = undefined),
    startGame,
    /** Also drops a start that is under way. */
    clearStartGameData: start.reset,
    getGameById: api.getGameById,
  }
}
