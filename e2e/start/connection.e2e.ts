import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { callApp, expectStarted, openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { LoginType } from '@/api/enums/auth'
import type { Page } from '@playwright/test'

const CREDENTIALS = { username: DEMO_CUSTOMER.email, password: DEMO_CUSTOMER.password, loginType: LoginType.EMAIL }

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
  backend.addFault({ operation: 'getRoutingConfigs', drop: 'after', times: 1 })
  await openApp(page, '/404')

  await expect(page.getByRole('heading', { name: 'Page not found' })).toBeVisible()
  expect(backend.inputsOf('getRoutingConfigs')).toHaveLength(2)
})

for (const [button, outcome] of [
  ['Retry', 'done'],
  ['Close', 'failed'],
]) {
  test(`a lost connection gives one notice, and after ${button} the call is ${outcome}`, async ({ page, backend }) => {
    const logged: string[] = []
    page.on('console', (message) => logged.push(message.text()))
    backend.patchStartupSettings({ MIRK_BACKUP: 'false' })
    await openApp(page, '/404')

    backend.addFault({ drop: 'before' })
    const login = logIn(page)
    await expect(page.getByText('Connection error', { exact: true })).toHaveCount(1)
    backend.clearFaults()
    await page.getByRole('button', { name: button }).tap()

    expect(await login).toBe(outcome)
    expect(JSON.stringify([logged, backend.inputsOf('doSaveLog')])).not.toContain(CREDENTIALS.password)
  })
}

for (const moment of ['during a visit', 'between two starts']) {
  test(`a customer stays logged in when the origin dies ${moment}`, async ({ page, backend }) => {
    const getMoved = (operation: string) =>
      backend
        .requests()
        .filter(({ origin, operations }) => origin === 'second' && operations.some(({ name }) => name === operation))
    await openApp(page, '/404')
    expect(await logIn(page)).toBe('done')

    backend.addFault({ origin: 'first', drop: 'before' })
    if (moment === 'during a visit') await callApp(page, (app) => app.syncState())
    else await page.reload()

    await expectStarted(page)
    await expect.poll(() => getMoved('getUserData').length).toBeGreaterThan(0)
    expect(getMoved('doLogin')).toHaveLength(1)
    await expect.poll(() => callApp(page, (app) => app.user.isLoggedIn())).toBe(true)
  })
}

test('offline, a call waits for the network when the site allows it', async ({ page, backend, context }) => {
  backend.patchSiteConfig({ settings: { isOfflineTimeoutEnabled: true, offlineTimeout: 60_000 } })
  await openApp(page, '/404')

  await context.setOffline(true)
  const login = logIn(page)
  await page.waitForFunction(() => !navigator.onLine)
  await context.setOffline(false)
  expect(await login).toBe('done')
})

test('an address that is blocked during a visit ends it', async ({ page, backend }) => {
  await openApp(page, '/404')

  backend.addFault({ path: '/api-1', batchError: { errorCode: 'IP_BLOCKED' } })
  await logIn(page)
  await expect(page.getByRole('heading')).toHaveText('This service is not available in your country.')
})
