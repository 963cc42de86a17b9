/*
 * Registers the modal route on which an authorized customer fills in missing registration data.
 * Page, top bar and prefetch are dynamic imports, fetched when the route needs them. The payment
 * system is optional in the path, because not every action has one.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { CustomerRouteAccessRole } from '@/vocabulary/routes/CustomerRouteAccessRole'
import { RouteName } from '@/vocabulary/routes/routeNames'

export class RegistrationCompletionModule extends AppModule {
  addRoutes(router: AppRouter): void {
    router.addModalRoute({
      name: RouteName.REGISTRATION_COMPLETION,
      path: '/registration/completion/:customerAction/:paymentSystemId?',
      access: CustomerRouteAccessRole.AUTHORIZED,
      component: () => import('./RegistrationCompletionRoutePage.vue'),
      topBar: () => import('./RegistrationCompletionTopBarRouteComponent.vue'),
      prefetch: () => import('./RegistrationCompletionPrefetch'),
    })
  }
}
