/*
 * Registers the modal routes of the first-launch screens in two variants. One module adds a
 * separate route for each of three screens, while the other adds a single route to a page that
 * walks through its steps by itself. Both spread the same shared options into their records, and
 * each page component sits behind a dynamic import, so its code is fetched on demand.
 */
import { Theme } from '@/kernel/enums/Theme'
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { VEmpty } from '@/ui-kit/html/VEmpty'
import { CustomerRouteAccessRole } from '@/vocabulary/routes/CustomerRouteAccessRole'
import { NativeRouteName, RouteName } from '@/vocabulary/routes/routeNames'

/**
 * Spread first in each record, so a record that needs another value can name the field after the
 * spread and override it.
 */
const screen = { access: CustomerRouteAccessRole.ANONYMOUS, topBar: async () => VEmpty }

/** The first version of the first launch: a route for each screen. */
export class NativeModule extends AppModule {
  addRoutes(router: AppRouter): void {
    router
      .addModalRoute({
        ...screen,
        name: RouteName.START_SCREEN_BONUS,
        path: '/start-screen-bonus',
        prefetch: () => import('./StartScreenBonusPrefetch'),
        component: () => import('./StartScreenBonusRoutePage.vue'),
      })
      .addModalRoute({
        ...screen,
        name: RouteName.THEME_SELECT_PAGE,
        path: '/theme-select',
        component: () => import('./ThemeSelectRoutePage.vue'),
      })
      .addModalRoute({
        ...screen,
        name: RouteName.PUSH_NOTIFICATIONS_ONBOARDING,
        path: '/push-notifications-onboarding',
        component: () => import('./PushNotificationsOnboardingRoutePage.vue'),
      })
  }
}

/** The second version: one page with steps. */
export class NativeWelcomeOnboardingModule extends AppModule {
  addRoutes(router: AppRouter): void {
    router.addModalRoute({
      ...screen,
      name: NativeRouteName.NATIVE_WELCOME_ONBOARDING,
      path: '/cordova-welcome-onboarding',
      meta: { theme: Theme.DARK },
      component: () => import('./welcome/WelcomeOnboardingPage.vue'),
    })
  }
}
