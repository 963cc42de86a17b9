import { logger } from '@/kernel/logging/logger'
import { isFirstAppLaunch, setAppWasLaunched } from '@/native/identity/firstLaunch'
import type { AppRouter } from '@/routing/AppRouter'
import type { RouterHooks } from '@/shell/router/routerHooks'
import { useNativeAppStore } from '@/stores/native/useNativeAppStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

const HOME_HASHES = ['', '#', '#/']

/** Leads the first navigation of a run to the first-launch screens, or to the login that precedes the home page. */
export function createNativeNavigationGuard(router: AppRouter, hooks: RouterHooks): void {
  const nativeApp = useNativeAppStore()
  let isAppInit = true

  async function getStartRouteName(): Promise<RouteName | undefined> {
    if (await isFirstAppLaunch()) {
      // A key store that fails only brings the first-launch screens back next time.
      setAppWasLaunched().catch((error: unknown) => logger.warn('Unable to store the first launch', error))
      hooks.onFirstLaunch?.()
      return nativeApp.onboardingRoutes[0]
    }
    return nativeApp.isFlowLoginEnabled && HOME_HASHES.includes(window.location.hash) ? RouteName.FLOW_LOGIN : undefined
  }

  router.beforeEach(async ({ query }) => {
    if (!isAppInit) return undefined
    isAppInit = false
    const name = await getStartRouteName()
    return name && router.next({ name, query, replace: true })
  })
}
