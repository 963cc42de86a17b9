/*
 * Adds the theme choice as a modal route at /theme, with the page and its prefetch loaded lazily.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { useThemeStore } from '@/stores/theme/useThemeStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

export class ThemeModule extends AppModule {
  addRoutes(router: AppRouter): void {
    // The flag is read as the routes are added, so a later change of it does not add or remove the
    // route by itself.
    if (!useThemeStore().isThemeFooterSwitcherEnabled) return
    router.addModalRoute({
      name: RouteName.THEME_SELECT_MODAL,
      path: '/theme',
      title: translatedTitle('TOVU_THEME_SELECTION'),
      component: () => import('./ThemeRoutePage.vue'),
      prefetch: () => import('./ThemePagePrefetch'),
    })
  }
}
