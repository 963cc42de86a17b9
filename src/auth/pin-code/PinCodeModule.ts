/*
 * Registers the routes for entering, restoring and resetting a PIN. The restore page and the PIN
 * page each exist twice, as a modal route and within the profile, so their common parts are
 * defined once and spread into both records. Pages, top bars and prefetches are given as functions
 * with dynamic imports, which load nothing until they are called.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { CustomerRouteAccessRole } from '@/vocabulary/routes/CustomerRouteAccessRole'
import { RouteName } from '@/vocabulary/routes/routeNames'

export class PinCodeModule extends AppModule {
  addRoutes(router: AppRouter): void {
    const caption = translatedTitle('TOVU_PIN_RESTORE_TITLE')
    // The top bar and the prefetch are shared with the restore of a password, and `isPinCode` in
    // the props below marks the PIN case.
    const restorePage = {
      component: () => import('./restore/RestorePinMainRoutePage.vue'),
      topBar: () => import('@/auth/restore/RestorePasswordTopBarRouteComponent.vue'),
      prefetch: () => import('@/auth/restore/main/RestoreMainPagePrefetch'),
    }
    const pinPage = {
      component: () => import('./controller/PinCodeController.vue'),
      topBar: () => import('./controller/PinCodeTopBarRouteComponent.vue'),
      prefetch: () => import('./controller/PinCodePagePrefetch'),
    }

    // In each record the spread comes first, so that a field written after it wins over the shared
    // one.
    router
      .addModalRoute({
        ...restorePage,
        name: RouteName.RESTORE_PIN,
        path: '/pin/restore',
        access: CustomerRouteAccessRole.AUTHORIZED,
        topBarProps: { caption, isPinCode: true },
      })
      .addProfileRoute({
        ...restorePage,
        name: RouteName.RESTORE_PIN_PROFILE,
        path: '/profile/settings/restore-pin-profile',
        props: { isInProfile: true },
        topBarProps: { caption, isPinCode: true, isInProfile: true },
      })
      .addModalRoute({
        name: RouteName.PIN_RESET,
        path: '/reset-pin-code/:token',
        title: caption,
        // With `props: true` the router hands the `token` of the path to this page as a prop.
        component: () => import('./restore/ResetPinRoutePage.vue'),
        prefetch: () => import('./restore/ResetPinRoutePagePrefetch'),
        props: true,
        meta: { hasSecretInPath: true },
      })
      .addModalRoute({ ...pinPage, name: RouteName.PIN_CODE, path: '/pin-code' })
      .addProfileRoute({ ...pinPage, name: RouteName.PIN_CODE_PROFILE, path: '/pin-code-profile' })
  }
}
