/*
 * Checks the parts that the app fetches after or beside its entry: texts, style sheets and the
 * customers' script. The tests catch such a request by its body or by the name of the built file,
 * then hold, abort or ignore it, and look at what the page does meanwhile. Routes are in place
 * before the step that triggers the request, since a request already sent cannot be caught.
 */
import type { Page } from '@playwright/test'
import type { Backend } from '@backend/startBackend'
import { findAsset } from '../support/findAsset'
import { expectStarted, openApp } from '../support/openApp'
import { expect, test } from '../support/test'

const LOGIN_KEY = 'JSPACC_LOGIN_FORGPWD'

const askedKeys = (backend: Backend) => backend.inputsOf('getTranslations').map((input) => JSON.stringify(input))
const forgotPassword = (page: Page) => page.getByRole('link', { name: /forgot/i })

/** Hands the request for the later texts to `handle`, and resolves when it has been made. */
async function catchLaterTexts(page: Page, handle: () => Promise<'continue' | 'abort'>) {
  const isLaterTexts = (body: string | null) => !!body?.includes(LOGIN_KEY) && body.includes('TOVU_BET_DETAILS_TAX')
  // The handler's answer is the name of the route method to call. Any other request falls back to
  // the handlers registered earlier.
  await page.route('**/api-1*', async (route) =>
    isLaterTexts(route.request().postData()) ? route[await handle()]() : route.fallback(),
  )
  // The promise is wrapped in an object because an async function that returned it bare would make
  // its caller wait for the request before opening the page that sends it.
  return { made: page.waitForRequest((request) => isLaterTexts(request.postData())) }
}

test("one later request brings every page's texts; a page's style sheet that fails is fetched again", async ({
  page,
  backend,
}) => {
  await openApp(page)
  // Exactly two requests for texts are expected, and only the second one holds the login page's
  // key.
  await expect.poll(() => askedKeys(backend).map((keys) => keys.includes(LOGIN_KEY))).toEqual([false, true])
  const failure = page.waitForEvent('requestfailed', (request) => request.url().endsWith('.css'))
  await page.route(findAsset('.css', '.login__title'), (route) => route.abort(), { times: 1 })

  await page.getByRole('banner').getByRole('button', { name: 'Log in' }).click()
  const address = (await failure).url()
  await expect(forgotPassword(page)).toBeVisible()
  // The sheet that failed once must end up in the document under the same address.
  await expect.poll(() => page.evaluate(() => [...document.styleSheets].map(({ href }) => href))).toContain(address)
  expect(askedKeys(backend)).toHaveLength(2)
})

test('a page that a link opens at start waits for its texts', async ({ page }) => {
  let release = () => {}
  const held = new Promise<'continue'>((resolve) => (release = () => resolve('continue')))
  const { made } = await catchLaterTexts(page, () => held)
  const pageLoaded = page.waitForResponse(/LoginRoutePage/)

  await page.goto('/#/login')
  await Promise.all([made, pageLoaded])
  // Texts and page code have been dealt with as far as they can be, so an idle moment gives a page
  // that did not wait the chance to show itself.
  await page.evaluate(() => new Promise((resolve) => requestIdleCallback(resolve)))
  await expect(page.locator('#splash')).toBeVisible()

  release()
  await expect(forgotPassword(page)).toBeVisible()
})

test('when that request fails, the page opens and fetches its own texts', async ({ page, allowProblems }) => {
  allowProblems(/placeholder/)
  await catchLaterTexts(page, async () => 'abort')
  await openApp(page, '/login')
  await expect(forgotPassword(page)).toBeVisible()
})

/** What only customers need at start. */
const findCustomerChunk = () => findAsset('.js', 'header-profile__widget')

test("a guest's first odds on a new phone do not wait for the customers' chunk", async ({ page }) => {
  // A handler that does nothing leaves the request pending for good, which is harsher than an
  // error: anything that waits for the chunk hangs.
  await page.route(findCustomerChunk(), () => {})
  await openApp(page)
  await expect(page.getByRole('main').locator('[data-sportline-runner]').first()).toBeVisible()
})

test('a customer whose chunk cannot be loaded gets an error screen, not an endless splash', async ({ page, logIn }) => {
  await logIn()
  await page.route(findCustomerChunk(), (route) => route.abort())
  await page.goto('/#/')
  await expectStarted(page)
  await expect(page.getByRole('button', { name: 'Refresh' })).toBeVisible()
})
