/*
 * Registers the routes of the event page and of two widget pages, one for statistics and one for
 * live scores. The event page is a modal route with its own top bar, while the widget pages are
 * default routes that share one component and differ in their props and prefetch. Pages and
 * prefetches are imported on demand, so registering a route does not load its code.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { getSportlineViews } from '@/sportline/pages/routes/sportlineViews'
import { useIsSportlineEnabled } from '@/stores/site-config/useIsSportlineEnabled'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'

export class SportlineEventDetailsModule extends AppModule {
  addRoutes(router: AppRouter): void {
    // Read once, while routes are being added: when it is false, neither the event page nor the
    // widget pages get a route.
    if (!useIsSportlineEnabled().value) return

    router.addModalRoute({
      name: RouteName.SPORT_EVENT_DETAILS,
      path: '/bets/:sportFamily/:regionUrlName/:leagueUrlName/:id-:urlName',
      component: () => import('@/sportline/event-details/page/SportlineEventDetailsRoutePage.vue'),
      topBar: () => import('@/sportline/event-details/top-bar/SportEventDetailsNativeTopBarRouteComponent.vue'),
      prefetch: () => import('./SportEventDetailsPagePrefetch'),
      meta: { resetScrollPosition: true, outline: { skeleton: 'picture', backIcon: CommonIconName.ARROW_LEFT } },
      isTabBarVisible: true,
      isFooterVisible: true,
      isCookieVisible: true,
    })

    // What both widget routes have in common. It is spread first in each, so a route's own keys
    // would win over it.
    const widgetPage = {
      component: () => import('@/sportline/event-details/widgets/outside-pages/SportradarWidgetRoutePage.vue'),
      ...getSportlineViews(),
    }
    router
      .addDefaultRoute({
        ...widgetPage,
        name: RouteName.SPORTRADAR_STATISTICS_WIDGET,
        path: '/statistics',
        prefetch: () => import('@/sportline/event-details/widgets/outside-pages/SportradarStatisticsWidgetPrefetch'),
        props: { type: 'statistics' },
      })
      .addDefaultRoute({
        ...widgetPage,
        name: RouteName.SPORTRADAR_LIVESCORE_WIDGET,
        path: '/livescore',
        prefetch: () => import('@/sportline/event-details/widgets/outside-pages/SportradarLiveScoreWidgetPrefetch'),
        props: { type: 'livescore' },
      })
  }
}
