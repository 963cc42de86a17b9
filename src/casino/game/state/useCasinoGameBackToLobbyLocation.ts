/*
 * Exposes the store's way back to the lobby as a read-only computed value.
 */
import { useCasinoGameStore } from './useCasinoGameStore'
import { computed } from 'vue'

export function useCasinoGameBackToLobbyLocation() {
  const store = useCasinoGameStore()
  return { backToLobbyLocation: computed(() => store.activeGameBackToLobbyLocation) }
}
