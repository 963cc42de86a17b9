/*
 * Adds the bets onboarding for push messages as a modal route with access for authorized
 * customers.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { CustomerRouteAccessRole } from '@/vocabulary/routes/CustomerRouteAccessRole'
import { RouteName } from '@/vocabulary/routes/routeNames'

export class PushNotificationsModule extends AppModule {
  addRoutes(router: AppRouter): void {
    router.addModalRoute({
      name: RouteName.PUSH_NOTIFICATIONS_BETS_ONBOARDING,
      path: '/push-notifications-bets-onboarding',
      access: CustomerRouteAccessRole.AUTHORIZED,
      // The import runs when the route needs its page, which keeps the page out of the initial
      // load.
      component: () => import('./PushNotificationsBetsOnboardingRoutePage.vue'),
    })
  }
}
