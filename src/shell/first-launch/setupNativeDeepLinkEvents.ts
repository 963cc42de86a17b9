import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { noop } from '@/kernel/values/functions'
import { isFirstAppLaunch } from '@/native/identity/firstLaunch'
import { openInApp } from '@/native/links/openAddress'
import type { AppRouter } from '@/routing/AppRouter'
import { useNativeAppStore } from '@/stores/native/useNativeAppStore'
import { useNativeDeepLinkStore } from '@/stores/native/useNativeDeepLinkStore'
import { onboardingOnlyRouteNames } from './onboardingOnlyRouteNames'

const isOnboardingOnly = (name: unknown) => onboardingOnlyRouteNames.includes(name)

/** Opens the links with which the system has called the app. One that comes during the first launch waits for its end. */
export function setupNativeDeepLinkEvents(router: AppRouter): void {
  const nativeApp = useNativeAppStore()

  useEventsBus().on(BusEvent.DEEP_LINK, async ({ url, isLate }) => {
    // The link that launched the app comes before the first page, and would overtake the way to those screens.
    const hasScreens = nativeApp.isWelcomeOnboardingEnabled || nativeApp.onboardingRoutes.some(isOnboardingOnly)
    if (hasScreens && (await isFirstAppLaunch())) await router.isReady().catch(noop)

    if (isOnboardingOnly(router.getName())) useNativeDeepLinkStore().setLink(url)
    else openInApp(url, isLate)
  })
}
