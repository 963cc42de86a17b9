/*
 * Loads further pages of games and top winners into lobby items. Both loaders follow the same
 * path: they return early if the item is busy or has nothing to load, build the request from the
 * item's next page, and let loadPage run it and apply the answer. The results are written into the
 * item that was passed in, and the games also go to the games store. Winners can moreover be
 * replaced by those of another period.
 */
import { EgsTopWinnersGameType, type EgsTopWinnersFilter } from '@/api/enums/casino'
import { useEgsGamesStore } from '@/casino/lobby/catalog/useEgsGamesStore'
import { joinGames } from '@/casino/lobby/data/games'
import type { LobbyGamesItem, LobbyWinnersItem } from '@/casino/lobby/data/lobbyItems'
import { isJackpotWidget, isSquareImagesWidget } from '@/casino/lobby/data/lobbyWidgets'
import { useEgsApi } from '@/casino/lobby/data/useEgsApi'
import { loadPage } from '@/kernel/load/loadPage'
import { useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useLobbyStore } from './useLobbyStore'
import { getLobbyTypeByCategoryGamesType } from './useLobbyType'

/**
 * The item is changed in place, so it must be the one that the lobby shows and not a copy.
 */
export interface GamesPageRequest {
  lobbyItem: LobbyGamesItem
  groupId?: string
  isAllTab?: boolean
  excludeGameIds?: readonly string[]
}

export interface WinnersPageRequest {
  lobbyItem: LobbyWinnersItem
  /** Another period. */
  filter?: EgsTopWinnersFilter
  /** The answer takes the place of the winners that are held. */
  isReplace?: boolean
}

export function useLoadMoreLobbyItemGames() {
  const api = useEgsApi()
  const gamesStore = useEgsGamesStore()
  const { keepThrough } = useLobbyStore()
  const unlessLoggedOut = useUnlessLoggedOut()

  /** Does nothing for an item that is loading or complete. */
  async function loadMoreLobbyItemGames({ lobbyItem: item, groupId, isAllTab, excludeGameIds }: GamesPageRequest) {
    const { next, category, widgetId } = item
    if (item.isLoading || !next) return
    // Counts the loads that were started, failed ones included. A call that the guard turns away
    // does not count.
    item.loadingCounter = (item.loadingCounter ?? 0) + 1

    const request = () =>
      api.getGames({
        type: getLobbyTypeByCategoryGamesType(category.type),
        group: groupId,
        category: category.id,
        isAllTab,
        onlySquare: isSquareImagesWidget(widgetId),
        isJackpot: isJackpotWidget(widgetId),
        limit: next.limit,
        offset: next.offset,
        excludeGameIds,
      })
    const loading = loadPage(
      item,
      () => unlessLoggedOut(request()),
      (page) => {
        // A game that moved to the front, as a new favourite does, may come again.
        item.games = joinGames(item.games, page.games)
        // The next call starts from here. A page without a successor leaves this empty, and the
        // guard above then ends the paging.
        item.next = page.next
        gamesStore.updateGames(page.games)
      },
    )
    await keepThrough(loading)
  }

  return { loadMoreLobbyItemGames }
}

export function useLoadLobbyItemTopWinners() {
  const api = useEgsApi()
  const gamesStore = useEgsGamesStore()
  const { keepThrough } = useLobbyStore()
  const unlessLoggedOut = useUnlessLoggedOut()

  async function loadLobbyItemTopWinners({ lobbyItem: item, filter: newFilter, isReplace }: WinnersPageRequest) {
    const { next, filter: oldFilter } = item
    // A complete list has no next page but may still be loaded for another period, so a new filter
    // passes.
    if (item.isLoading || (!next && !newFilter)) return
    const filter = newFilter ?? oldFilter
    // The chosen period shows at once, with a skeleton, before the answer is there.
    if (isReplace) Object.assign(item, { showSkeleton: true, filter })

    // A replacement keeps the page size but starts at offset 0. If the item has no next page,
    // neither limit nor offset is sent.
    const request = () =>
      api.getTopWinners({
        gameType: item.gameType ?? EgsTopWinnersGameType.SLOTS,
        filter,
        ...(next && { limit: next.limit, offset: isReplace ? 0 : next.offset }),
      })
    // The period that the held winners belong to. It changes only once an answer is applied: if
    // DAY is shown and the request for WEEK fails, the item goes back to DAY.
    let shownFilter = oldFilter
    const loading = loadPage(
      item,
      () => unlessLoggedOut(request()),
      (page) => {
        shownFilter = filter
        // Another period must not be mixed with the held winners, while a further page of the same
        // one is added at the end.
        item.winners = isReplace ? page.winners : [...item.winners, ...page.winners]
        item.next = page.next
        gamesStore.updateGames(page.winners.map(({ egsGame }) => egsGame))
      },
    )
    try {
      await keepThrough(loading)
    } finally {
      // In the finally block, so that a load that throws does not leave the skeleton standing or
      // the wrong period selected.
      Object.assign(item, { showSkeleton: false, filter: shownFilter })
      // The winners of the other period stand, and no page of theirs is missing.
      if (isReplace) item.isPageFailed = false
    }
  }

  return { loadLobbyItemTopWinners }
}
