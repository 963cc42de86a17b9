/*
 * Sets a timer that leads a guest who has a stored login to the login page, and a newcomer to the
 * registration. The site's settings and the current route decide at the call of redirect which
 * delay applies; the route, and for the registration the guest's state too, are looked at again
 * when the timer fires. A change of the login state or the end of the owning scope clears the
 * timer, so the composable belongs inside a scope.
 */
import { onScopeDispose, watch } from 'vue'
import { useRegistrationIdleRedirectStore } from '@/auth/registration/useRegistrationIdleRedirectStore'
import { getLocationSearch } from '@/kernel/environment/environment'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { SECOND_MS } from '@/kernel/time/durations'
import { Timer } from '@/kernel/time/Timer'
import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { DeviceCustomerLoginStorage } from '@/stores/storage/DeviceCustomerLoginStorage'
import { RouteNameOauth } from '@/vocabulary/routes/RouteNameOauth'
import { RegistrationCompletionRouteName, RegistrationRouteName, RouteName } from '@/vocabulary/routes/routeNames'

/** Local-storage key of the number of times that this device was sent to the registration. */
export const redirectCountKey = 'registrationRedirectCount'

/** Whoever came for one of these pages is not asked to log in. */
const PURPOSEFUL_ROUTES: readonly unknown[] = [
  RouteName.UNTRUSTED_DEVICE,
  RouteName.RESTORE_PASSWORD_ENTER_NEW_ONE,
  RouteName.REGISTRATION,
  RouteName.ANDROID,
  RouteName.REWARD_CENTER,
]

/** On these pages the guest is in the middle of something, and no timer takes them away. */
const SPARED_ROUTES: readonly unknown[] = [
  ...PURPOSEFUL_ROUTES,
  ...Object.values(RegistrationRouteName),
  ...Object.values(RegistrationCompletionRouteName),
  RouteNameOauth.OAUTH_REGISTRATION_CALLBACK,
  RouteName.RESTORE_PASSWORD,
  RouteName.RESTORE_PASSWORD_APP,
  RouteName.TWO_FACTOR_AUTHENTICATION_LOGIN,
  RouteName.LOGIN,
]

/** Some time after the start, leads a guest to the login or the registration. Activity does not put that off. */
export function useGuestRedirect() {
  const router = useAppRouter()
  const siteConfig = useSiteConfigStore()
  const storage = useLocalStorageManager()
  const { isLoggedIn } = useIsLoggedIn()
  let timer: number | undefined

  // A missing entry gives 0, and so does text that is no number, as NaN falls back to 0.
  const getRedirectCount = () => Number(storage.getItem(redirectCountKey)) || 0
  const clearTimer = () => Timer.clearTimeout(timer)

  function schedule(seconds: number, action: () => void) {
    // The route is read when the timer fires, not when it is set. On a spared page the action is
    // dropped and not tried again later.
    timer = Timer.setTimeout(() => SPARED_ROUTES.includes(router.getName()) || action(), seconds * SECOND_MS)
  }

  function getLoginDelay(): number | undefined {
    const { name, redirectedFrom } = router.currentRoute.value
    if (!siteConfig.doRedirectGuestWithAccountToLogin || !DeviceCustomerLoginStorage.getLogin()) return undefined
    // What counts is the page first asked for, even if the router has since sent the guest
    // elsewhere.
    if (PURPOSEFUL_ROUTES.includes(redirectedFrom?.name) || name === RouteNameOauth.OAUTH_REGISTRATION_CALLBACK)
      return undefined
    return siteConfig.redirectToLoginTimeout
  }

  function getRegistrationDelay(): number | undefined {
    const settings = siteConfig.idleRegistrationProps
    // With a limit of 2, a stored count of 1 still allows a redirect and a count of 2 does not. A
    // missing limit counts as 0 and allows none.
    if (!settings || getRedirectCount() >= (settings.idleRedirectCount ?? 0)) return undefined
    const { marketingLinkParam } = settings
    const isMarketingVisit = marketingLinkParam && new URLSearchParams(getLocationSearch()).get(marketingLinkParam)
    return isMarketingVisit ? settings.marketingLinkIdleRedirect : settings.idleTimeToRedirect
  }

  function openLogin() {
    if (isRouteRegistered(RouteName.LOGIN)) void router.push({ name: RouteName.LOGIN })
  }

  function openRegistration() {
    const registration = useRegistrationIdleRedirectStore()
    // A former customer can get this far when no login delay applied, and a registration may have
    // begun while the timer ran.
    if (DeviceCustomerLoginStorage.getLogin() || registration.startTimeRegistration) return
    if (!isRouteRegistered(RouteName.REGISTRATION)) return
    registration.isRedirectCalled = true
    void router.push({ name: RouteName.REGISTRATION })
    // Counted only past all the checks, so that a dropped redirect does not use up one of the
    // allowed times.
    storage.setItem(redirectCountKey, String(getRedirectCount() + 1))
  }

  function redirect() {
    if (isLoggedIn.value) return
    const loginDelay = getLoginDelay()
    // A delay of 0 or undefined means no login redirect, and the registration gets its turn below.
    if (loginDelay) return schedule(loginDelay, openLogin)

    const wantedRewards = router.currentRoute.value.redirectedFrom?.name === RouteName.REWARD_CENTER
    // A guest turned away from the reward center is shown the page about it at once, without a
    // timer.
    if (wantedRewards && isRouteRegistered(RouteName.REWARD_CENTER_ABOUT)) {
      return void router.push({ name: RouteName.REWARD_CENTER_ABOUT })
    }

    const registrationDelay = getRegistrationDelay()
    if (registrationDelay) schedule(registrationDelay, openRegistration)
  }

  watch(isLoggedIn, clearTimer)
  onScopeDispose(clearTimer)

  return { redirect }
}
