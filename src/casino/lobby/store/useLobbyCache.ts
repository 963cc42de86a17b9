import { computed, nextTick, ref, shallowReactive, watch } from 'vue'
import { LobbyType } from '@/api/enums/casino'
import type { LobbyInput } from '@/api/types/casino/lobby'
import { useEgsGamesStore } from '@/casino/lobby/catalog/useEgsGamesStore'
import { isEgsTopWinnersCategory } from '@/casino/lobby/data/EgsGamesCategoryId'
import { isLobbySportlineTopMatchItem, type LobbyItem } from '@/casino/lobby/data/lobbyItems'
import { useEgsApi } from '@/casino/lobby/data/useEgsApi'
import { useLobbySportlineEvents } from '@/casino/lobby/data/useLobbySportlineEvents'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import { useLoad } from '@/kernel/load/useLoad'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'

export function createLobbyCacheKey(type: LobbyType, group?: string, category?: string): string {
  return `${type}-${group ?? ''}-${category ?? ''}`
}

const NOBODY = -1
const isGamePageType = (type: LobbyType) => type === LobbyType.SLOTS_GAME_PAGE || type === LobbyType.LIVE_GAME_PAGE

/** The lobbies, for the life of the page. Every load asks the server; what is held only decides what shows meanwhile. */
export function useLobbyCache() {
  const api = useEgsApi()
  const gamesStore = useEgsGamesStore()
  const { sportlineFlags, parseSportlineSettings, onGlobalSportlineEventsInit } = useLobbySportlineEvents()
  const lobbies = new Map<string, ReturnType<typeof createLobby>>()
  /** Another one after each login and logout. The server makes a lobby for whoever asks. */
  let visitor = 0
  watch(useIsLoggedIn().isLoggedIn, () => (visitor += 1), { flush: 'sync' })

  async function fetchLobby(options: LobbyInput, silent: boolean) {
    const { items, games } = await api.getLobby(
      { ...options, sportlineFlags: sportlineFlags.value.join(',') || undefined },
      { sportEventDetails: parseSportlineSettings.value },
      silent,
    )
    return { items: items.map((item): LobbyItem => shallowReactive(item)), games }
  }

  function createLobby() {
    const load = useLoad(fetchLobby, { rejects: true })
    const showsHeldItems = ref(false)
    return {
      load,
      showsHeldItems,
      items: computed((): readonly LobbyItem[] => load.data.value?.items ?? []),
      isLoading: computed(() => load.isPending.value && !showsHeldItems.value),
      /** Who has asked for it last. */
      visitor: NOBODY,
    }
  }

  function getLobby(...address: Parameters<typeof createLobbyCacheKey>) {
    const key = createLobbyCacheKey(...address)
    const lobby = lobbies.get(key) ?? createLobby()
    lobbies.set(key, lobby)
    return lobby
  }

  async function loadLobby(options: LobbyInput): Promise<void> {
    const held = getLobby(options.type, options.group, options.category)
    const { load, items, showsHeldItems } = held
    held.visitor = visitor
    const hadItems = items.value.length > 0
    showsHeldItems.value = hadItems && isGamePageType(options.type)
    // A short flash of the loading state lets the page change before the held sections are drawn.
    if (hadItems && !isEgsTopWinnersCategory(options.category)) {
      void nextTick()
        .then(() => nextAnimationFrame())
        .then(() => (showsHeldItems.value = true))
    }

    const lobby = await (hadItems ? load.refresh(options, true) : load.load(options, false)).catch((error: unknown) => {
      // What is still held may have been made for the visitor before.
      held.visitor = NOBODY
      throw error
    })
    if (!lobby) return
    if (lobby.items.some(isLobbySportlineTopMatchItem)) onGlobalSportlineEventsInit()
    gamesStore.updateGames(lobby.games)
  }

  // What is on its way holds the last customer's games.
  onLogout(() => lobbies.forEach(({ load }) => load.cancel()))

  /** Nothing shows and nothing is on its way, or it was made for another visitor. */
  function mustLoad({ items, load, visitor: asker }: ReturnType<typeof getLobby>): boolean {
    return asker !== visitor || (items.value.length === 0 && !load.isPending.value)
  }

  return { getLobby, loadLobby, mustLoad, getAllItems: () => [...lobbies.values()].flatMap(({ items }) => items.value) }
}
