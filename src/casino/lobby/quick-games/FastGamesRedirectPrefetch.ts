/*
 * Serves the old addresses with and without a game. A missing gameId, an unknown game and a failed
 * load all end in the quick bets lobby. The failure is reported and caught here, so an old address
 * still redirects when the game cannot be loaded.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { useEgsGamesStore } from '@/casino/lobby/catalog/useEgsGamesStore'
import { getEgsGameRouteLocation } from '@/casino/lobby/navigation/lobbyLocations'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** The old addresses: to the game that they name, or else to the lobby. */
export default class FastGamesRedirectPrefetch extends AbstractPrefetch {
  async prefetch(router: AppRouter, { params: { gameId } }: RouteLocationNormalized): Promise<PrefetchResult> {
    const game = gameId && (await useEgsGamesStore().loadGameById(String(gameId)).catch(reportQuietly))
    return router.resolve301location(game ? getEgsGameRouteLocation(game) : { name: RouteName.QUICK_BETS })
  }
}
