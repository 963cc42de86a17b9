/*
 * Runs before a lobby page opens. A lobby that already serves as the home page is redirected there
 * for good, so that one page does not answer at two addresses, and any other visit goes on to the
 * shared casino prefetch.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { HomePageType } from '@/api/enums/settings'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'
import { useEgsBasePrefetch } from './useEgsBasePrefetch'

function isHomeLobby({ name, params }: RouteLocationNormalized): boolean {
  const { homePageType } = useSiteConfigStore()
  // A provider or category has no place in the home address. With slots as the home page,
  // `/casino` redirects, while `/casino/all/jackpots` keeps its own page.
  if (params.groupUrl || params.categoryUrl) return false
  return (
    (homePageType === HomePageType.SLOTS && name === CasinoRouteName.CASINO_LOBBY) ||
    (homePageType === HomePageType.LIVE_GAMES && name === CasinoRouteName.CASINO_LIVE_LOBBY)
  )
}

export default class CasinoLobbyPagePrefetch extends AbstractPrefetch {
  async prefetch(
    router: AppRouter,
    to: RouteLocationNormalized,
    from: RouteLocationNormalized,
  ): Promise<PrefetchResult> {
    return isHomeLobby(to)
      ? router.resolve301location({ name: RouteName.HOME })
      : useEgsBasePrefetch().prefetch(to, from)
  }
}
