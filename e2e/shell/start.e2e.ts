/*
 * Checks how the app starts, how it explains a start that fails, and how it ends a session that
 * the server no longer accepts. Faults are added to the backend before the app opens, so that they
 * hit the first requests; removing them shows whether the app recovers, by a tap, a reload or on
 * its own. Several tests are generated from lists, where an entry holds both the cause and what
 * the visitor should see. Sessions are ended in two ways: by a frame on the socket, or by a
 * refused request during the start.
 */
import type { Fault } from '@backend/core/faults'
import { callApp, openApp } from '../support/openApp'
import { expect, test } from '../support/test'

const NOT_FOUND = { name: 'Page not found' }

for (const visitor of ['guest', 'customer']) {
  test(`a cold start shows a ${visitor} the page, with the root classes set and a clean console`, async ({
    page,
    logIn,
    backend,
  }) => {
    const errors: string[] = []
    // The listener is attached before the app opens, so errors logged during the start are counted
    // too.
    page.on('console', (message) => message.type() === 'error' && errors.push(message.text()))
    if (visitor === 'customer') await logIn()

    await openApp(page)

    await expect(page.getByRole('main').getByRole('group', { name: 'Football', exact: true })).toBeVisible()
    await expect(page.getByRole('link', { name: 'Home', exact: true })).toHaveAttribute('aria-current', 'page')
    await expect(page.getByRole('banner').getByRole('button', { name: 'Menu' })).toBeVisible()
    await expect(page.locator('html')).toContainClass(
      'app__product--qx app__platform--cordova app__layout--phone app__theme--dark app__content-ready',
    )
    await expect(page.locator('html')).toHaveAttribute('lang', 'en')
    await expect(page.locator('body')).not.toContainText('_____')
    // A customer's data is asked for exactly once during a start, and a guest's start does not ask
    // at all.
    expect(backend.inputsOf('getUserData')).toHaveLength(visitor === 'customer' ? 1 : 0)
    expect(await page.evaluate(() => globalThis.mainApp)).toEqual({})
    expect(errors).toEqual([])
  })
}

test('an unknown address gives the 404 page, whose menu works, and a service that goes away the 503 page', async ({
  page,
  backend,
}) => {
  backend.patchRootSettings({ isNT: true })
  // The first entry leads to a route that does not exist and must be left out. One link remains,
  // which is also what lets the tap below work without choosing among several.
  backend.setNavigation('ERROR_404_NAVIGATION', [
    { id: 'lost', caption: 'Lost page', routeName: 'no-such-route' },
    { id: 'locked', caption: 'Locked page', routeName: 'forbidden' },
  ])
  await openApp(page, '/no/such/page')
  await expect(page.getByRole('heading', NOT_FOUND)).toBeVisible()
  await expect(page.locator('meta[name=prerender-status-code]')).toHaveAttribute('content', '404')

  const links = page.getByRole('main').getByRole('navigation').getByRole('link')
  await expect(links).toHaveText(['Locked page'])
  await links.tap()
  await expect(page.getByRole('heading', { name: 'Access forbidden' })).toBeVisible()

  // Returning from the 403 page has to show the 404 page again, although its address matches no
  // route.
  await page.goBack()
  await expect(page.getByRole('heading', NOT_FOUND)).toBeVisible()

  // Raises the error through the app's own handler, so no request has to fail and the backend
  // stays able to answer the refresh.
  await callApp(page, (app) => app.errors.apiServiceUnavailableError())
  // The locator has no name, so this also requires that the error page has a single heading.
  await expect(page.getByRole('heading')).toHaveText('Our website is temporarily unavailable')
  await page.getByRole('button', { name: 'Refresh' }).tap()
  await expect(page.getByRole('heading', NOT_FOUND)).toBeVisible()
})

/**
 * Pairs a fault with the heading it should lead to. An answer that is not from the API, such as a
 * hotel's login page with status 200, counts as a connection error just like a dropped request,
 * while an error code from the server does not. A blocked address is the one case without a
 * Refresh button, since trying again would not help.
 */
const FAILURES: { name: string; fault: Fault; heading: string; canRefresh: boolean }[] = [
  { name: 'no connection', fault: { path: '/api-1', drop: 'before' }, heading: 'Connection error', canRefresh: true },
  {
    name: 'a network that shows its own login page',
    fault: { path: '/api', status: 200, body: '<h1>Welcome to our hotel</h1>' },
    heading: 'Connection error',
    canRefresh: true,
  },
  {
    name: 'a blocked address',
    fault: { operation: 'getRoutingConfigs', batchError: { errorCode: 'IP_BLOCKED' } },
    heading: 'This service is not available in your country.',
    canRefresh: false,
  },
  {
    name: 'an error of the server',
    fault: { operation: 'getRoutingConfigs', error: { errorCode: 'UNEXPECTED' } },
    heading: 'Our website is temporarily unavailable',
    canRefresh: true,
  },
  {
    name: "a failure of the customer's data",
    fault: { operation: 'getUserData', error: { errorCode: 'UNEXPECTED' } },
    heading: 'Our website is temporarily unavailable',
    canRefresh: true,
  },
  {
    name: "no connection for the customer's data",
    fault: { operation: 'getUserData', drop: 'before' },
    heading: 'Connection error',
    canRefresh: true,
  },
]

test('a start that fails is explained, and a reload recovers', async ({ page, backend, logIn }) => {
  const refresh = page.getByRole('button', { name: 'Refresh' })
  await logIn()
  // Startup settings are strings, so "false" is text here and not a boolean.
  backend.patchStartupSettings({ MIRK_BACKUP: 'false' })

  for (const { name, fault, heading, canRefresh } of FAILURES) {
    await test.step(name, async () => {
      // From a page without the app, so that each start is a first one.
      await page.goto('/scripts/config')
      // Storage belongs to an origin, so the page opened above has to come from the app's own
      // server; a blank page would give no access to it. Clearing removes what the previous case
      // left behind.
      await page.evaluate(() => localStorage.clear())
      await page.evaluate(() => localStorage.setItem('theme', 'LIGHT'))
      backend.addFault(fault)
      await openApp(page, '/404')
      await expect(page.getByRole('heading')).toHaveText(heading)
      // The flag becomes the expected count: true gives 1 button and false gives 0.
      await expect(refresh).toHaveCount(Number(canRefresh))

      // The fault has to go before the refresh, which would otherwise fail in the same way, and it
      // must not reach the next case.
      backend.clearFaults()
      await (canRefresh ? refresh.tap() : page.reload())
      await expect(page.getByRole('heading', NOT_FOUND)).toBeVisible()
    })
  }
})

test('a start without a connection goes on by itself when there is one', async ({ page, backend }) => {
  backend.patchStartupSettings({ MIRK_BACKUP: 'false' })
  backend.addFault({ drop: 'before' })
  await openApp(page, '/404')
  await expect(page.getByRole('heading')).toHaveText('Connection error')
  // Nothing is tapped or reloaded after this, so the 404 page can appear only if the app tries
  // again by itself.
  backend.clearFaults()
  await expect(page.getByRole('heading', NOT_FOUND)).toBeVisible()
})

test('a failed start is reported where the operator asks for it', async ({ page, backend }) => {
  // Answers the report inside the browser, so that no request leaves for the outside. It has to be
  // registered before the app starts.
  await page.route('https://crashes.example/**', (route) => route.fulfill({ json: {} }))
  backend.patchStartupSettings({
    MIRK_LOG_START_ERRORS: 'true',
    MIRK_SENTRY_ORIGIN: 'https://crashes.example',
    MIRK_SENTRY_PROJECT_ID: '42',
    MIRK_SENTRY_PUBLIC_KEY: 'public',
  })
  backend.addFault({ operation: 'getRoutingConfigs', error: { errorCode: 'UNEXPECTED' } })

  // The address is made of the origin and the project id 42 set above. The wait starts before the
  // app opens, because the report is sent during the start.
  const report = page.waitForRequest('https://crashes.example/api/42/store/')
  await openApp(page)
  expect((await report).postDataJSON()).toMatchObject({
    message: expect.stringContaining('Start App Error: '),
    tags: { skin: 'mirk', platform: 'cordova' },
    user: { login: 'N/A', ip_address: '{{auto}}' },
  })
})

// The reasons differ in more than the text: with OTHER the user is logged out by the time the
// dialog shows, and with DUPLICATE_BIND_LOCK only once the dialog is dismissed.
for (const [reason, message] of [
  ['OTHER', 'Your session has expired'],
  ['DUPLICATE_BIND_LOCK', 'already linked to another account'],
] as const) {
  test(`a session that the server closes with ${reason} ends with a dialog`, async ({ page, backend, logIn }) => {
    const isLoggedIn = () => callApp(page, (app) => app.user.isLoggedIn())
    await logIn()
    backend.patchRootSettings({ isNT: true })
    await openApp(page, '/404')
    // The server can tell the page about the closing only after the page has subscribed to it.
    await expect.poll(() => JSON.stringify(backend.receivedFrames())).toContain('onCustomerSessionClosed')

    // A background request that is refused would end the session too, and sooner than the dialog does.
    backend.addFault({ path: '/api-1', hold: true })
    backend.closeSessions(reason)
    await expect(page.getByText(message)).toBeVisible()
    // Expects true for DUPLICATE_BIND_LOCK and false for OTHER, whose test is finished after this.
    expect(await isLoggedIn()).toBe(reason === 'DUPLICATE_BIND_LOCK')
    if (reason === 'OTHER') return
    await page.keyboard.press('Escape')
    await expect.poll(isLoggedIn).toBe(false)
  })
}

// The first is one of the requests that the splash waits for, the second a store's background load.
for (const operation of ['getBalance', 'getCustomerLeagues']) {
  test(`a refusal that ${operation} meets at start ends the session, and the page stays`, async ({
    page,
    backend,
    logIn,
  }) => {
    await logIn()
    // Only one call is refused, so what follows is the effect of a single refusal and not of a
    // series.
    backend.addFault({ operation, error: { errorCode: 'ACCESS_DENIED' }, times: 1 })
    await openApp(page, '/live')

    await expect(page.getByText('Your session has expired')).toBeVisible()
    await expect(page.getByRole('main')).toBeAttached()
  })
}
