/*
 * Checks where a guest ends up when the redirect timer runs out, with one table row per situation.
 * Each run boots an app with a limit of two registration redirects and delays of five seconds,
 * starts the redirect, changes the route or the stores while the timer runs, and then compares the
 * navigation and the stored count.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { effectScope, nextTick } from 'vue'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpApp } from '@testing/setUpApp'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'
import { useRegistrationIdleRedirectStore } from '@/auth/registration/useRegistrationIdleRedirectStore'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { DeviceCustomerLoginStorage } from '@/stores/storage/DeviceCustomerLoginStorage'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { redirectCountKey, useGuestRedirect } from './useGuestRedirect'

const { HOME, LOGIN, REGISTRATION, RESTORE_PASSWORD_ENTER_NEW_ONE, TWO_FACTOR_AUTHENTICATION_LOGIN } = RouteName

interface Case {
  name: string
  hasAccount?: boolean
  /**
   * Redirects to the registration already stored on the device; the limit below is 2, so 1 still
   * allows one more and 2 does not.
   */
  count?: number
  /** Happens while the timer runs. */
  opens?: RouteName
  meanwhile?(): unknown
  goesTo?: RouteName
}

afterEach(() => vi.useRealTimers())

test.each<Case>([
  { name: 'a newcomer is sent to the registration', count: 1, goesTo: REGISTRATION },
  { name: 'a newcomer who was sent often enough stays', count: 2 },
  { name: 'a former customer is sent to the login', hasAccount: true, goesTo: LOGIN },
  { name: 'a login cancels the timer', hasAccount: true, meanwhile: () => useAuthStore().setLoggedIn(true) },
  {
    name: 'a begun registration is respected',
    meanwhile: () => useRegistrationIdleRedirectStore().setStartTimeRegistration(1),
  },
  { name: 'a newcomer on the login page stays', opens: LOGIN },
  { name: 'a guest typing a new password stays', hasAccount: true, opens: RESTORE_PASSWORD_ENTER_NEW_ONE },
  { name: 'a guest at the second factor stays', opens: TWO_FACTOR_AUTHENTICATION_LOGIN },
])('$name', async ({ hasAccount, count = 0, opens = HOME, meanwhile, goesTo }) => {
  const { app, backend } = await setUpApp()
  backend.patchSiteConfig({
    login: { doRedirectGuestWithAccountToLogin: true, redirectToLoginTimeout: 5 },
    registration: { idleRegistrationProps: { idleRedirectCount: 2, idleTimeToRedirect: 5 } },
  })
  await feedBootAnswers()
  const router = await setUpRouter(app, (routes) => {
    // The redirect gives up silently when its target is not registered, so the pages have to exist
    // for the test to mean anything.
    for (const name of [LOGIN, REGISTRATION, RESTORE_PASSWORD_ENTER_NEW_ONE, TWO_FACTOR_AUTHENTICATION_LOGIN]) {
      routes.addModalRoute({ name, path: `/${name}`, component: blankPage })
    }
  })
  if (hasAccount) DeviceCustomerLoginStorage.setLogin('1001')
  localStorage.setItem(redirectCountKey, String(count))

  // Only the timeout functions are faked; promises stay real, so that the router and nextTick can
  // still be awaited.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  effectScope().run(() => useGuestRedirect().redirect())
  // The navigation comes after the timer is set, which shows that the route is judged when the
  // timer fires.
  await router.push({ name: opens })
  meanwhile?.()
  // The watcher that clears the timer after a login runs in Vue's next flush, not at the moment of
  // the change.
  await nextTick()
  // Spied on only now, so that the test's own navigation above is not counted.
  const push = vi.spyOn(router, 'push').mockResolvedValue()
  // Five seconds are 5000 ms: nothing may happen at 4999, and the last millisecond decides.
  vi.advanceTimersByTime(4999)
  expect(push).not.toHaveBeenCalled()
  vi.advanceTimersByTime(1)

  expect(push.mock.calls).toEqual(goesTo ? [[{ name: goesTo }]] : [])
  // Only a redirect to the registration raises the count, for example from 1 to 2; one to the
  // login leaves it alone.
  expect(localStorage.getItem(redirectCountKey)).toBe(String(goesTo === REGISTRATION ? count + 1 : count))
})
