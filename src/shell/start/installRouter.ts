/*
 * Creates the router, connects it to logging, page metadata and the modules, and only then
 * installs it in the application. The order matters because installing it is what sets off the
 * first navigation.
 */
import type { App } from 'vue'
import { analyticsRouterHooks } from '@/analytics/analyticsRouterHooks'
import { followRouteMetaData } from '@/analytics/seo/followRouteMetaData'
import { isPwaActivated } from '@/kernel/device/embedding'
import { setRouteLogReader } from '@/kernel/errors/app/logMetadata'
import type { AppRouter } from '@/routing/AppRouter'
import { importComponent } from '@/routing/lazy/importComponent'
import { provideAppRouter } from '@/routing/useAppRouter'
import { useRouterStore } from '@/routing/useRouterStore'
import { getAppModulePlugin } from '@/shell/modules/getAppModulePlugin'
import { getAppModules } from '@/shell/modules/getAppModules'
import { assertAppRouterInstalled, createAppRouter } from '@/shell/router/createAppRouter'

/**
 * The reader is a function, so a log entry gets the route of the moment it is written. Before
 * there is a current route, the path is an empty string.
 */
function showRouteInLogs(): void {
  const store = useRouterStore()
  setRouteLogReader(() => ({
    currentRouteName: store.currentRouteName,
    previousRouteName: store.previousRouteName,
    fullUrl: store.currentRouteFullUrl,
    path: store.currentRoute?.path ?? '',
  }))
}

async function installPwaLinks(app: App, router: AppRouter): Promise<void> {
  const { UiPwaPlugin, stripRouterBase } = await importComponent(() => import('./plugins/UiPwaPlugin'))
  app.use(UiPwaPlugin, { router, alterTo: stripRouterBase })
}

/** Makes the router with the routes of every module, and starts the first navigation. */
export function installRouter(app: App): AppRouter {
  const router = createAppRouter(analyticsRouterHooks)
  showRouteInLogs()
  followRouteMetaData(router)
  // Not awaited: the start goes on while the plugin loads, and links are handed to the router once
  // it has arrived.
  if (isPwaActivated()) void installPwaLinks(app, router)
  // The modules receive the router before app.use(router), which resolves the current address at
  // once and needs their routes by then.
  app.use(getAppModulePlugin(), { router, modules: getAppModules() })
  app.use(router)
  provideAppRouter(app, router)
  assertAppRouterInstalled(app, router)
  return router
}
