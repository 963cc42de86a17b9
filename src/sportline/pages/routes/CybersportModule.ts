/*
 * Registers the cyber-sport page, with an optional region in its path, when the sportline is
 * enabled. The check runs once, as the routes are added.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { useIsSportlineEnabled } from '@/stores/site-config/useIsSportlineEnabled'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { getSportlineViews } from './sportlineViews'

export class CybersportModule extends AppModule {
  addRoutes(router: AppRouter): void {
    if (!useIsSportlineEnabled().value) return

    router.addDefaultRoute({
      name: RouteName.SPORTLINE_CYBERSPORT,
      path: '/cybersport/:region?',
      // The page, its prefetch and its SEO controller are separate dynamic imports, so registering
      // the route loads none of them.
      component: () => import('@/sportline/pages/cybersport/CybersportRoutePage.vue'),
      prefetch: () => import('@/sportline/pages/cybersport/CybersportPagePrefetch'),
      seoController: () => import('@/sportline/pages/cybersport/CybersportPageSeoController'),
      ...getSportlineViews(),
    })
  }
}
