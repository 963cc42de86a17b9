/*
 * Registers the landing pages for coupons, VIP, pre-VIP, the path to VIP, the bonus calendar and
 * the survey. Site settings are read once at the start of `addRoutes`, and some routes are added
 * only if their flag is on at that moment. Page components are given as import functions, so their
 * code loads on demand.
 */
import { Theme } from '@/kernel/enums/Theme'
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { getPhoneMenuRouteComponent, getTopBannersRouteComponent } from '@/routing/records/sharedViews'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** Pages that campaigns link to from outside. */
export class LandingsModule extends AppModule {
  addRoutes(router: AppRouter): void {
    // Destructuring takes the flags' values as they are now. The settings must therefore be loaded
    // before this runs, and a later change adds or removes no route here.
    const { isLandingVipEnabled, isLandingPrevipEnabled, isAdventCalendarEnabled } = useSiteConfigStore()
    // Shared by the VIP and pre-VIP routes, which spread it first so that their own fields would
    // win.
    const vipViews = {
      phoneMenu: getPhoneMenuRouteComponent(),
      topBanner: getTopBannersRouteComponent(),
      meta: { isLeftSidebarToggleHidden: true },
    }

    // The id is optional, so `/my-coupons` matches as well as `/my-coupons/7`. The meta flag marks
    // that the path itself can carry a secret.
    router.addLandingRoute({
      name: RouteName.COUPONS,
      path: '/my-coupons/:id?',
      component: () => import('./coupons/landing/LandingCouponsPage.vue'),
      meta: { hasSecretInPath: true },
    })

    if (isLandingVipEnabled) {
      router.addDefaultRoute({
        ...vipViews,
        name: RouteName.VIP,
        path: '/vip',
        component: () => import('@/gamification/vip/landings/vip/LandingVipRoutePage.vue'),
      })
    }

    // The flag is used twice: here it decides whether the route exists, and in `requiredFlags` it
    // travels with the route record.
    if (isLandingPrevipEnabled) {
      router.addDefaultRoute({
        ...vipViews,
        name: RouteName.PRE_VIP,
        path: '/previp',
        component: () => import('@/gamification/vip/landings/previp/PreVipRoutePage.vue'),
        prefetch: () => import('@/gamification/vip/landings/previp/PreVipPagePrefetch'),
        requiredFlags: 'isLandingPrevipEnabled',
        theme: Theme.DARK,
      })
    }

    router.addModalRoute({
      name: RouteName.PATH_TO_VIP,
      path: '/loyalty',
      title: translatedTitle('TOVU_PATH_TO_VIP_HEADER_TITLE'),
      topBar: () => import('@/gamification/vip/path/page/PathToVipPhoneTopBar.vue'),
      component: () => import('@/gamification/vip/path/page/PathToVipRoutePage.vue'),
      prefetch: () => import('@/gamification/vip/path/page/PathToVipPagePrefetch'),
      isFooterVisible: true,
    })

    if (isAdventCalendarEnabled) {
      router.addLandingRoute({
        name: RouteName.BONUS_CALENDAR,
        path: '/bonus-calendar',
        component: () => import('@/gamification/games/advent/page/AdventMapRoutePage.vue'),
        theme: Theme.DARK,
      })
    }

    // Added whatever the settings say; its flag is named in the record instead of being tested
    // here.
    router.addLandingRoute({
      name: RouteName.PLAIN_SURVEY,
      path: '/survey',
      component: () => import('@/gamification/vip/landings/survey/PlainSurveyPage.vue'),
      requiredFlags: 'isLandingPlainEnabled',
    })
  }
}
