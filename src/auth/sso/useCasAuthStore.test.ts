/*
 * Checks when the store asks the single-sign-on server and what it keeps when an answer fails. The
 * requests that reach the test backend are counted, and faults that strike once stand for a bad
 * answer and a failed deletion.
 */
import { expect, test } from 'vitest'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { logIn } from '@testing/customerApp'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpApp } from '@testing/setUpApp'
import { useCasAuthStore } from './useCasAuthStore'

const { email: username, password } = DEMO_CUSTOMER

async function setUp(isEnabled = true) {
  const { backend } = await setUpApp()
  // Switched on before the boot answers are fed; without it the store stays without a server
  // address.
  if (isEnabled) backend.enableSingleSignOn()
  await feedBootAnswers()
  return {
    backend,
    cas: useCasAuthStore(),
    sent: () => backend.requests('/sso/'),
  }
}

test('without a server address nothing is sent', async () => {
  const { cas, sent } = await setUp(false)
  await Promise.all([
    cas.getSavedLogins(),
    cas.checkCookie(),
    cas.loginCas({ username }),
    cas.deleteSavedLogins({ username }),
  ])
  expect(sent()).toEqual([])
})

test('reads share one request, and ask again only after a change', async () => {
  const { cas, sent } = await setUp()
  // The two calls at once share the pending read; the later one finds its result still fresh.
  await Promise.all([cas.getSavedLogins(), cas.getSavedLogins()])
  await cas.getSavedLogins()
  expect(sent()).toHaveLength(1)
  expect(Object.keys(sent()[0]?.headers ?? {})).not.toContain('x-app-version')
  // The change of login state marks the logins as stale, hence the second request.
  await logIn()
  await cas.getSavedLogins()
  expect(sent()).toHaveLength(2)
})

test('a saved password gives tickets until it is deleted; a failed read or deletion changes nothing', async () => {
  const { backend, cas } = await setUp()
  await cas.checkCookie()
  await cas.loginCas({ username, password })
  const { ticket } = cas
  await cas.getSavedLogins()
  await cas.loginCas({ username })
  expect(cas.ticket).not.toBe(ticket)

  // Makes the logins stale again; otherwise the next read would send nothing and never meet the
  // fault.
  await cas.checkCookie()
  backend.addFault({ path: '/sso/rest/auth/saved-passwords/', body: '{"usernames":1}', times: 1 })
  await cas.getSavedLogins()
  backend.addFault({ path: '/sso/rest/auth/saved-passwords/delete', status: 500, times: 1 })
  await cas.deleteSavedLogins({ username })
  expect([cas.isCookiesOk, cas.usernames]).toEqual([true, [username]])

  await cas.deleteSavedLogins({ username })
  expect(cas.usernames).toEqual([])
  // Unlike reading and deleting, a refused login reaches the caller.
  await expect(cas.loginCas({ username })).rejects.toThrow('Wrong e-mail or password')
})
