/*
 * Adds the list of customer notifications and the page of a single one to the profile routes, both
 * under one title. The pages and their top bars are imported on demand.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { RouteName } from '@/vocabulary/routes/routeNames'

export class CustomerNotificationsModule extends AppModule {
  addRoutes(router: AppRouter): void {
    const title = translatedTitle('JS_OPERATOR_MESSAGES_TITLE')
    router
      .addProfileRoute({
        name: RouteName.CUSTOMER_NOTIFICATIONS,
        path: '/notifications',
        title,
        topBar: () => import('./centre/CustomerNotificationsTopBarRouteComponent.vue'),
        component: () => import('./centre/CustomerNotificationsRoutePage.vue'),
      })
      .addProfileRoute({
        name: RouteName.CUSTOMER_NOTIFICATION_DETAILS,
        path: '/notifications/:source/:id',
        title,
        // The address needs both `source` and `id`, because an id is unique within its source
        // only; `findMessage` in the store compares the two as well.
        topBar: () => import('./centre/CustomerNotificationDetailsTopBarRouteComponent.vue'),
        component: () => import('./centre/CustomerNotificationDetailsRoutePage.vue'),
      })
  }
}
