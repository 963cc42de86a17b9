/*
 * Lets the quick bets lobby open only while its block is enabled in the site configuration; a
 * missing block counts as disabled and gives the 404 page. After that the base prefetch does the
 * work, and its result is passed on.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { useEgsBasePrefetch } from '@/casino/lobby/page/useEgsBasePrefetch'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

export default class QuickBetsLobbyPrefetch extends AbstractPrefetch {
  async prefetch(_: AppRouter, to: RouteLocationNormalized, from: RouteLocationNormalized): Promise<PrefetchResult> {
    if (!useSiteConfigStore().fastGamesBlock?.isEnabled) return { name: RouteName.ERROR_NOT_FOUND_404 }
    return useEgsBasePrefetch().prefetch(to, from)
  }
}
