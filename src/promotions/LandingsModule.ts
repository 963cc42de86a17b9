import { Theme } from '@/kernel/enums/Theme'
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** Pages that campaigns link to from outside. */
export class LandingsModule extends AppModule {
  addRoutes(router: AppRouter): void {
    router.addLandingRoute({
      name: RouteName.COUPONS,
      path: '/my-coupons/:id?',
      component: () => import('./coupons/landing/LandingCouponsPage.vue'),
      meta: { hasSecretInPath: true },
    })

    router.addModalRoute({
      name: RouteName.PATH_TO_VIP,
      path: '/loyalty',
      title: translatedTitle('TOVU_PATH_TO_VIP_HEADER_TITLE'),
      topBar: () => import('@/gamification/vip/path/page/PathToVipPhoneTopBar.vue'),
      component: () => import('@/gamification/vip/path/page/PathToVipRoutePage.vue'),
      prefetch: () => import('@/gamification/vip/path/page/PathToVipPagePrefetch'),
      isFooterVisible: true,
    })

    if (useSiteConfigStore().isAdventCalendarEnabled) {
      router.addLandingRoute({
        name: RouteName.BONUS_CALENDAR,
        path: '/bonus-calendar',
        component: () => import('@/gamification/games/advent/page/AdventMapRoutePage.vue'),
        theme: Theme.DARK,
      })
    }
  }
}
