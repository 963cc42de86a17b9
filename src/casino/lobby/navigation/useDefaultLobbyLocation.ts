/*
 * Gives the lobby's start as a computed location: the home page where that is a casino lobby, the
 * slots lobby otherwise.
 */
import { computed } from 'vue'
import { useHomePageType } from '@/stores/site-config/useHomePageType'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'

export function useDefaultLobbyLocation() {
  const { isEGSHomePageType } = useHomePageType()
  return {
    location: computed(() => ({ name: isEGSHomePageType.value ? RouteName.HOME : CasinoRouteName.CASINO_LOBBY })),
  }
}
