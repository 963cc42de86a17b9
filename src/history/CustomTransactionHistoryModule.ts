/*
 * Adds two profile pages to the router, the list of the customer's transactions and the details of
 * one of them.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { RouteName } from '@/vocabulary/routes/routeNames'

export class CustomTransactionHistoryModule extends AppModule {
  addRoutes(router: AppRouter): void {
    router
      .addProfileRoute({
        name: RouteName.CUSTOMER_TRANSACTIONS_HISTORY,
        path: '/customer/history',
        title: translatedTitle('TOVU_TRANSACTION_HISTORY'),
        // The import sits in a function, so the component is fetched when that is called and not
        // along with this module.
        component: () => import('./list/CustomerHistoryListRouteComponent.vue'),
      })
      .addProfileRoute({
        name: RouteName.CUSTOMER_HISTORY_TRANSACTION_DETAILS,
        path: '/customer/history/transaction/:group/:id/:accountType?',
        // In the path above, `accountType` may be left out, while `group` and `id` are required.
        topBar: () => import('./details/CustomerHistoryTopBarRouteComponent.vue'),
        component: () => import('./details/CustomerHistoryDetailsRouteComponent.vue'),
      })
  }
}
