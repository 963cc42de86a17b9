import type { ObjectPlugin } from 'vue'
import { setSensitiveAnalyticsPaths } from '@/kernel/url/analyticsMasking'
import type { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { setSharedViews } from '@/routing/records/sharedViews'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { appSharedViews } from './appSharedViews'

export interface AppModulePluginOptions {
  router: AppRouter
  modules: readonly AppModule[]
}

export function getSecretRoutePaths(router: AppRouter): string[] {
  return router
    .getRoutes()
    .filter(({ meta }) => meta.hasSecretInPath)
    .map(({ path }) => path)
}

// Every fallback leads home, so the name must resolve even when no module serves the configured kind of home page.
function ensureHomeRoute(router: AppRouter): void {
  if (router.hasRoute(RouteName.HOME)) return
  router.addRoute({ name: RouteName.HOME, path: '/', redirect: { name: RouteName.ERROR_NOT_FOUND_404 } })
}

/** Use it before the router itself: installing that starts the first navigation. */
export function getAppModulePlugin(): ObjectPlugin<[AppModulePluginOptions]> {
  return {
    install(_app, { router, modules }) {
      setSharedViews(appSharedViews)
      for (const module of modules) module.install({ router })
      ensureHomeRoute(router)
      setSensitiveAnalyticsPaths(getSecretRoutePaths(router))
    },
  }
}
