/*
 * Registers the routes by which a visitor gets back into an account: the request for a restore,
 * the entry of a new password, the page for an untrusted device and a route for wrapped links.
 * Pages and prefetches are imported on demand.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { CustomerRouteAccessRole } from '@/vocabulary/routes/CustomerRouteAccessRole'
import { RouteName } from '@/vocabulary/routes/routeNames'

export class RestorePasswordModule extends AppModule {
  addRoutes(router: AppRouter): void {
    const access = CustomerRouteAccessRole.ANONYMOUS
    const topBar = () => import('./RestorePasswordTopBarRouteComponent.vue')

    router
      .addModalRoute({
        name: RouteName.RESTORE_PASSWORD,
        path: '/login/restore',
        access,
        topBar,
        component: () => import('./main/RestorePasswordMainRoutePage.vue'),
        prefetch: () => import('./main/RestoreMainPagePrefetch'),
      })
      .addModalRoute({
        name: RouteName.RESTORE_PASSWORD_ENTER_NEW_ONE,
        path: '/pwdreset/:uid?/:email?',
        access,
        topBar,
        // Both parameters are optional, so one page serves the link from a letter and the plain
        // /pwdreset, which is opened once a phone code has been accepted.
        component: () => import('./new-password/RestorePasswordLastRoutePage.vue'),
        prefetch: () => import('./new-password/RestorePasswordLastStepPagePrefetch'),
        meta: { hasSecretInPath: true },
      })
      .addModalRoute({
        name: RouteName.UNTRUSTED_DEVICE,
        path: '/untrusted-device/:hashId',
        title: translatedTitle('TOVU_PASSWORD_CHANGE'),
        component: () => import('@/auth/untrusted-device/UntrustedDeviceRouteComponent.vue'),
        meta: { hasSecretInPath: true },
      })
      .addPrefetchRoute({
        name: RouteName.RESTORE_PASSWORD_APP,
        path: '/pwdresetapp/:applink',
        access,
        // This route has no component: its prefetch either returns a path within the app or opens
        // the link itself.
        prefetch: () => import('./RestorePasswordAppPrefetch'),
        meta: { hasSecretInPath: true },
      })
  }
}
