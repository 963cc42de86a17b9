import { logger } from '@/kernel/logging/logger'
import { isFirstAppLaunch, setAppWasLaunched } from '@/native/identity/firstLaunch'
import type { AppRouter } from '@/routing/AppRouter'
import type { RouterHooks } from '@/shell/router/routerHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useNativeAppStore } from '@/stores/native/useNativeAppStore'
import { usePushNotificationsConfigSyncState } from '@/stores/native/usePushNotificationsStore'
import { NativeRouteName, RouteName } from '@/vocabulary/routes/routeNames'

const HOME_HASHES = ['', '#', '#/']

/** Leads the first navigation of a run to the first-launch screens, or to the login that precedes the home page. */
export function createNativeNavigationGuard(router: AppRouter, hooks: RouterHooks): void {
  const nativeApp = useNativeAppStore()
  let isAppInit = true

  async function getFirstLaunchRouteName(): Promise<string | undefined> {
    const isGuest = !useIsLoggedIn().isLoggedIn.value
    // The welcome page stores the launch at its end. These screens are closed to a customer.
    const isWelcomed = isGuest && nativeApp.isWelcomeOnboardingEnabled
    // A key store that fails only brings the first-launch screens back next time.
    if (!isWelcomed) setAppWasLaunched().catch((error) => logger.warn('Unable to store the first launch', error))
    await usePushNotificationsConfigSyncState()
    hooks.onFirstLaunch?.()
    if (isWelcomed) return NativeRouteName.NATIVE_WELCOME_ONBOARDING
    return isGuest ? nativeApp.onboardingRoutes[0] : undefined
  }

  async function getStartRouteName(): Promise<string | undefined> {
    if (await isFirstAppLaunch()) return getFirstLaunchRouteName()
    return nativeApp.isFlowLoginEnabled && HOME_HASHES.includes(window.location.hash) ? RouteName.FLOW_LOGIN : undefined
  }

  router.beforeEach(async ({ query }) => {
    if (!isAppInit) return undefined
    isAppInit = false
    const name = await getStartRouteName()
    return name && router.next({ name, query, replace: true })
  })
}
