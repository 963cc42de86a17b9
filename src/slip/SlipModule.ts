/*
 * Installing the module creates the slip loader store, and route registration puts the slip's
 * pages on the router. The pages for sharing and showing a slip need only the sportline to be
 * enabled, while the shared-code page and the win-boost page each wait for a switch of their own.
 * Every page is a dynamic import, so loading this module does not load the pages.
 */
import { useIsSportlineEnabled } from '@/stores/site-config/useIsSportlineEnabled'
import { AppModule, type AppModuleContext } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { CustomerRouteAccessRole } from '@/vocabulary/routes/CustomerRouteAccessRole'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useGetSharedSlipRoute } from './core/booking-code/useGetSharedSlipRoute'
import { useWinInfoRoute } from './core/boost/useWinInfoRoute'
import { useSlipLoaderStore } from './core/loading/useSlipLoaderStore'

export class SlipModule extends AppModule {
  override install(context: AppModuleContext): void {
    super.install(context)
    // From here on no tap on a price is lost.
    useSlipLoaderStore()
  }

  addRoutes(router: AppRouter): void {
    // Read once per call and not watched: a switch that flips later changes no routes that were
    // already added.
    if (!useIsSportlineEnabled().value) return
    const { isWinInfoRouteEnabled, winInfoRouteCaption } = useWinInfoRoute()

    router
      .addModalRoute({
        name: RouteName.SLIP_SHARE,
        path: '/share-slip',
        access: CustomerRouteAccessRole.AUTHORIZED,
        title: translatedTitle('TOVU_BET_SHARE_CAPTION'),
        component: () => import('./screens/pages/SlipShareRoutePage.vue'),
      })
      .addBlankRoute({
        name: RouteName.SHOW_SLIP,
        path: '/show-slip',
        component: () => import('./screens/pages/ShowSlipRoutePage.vue'),
      })

    if (useGetSharedSlipRoute().isReceiveFromCodeEnabled.value) {
      // The code is a path parameter, so /betslip/ABC opens the page with the code ABC.
      router.addBlankRoute({
        name: RouteName.GET_SHARED_SLIP,
        path: '/betslip/:code',
        component: () => import('./screens/pages/GetSharedSlipByLinkRoutePage.vue'),
      })
    }

    if (isWinInfoRouteEnabled.value) {
      router.addModalRoute({
        name: RouteName.SLIP_WIN_BOOST_INFO,
        path: '/win-boost-info',
        title: winInfoRouteCaption.value,
        component: () => import('./screens/pages/WinBoostInfoRoutePage.vue'),
      })
    }
  }
}
