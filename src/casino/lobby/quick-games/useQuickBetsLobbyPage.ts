/*
 * Gives the quick games lobby its state: the group and category that show, whether they load or
 * hold no games, and the skeletons. The lobby computed returns its own previous value while
 * another lobby type is active, so a page on its way out keeps its games.
 */
import { computed } from 'vue'
import { LobbyType } from '@/api/enums/casino'
import { useLobbyStore } from '@/casino/lobby/store/useLobbyStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

interface QuickLobby {
  lobbyType: LobbyType
  /**
   * Both ids are missing as long as the store has not yet had this lobby as its active one.
   */
  groupId?: string
  categoryId?: string
}

export function useQuickBetsLobbyPage() {
  const store = useLobbyStore()
  const siteConfig = useSiteConfigStore()
  const lobbyType = LobbyType.FASTGAMES

  // The prefetch of the next casino page activates its own lobby while this one still shows.
  const lobby = computed<QuickLobby>((held = { lobbyType }) =>
    store.activeType === lobbyType
      ? { lobbyType, groupId: store.activeGroupId, categoryId: store.activeCategoryId }
      : held,
  )
  // Reads the held lobby and not the store's active ids, which may already belong to the next
  // page. An empty list counts as having no games only once this address is ready, so loading does
  // not look like an empty lobby.
  const getAddress = () => [lobbyType, lobby.value.groupId, lobby.value.categoryId] as const

  return {
    lobby,
    isLoadingLobby: computed(() => store.getIsLoading(...getAddress()).value),
    hasNoGames: computed(
      () =>
        store.getLobbyStatus(...getAddress()).value === 'ready' && !store.getLobbyItems(...getAddress()).value.length,
    ),
    skeletons: computed(() => siteConfig.egsSkeletons?.fastGames ?? []),
    isLobbyHintEnabled: computed(() => !!siteConfig.fastGamesBlock?.isLobbyHintEnabled),
  }
}
