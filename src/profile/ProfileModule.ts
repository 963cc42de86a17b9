import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { useIsSportlineEnabled } from '@/stores/site-config/useIsSportlineEnabled'
import { RouteName } from '@/vocabulary/routes/routeNames'

export class ProfileModule extends AppModule {
  addRoutes(router: AppRouter): void {
    router
      .addProfileRoute({
        name: RouteName.PROFILE,
        path: '/profile',
        title: translatedTitle('JSPACC_ACC_TLT'),
        topBar: () => import('./page/UserProfileTopBarPhoneRouteComponent.vue'),
        topBarProps: { hidePrefix: false },
        isTabBarVisible: true,
        component: () => import('./page/UserProfileRoutePage.vue'),
      })
      .addProfileRoute({
        name: RouteName.CUSTOMER_SETTINGS,
        path: '/profile/settings',
        title: translatedTitle('JSPNAV_USTAT_SETTINGS'),
        topBarProps: { hidePrefix: false },
        component: () => import('./settings/UserSettingsRoutePage.vue'),
      })

    if (useIsSportlineEnabled().value) {
      router.addModalRoute({
        name: RouteName.SPORTLINE_SELECT_ODDS,
        path: '/odds',
        title: translatedTitle('TOVU_ODDS'),
        component: () => import('./settings/odds/OddsRoutePage.vue'),
      })
    }
  }
}
