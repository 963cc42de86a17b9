/*
 * Registers the route at "/" according to the configured home page type. The type is read once,
 * when addRoutes runs, so a later change does not move the route. For a type that fits neither
 * branch nothing is added, and "/" is left to another module.
 */
import { LobbyType } from '@/api/enums/casino'
import { HomePageType } from '@/api/enums/settings'
import { getCasinoLobbyRoutePage } from '@/casino/lobby/page/getCasinoLobbyRoutePage'
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { getPhoneMenuRouteComponent } from '@/routing/records/sharedViews'
import { useHomePageType } from '@/stores/site-config/useHomePageType'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** "/" for the home page types other than sports: a casino lobby, or the custom home. */
export class HomeModule extends AppModule {
  addRoutes(router: AppRouter): void {
    const { homePageType, isEGSHomePageType } = useHomePageType()
    const address = { name: RouteName.HOME, path: '/' }

    if (isEGSHomePageType.value) {
      // Live games open the live casino lobby; every other type that counts as a casino home gets
      // slots.
      const routeLobbyType = homePageType.value === HomePageType.LIVE_GAMES ? LobbyType.LIVE_CASINO : LobbyType.SLOTS
      router.addDefaultRoute(getCasinoLobbyRoutePage({ ...address, meta: { routeLobbyType } }))
    } else if (homePageType.value === HomePageType.CUSTOM) {
      router.addDefaultRoute({
        ...address,
        component: () => import('./custom/CustomHomeRoutePage.vue'),
        prefetch: () => import('./custom/CustomHomePagePrefetch'),
        phoneMenu: getPhoneMenuRouteComponent(),
      })
    }
  }
}
