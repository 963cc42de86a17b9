/*
 * Checks how long the warning about a password change with an unknown outcome lives. The tests
 * lose a request on purpose, then read the warnings after refusals, logouts and logins.
 */
import { expect, test } from 'vitest'
import { useChangePassword } from '@/auth/contacts/useChangePassword'
import { useStorageManagerStore } from '@/stores/storage/useStorageManagerStore'
import { DEMO_CUSTOMER, SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { logIn, logOut } from '@testing/customerApp'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpApp } from '@testing/setUpApp'
import { getLoginWarnings } from './loginDoubts'
import { useLoginStore } from './useLoginStore'

const WARNING = 'TOVU_PASSWORD_OUTCOME_UNKNOWN'

async function setUp() {
  const { backend } = await setUpApp()
  await feedBootAnswers()
  await logIn()
  const change = (oldPassword: string = DEMO_CUSTOMER.password) =>
    useChangePassword().changePassword({ oldPassword, newPassword: 'Lantern-42' })
  return { backend, change }
}

test('an unknown outcome outlasts a refusal, a logout and a clearing of the cache, until a login has answered it', async () => {
  const { backend, change } = await setUp()
  // A wrong old password is a clear refusal: nothing is in doubt, so no warning may appear.
  await expect(change('wrong')).rejects.toThrow()
  expect(getLoginWarnings()).toEqual([])

  // The request is dropped, and the follow-up check can only prove that the new password works,
  // never that it does not. The outcome therefore stays unknown.
  backend.addFault({ operation: 'doChangePassword', drop: 'before' })
  await expect(change()).rejects.toThrow('We do not know')
  backend.clearFaults()
  // This refusal concerns a later attempt and must not settle the earlier doubt.
  await expect(change('wrong')).rejects.toThrow()
  await logOut()
  useStorageManagerStore().clearCache()
  expect(getLoginWarnings()).toEqual([WARNING])

  useLoginStore()
  await logIn()
  await logOut()
  expect(getLoginWarnings()).toEqual([])
})

test('the next customer reads nothing of it', async () => {
  const { backend, change } = await setUp()
  backend.addFault({ operation: 'doChangePassword', drop: 'before' })
  await expect(change()).rejects.toThrow('We do not know')
  await logOut()
  // Another customer's login must end the warning too.
  await logIn(SECOND_CUSTOMER)
  await logOut()
  expect(getLoginWarnings()).toEqual([])
})
