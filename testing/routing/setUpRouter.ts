import { config as mountDefaults } from '@vue/test-utils'
import { onTestFinished } from 'vitest'
import { type App, effectScope, h } from 'vue'
import { setAppWasLaunched } from '@/native/identity/firstLaunch'
import type { AppRouter } from '@/routing/AppRouter'
import { provideAppRouter } from '@/routing/useAppRouter'
import { createAppRouter } from '@/shell/router/createAppRouter'
import type { RouterHooks } from '@/shell/router/routerHooks'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { installHistory } from './installHistory'

/** A page for a route whose content the test does not care about. */
export const blankPage = async () => ({ render: () => h('div') })

interface RouterSetUp {
  /** The browser's history so far; the application starts on the last address. */
  history?: string[]
  hooks?: RouterHooks
  isFirstLaunch?: boolean
}

/**
 * The real router with its guards, after `setUpApp`. It has a home and a 404 page unless `addRoutes` adds its own.
 * Components that the test mounts get it too.
 */
export async function setUpRouter(
  app: App,
  addRoutes?: (router: AppRouter) => unknown,
  { history = ['/#/'], hooks, isFirstLaunch }: RouterSetUp = {},
): Promise<AppRouter> {
  installHistory(...history)
  if (!isFirstLaunch) await setAppWasLaunched()
  const scope = effectScope()
  const router = scope.run(() => createAppRouter(hooks))
  if (!router) throw new Error('The router was not created')

  addRoutes?.(router)
  for (const [name, path] of [
    [RouteName.HOME, '/'],
    [RouteName.ERROR_NOT_FOUND_404, '/404'],
  ] as const) {
    if (!router.hasRoute(name)) router.addDefaultRoute({ name, path, component: blankPage })
  }

  const plugin = (target: App) => provideAppRouter(target.use(router), router)
  app.use(plugin)
  mountDefaults.global.plugins.push(plugin)
  onTestFinished(() => {
    mountDefaults.global.plugins = mountDefaults.global.plugins.filter((other) => other !== plugin)
    scope.stop()
    router.options.history.destroy()
  })

  await router.isReady()
  return router
}
