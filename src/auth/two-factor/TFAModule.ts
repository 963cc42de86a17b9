/*
 * Registers the two-factor pages: the login step as a modal route for anonymous visitors, the
 * settings and regeneration pages as profile routes. Pages are imported on demand, so registering
 * the routes loads none of their code.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { CustomerRouteAccessRole } from '@/vocabulary/routes/CustomerRouteAccessRole'
import { RouteName } from '@/vocabulary/routes/routeNames'

export class TFAModule extends AppModule {
  addRoutes(router: AppRouter): void {
    const title = translatedTitle('JS_MOBILE_SETTINGS_TFAUTH_TITLE')
    // Shared by the two profile routes, whose admission depends on the customer's data. The login
    // route goes without it, since its visitor is not logged in yet.
    const prefetch = () => import('./TfaPagePrefetch')

    router
      .addModalRoute({
        name: RouteName.TWO_FACTOR_AUTHENTICATION_LOGIN,
        path: '/login/two-factor-authentication',
        access: CustomerRouteAccessRole.ANONYMOUS,
        title,
        component: () => import('./login/TfaLoginRoutePage.vue'),
      })
      .addProfileRoute({
        name: RouteName.TWO_FACTOR_AUTHENTICATION,
        path: '/profile/settings/two-factor-authentication',
        title,
        component: () => import('./settings/TfaRoutePage.vue'),
        prefetch,
      })
      .addProfileRoute({
        name: RouteName.TWO_FACTOR_AUTHENTICATION_REGENERATE,
        path: '/profile/settings/two-factor-authentication/regenerate',
        title: translatedTitle('TOVU_G2SV_REGENERATE_TITLE'),
        component: () => import('./regenerate/TfaRegenerateRoutePage.vue'),
        prefetch,
      })
  }
}
