/*
 * Exposes the store's active game as a read-only computed value.
 */
import { useCasinoGameStore } from './useCasinoGameStore'
import { computed } from 'vue'

export function useCasinoActiveGame() {
  const store = useCasinoGameStore()
  return { activeGame: computed(() => store.activeGame) }
}
