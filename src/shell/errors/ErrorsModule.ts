/*
 * Registers the pages for failed navigation and the one for SEO redirects. The 404 and 403 pages
 * are default routes with the phone menu and without a footer, while 503 and 301 are blank routes
 * without these options. Each page's code is imported only when its route is opened.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { getPhoneMenuRouteComponent } from '@/routing/records/sharedViews'
import { RouteName } from '@/vocabulary/routes/routeNames'

export class ErrorsModule extends AppModule {
  addRoutes(router: AppRouter): void {
    // Spread into both default routes, so that a change here affects the 404 and the 403 page
    // alike.
    const frame = { phoneMenu: getPhoneMenuRouteComponent(), isFooterHidden: true }
    router
      .addDefaultRoute({
        name: RouteName.ERROR_NOT_FOUND_404,
        path: '/404',
        component: () => import('./pages/NotFoundErrorRoutePage.vue'),
        ...frame,
      })
      .addDefaultRoute({
        name: RouteName.ERROR_FORBIDDEN_403,
        path: '/403',
        component: () => import('./pages/ForbiddenErrorRoutePage.vue'),
        ...frame,
      })
      .addBlankRoute({
        name: RouteName.ERROR_SERVICE_UNAVAILABLE_503,
        path: '/503',
        component: () => import('./pages/TechnicalErrorRoutePage.vue'),
      })
      .addBlankRoute({
        name: RouteName.REDIRECT_SEO,
        path: '/301',
        component: () => import('@/ui-kit/navigation/RedirectSeoRouteComponent.vue'),
      })
  }
}
