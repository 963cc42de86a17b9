import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { useIsSportlineEnabled } from '@/stores/site-config/useIsSportlineEnabled'
import { RouteName } from '@/vocabulary/routes/routeNames'

export class SportlineEventDetailsModule extends AppModule {
  addRoutes(router: AppRouter): void {
    if (!useIsSportlineEnabled().value) return

    router.addModalRoute({
      name: RouteName.SPORT_EVENT_DETAILS,
      path: '/bets/:sportFamily/:regionUrlName/:leagueUrlName/:id-:urlName',
      component: () => import('@/sportline/event-details/page/SportlineEventDetailsRoutePage.vue'),
      topBar: () => import('@/sportline/event-details/top-bar/SportEventDetailsNativeTopBarRouteComponent.vue'),
      prefetch: () => import('./SportEventDetailsPagePrefetch'),
      meta: { resetScrollPosition: true },
      isTabBarVisible: true,
      isFooterVisible: true,
      isCookieVisible: true,
    })
  }
}
