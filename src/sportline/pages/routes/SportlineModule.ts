/*
 * Registers the live, region, league and virtual sport pages, provided the sportline is enabled
 * when the routes are added. Page code sits behind dynamic imports, so registration itself stays
 * cheap. The surrounding views are built once and shared, except on virtual sport, which goes
 * without the referral slot.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { getReferralProgramPopupRouteComponent } from '@/routing/records/sharedViews'
import { useIsSportlineEnabled } from '@/stores/site-config/useIsSportlineEnabled'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { getSportlineViews } from './sportlineViews'

/**
 * For "/bets/football/spain/12-la-liga" the id is "12" and the url name "la-liga": the id ends at
 * the first hyphen. Three segments after the prefix tell a league from a region, which has two.
 */
const LEAGUE_PATH = ':sportFamily/:regionUrlName/:id-:urlName'

export class SportlineModule extends AppModule {
  addRoutes(router: AppRouter): void {
    if (!useIsSportlineEnabled().value) return
    const views = { ...getSportlineViews(), topAuthorizedSlot: getReferralProgramPopupRouteComponent() }

    router.addDefaultRoute({
      name: RouteName.SPORTLINE_LIVE_EVENTS,
      path: '/live/:family?',
      component: () => import('@/sportline/pages/live/LiveRoutePage.vue'),
      prefetch: () => import('@/sportline/pages/live/LivePagePrefetch'),
      ...views,
    })

    router.addDefaultRoute({
      name: RouteName.SPORT_REGION,
      path: '/bets/:sportFamily/:id-:urlName',
      component: () => import('@/sportline/pages/region/RegionRoutePage.vue'),
      prefetch: () => import('@/sportline/pages/region/RegionPagePrefetch'),
      ...views,
    })

    // One record serves three addresses of the same page. Each needs its own name, because a
    // router replaces a route when another is added under the same name.
    const leaguePage = {
      component: () => import('@/sportline/pages/league/LeagueRoutePage.vue'),
      prefetch: () => import('@/sportline/pages/league/LeaguePagePrefetch'),
      ...views,
    }
    router
      .addDefaultRoute({ ...leaguePage, name: RouteName.SPORT_LEAGUE, path: `/bets/${LEAGUE_PATH}` })
      .addDefaultRoute({ ...leaguePage, name: RouteName.SPORTLINE_TOP_LEAGUE, path: `/top/${LEAGUE_PATH}` })
      .addDefaultRoute({ ...leaguePage, name: RouteName.SPORTLINE_LIVE_LEAGUE, path: `/live/${LEAGUE_PATH}` })

    router.addDefaultRoute({
      name: RouteName.SPORTLINE_VIRTUAL_SPORT,
      path: '/virtual-sport/:sport?',
      component: () => import('@/sportline/pages/virtual-sport/VirtualSportRoutePage.vue'),
      prefetch: () => import('@/sportline/pages/virtual-sport/VirtualSportPagePrefetch'),
      seoController: () => import('@/sportline/pages/virtual-sport/VirtualSportPageSeoController'),
      ...getSportlineViews(),
    })
  }
}
