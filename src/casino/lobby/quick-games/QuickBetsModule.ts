/*
 * Adds the routes of the quick games: two old addresses that only redirect, the lobby, and a modal
 * route for a single game. Views and prefetches are imported on demand, so adding the routes loads
 * none of them.
 */
import { casinoNavigation } from '@/casino/lobby/page/getCasinoLobbyRoutePage'
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { getPhoneMenuRouteComponent, getTopBannersRouteComponent } from '@/routing/records/sharedViews'
import { RouteName } from '@/vocabulary/routes/routeNames'

const seoController = () => import('@/casino/lobby/page/EgsPageSeoController')
/**
 * Both old addresses use this prefetch, which tells them apart by the gameId parameter.
 */
const redirect = () => import('./FastGamesRedirectPrefetch')

/**
 * The lobby's path takes at most two segments after /quick-bets, while a game's path has three
 * with its fixed "play", so an address cannot match both.
 */
export class QuickBetsModule extends AppModule {
  addRoutes(router: AppRouter): void {
    router
      .addPrefetchRoute({ name: RouteName.FAST_GAMES, path: '/fastgames', prefetch: redirect })
      .addPrefetchRoute({ name: RouteName.FAST_GAMES_ITEM, path: '/fastgames/:gameId', prefetch: redirect })
      .addDefaultRoute({
        name: RouteName.QUICK_BETS,
        path: '/quick-bets/:groupUrl?/:categoryUrl?',
        component: () => import('./QuickBetsLobbyRoutePage.vue'),
        prefetch: () => import('./QuickBetsLobbyPrefetch'),
        seoController,
        navigation: casinoNavigation,
        phoneMenu: getPhoneMenuRouteComponent(),
        topBanner: getTopBannersRouteComponent(),
      })
      .addModalRoute({
        name: RouteName.QUICK_BETS_DETAILS,
        path: '/quick-bets/:groupUrl/play/:gameUrl',
        component: () => import('./QuickBetsDetailsRoutePage.vue'),
        prefetch: () => import('./QuickBetsDetailsPrefetch'),
        seoController,
        topBar: () => import('@/ui-kit/top-bars/EmptyTopBarRouteComponent.vue'),
      })
  }
}
