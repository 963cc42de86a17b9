/*
 * Poker counts as enabled only with both a default game id and a truthy status; missing settings
 * mean disabled.
 */
import { computed } from 'vue'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

export function useCasinoPokerSettings() {
  const siteConfig = useSiteConfigStore()
  const defaultPokerGameId = computed(() => siteConfig.externalGames?.pokerDefaultGameId)
  return {
    defaultPokerGameId,
    isEnabled: computed(() => !!defaultPokerGameId.value && !!siteConfig.externalGames?.pokerStatus),
  }
}
