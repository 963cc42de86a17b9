/*
 * Registers the sports page under two addresses, one for all prematch events and one for today, if
 * the sportline is enabled. Both share the component, the prefetch and the surrounding views;
 * today's route differs by the date filter it carries.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import type { ComponentLoader } from '@/routing/lazy/importComponent'
import { getReferralProgramPopupRouteComponent } from '@/routing/records/sharedViews'
import { SportlineFilterKickoffPeriod } from '@/sportline/data/model/dateTimeFilter'
import { useSportlineLayoutSettings } from '@/sportline/data/settings/useSportlineLayoutSettings'
import { useIsSportlineEnabled } from '@/stores/site-config/useIsSportlineEnabled'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { getSportlineViews } from './sportlineViews'

/**
 * Merges a field into the router's own type, so meta.dateFilter is typed wherever a route is read.
 * It is optional because other routes do not set it.
 */
declare module 'vue-router' {
  interface RouteMeta {
    /** The sports page opens with this filter. */
    dateFilter?: SportlineFilterKickoffPeriod
  }
}

/**
 * The layout setting is read when this function is called, which is while the routes are being
 * added; the chosen loader then stays with both routes.
 */
export function getSportsRoutePage(): ComponentLoader {
  return useSportlineLayoutSettings().isBetSwipeSportsLayoutEnabled.value
    ? () => import('@/sportline/pages/sports/bet-swipe/SportsRoutePage.vue')
    : () => import('@/sportline/pages/sports/default-layout/SportsRoutePage.vue')
}

export class SportlineSportsModule extends AppModule {
  addRoutes(router: AppRouter): void {
    if (!useIsSportlineEnabled().value) return
    // The same object goes to the page as props and to the route as meta, so code that has just
    // the route, such as a guard, can read the filter too.
    const today = { dateFilter: SportlineFilterKickoffPeriod.TODAY }
    const page = {
      component: getSportsRoutePage(),
      prefetch: () => import('@/sportline/pages/sports/guard/SportsPagePrefetch'),
      ...getSportlineViews(),
    }

    router
      .addDefaultRoute({
        ...page,
        name: RouteName.SPORTLINE_PREMATCH_EVENTS,
        path: '/bets/:family?',
        topAuthorizedSlot: getReferralProgramPopupRouteComponent(),
      })
      .addDefaultRoute({
        ...page,
        name: RouteName.SPORTLINE_PREMATCH_TODAY,
        path: '/today/:family?',
        props: today,
        meta: today,
      })
  }
}
