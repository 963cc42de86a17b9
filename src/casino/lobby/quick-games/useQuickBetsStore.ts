/*
 * Adds the mode of play to the data of the active game and finds games by id, asking the backend
 * only for those that the games store does not hold.
 */
import { defineStore } from 'pinia'
import { computed } from 'vue'
import type { StartEgsGameInput } from '@/api/types/casino/start'
import { useActiveGameData } from '@/casino/game/state/useActiveGameData'
import { useEgsGamesStore } from '@/casino/lobby/catalog/useEgsGamesStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'

/** The quick game that is open. A guest plays its demo, a customer for money. */
export const useQuickBetsStore = defineStore('quick-bets', () => {
  const gamesStore = useEgsGamesStore()
  const { isLoggedIn } = useIsLoggedIn()
  const data = useActiveGameData()
  const isDemo = computed(() => !isLoggedIn.value)

  // Takes the place of the startGame that the spread of data brings along, so it must stay after
  // that spread. The mode is read at each call, so a restart after a login plays for money.
  async function startGame(urls: Pick<StartEgsGameInput, 'exitUrl' | 'bankingUrl'>) {
    const game = data.activeGame.value
    return game && data.startGame({ id: game.id, isDemo: isDemo.value, ...urls })
  }

  return {
    ...data,
    isDemo,
    startGame,
    getGameById: async (id: string) => gamesStore.getGameById(id) ?? gamesStore.loadGameById(id),
  }
})
