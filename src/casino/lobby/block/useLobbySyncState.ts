/*
 * Ties a lobby's items to their refreshes. Jackpots and top matches each get a named sync timer
 * with a condition drawn from the items, while promotions follow a plain watcher.
 */
import { computed, type Ref, watch } from 'vue'
import {
  isLobbyGamesItem,
  isLobbyPromotionsItem,
  isLobbySportlineTopMatchItem,
  type LobbyItem,
} from '@/casino/lobby/data/lobbyItems'
import { EgsJackpotsSyncStateTimerName, SportlineLobbySyncStateTimerName } from '@/casino/lobby/data/timerNames'
import { useLobbyJackpotsStore } from '@/casino/lobby/jackpots/useLobbyJackpotsStore'
import { useLobbyPromotionsStore } from '@/casino/lobby/promotions/useLobbyPromotionsStore'
import { useComponentSyncState } from '@/stores/sync/useComponentSyncState'
import { useLobbySportlineUpdateStore } from './useLobbySportlineUpdateStore'

/** Keeps the jackpots and the top matches of a lobby fresh while it shows, and loads its promotions once. */
export function useLobbySyncState(items: Readonly<Ref<readonly LobbyItem[]>>): void {
  const jackpots = useLobbyJackpotsStore()
  const topMatches = useLobbySportlineUpdateStore()
  const promotions = useLobbyPromotionsStore()

  // The items are read when the refresh runs, so it works on the present lobby. The condition
  // holds as soon as one game has a jackpot.
  useComponentSyncState(() => jackpots.updateLobbyJackpotGamesAmount(items.value), EgsJackpotsSyncStateTimerName, {
    condition: computed(() =>
      items.value.filter(isLobbyGamesItem).some(({ games }) => games.some((game) => game.jackpot)),
    ),
  })
  useComponentSyncState(
    () => topMatches.updateLobbySportlineTopMatches(items.value),
    SportlineLobbySyncStateTimerName,
    {
      condition: computed(() => items.value.some(isLobbySportlineTopMatchItem)),
    },
  )
  // Watches only whether promotions are present, so other changes to the items do not load them
  // again. The first run comes at once, even without any.
  watch(
    () => items.value.some(isLobbyPromotionsItem),
    () => promotions.updateLobbyPromotions(items.value),
    { immediate: true },
  )
}
