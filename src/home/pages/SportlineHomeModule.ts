/*
 * Decides where the sportline's home routes live. With sports as the home page type it takes "/"
 * and keeps a second route under "/top"; with another type it registers only "/top", and only if
 * the sportline is enabled. Both branches register the SPORTLINE_TOP_EVENTS name, so navigation by
 * that name resolves in either setup. Settings are read while the routes are being added, not on
 * each visit.
 */
import { HomePageType } from '@/api/enums/settings'
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import type { PageViews } from '@/routing/records/routeRecords'
import {
  getPhoneMenuRouteComponent,
  getReferralProgramPopupRouteComponent,
  getTopBannersRouteComponent,
} from '@/routing/records/sharedViews'
import { useSportlineLayoutSettings } from '@/sportline/data/settings/useSportlineLayoutSettings'
import {
  getSportlineNavigationLoaderRouteComponent,
  getSportlineNavigationRouteComponent,
} from '@/sportline/pages/navigation-views/navigationViews'
import { useHomePageType } from '@/stores/site-config/useHomePageType'
import { useIsSportlineEnabled } from '@/stores/site-config/useIsSportlineEnabled'
import { RouteName } from '@/vocabulary/routes/routeNames'

function getHomeViews(): PageViews {
  return {
    navigation: getSportlineNavigationRouteComponent(),
    phoneMenu: getPhoneMenuRouteComponent(),
    topBanner: getTopBannersRouteComponent(),
    contentLoader: getSportlineNavigationLoaderRouteComponent(),
  }
}

/**
 * The layout is chosen when the route is registered. What it returns is a loader, so only the
 * chosen page's code is fetched, and not before it is needed.
 */
function getSportlineHomeRouteComponent() {
  return useSportlineLayoutSettings().isBetSwipeTopEventsLayoutEnabled.value
    ? () => import('./cards/CardEventsHomeRoutePage.vue')
    : () => import('./HomeRoutePage.vue')
}

/** The top events: at "/" where sports is the home page type, else at "/top". */
export class SportlineHomeModule extends AppModule {
  addRoutes(router: AppRouter): void {
    const homePageType = useHomePageType().homePageType.value
    const isSportlineEnabled = useIsSportlineEnabled().value

    if (homePageType === HomePageType.SPORTS) {
      // Without the sportline there would be no page for "/", so the set-up fails loudly here.
      // With any other home page type a disabled sportline just adds no route.
      if (!isSportlineEnabled) throw new Error("Can't create Home route. Sportline is disabled")
      router
        .addDefaultRoute({
          name: RouteName.HOME,
          path: '/',
          component: () => import('./CasinoHomeRoutePage.vue'),
          prefetch: () => import('./CasinoHomePagePrefetch'),
          ...getHomeViews(),
          topAuthorizedSlot: getReferralProgramPopupRouteComponent(),
        })
        .addBlankRoute({
          name: RouteName.SPORTLINE_TOP_EVENTS,
          path: '/top/:family?',
          component: () => import('@/ui-kit/navigation/RedirectSeoRouteComponent.vue'),
        })
    } else if (isSportlineEnabled) {
      router.addDefaultRoute({
        name: RouteName.SPORTLINE_TOP_EVENTS,
        path: '/top',
        component: getSportlineHomeRouteComponent(),
        prefetch: () => import('./HomePagePrefetch'),
        ...getHomeViews(),
        topAuthorizedSlot: homePageType === HomePageType.CUSTOM ? getReferralProgramPopupRouteComponent() : undefined,
      })
    }
  }
}
