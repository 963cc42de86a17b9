/*
 * Registers the poker page at its own address, with the casino's shared tabs and the phone menu
 * but no footer. Its component and prefetch are import functions, so their code is requested only
 * when the router calls them.
 */
import { casinoNavigation } from '@/casino/lobby/page/getCasinoLobbyRoutePage'
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { getPhoneMenuRouteComponent } from '@/routing/records/sharedViews'
import { CasinoRouteName } from '@/vocabulary/routes/routeNames'

export class CasinoPokerModule extends AppModule {
  addRoutes(router: AppRouter): void {
    router.addDefaultRoute({
      name: CasinoRouteName.CASINO_POKER,
      path: '/poker',
      component: () => import('./CasinoPokerRoutePage.vue'),
      prefetch: () => import('./CasinoPokerPagePrefetch'),
      navigation: casinoNavigation,
      phoneMenu: getPhoneMenuRouteComponent(),
      isFooterHidden: true,
    })
  }
}
