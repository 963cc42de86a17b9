/*
 * Decides when a lobby section needs more content and passes the request to the loader for games
 * or for winners. Page scrolling and swiper scrolling have their own tests of nearness but share
 * the stop after a failed page, while a change of the winners filter starts the list over.
 */
import type { EgsTopWinnersFilter } from '@/api/enums/casino'
import { isLobbyGamesItem, isLobbyTopWinnersItem, type LobbyItem } from '@/casino/lobby/data/lobbyItems'
import { isSwiperHasToGetNewItems } from '@/casino/lobby/sections/swiperSlides'
import { useLoadLobbyItemTopWinners, useLoadMoreLobbyItemGames } from '@/casino/lobby/store/lobbyPaging'
import { useEgsBotsPaginationEnabled } from '@/casino/lobby/store/useEgsBotsPaginationEnabled'
import type { SwiperScrollEvent } from '@/ui-kit/swiper/swiperProps'
import type { LobbyBlockProps } from './lobbyBlockProps'

/** Asks for a section's further pages as its end comes near. */
export function useLobbyBlockScroll(props: Pick<LobbyBlockProps, 'groupId' | 'isAllTab' | 'excludeGameIds'>) {
  const { loadMoreLobbyItemGames } = useLoadMoreLobbyItemGames()
  const { loadLobbyItemTopWinners } = useLoadLobbyItemTopWinners()
  const { isEnabled: isPaginationEnabled } = useEgsBotsPaginationEnabled()

  // Also returned to the caller as it is. It does not look at the failure mark, which lets a retry
  // get past it.
  function fetchMoreGames(lobbyItem: LobbyItem): void {
    const { groupId, isAllTab, excludeGameIds } = props
    if (isLobbyGamesItem(lobbyItem)) void loadMoreLobbyItemGames({ lobbyItem, groupId, isAllTab, excludeGameIds })
    else if (isLobbyTopWinnersItem(lobbyItem)) void loadLobbyItemTopWinners({ lobbyItem })
  }

  /** A page that failed waits for its retry button, or every scroll event would ask for it again. */
  function fetchUnlessFailed(item: LobbyItem): void {
    if (!('isPageFailed' in item && item.isPageFailed)) fetchMoreGames(item)
  }

  return {
    fetchMoreGames,
    onSectionScroll({ top, height }: Pick<DOMRect, 'top' | 'height'>, item: LobbyItem): void {
      const viewportHeight = window.innerHeight || document.documentElement.clientHeight
      // Loads once the section's bottom edge is less than one further screen away. With a screen
      // of 800, a section at top 700 and 850 high ends at 1550, within 1600, and asks on; at 1000
      // high it ends at 1700 and waits. With pagination enabled, page scrolling loads nothing.
      if (!isPaginationEnabled.value && 2 * viewportHeight >= top + height) fetchUnlessFailed(item)
    },
    onSwiperScroll(state: SwiperScrollEvent, item: LobbyItem): void {
      if (isSwiperHasToGetNewItems(state)) fetchUnlessFailed(item)
    },
    onTopWinnersFilterChange(filter: EgsTopWinnersFilter, lobbyItem: LobbyItem): void {
      // Choosing the present filter again sends no request.
      if (!isLobbyTopWinnersItem(lobbyItem) || lobbyItem.filter === filter) return
      void loadLobbyItemTopWinners({ lobbyItem, filter, isReplace: true })
    },
  }
}
