/*
 * Registers two modal routes, /login and /flow-login, which show the same page component. What
 * they share sits in one object that each route spreads before adding its own name, path and top
 * bar.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { CustomerRouteAccessRole } from '@/vocabulary/routes/CustomerRouteAccessRole'
import { RouteName } from '@/vocabulary/routes/routeNames'

export class LoginModule extends AppModule {
  addRoutes(router: AppRouter): void {
    const page = {
      access: CustomerRouteAccessRole.ANONYMOUS,
      // Loaders rather than static imports, so that registering the routes does not yet load the
      // page.
      component: () => import('./page/LoginRoutePage.vue'),
      prefetch: () => import('./page/LoginModulePrefetch'),
    }
    router
      .addModalRoute({
        ...page,
        name: RouteName.LOGIN,
        path: '/login',
        title: translatedTitle('THE_SITE_ENTRANCE'),
        topBar: () => import('./page/LoginRoutePageTopBarComponent.vue'),
        meta: { saveRouteOnLogin: false },
      })
      .addModalRoute({
        ...page,
        name: RouteName.FLOW_LOGIN,
        path: '/flow-login',
        topBar: () => import('@/ui-kit/top-bars/SimpleBrandTopBarRouteComponent.vue'),
        props: { isFlowLogin: true },
      })
  }
}
