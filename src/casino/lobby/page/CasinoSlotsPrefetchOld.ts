/*
 * Answers the old `/slots` addresses with a permanent redirect and loads no data.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import { useHomePageType } from '@/stores/site-config/useHomePageType'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'

export default class CasinoSlotsPrefetchOld extends AbstractPrefetch {
  prefetch(router: AppRouter, { params }: RouteLocationNormalized): PrefetchResult {
    // A bare `/slots` goes straight to the home page where that is a lobby. With parameters they
    // are kept: `/slots/all/jackpots` leads to `/casino/all/jackpots`.
    const isHome = useHomePageType().isEGSHomePageType.value && !params.groupUrl && !params.categoryUrl
    return router.resolve301location(isHome ? { name: RouteName.HOME } : { name: CasinoRouteName.CASINO_LOBBY, params })
  }
}
