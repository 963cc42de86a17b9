/*
 * Registers two developer pages with the router. Each page component sits behind a dynamic import,
 * so it is fetched when its route is first needed and not together with this module.
 */
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { getPhoneMenuRouteComponent } from '@/routing/records/sharedViews'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** The router lets nobody in but visitors from a developer's address. */
export class DevToolsModule extends AppModule {
  addRoutes(router: AppRouter): void {
    if (isPrerendering()) return
    // The tab is optional in the path: /dev-tools matches as well as /dev-tools/api, so the page
    // may be opened without a tabId.
    router.addDefaultRoute({
      name: RouteName.DEVTOOLS,
      path: '/dev-tools/:tabId?',
      component: () => import('./screen/DevtoolsRoutePage.vue'),
      phoneMenu: getPhoneMenuRouteComponent(),
    })
    router.addDefaultRoute({
      name: RouteName.TEST_TOKENS,
      path: '/test-tokens',
      component: () => import('./tokens/TestTokensRoutePage.vue'),
      phoneMenu: getPhoneMenuRouteComponent(),
    })
  }
}
