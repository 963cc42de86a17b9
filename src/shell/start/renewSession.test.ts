import { expect, onTestFinished, test, vi } from 'vitest'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { IS_CLEAR_PASSWORD_KEY, useAuthStore } from '@/stores/auth/useAuthStore'
import { updateSession } from '@/stores/boot/updateSession'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { useRootStore } from '@/stores/root/useRootStore'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'
import { removeAuthData } from '@/stores/storage/authData'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import type { Backend } from '@backend/startBackend'
import { collectUnhandledFailures } from '@testing/collectUnhandledFailures'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'
import { settled } from '@testing/settled'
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
  await prepare(backend)
  useAuthStore().setLoggedIn(false)
  graphqlClient.setOrigin(backend.origins.second)
  return backend
}

const getShown = () => useDialogsStore().currentDialog?.dialog

test.each<{ whose: string; prepare(backend: Backend): unknown; isTold?: boolean }>([
  { whose: 'whose password is stored', prepare: () => {} },
  { whose: 'who has logged out', prepare: () => useUserStore().logout() },
  { whose: 'who has a PIN', prepare: (backend) => backend.setLoginSecrets({ pinCode: '135790' }), isTold: true },
  { whose: 'whose login needs a code', prepare: () => removeAuthData(), isTold: true },
  {
    whose: 'whose password was changed elsewhere',
    prepare: (backend) => backend.addFault({ operation: 'doLogin', error: { errorCode: 'LOGIN_BY_EMAIL_FAILED' } }),
    isTold: true,
  },
])('a start tells a customer $whose once that they have to log in: $isTold', async ({ prepare, isTold }) => {
  await setUp(prepare)
  await renewSession()
  useRootStore().setAppMainContentLoaded()
  await eventually(() => expect(getShown()?.title).toBe(isTold && 'Your session has expired'))

  useDialogsStore().callAction(getShown()?.id ?? '', DialogAction.MODAL_CLOSE)
  await renewSession()
  expect(getShown()).toBeUndefined()
})

test('a login without an answer holds the start back for 15 s, and lets nobody in later', async () => {
  const backend = await setUp(({ addFault }) => addFault({ operation: 'doLogin', hold: true }))
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true })
  const renewal = renewSession()
  await eventually(() => expect(backend.heldCount()).toBe(1))
  vi.advanceTimersByTime(15_000)
  await renewal
  vi.useRealTimers()

  await eventually(() => expect(backend.inputsOf('logout')).toHaveLength(1))
  await useRootStore().fetchData()
  expect(useAuthStore().isLoggedIn).toBe(false)
  expect(backend.inputsOf('doLogin')).toHaveLength(2)
})

test('whoever reads that they are out types the password: no login waits behind a notice, or leaves later', async () => {
  const backend = await setUp(({ addFault }) => addFault({ operation: 'doLogin', drop: 'before' }))
  const snackbars = useSnackbarsStore()
  onTestFinished(snackbars.attachHolder())
  await renewSession()
  useGraphqlClient()?.setConnectionErrorResolver(snackbars.showConnectionError)
  await useRootStore().fetchData()
  useRootStore().setAppMainContentLoaded()
  await eventually(() => expect(getShown()?.title).toBe('Your session has expired'))
  await settled()
  expect([snackbars.currentSnackbar, localStorage.getItem(IS_CLEAR_PASSWORD_KEY)]).toEqual([undefined, 'true'])

  backend.clearFaults()
  const loginsBefore = backend.inputsOf('doLogin').length
  await useRootStore().fetchData()
  await settled()
  expect([useAuthStore().isLoggedIn, backend.inputsOf('doLogin').length]).toEqual([false, loginsBefore])
})
