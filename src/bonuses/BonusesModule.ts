/*
 * Registers the profile routes of the loyalty programme and of a single shop item, both under the
 * same translated title.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** The loyalty programme and its shop. */
export class BonusesModule extends AppModule {
  addRoutes(router: AppRouter): void {
    const title = translatedTitle('TOVU_LOYALTY_PROGRAM')
    router
      .addProfileRoute({
        name: RouteName.LOYALTY_PROGRAM,
        path: '/profile/loyalty-program',
        title,
        // The import sits in a function, so the page's code is fetched only when it is asked for.
        component: () => import('./loyalty/program/BonusLoyaltyProgramRoutePage.vue'),
        prefetch: () => import('./loyalty/program/BonusLoyaltyProgramPagePrefetch'),
      })
      .addProfileRoute({
        name: RouteName.SHOP_ITEM_DETAILS,
        path: '/shop/:itemId',
        title,
        topBar: () => import('./loyalty/shop/BonusLoyaltyShopDetailsTopBar.vue'),
        // With props set, the page gets the path parameter as a string: /shop/42 gives it itemId
        // "42".
        component: () => import('./loyalty/shop/BonusLoyaltyShopDetailsRoutePage.vue'),
        props: true,
      })
  }
}
