/*
 * Checks what a customer meets when the application starts on a different origin: a silent login,
 * or a notice that they have to log in. Each test logs in on the first origin, lets the fake
 * backend refuse, hold or lose a request, and moves the client to the second origin before it
 * calls renewSession. The results are read from the auth store, the current dialog or snackbar,
 * and the mark in localStorage.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { isSessionUpdateRequired } from '@/native/sessions/sessions'
import { IS_CLEAR_PASSWORD_KEY, useAuthStore } from '@/stores/auth/useAuthStore'
import { updateSession } from '@/stores/boot/updateSession'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { fetchRootSettings } from '@/stores/root/doRootSettingsRequest'
import { useRootStore } from '@/stores/root/useRootStore'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'
import { removeAuthData } from '@/stores/storage/authData'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import type { Backend } from '@backend/startBackend'
import { collectUnhandledFailures } from '@testing/collectUnhandledFailures'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'
import { setUpApp } from '@testing/setUpApp'
import { renewSession } from './renewSession'

/** An app that starts on another origin than the one where it was last. */
async function setUp(prepare: (backend: Backend) => unknown) {
  // A login aborts the refreshes of the one before.
  collectUnhandledFailures()
  const { app, backend, graphqlClient } = await setUpApp({ refreshSession: () => updateSession() })
  await feedBootAnswers()
  await setUpRouter(app, (routes) =>
    routes.addDefaultRoute({ name: RouteName.LOGIN, path: '/login', component: blankPage }),
  )
  await logIn()
  // Runs after the login above, so that a fault hits the renewal. A refusal with times: 1 would
  // otherwise be used up by that first login.
  await prepare(backend)
  // Resets the flag in the store and nothing else. No logout is called, so what the login has
  // stored is still there for the renewal.
  useAuthStore().setLoggedIn(false)
  graphqlClient.setOrigin(backend.origins.second)
  return backend
}

const getShown = () => useDialogsStore().currentDialog?.dialog
/**
 * The mark is stored as text, so a missing key counts as false.
 */
const hasToType = () => localStorage.getItem(IS_CLEAR_PASSWORD_KEY) === 'true'
const refuseLogin = (errorCode: string) => (backend: Backend) =>
  backend.addFault({ operation: 'doLogin', error: { errorCode }, times: 1 })

// Cases in which no dialog is due leave isTold out instead of setting it to false: the check
// compares the title with undefined, and false would not match.
test.each<{ whose: string; prepare(backend: Backend): unknown; isTold?: boolean; types?: boolean }>([
  { whose: 'whose password is stored', prepare: () => {} },
  { whose: 'who has logged out', prepare: () => useUserStore().logout() },
  { whose: 'who has a PIN', prepare: (backend) => backend.setLoginSecrets({ pinCode: '135790' }), isTold: true },
  { whose: 'whose login needs a code', prepare: () => removeAuthData(), isTold: true },
  { whose: 'who comes with a crowd', prepare: refuseLogin('RATE_LIMITER'), isTold: true },
  {
    whose: 'whose password was changed elsewhere',
    prepare: refuseLogin('LOGIN_BY_EMAIL_FAILED'),
    isTold: true,
    types: true,
  },
])(
  'a start tells a customer $whose once that they have to log in: $isTold',
  async ({ prepare, isTold, types = false }) => {
    await setUp(prepare)
    await renewSession()
    // renewSession only queues the notice until the main content has loaded, so without this call
    // no dialog would appear.
    useRootStore().setAppMainContentLoaded()
    await eventually(() => expect(getShown()?.title).toBe(isTold && 'Your session has expired'))
    expect(hasToType()).toBe(types)

    useDialogsStore().callAction(getShown()?.id ?? '', DialogAction.MODAL_CLOSE)
    // The customer is still out in some of these cases, yet a second start must not repeat the
    // notice.
    await renewSession()
    expect(getShown()).toBeUndefined()
  },
)

test.each(['doLogin', 'getUserData'])(
  'a start waits 15 s while %s has no answer. No guest waits for it, and whoever it lets in later is in',
  async (operation) => {
    const backend = await setUp(({ addFault }) => addFault({ operation, hold: true }))
    // Only the timeouts are faked, and they also move on with real time, so that the polling in
    // "eventually" keeps working until the clock jumps.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true })
    const renewal = renewSession()
    // The jump has to wait until the request has reached the backend, or nothing would be held
    // yet.
    await eventually(() => expect(backend.heldCount()).toBe(1))
    // Exactly the longest wait, 15 times 1000 ms. The renewal then resolves although the request
    // is still open.
    vi.advanceTimersByTime(15_000)
    await renewal
    vi.useRealTimers()
    useRootStore().setAppMainContentLoaded()
    await eventually(() => expect(getShown()?.title).toBe('Your session has expired'))

    // As the start does with the answer that it got as a guest.
    useRootStore().handleData({ ...(await fetchRootSettings()), isCustomerLoggedIn: false })
    // The guest's answer leaves the customer out for now, but must not cancel the login that is
    // still under way.
    expect(useAuthStore().isLoggedIn).toBe(false)
    backend.release()
    await eventually(() => expect([useAuthStore().isLoggedIn, getShown()]).toEqual([true, undefined]))
    // One login comes from setUp and one from the renewal, so the late success did not need a
    // third.
    expect(backend.inputsOf('doLogin')).toHaveLength(2)
  },
)

test('while the owner is being let in, nobody gets into her account by a login of their own that fails', async () => {
  const backend = await setUp(({ addFault }) => addFault({ operation: 'getUserData', hold: true }))
  // Not awaited, because the held request would keep it pending for up to 15 s.
  void renewSession()
  await eventually(() => expect(backend.heldCount()).toBe(1))
  // A different customer with a wrong password: the attempt itself fails, but it must also end the
  // renewal that is under way.
  await expect(logIn({ ...SECOND_CUSTOMER, password: 'mistyped' })).rejects.toBeDefined()
  backend.release()
  await useRootStore().fetchData()
  // The released answer comes too late to let the first customer in, and no later start is asked
  // to renew the session either.
  expect([useAuthStore().isLoggedIn, isSessionUpdateRequired()]).toEqual([false, false])
})

test('a login that got lost asks no guest to retry, and follows with the next refresh', async () => {
  // The fault has no limit, so every login is lost until clearFaults is called.
  const backend = await setUp(({ addFault }) => addFault({ operation: 'doLogin', drop: 'before' }))
  const snackbars = useSnackbarsStore()
  onTestFinished(snackbars.attachHolder())
  // Set by hand here, for a lost connection could not raise a snackbar without a resolver, and the
  // check below would prove nothing.
  useGraphqlClient()?.setConnectionErrorResolver(snackbars.showConnectionError)
  await renewSession()
  // A lost login is not a refused one, so the customer does not have to type the password again.
  expect([snackbars.currentSnackbar, useAuthStore().isLoggedIn, hasToType()]).toEqual([undefined, false, false])

  backend.clearFaults()
  await useRootStore().fetchData()
  await eventually(() => expect(useAuthStore().isLoggedIn).toBe(true))
})
