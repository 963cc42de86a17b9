/*
 * Checks that a phone on which Ada was logged in does not bring her account back by itself once
 * her session has ended. Each entry of `ENDINGS` ends it in its own way, and the loop makes one
 * test of each: Ada logs in, the ending runs, the app restarts, and no login may be there.
 * `keepAlive` steers which origin the app can reach, so an ending can leave one origin behind the
 * other. Two further tests cover a login that fails and a customer whose own domain is the second
 * origin.
 */
import type { Page } from '@playwright/test'
import { DEMO_CUSTOMER, SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import type { Backend } from '@backend/startBackend'
import { callApp, expectStarted, openApp } from '../support/openApp'
import { expect, test } from '../support/test'

const ADA = { username: DEMO_CUSTOMER.email, password: DEMO_CUSTOMER.password }
const BEN = { username: SECOND_CUSTOMER.email, password: SECOND_CUSTOMER.password }

interface Phone {
  page: Page
  backend: Backend
  /** Gives the phone a session of the next customer, as a login outside the app does. */
  letInBen(): Promise<void>
}

const getLogin = (page: Page) => callApp(page, (app) => app.user.getLogin())
/**
 * The credentials travel as an argument of `callApp`, and `true` replaces whatever the login
 * resolves to. A failed login still rejects, which a test below relies on.
 */
const logInAs = (page: Page, customer: typeof ADA) =>
  callApp(page, (app, credentials) => app.user.login(credentials).then(() => true), customer)
const logInAda = (page: Page) => logInAs(page, ADA)

async function restart(page: Page) {
  await page.reload()
  await expectStarted(page)
  // The customer's record comes after the start.
  await callApp(page, (app) => app.syncState())
  // A login that the app attempts by itself has to be sent before the tests count `doLogin`, so
  // the restart ends only when the network is quiet.
  await page.waitForLoadState('networkidle')
}

/** From now on only one of the two origins answers. */
function keepAlive(backend: Backend, alive: 'first' | 'second') {
  // Faults add up: without this, `'second'` followed by `'first'` would leave both origins
  // dropped.
  backend.clearFaults()
  backend.addFault({ origin: alive === 'first' ? 'second' : 'first', path: '/api', drop: 'before' })
}

test.beforeEach(async ({ page, backend }) => {
  backend.patchRootSettings({ isNT: true })
  await openApp(page, '/live')
})

/** What happens while Ada is logged in, and her password lies in the key store. */
const ENDINGS: Record<string, (phone: Phone) => Promise<unknown>> = {
  async 'a logout that her origin has missed'({ page, backend }) {
    keepAlive(backend, 'second')
    await callApp(page, (app) => app.user.logout().catch(() => 'unconfirmed'))
    await restart(page)
    keepAlive(backend, 'first')
  },
  async 'a logout after a move to another origin'({ page, backend }) {
    keepAlive(backend, 'second')
    await callApp(page, (app) => app.syncState())
    // The first `doLogin` is Ada's own, the second is the one that the move to the other origin
    // causes. The logout has to wait for it, or there would be no session there to end.
    await expect.poll(() => backend.inputsOf('doLogin').length).toBe(2)
    await expect.poll(() => getLogin(page)).toBe(DEMO_CUSTOMER.login)
    await callApp(page, (app) => app.user.logout())
    keepAlive(backend, 'first')
  },
  async 'the server has ended her session'({ page, backend }) {
    backend.closeSessions('OTHER')
    await expect.poll(() => getLogin(page)).toBe('')
    keepAlive(backend, 'second')
  },
  async 'Ben has come in from outside'({ page, backend, letInBen }) {
    backend.closeSessions()
    await letInBen()
    await restart(page)
    await expect.poll(() => getLogin(page)).toBe(SECOND_CUSTOMER.login)
    keepAlive(backend, 'second')
    // The app looks for another origin when a page fails, and not for a refresh in the background.
    await page.goto('/#/promo')
    await expect.poll(() => callApp(page, (app) => app.user.isLoggedIn())).toBe(false)
  },
  async 'Ben has come in on a backup origin, and the phone has lost its record'({ page, backend }) {
    keepAlive(backend, 'second')
    await restart(page)
    await callApp(page, (app) => app.user.logout())
    await logInAs(page, BEN)
    await page.evaluate(() => localStorage.removeItem('deviceSessions'))
    keepAlive(backend, 'first')
  },
}

for (const [ending, happen] of Object.entries(ENDINGS)) {
  test(`nobody gets into Ada's account after this: ${ending}`, async ({ page, backend, logIn }) => {
    await logInAda(page)
    await happen({ page, backend, letInBen: () => logIn(SECOND_CUSTOMER.login) })
    // Counted after the ending, since some endings log in themselves. After the move to another
    // origin the count is 2, and the restart has to leave it at 2.
    const logins = backend.inputsOf('doLogin').length
    await restart(page)
    expect(await getLogin(page)).toBe('')
    expect(backend.inputsOf('doLogin')).toHaveLength(logins)
  })
}

test('a login that reads as failed opens no account later', async ({ page, backend }) => {
  backend.addFault({ operation: 'doLogin', status: 503, isHandled: true })
  backend.addFault({ operation: 'getUserData', status: 503 })
  await expect(logInAda(page)).rejects.toThrow()
  backend.clearFaults()
  await restart(page)
  expect(await getLogin(page)).toBe('')
})

test('a customer with a domain of their own stays logged in there, also after a logout and a login', async ({
  page,
  backend,
}) => {
  backend.patchCustomerData({ personalAppDomain: backend.origins.second })
  await logInAda(page)
  // A request for the time at the second origin shows that the app has moved, so the logout below
  // happens there.
  await expect.poll(() => backend.requests('/api-2/time').some(({ origin }) => origin === 'second')).toBe(true)
  await callApp(page, (app) => app.user.logout())
  await logInAda(page)
  await restart(page)
  await expect.poll(() => getLogin(page)).toBe(DEMO_CUSTOMER.login)
  expect(backend.requests('/api-1').at(-1)?.origin).toBe('second')
})
