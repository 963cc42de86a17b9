/*
 * Adds the modal route of the language page. Its prefetch decides whether the page may open, and
 * both are loaded by dynamic import.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { RouteName } from '@/vocabulary/routes/routeNames'

export class LocalizationModule extends AppModule {
  addRoutes(router: AppRouter): void {
    router.addModalRoute({
      name: RouteName.LANGUAGE,
      path: '/language',
      title: translatedTitle('TOVU_LANGUAGE_SELECTION'),
      component: () => import('./LanguageSelector.vue'),
      prefetch: () => import('./LanguagePagePrefetch'),
    })
  }
}
