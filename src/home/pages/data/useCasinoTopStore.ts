/*
 * Loads the jackpot slots for the sports home and tells whether their section has anything to
 * show. The site config's switch rules both the request and the flags.
 */
import { defineStore } from 'pinia'
import { computed, shallowRef } from 'vue'
import { LobbyType } from '@/api/enums/casino'
import type { EgsGame } from '@/api/types/casino/games'
import { useEgsGetGamesApi } from '@/casino/lobby/data/useEgsGetGamesApi'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

const DEFAULT_LIMIT = 50

/** The jackpot games of the sports home. */
export const useCasinoTopStore = defineStore('casino-top', () => {
  const siteConfig = useSiteConfigStore()
  const { getGames } = useEgsGetGamesApi()
  const latest = createLatestGuard()
  /** Unset until the first load has ended, well or not. */
  const jackpots = shallowRef<readonly EgsGame[]>()
  const isSectionEnabled = computed(() => !!siteConfig.sportLineBlock?.topEventsJackpotsSectionEnabled)

  async function updateJackpots(): Promise<void> {
    // With the section off nothing is asked for, and `isReady` is true though the list stays
    // unset.
    if (!isSectionEnabled.value) return
    try {
      const answer = await latest.wait(getGames({ type: LobbyType.SLOTS, limit: DEFAULT_LIMIT, isJackpot: true }, true))
      // Without an answer from the guard the list stays as it was.
      if (answer) jackpots.value = answer.games
    } catch (error) {
      // Only a list that was never set becomes empty, which ends the waiting; games of an earlier
      // load stay. The caller still gets the error.
      jackpots.value ??= []
      throw error
    }
  }

  return {
    jackpots,
    isReady: computed(() => !!jackpots.value || !isSectionEnabled.value),
    hasJackpots: computed(() => !!jackpots.value?.length && isSectionEnabled.value),
    updateJackpots,
  }
})
