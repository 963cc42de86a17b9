/*
 * Registers the modal routes of two separate fortune wheels with the app's router. Pages and top
 * bars are given as dynamic imports, so their code is loaded when a route needs it and not
 * together with this module.
 */
import { Theme } from '@/kernel/enums/Theme'
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CustomerRouteAccessRole } from '@/vocabulary/routes/CustomerRouteAccessRole'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** The wheel of a promotion, with one round a day. */
export class FortuneWheelModule extends AppModule {
  addRoutes(router: AppRouter): void {
    router.addModalRoute({
      name: RouteName.FORTUNE_WHEEL,
      path: '/fortune-wheel',
      access: CustomerRouteAccessRole.AUTHORIZED,
      component: () => import('./campaign/FortuneWheelRoutePage.vue'),
      topBar: () => import('@/ui-kit/top-bars/EmptyTopBarRouteComponent.vue'),
      meta: { theme: Theme.DARK },
    })
  }
}

/** The wheel of six wedges, with several spins a round. */
export class FortuneWheelV2Module extends AppModule {
  addRoutes(router: AppRouter): void {
    // Read once, as the routes are added: when the wheel is switched off, neither its page nor its
    // info page exists, and a later change of the setting adds nothing by itself. The
    // configuration must therefore be in place before this runs.
    if (!useSiteConfigStore().isFortuneWheelEnabled) return
    router
      .addModalRoute({
        name: RouteName.WHEEL_OF_FORTUNE,
        path: '/wheel-of-fortune',
        access: CustomerRouteAccessRole.AUTHORIZED,
        title: translatedTitle('TOVU_FORTUNE_WHEEL_PAGE_MAIN_TITLE'),
        component: () => import('./v2/page/FortuneWheelV2RoutePage.vue'),
        topBar: () => import('./v2/page/FortuneWheelV2TopBarRouteComponent.vue'),
      })
      .addModalRoute({
        name: RouteName.WHEEL_OF_FORTUNE_INFO,
        path: '/wheel-of-fortune/info',
        title: translatedTitle('TOVU_FORTUNE_WHEEL_HOW_IT_WORKS_TITLE'),
        // Unlike the wheel itself, this route sets no access role and no top bar of its own.
        component: () => import('./v2/page/FortuneWheelV2InfoRoutePage.vue'),
      })
  }
}
