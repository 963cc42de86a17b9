/*
 * Registers three profile routes: the list of bonuses, the entry of a bonus code and the bonus
 * withdrawals. The components are passed as import functions, so registering a route loads none of
 * their code.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { RouteName } from '@/vocabulary/routes/routeNames'

export class ProfileBonusModule extends AppModule {
  addRoutes(router: AppRouter): void {
    // The calls are chained, so each new route goes on the end and needs a name and path of its
    // own.
    router
      .addProfileRoute({
        name: RouteName.BONUSES,
        path: '/bonuses',
        title: translatedTitle('TOVU_BONUSES_TITLE'),
        topBar: () => import('./my-bonuses/page/ProfileBonusesTopBarRouteComponent.vue'),
        component: () => import('./my-bonuses/page/ProfileBonusesRoutePage.vue'),
        // Only the bonuses page brings a prefetch; the two routes below have just a component.
        prefetch: () => import('./my-bonuses/page/ProfileBonusesPagePrefetch'),
      })
      .addProfileRoute({
        name: RouteName.BONUS_CODE_ENTER,
        path: '/bonus-code-enter',
        title: translatedTitle('TOVU_ENTER_BONUS_CODE_TITLE'),
        component: () => import('./code/BonusCodeInputRouteComponent.vue'),
      })
      .addProfileRoute({
        name: RouteName.BONUS_WITHDRAWALS,
        path: '/bonus-withdrawals',
        title: translatedTitle('JSP_ENCASH_MOBILE_TITLE'),
        component: () => import('./loyalty/exchange/BonusWithdrawalsRoutePage.vue'),
      })
  }
}
