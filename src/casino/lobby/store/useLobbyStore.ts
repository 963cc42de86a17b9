/*
 * Holds the lobbies and changes their sections in place when the customer marks, plays or clears
 * games. Loading and caching are left to the lobby cache; a change made here goes through all
 * lobbies it holds, not just the active one. Changes run inside `change` and loads inside
 * `keepThrough`, so an answer that was already on its way cannot bring back an older state. A
 * logout drops the recorded changes along with the personal games.
 */
import { defineStore } from 'pinia'
import { ref } from 'vue'
import { LobbyType } from '@/api/enums/casino'
import type { EgsGame } from '@/api/types/casino/games'
import type { LobbyInput } from '@/api/types/casino/lobby'
import { useEgsGamesStore } from '@/casino/lobby/catalog/useEgsGamesStore'
import { useEgsHistoryGamesStore } from '@/casino/lobby/catalog/useEgsHistoryGamesStore'
import { isPersonalEgsCategory } from '@/casino/lobby/data/EgsGamesCategoryId'
import { joinGames, withFavorite } from '@/casino/lobby/data/games'
import {
  isFavoriteLobbyItem,
  isHistoryLobbyItem,
  isLobbyAndGameOfSameType,
  isLobbyGamesItem,
  type LobbyGamesItem,
  type LobbyItem,
} from '@/casino/lobby/data/lobbyItems'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { createChangeLog } from '@/kernel/load/createChangeLog'
import { logger } from '@/kernel/logging/logger'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { askToConfirm } from '@/stores/dialogs/askDialog'
import { ModalWidth } from '@/stores/dialogs/dialogEnums'
import { useI18n } from '@/stores/i18n/useI18n'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { markFavorites } from './markFavorites'
import { createLobbyCacheKey, useLobbyCache } from './useLobbyCache'
import { useLobbyType } from './useLobbyType'

/**
 * The flags are left out because the cache fills them in for each request. Without a type, the
 * lobby of the current route is loaded.
 */
export type LoadLobbyOptions = Partial<Omit<LobbyInput, 'sportlineFlags'>>

/**
 * The cursor goes as well, or a further page of the old list could still be asked for.
 */
function empty(item: LobbyGamesItem): void {
  item.games = []
  item.next = null
}

function askToClearRecentGames(): Promise<boolean> {
  const { $t } = useI18n()
  return askToConfirm({
    width: ModalWidth.SMALL,
    title: $t('TOVU_REMOVE_RECENT_GAMES_MODAL_TITLE'),
    confirmMessage: $t('TOVU_REMOVE_RECENT_GAMES_MODAL_DESCRIPTION'),
    buttons: [{ label: $t('TOVU_REMOVE_RECENT_GAMES_MODAL_CONFIRM_BTN'), kind: ButtonKind.RED }],
  })
}

/** The lobbies by type, provider and category, kept in step with the customer's favourite and recent games. */
export const useLobbyStore = defineStore('lobby', () => {
  const gamesStore = useEgsGamesStore()
  const historyStore = useEgsHistoryGamesStore()
  const { lobbyType } = useLobbyType()
  const { getLobby, loadLobby, mustLoad, getAllItems } = useLobbyCache()
  const unlessLoggedOut = useUnlessLoggedOut()
  const { change, keepThrough, forget } = createChangeLog()

  const activeType = ref(LobbyType.SLOTS)
  const activeGroupId = ref<string>()
  const activeCategoryId = ref<string>()

  const getSections = (isWanted: (item: LobbyGamesItem) => boolean) =>
    getAllItems().filter(isLobbyGamesItem).filter(isWanted)

  function setActiveLobby(type: LobbyType, group?: string, category?: string): void {
    activeType.value = type
    activeGroupId.value = group
    activeCategoryId.value = category
  }

  /** Whether a visit must load it, also when it is the active lobby. */
  function isLobbyChanged(type: LobbyType, group?: string, category?: string): boolean {
    const activeKey = createLobbyCacheKey(activeType.value, activeGroupId.value, activeCategoryId.value)
    // The key is compared first: a lobby other than the active one is always due. The active one
    // is due only if it holds nothing and loads nothing, or was loaded for another visitor.
    return createLobbyCacheKey(type, group, category) !== activeKey || mustLoad(getLobby(type, group, category))
  }

  function markGames(ids: readonly string[], isFavorite: boolean): void {
    gamesStore.setFavorite(ids, isFavorite)
    const wanted = new Set(ids)
    // This only flips flags on games that are already in a list. Joining or leaving a favourites
    // section is done below.
    for (const item of getAllItems()) markFavorites(item, ({ id }) => wanted.has(id), isFavorite)

    // A section needs whole games, so an id that the games store does not know cannot be added to
    // the favourites.
    const known = [...wanted].flatMap((id) => gamesStore.getGameById(id) ?? [])
    for (const item of getSections(isFavoriteLobbyItem)) {
      // A live game goes to the favourites of live lobbies only, and a section that none of the
      // games fits is left untouched.
      const games = known.filter((game) => isLobbyAndGameOfSameType(game, item))
      if (games.length === 0) continue
      item.games = isFavorite
        ? joinGames(
            games.map((game) => withFavorite(game, true)),
            item.games,
          )
        : item.games.filter(({ id }) => !wanted.has(id))
    }
  }

  function setVisitedGame(game?: EgsGame | null): void {
    if (!game) return
    change(() => {
      for (const item of getSections(isHistoryLobbyItem)) {
        // The game moves to the front: playing B with A, B held gives B, A.
        if (isLobbyAndGameOfSameType(game, item)) item.games = joinGames([game], item.games)
      }
    })
    historyStore.updateHistoryGame(game)
  }

  // The games and the cursor are taken from the item before it is emptied, which is what makes the
  // way back possible.
  async function clearRecentGames({ category: { id }, games, next }: LobbyGamesItem): Promise<void> {
    // Matches by category, so the same section in another lobby is emptied and restored too.
    const ofCategory = ({ category }: LobbyGamesItem) => category.id === id
    change(() => getSections(ofCategory).forEach(empty))
    try {
      await unlessLoggedOut(historyStore.removeRecentGamesHandler(id))
    } catch (error) {
      change(() => {
        // What was played in the meantime stays in front of the restored games.
        for (const item of getSections(ofCategory)) Object.assign(item, { games: joinGames(item.games, games), next })
      })
      throw error
    }
  }

  /** Asks the customer first. */
  async function removeRecentGames(item: LobbyItem): Promise<void> {
    if (!isLobbyGamesItem(item)) return
    // A dialog that fails is logged here and does not reject the call.
    const isMeant = await askToClearRecentGames().catch((error: unknown) => logger.error(normalizeError(error)))
    if (isMeant) await clearRecentGames(item)
  }

  onLogout(() => {
    // Otherwise the last customer's changes could be applied to lobbies that load for the next
    // visitor.
    forget()
    getSections(({ category }) => isPersonalEgsCategory(category.id)).forEach(empty)
    for (const item of getAllItems()) markFavorites(item, () => true, false)
  })

  return {
    activeType,
    activeGroupId,
    activeCategoryId,
    // The route's type is read at the moment of the call, so the list returned stays with that
    // lobby when the route changes.
    getLobbyItems: (type?: LobbyType, group?: string, category?: string) =>
      getLobby(type ?? lobbyType.value, group, category).items,
    getIsLoading: (type: LobbyType, group?: string, category?: string) => getLobby(type, group, category).isLoading,
    /** "failed" only while nothing is held, which tells a lobby that did not come from one without games. */
    getLobbyStatus: (type: LobbyType, group?: string, category?: string) => getLobby(type, group, category).load.status,
    loadLobbyItems: (options: LoadLobbyOptions = {}) =>
      keepThrough(loadLobby({ ...options, type: options.type ?? lobbyType.value })),
    setActiveLobby,
    isLobbyChanged,
    /** For any other answer that brings games: a heart that is pressed while it is on its way outlasts it. */
    keepThrough,
    /** Also in the games store. */
    setFavorite: (ids: readonly string[], isFavorite: boolean) => change(() => markGames(ids, isFavorite)),
    setVisitedGame,
    removeRecentGames,
  }
})
