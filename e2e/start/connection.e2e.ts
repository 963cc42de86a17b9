/*
 * Breaks the connection to the backend in different ways and checks how the app copes: by asking
 * again, showing one notice, moving to a second origin or waiting for the network. Faults added to
 * backend cause the break, and clearFaults brings the connection back. Logins and syncState run
 * inside the page through callApp, without clicks. Two tests also check that the password reaches
 * no log.
 */
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { PIN_CUSTOMER } from '@backend/auth/seededAccounts'
import { findAsset } from '../support/findAsset'
import { callApp, expectStarted, openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { LoginType } from '@/api/enums/auth'
import type { Page } from '@playwright/test'

const CREDENTIALS = { username: DEMO_CUSTOMER.email, password: DEMO_CUSTOMER.password, loginType: LoginType.EMAIL }
const LOGIN_TIMEOUT = 60_000

const notice = (page: Page) => page.getByText('Connection error', { exact: true })
/**
 * Both outcomes become a string, so the promise can stay pending while a test handles the notice,
 * and a failed login causes no unhandled rejection.
 */
const logIn = (page: Page) =>
  callApp(
    page,
    (app, input) =>
      app.user.login(input).then(
        () => 'done',
        () => 'failed',
      ),
    CREDENTIALS,
  )

test.beforeEach(({ backend }) => backend.patchRootSettings({ isNT: true }))

test('one lost answer is asked for again, unnoticed', async ({ page, backend }) => {
  // Here the answer is lost and not the question, so the backend has seen both the first call and
  // its repeat: two inputs.
  backend.addFault({ operation: 'getRoutingConfigs', drop: 'after', times: 1 })
  await openApp(page, '/404')

  await expect(page.getByRole('heading', { name: 'Page not found' })).toBeVisible()
  expect(backend.inputsOf('getRoutingConfigs')).toHaveLength(2)
})

test('a lost connection gives one notice, and what waits behind it fails or goes on by itself', async ({
  page,
  backend,
}) => {
  const logged: string[] = []
  page.on('console', (message) => logged.push(message.text()))
  backend.patchStartupSettings({ MIRK_BACKUP: 'false' })
  await openApp(page, '/404')

  for (const outcome of ['failed', 'done']) {
    await test.step(`a login is ${outcome} after the notice has been closed, or the connection is back`, async () => {
      backend.addFault({ drop: 'before' })
      // Not awaited yet, because the login stays pending until the notice is closed or the
      // connection is back, and both happen below.
      const login = logIn(page)
      await expect(notice(page)).toHaveCount(1)
      if (outcome === 'failed') await page.getByRole('button', { name: 'Close' }).tap()
      else backend.clearFaults()
      expect(await login).toBe(outcome)
      await expect(notice(page)).toHaveCount(0)
    })
  }
  expect(JSON.stringify([logged, backend.inputsOf('doSaveLog')])).not.toContain(CREDENTIALS.password)

  await test.step('a page opens when the connection is back', async () => {
    backend.addFault({ drop: 'before' })
    await page.evaluate(() => location.assign('#/customer/history'))
    await expect(notice(page)).toHaveCount(1)
    backend.clearFaults()
    await expect(notice(page)).toHaveCount(0)
    await expect(page.getByRole('main').getByText('Deposit').first()).toBeVisible()
  })
})

for (const moment of ['during a visit', 'between two starts', 'and no domain can be stored']) {
  test(`a customer stays logged in when the origin dies ${moment}`, async ({ page, backend }) => {
    const getMoved = (operation: string) =>
      backend
        .requests()
        .filter(({ origin, operations }) => origin === 'second' && operations.some(({ name }) => name === operation))
    if (moment === 'and no domain can be stored') {
      // An init script runs before the page's own scripts on each load. Only writes to the
      // database lc fail, as if storage were full; other databases keep working.
      await page.addInitScript(() => {
        const { put } = IDBObjectStore.prototype
        IDBObjectStore.prototype.put = function (...record) {
          if (this.transaction.db.name === 'lc') throw new DOMException('Full', 'QuotaExceededError')
          return put.apply(this, record)
        }
      })
    }
    await openApp(page, '/404')
    expect(await logIn(page)).toBe('done')

    backend.addFault({ origin: 'first', drop: 'before' })
    // A reload makes the move part of the next start. Otherwise syncState sends requests during
    // the visit, and these meet the dead origin.
    if (moment === 'between two starts') await page.reload()
    else await callApp(page, (app) => app.syncState())

    await expectStarted(page)
    await expect.poll(() => getMoved('doLogin')).toHaveLength(1)
    await expect.poll(() => getMoved('getUserData').length).toBeGreaterThan(0)
    await expect.poll(() => callApp(page, (app) => app.user.isLoggedIn())).toBe(true)
    // The poll above stops at the first login it sees. Counting again after the account has loaded
    // shows that no second one followed.
    expect(getMoved('doLogin')).toHaveLength(1)

    const getTimeRequests = () => backend.requests('/api-2/time').filter(({ origin }) => origin === 'second').length
    const timeRequestsBefore = getTimeRequests()
    await expect(async () => {
      await callApp(page, (app) => app.syncState())
      expect(getTimeRequests()).toBeGreaterThan(timeRequestsBefore)
    }, 'the REST client has moved too').toPass()
  })
}

test('a customer with a PIN, who cannot be let in on another origin, reads once why they are a guest', async ({
  page,
  backend,
  loginPage,
}) => {
  const reason = page.getByRole('dialog').filter({ hasText: 'Your session has expired' })
  await loginPage.logIn(PIN_CUSTOMER)
  await loginPage.enterPin(PIN_CUSTOMER.pinCode)
  await expect(page.getByRole('banner')).toContainText('500')

  backend.addFault({ origin: 'first', path: '/api', drop: 'before' })
  await page.reload()
  await reason.getByRole('button', { name: 'Log in' }).tap()
  await expect(loginPage.login).toHaveValue(PIN_CUSTOMER.email)

  // The fault is still in place, yet this start must not give the reason again. Waiting for a
  // quiet network gives a late dialog the chance to appear before its absence is checked.
  await page.reload()
  await expectStarted(page)
  await page.waitForLoadState('networkidle')
  await expect(reason).toHaveCount(0)
})

test('a call fails, and does not hang, when the notice is lost with the connection', async ({ page, backend }) => {
  backend.patchStartupSettings({ MIRK_BACKUP: 'false' })
  // With the script of the notice blocked, there is nothing the user could close, so the call has
  // to fail by itself.
  await page.route(findAsset('.js', 'snack-bar__message'), (route) => route.abort())
  await openApp(page, '/404')

  backend.addFault({ drop: 'before' })
  expect(await logIn(page)).toBe('failed')
  await page.unrouteAll({ behavior: 'ignoreErrors' })
})

test('offline, a query waits for the network when the site allows it', async ({ page, backend, context }) => {
  const setTab = (caption: string) =>
    backend.setNavigation('BOTTOM_NAVIGATION', [{ id: 'tab', caption, routeName: 'forbidden' }])
  backend.patchSiteConfig({ settings: { isOfflineTimeoutEnabled: true, offlineTimeout: 60_000 } })
  backend.patchStartupSettings({ MIRK_DEBUG_LOGGING: 'api:fetch' })
  setTab('Before')
  await openApp(page, '/403')
  await expect(page.getByRole('link', { name: 'Before' })).toBeVisible()
  await page.waitForLoadState('networkidle')

  await context.setOffline(true)
  await page.waitForFunction(() => !navigator.onLine)
  setTab('After')
  // The listener is set up before syncState, since a message logged earlier would be missed.
  const isWaiting = page.waitForEvent('console', (message) => message.text().includes('went offline before fetch'))
  await callApp(page, (app) => app.syncState())
  await isWaiting

  await context.setOffline(false)
  await expect(page.getByRole('link', { name: 'After' })).toBeVisible()
})

test('a login that times out leaves no password in any log', async ({ page, backend }) => {
  const logged: string[] = []
  page.on('console', (message) => logged.push(message.text()))
  backend.patchStartupSettings({ MIRK_BACKUP: 'false', MIRK_DEBUG_LOGGING: '*' })
  // The clock is replaced before the app opens, so that the app's timers run on it and a minute
  // can pass at once.
  await page.clock.install()
  await openApp(page, '/404')

  backend.addFault({ operation: 'doLogin', hold: true })
  const login = logIn(page)
  for (const attempts of [1, 2]) {
    // The request has to be out first, as time skipped before it would not count towards its
    // timeout. Each round then skips 61 s, just over the limit of 60 s, and the second one ends
    // the login.
    await expect.poll(() => backend.inputsOf('doLogin').length).toBe(attempts)
    await page.clock.fastForward(LOGIN_TIMEOUT + 1000)
  }
  await expect(notice(page)).toHaveCount(1)
  await page.getByRole('button', { name: 'Close' }).tap()

  expect(await login).toBe('failed')
  // Shows that the login was logged at all; without this the missing password would prove nothing.
  expect(logged.join()).toContain('doLogin')
  expect(JSON.stringify([logged, backend.inputsOf('doSaveLog')])).not.toContain(CREDENTIALS.password)
})

test('an address that is blocked during a visit ends it, and nothing more is sent', async ({ page, backend }) => {
  await openApp(page, '/404')

  backend.addFault({ path: '/api-1', batchError: { errorCode: 'IP_BLOCKED' } })
  await logIn(page)
  await expect(page.getByRole('heading')).toHaveText('This service is not available in your country.')

  backend.clearFaults()
  const loginsBefore = backend.inputsOf('doLogin').length
  // The fault is gone, so the failure now comes from the app itself, and the unchanged count shows
  // that no login reached the backend.
  expect(await logIn(page)).toBe('failed')
  expect(backend.inputsOf('doLogin')).toHaveLength(loginsBefore)
})
