/*
 * Decides whether the page of a quick game opens, and makes that game the active one. A block that
 * is not enabled gives the 404 page, and an address without a game leads to the lobby. Otherwise
 * undefined lets the navigation go on.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { ignoreUnavailable } from '@/casino/lobby/data/ignoreUnavailable'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useQuickBetsStore } from './useQuickBetsStore'

const latestKey = defineScoped('quick-bets/prefetch', createLatestGuard)

export default class QuickBetsDetailsPrefetch extends AbstractPrefetch {
  async prefetch(router: AppRouter, { params }: RouteLocationNormalized): Promise<PrefetchResult> {
    if (!useSiteConfigStore().fastGamesBlock?.isEnabled) return { name: RouteName.ERROR_NOT_FOUND_404 }

    const store = useQuickBetsStore()
    // Taken before the lookup starts. If the customer opens a second game while the first is still
    // being found, the first no longer counts as the latest and must not overwrite the active
    // address.
    const isLatest = useScoped(latestKey).start()
    const game = await store.findGameByUrl(String(params.groupUrl), String(params.gameUrl)).catch(ignoreUnavailable)
    if (!game) return router.resolve301location({ name: RouteName.QUICK_BETS })
    if (isLatest()) await store.setActiveUrl(game.group.url, game.url)
    return undefined
  }
}
