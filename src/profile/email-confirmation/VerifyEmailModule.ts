/*
 * Registers two modal routes that share one component: the bare status page, and the mailed link,
 * whose token is a path parameter and is therefore marked as a secret in the path.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'

const component = () => import('./VerifyEmailRouteComponent.vue')

export class VerifyEmailModule extends AppModule {
  addRoutes(router: AppRouter): void {
    router.addModalRoute({ name: RouteName.VERIFY_EMAIL_STATUS_PAGE, path: '/verify-email', component }).addModalRoute({
      name: RouteName.VERIFY_EMAIL,
      path: '/verify-email/:token',
      meta: { hasSecretInPath: true },
      component,
    })
  }
}
