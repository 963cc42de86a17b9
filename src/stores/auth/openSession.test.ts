import { expect, test, vi } from 'vitest'
import { Deferred } from '@/kernel/async/Deferred'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { MINUTE_MS } from '@/kernel/time/durations'
import { noteLoginBy } from '@/native/sessions/loginEvents'
import { getLeftOrigins, isLoginAwaited, noteLogout } from '@/native/sessions/sessionEvents'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { getAuthData } from '@/stores/storage/authData'
import { useUserStore } from '@/stores/user/useUserStore'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import * as credentials from './storeCredentials'
import { useAuthStore } from './useAuthStore'

/** Sends a login that gets lost. The customer is then asked, and `retry` is the answer. */
async function loseLogin() {
  const { backend } = await setUpApp()
  const retry = new Deferred()
  const showNotice = vi.fn(() => retry.promise)
  useGraphqlClient()?.setConnectionErrorResolver(showNotice)
  backend.addFault({ operation: 'doLogin', drop: 'before' })
  const login = logIn()
  await eventually(() => expect(showNotice).toHaveBeenCalled())
  return { backend, login, retry }
}

test('a login that the customer retries after minutes is awaited by the other tabs as well', async () => {
  const { backend, login, retry } = await loseLogin()
  const { now } = Date
  vi.spyOn(Date, 'now').mockImplementation(() => now() + 2 * MINUTE_MS)
  expect(isLoginAwaited()).toBe(false)

  backend.clearFaults()
  backend.addFault({ operation: 'doLogin', hold: true })
  retry.resolve()
  await eventually(() => expect(backend.heldCount()).toBe(1))
  expect(isLoginAwaited()).toBe(true)
  backend.release()
  await login
})

test('a login is not sent again once another tab has logged out, and no tab goes on waiting for it', async () => {
  const { backend, login, retry } = await loseLogin()
  const sent = backend.inputsOf('doLogin')
  noteLogout(backend.origin)
  backend.clearFaults()
  retry.resolve()

  await expect(login).rejects.toMatchObject({ silent: true })
  expect([backend.inputsOf('doLogin'), isLoginAwaited()]).toEqual([sent, false])
})

test('nobody is shown as logged in when another tab lets somebody in while the credentials are stored', async () => {
  await setUpApp()
  vi.spyOn(credentials, 'storeCredentials').mockImplementation(async () => noteLoginBy())
  await expect(logIn()).rejects.toMatchObject({ silent: true })
  expect([useAuthStore().isLoggedIn, useCustomerDataStore().login]).toEqual([false, ''])
})

test('of two logins in this tab the later one counts, and its customer keeps their own credentials', async () => {
  const { backend } = await setUpApp()
  backend.addFault({ operation: 'getUserData', hold: true, times: 1 })
  const first = logIn()
  await eventually(() => expect(backend.heldCount()).toBe(1))
  const second = logIn(SECOND_CUSTOMER)
  await expect(first).rejects.toMatchObject({ silent: true })
  await second
  expect([useCustomerDataStore().login, (await getAuthData()).login]).toEqual(Array(2).fill(SECOND_CUSTOMER.login))
})

test('a refused login does not pass for the end of the session that the one before it may have opened', async () => {
  const { backend } = await setUpApp()
  backend.addFault({ operation: 'doLogin', hold: true, times: 1 })
  const first = logIn()
  await eventually(() => expect(backend.heldCount()).toBe(1))
  const second = logIn({ ...SECOND_CUSTOMER, password: 'wrong' })
  await expect(first).rejects.toMatchObject({ silent: true })
  await expect(second).rejects.toBeDefined()
  expect(getLeftOrigins()).toEqual([backend.origin])
})

test('a login whose session another tab has ended gives way without a word, so that nothing logs in again', async () => {
  const { backend } = await setUpApp()
  backend.addFault({ operation: 'getUserData', hold: true, error: { errorCode: 'ACCESS_DENIED' } })
  const login = logIn()
  await eventually(() => expect(backend.heldCount()).toBe(1))
  noteLogout(backend.origin)
  backend.release()
  await expect(login).rejects.toMatchObject({ silent: true })
})

test('a new account whose session another tab has ended is not shown as logged in', async () => {
  await setUpApp()
  await useUserStore().completeRegistrationAutoLogin('new@example.com')
  expect(useAuthStore().isLoggedIn).toBe(false)
})
