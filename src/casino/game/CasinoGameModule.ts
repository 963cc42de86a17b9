/*
 * Registers the routes of a casino game: two modal routes for playing, two prefetch routes for the
 * paths of old games and a blank route for leaving. Pages and prefetches are given as import
 * functions, so their code loads when it is asked for and not with this module.
 */
import type { AppRouter } from '@/routing/AppRouter'
import { AppModule } from '@/routing/AppModule'
import { CasinoRouteName } from '@/vocabulary/routes/routeNames'

/**
 * The ordinary and the live game share this definition and differ just in name and path, so a
 * change here reaches both.
 */
function addCasinoGameRoute(router: AppRouter, { name, path }: { name: string; path: string }): void {
  router.addModalRoute({
    name,
    path,
    prefetch: () => import('./prefetch/CasinoGamePagePrefetch'),
    component: () => import('./page/CasinoGameRoutePage.vue'),
    topBar: () => import('./top-bar/CasinoGameTopBarRouteComponent.vue'),
    meta: { transitionTo: 'overlay-in', transitionFrom: 'overlay-out' },
  })
}

export class CasinoGameModule extends AppModule {
  addRoutes(router: AppRouter): void {
    addCasinoGameRoute(router, { name: CasinoRouteName.CASINO_GAME, path: '/casino/:groupUrl/play/:gameUrl' })
    addCasinoGameRoute(router, { name: CasinoRouteName.CASINO_LIVE_GAME, path: '/live-casino/:groupUrl/play/:gameUrl' })
    router
      .addPrefetchRoute({
        name: 'old games',
        path: '/slots/game/:id',
        // This path carries an id, the next one a group and a game, so each has a prefetch of its
        // own.
        prefetch: () => import('./prefetch/CasinoSlotsGamesPrefetchOld'),
      })
      .addPrefetchRoute({
        name: 'old games v2',
        path: '/slots/:groupUrl/play/:gameUrl',
        prefetch: () => import('./prefetch/CasinoSlotsGamePrefetchOldV2'),
      })
      .addBlankRoute({
        name: CasinoRouteName.GAME_EXIT,
        path: '/game-exit',
        prefetch: () => import('./exit/CasinoExitPagePrefetch'),
        component: () => import('./exit/CasinoExitRoutePage.vue'),
      })
  }
}
