/*
 * Starts the app under faults and odd surroundings and checks what the customer sees and which
 * requests went out. A test prepares its world first, through faults and settings on the backend,
 * plugins supplied to the page, init scripts or stored values, because a start reads these early.
 * Then it opens or reloads the app and looks at the page, the backend's log of requests or the
 * console. That log keeps growing through a test, so a check on a second start has to cut off what
 * came before.
 */
import type { Page } from '@playwright/test'
import { MAIN_START_FAILED_KEY } from '@/native/backup-domains/backupConfig'
import type { Backend } from '@backend/startBackend'
import { createLaunchLink, createLoggingBrowser, listOpenedAddresses } from '../support/linkPlugins'
import { expectStarted, openApp } from '../support/openApp'
import { expect, test } from '../support/test'

/**
 * Requests without operations, such as the plain /api-2/time, are left out, so what remains are
 * the batches sent to the API.
 */
const getBatches = (backend: Backend) => backend.requests().filter(({ operations }) => operations.length > 0)
const getBackupRequests = (backend: Backend) => backend.requests().filter(({ path }) => path.includes('/backup/'))

/** Runs in the page. */
const readActiveDomain = () =>
  new Promise((resolve) => {
    const opening = indexedDB.open('lc')
    opening.onsuccess = () => {
      const reading = opening.result.transaction('common').objectStore('common').get('activeDomain')
      reading.onsuccess = () => resolve(reading.result)
    }
  })

test('the stored theme is on the root before the app has loaded', async ({ page, backend }) => {
  await page.addInitScript(() => localStorage.setItem('theme', 'LIGHT'))
  // With these answers held the start cannot finish, so a class that is on the root while the
  // splash still shows did not wait for them.
  backend.addFault({ path: '/api-1', hold: true })
  await page.goto('/#/404')

  await expect(page.locator('#splash')).toBeVisible()
  await expect(page.locator('html')).toHaveClass('app__theme--light')
})

for (const transport of ['shell', 'web view']) {
  test(`a cold start through the ${transport} probes the default origin, and then asks for everything at once`, async ({
    page,
    backend,
  }) => {
    backend.patchStartupSettings({ MIRK_NATIVE_HTTP: String(transport === 'shell') })
    // One operation stays unanswered until the release below. The other names can then turn up
    // only if the app asks for them without waiting for it; requests sent one after another would
    // make the poll time out.
    backend.addFault({ operation: 'getRoutingConfigs', hold: true, times: 1 })
    await page.goto('/#/404')
    const getNames = () => getBatches(backend).flatMap(({ operations }) => operations.map(({ name }) => name))
    await expect.poll(getNames).toEqual(expect.arrayContaining(['getRoutingConfigs', 'getApiSettings', 'getCookie']))
    backend.release()
    await expectStarted(page)

    // They start together, so either may arrive first.
    const probes = backend.requests('/api-').slice(0, 2)
    // One probe is an operation and is known by its ops parameter; the other has none and falls
    // back to its path. Sorting makes the order of arrival irrelevant, and puts the slash before
    // the letter.
    expect(probes.map(({ path, query }) => query.ops ?? path).sort()).toEqual(['/api-2/time', 'getTimestamp'])
    expect(await page.evaluate(readActiveDomain)).toMatchObject({ id: 'd', value: backend.origin })
    for (const { operations, query, headers } of getBatches(backend)) {
      expect(operations.length).toBeLessThanOrEqual(6)
      // The address names the operations of its batch once each and in order: getCookie,
      // getApiSettings and getCookie again would give "getApiSettings,getCookie".
      expect(query.ops).toBe([...new Set(operations.map(({ name }) => name))].sort().join(','))
      expect(headers).toMatchObject({ 'x-app-platform': 'cordova', 'x-app-skin': 'mirk' })
    }
  })
}

test('with its origin dead the app starts on a backup one, and a reload goes straight there', async ({
  page,
  backend,
}) => {
  backend.addFault({ origin: 'first', drop: 'before' })
  await openApp(page, '/404')
  await expect(page.getByRole('heading', { name: 'Page not found' })).toBeVisible()

  // The count marks where the first start ends, since that one did try the dead origin and would
  // spoil the check.
  const before = backend.requests().length
  await page.reload()
  await expectStarted(page)
  const apiRequests = backend
    .requests()
    .slice(before)
    .filter(({ path }) => path.startsWith('/api-'))
  // Comparing whole sets also fails when no API request was made at all, so the check cannot pass
  // on an empty list.
  expect(new Set(apiRequests.map(({ origin }) => origin))).toEqual(new Set(['second']))
})

test('an origin that passes the probes and cuts longer answers is left at the second start', async ({
  page,
  backend,
}) => {
  // Only getSiteConfig is cut, so the probes still find this origin alive and the trouble shows
  // itself in the start proper.
  backend.addFault({ origin: 'first', operation: 'getSiteConfig', drop: 'after' })
  await page.goto('/#/404')
  // The button may come up before the failed start is noted.
  await page.waitForFunction((key) => localStorage.getItem(key), MAIN_START_FAILED_KEY)
  await page.getByRole('button', { name: 'Refresh' }).tap()
  await expect(page.getByRole('heading', { name: 'Page not found' })).toBeVisible()
})

test('an origin that answers 503 is kept', async ({ page, backend }) => {
  backend.addFault({ origin: 'first', status: 503 })
  await openApp(page)

  await expect(page.getByRole('heading')).toHaveText('Our website is temporarily unavailable')
  // A 503 is still an answer: the app shows its notice and does not go looking for backup
  // addresses.
  expect(getBackupRequests(backend)).toEqual([])
})

test('with every origin dead, a newer package is opened in the system', async ({ page, backend, supplyPlugins }) => {
  await supplyPlugins(createLoggingBrowser)
  backend.patchBackupFiles({ apkVersion: '99.0.0' })
  backend.addFault({ drop: 'before' })

  // The wait begins before the page is opened, because a message logged during the load would
  // otherwise be missed.
  const opened = page.waitForEvent('console', (message) => message.text().startsWith('_system'))
  await page.goto('/')
  expect((await opened).text()).toContain('/apk/')
})

test('the link that launched the app opens its page, or the blog over the home page', async ({
  page,
  backend,
  supplyPlugins,
}) => {
  await supplyPlugins(createLaunchLink, { path: '/en-us/403' })
  await openApp(page)
  await expect(page.getByRole('heading', { name: 'Access forbidden' })).toBeVisible()

  // An address that differs only after the hash keeps the running document. The blank page in
  // between makes the next opening a new start, with the newly supplied plugins.
  await page.goto('about:blank')
  backend.patchStartupSettings({ MIRK_WEB_ORIGIN: 'https://mirk.example' })
  const url = 'https://mirk.example/blog/x'
  const opened = listOpenedAddresses(page)
  await supplyPlugins(createLoggingBrowser)
  await supplyPlugins(createLaunchLink, { url })
  await openApp(page, '/404')

  // The app was opened at /404, so being on the home page shows that the link moved it there.
  await expect(page).toHaveURL(/#\/$/)
  expect(opened).toEqual([`_blank ${url}`])
})

test('an old phone gets a notice, which can be closed once the app has rendered', async ({ page, supplyPlugins }) => {
  await supplyPlugins(() => ({ device: { version: '6.0.1' } }))
  await openApp(page)

  const notice = page.getByRole('alertdialog')
  await expect(notice).toContainText('Android Update Required')
  await notice.getByRole('button', { name: 'Close' }).first().tap()
  await expect(notice).toHaveCount(0)
})

async function expectExplainedFailure(page: Page) {
  await expect(page.getByRole('alert')).toContainText('A technical error has occurred')
  await expect(page.getByRole('button', { name: 'Refresh' })).toBeVisible()
}

test('an update that has cut files short is explained', async ({ page, allowProblems }) => {
  // A script cut in half can throw an uncaught error, which would otherwise fail the test by
  // itself.
  allowProblems(/Uncaught error/)
  // The default length of 0 cuts every file that the pattern matches. With 80,000, shorter files
  // pass whole and only the long ones are halved: a body of 100,000 characters arrives as its
  // first 50,000.
  for (const { files, pattern, length = 0 } of [
    { files: 'the entry script', pattern: /index-.*\.js/ },
    { files: 'its imports', pattern: /assets\/(?!index-).*\.js/ },
    { files: 'what loads while the probes travel', pattern: /assets\/.*\.js/, length: 80_000 },
  ]) {
    await test.step(files, async () => {
      // The last step's document goes first and its routes after it, so that its cuts do not add
      // to those of the next step. Handlers that are still running may fail without harm.
      await page.goto('about:blank')
      await page.unrouteAll({ behavior: 'ignoreErrors' })
      await page.route(pattern, async (route) => {
        const response = await route.fetch()
        const body = await response.text()
        await route.fulfill({ response, body: body.length < length ? body : body.slice(0, body.length / 2) })
      })
      await openApp(page)
      await expectExplainedFailure(page)
    })
  }
})

test('plugins that never answer keep nobody out', async ({ page, logIn, supplyPlugins }) => {
  await supplyPlugins(() => {
    const never = () => new Promise<never>(() => {})
    return {
      keyStore: { get: never, set: never, remove: never },
      uniqueDeviceId: { get: never },
      insets: { createSource: never },
    }
  })
  // A damaged database opens, and then never answers either.
  await page.addInitScript(() => {
    const transaction = { objectStore: () => ({ get() {}, getAll() {}, put() {} }) }
    Object.assign(IDBDatabase.prototype, { transaction: () => transaction })
  })
  await logIn()
  await openApp(page)
  await expect(page.getByRole('banner')).toContainText('1,000')
})

test('an HTTP client that never answers gives way to the web view', async ({ page, loginPage, supplyPlugins }) => {
  await supplyPlugins(() => {
    // sendRequest returns an id as if a request had started, but calls neither callback, so only a
    // time limit in the app can end the wait.
    const silent = { sendRequest: () => 1, abort() {}, get() {}, downloadFile() {}, setRequestTimeout() {} }
    return { http: { ...silent, getCookieString: () => '' } }
  })
  await page.goto('/')
  // The splash stays until the app has given up on the silent client, hence the long limit.
  await expect(page.locator('#splash')).toHaveCount(0, { timeout: 60_000 })

  // The rest of the run does not wait for it again.
  await loginPage.logIn()
  await expect(page.getByRole('banner')).toContainText('1,000')
})

test('a customer stays in when the app changes to the web view with its other cookies', async ({
  page,
  backend,
  loginPage,
}) => {
  // An init script runs at every load, so the value is in place before the app's own code on the
  // reload as well.
  await page.addInitScript(() => localStorage.setItem('backupStatus', 'false'))
  await openApp(page)
  await loginPage.logIn()
  await expect(page.getByRole('banner')).toContainText('1,000')
  await page.evaluate(() => localStorage.setItem('ADVANCED_HTTP_REQUESTS_DISABLED', 'yes'))

  await page.reload()
  await expectStarted(page)
  await expect(page.getByRole('banner')).toContainText('1,000')
  // The change of transport costs exactly one logout, and yet the banner above still shows the
  // balance after the reload.
  expect(backend.inputsOf('logout')).toHaveLength(1)
})

test("a shell that lacks a plugin is explained, in the customer's language", async ({ page, supplyPlugins }) => {
  await supplyPlugins(() => ({ http: null }))
  await openApp(page)
  await expectExplainedFailure(page)

  // The storage belongs to the app's origin, so the language can be set only once a page of it is
  // open; the reload then starts with it.
  await page.evaluate(() => localStorage.setItem('lang', 'de_DE'))
  await page.reload()
  await expect(page.getByRole('alert')).toContainText('ein technischer Fehler')
})
