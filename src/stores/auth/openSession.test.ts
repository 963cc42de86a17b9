/*
 * Lets logins and refusals overlap by holding one answer back, and checks which of them decides
 * the session. Waiting for heldCount to reach 1 fixes the order: the first request is under way
 * before the next step begins. The results are read from the stores, the saved credentials and the
 * list of owed logouts.
 */
import { expect, test } from 'vitest'
import { getOwedOrigins, noteSession } from '@/native/sessions/sessions'
import { updateSession } from '@/stores/boot/updateSession'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { getAuthData } from '@/stores/storage/authData'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import { useAuthStore } from './useAuthStore'

test('of two logins that cross the later one counts, and its customer keeps their own credentials', async () => {
  const { backend } = await setUpApp()
  backend.addFault({ operation: 'getUserData', hold: true, times: 1 })
  const first = logIn()
  await eventually(() => expect(backend.heldCount()).toBe(1))
  const second = logIn(SECOND_CUSTOMER)
  // The overtaken login still fails for its caller, but marked as silent.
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
  // The first login may have been carried out unseen. Since it was under way, the second one's
  // refusal proves nothing and the logout stays owed.
  expect(getOwedOrigins()).toEqual([backend.origin])
})

test('what was refused before a renewal, and is heard of after it, ends nothing', async () => {
  const { backend } = await setUpApp({ refreshSession: updateSession })
  await logIn()
  noteSession('found', 'https://backup.test')
  backend.addFault({ operation: 'getUserData', hold: true, times: 1 })
  const renewal = updateSession()
  await eventually(() => expect(backend.heldCount()).toBe(1))
  // Reported while the renewal still waits for its held answer, so the renewal has the last word.
  useAuthStore().forgotSession()
  backend.release()
  await renewal
  expect([useAuthStore().isLoggedIn, getOwedOrigins()]).toEqual([true, []])
})
