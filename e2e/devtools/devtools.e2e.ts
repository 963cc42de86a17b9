/*
 * Guards the entrance to the developer tools and then uses them as a developer. The server's
 * `isNT` decides who gets in, so the tests patch it and reload to let the app learn the new value.
 * For a visitor, neither the address nor taps on the logo may open the tools or fetch their code.
 * For a developer, each tab is opened and searched for secrets, and emulated failures must end as
 * real ones do. The steps of the last test depend on each other: they share one page and its
 * "Silent Error" switch.
 */
import type { Page } from '@playwright/test'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { expectStarted, openApp } from '../support/openApp'
import { expect, test } from '../support/test'

/**
 * Names that occur in the file names of the tools' chunks; they are compared with the addresses of
 * the requests.
 */
const TOOLS_CHUNK = /DevtoolsRoutePage|GeneralTab/

const button = (page: Page, name: string) => page.getByRole('tabpanel').getByRole('button', { name, exact: true })

/**
 * Sends the clicks as events from within the page. The number is passed as an argument because the
 * function runs in the browser and cannot see the test's variables. The events bubble, so a
 * handler on an element around the logo hears them too.
 */
async function tapLogo(page: Page, times: number) {
  const logo = page.getByRole('banner').getByRole('img', { name: 'Mirk' })
  await logo.waitFor()
  // In one turn, because a busy machine may put more than half a second between two taps.
  await logo.evaluate((element, count) => {
    for (let tap = 0; tap < count; tap += 1) element.dispatchEvent(new MouseEvent('click', { bubbles: true }))
  }, times)
}

test('an ordinary visitor finds no tools, and loads none of their code; a developer taps three times, until the server says no', async ({
  page,
  backend,
}) => {
  const scripts: string[] = []
  // Listens before the first page is opened, so that no request is missed. `void` drops the number
  // that `push` returns.
  page.on('request', (request) => void scripts.push(request.url()))
  // What a host page says of the network opens nothing: the server decides.
  await page.addInitScript(() => (globalThis.initConfigJson = { isNT: true }))

  for (const path of ['/dev-tools', '/dev-tools/errors', '/test-tokens']) {
    await openApp(page, path)
    await expect(page.getByRole('heading', { name: 'Page not found' })).toBeVisible()
  }
  await openApp(page)
  await tapLogo(page, 3)
  await expect(page).toHaveURL(/#\/$/)
  // Comparing the filtered list with an empty one makes a failure show which files were loaded.
  expect(scripts.filter((url) => TOOLS_CHUNK.test(url))).toEqual([])

  backend.patchRootSettings({ isNT: true })
  await page.reload()
  // Taps sent before the app has started might find no handler, so the start is awaited first.
  await expectStarted(page)
  await tapLogo(page, 3)
  const tab = page.getByRole('tabpanel', { name: 'General' })
  await expect(tab).toContainText('local-proxy-1')
  await expect(tab).toContainText('local-backend-1')
  await expect(tab).toContainText('6.148.2')

  backend.patchRootSettings({ isNT: false })
  // The address is still that of the tools, so the reload shows that a right withdrawn by the
  // server also closes an open page.
  await page.reload()
  await expect(page.getByRole('heading', { name: 'Page not found' })).toBeVisible()
})

test.describe('as a developer', () => {
  test.beforeEach(({ backend }) => backend.patchRootSettings({ isNT: true }))

  test('every tab shows its content, and none a password or the session', async ({
    page,
    context,
    logIn,
    allowProblems,
  }) => {
    // Triples the time limit, as the test opens all tabs and their inner tabs in turn.
    test.slow()
    // The field of the translations tab starts with a key that exists nowhere.
    allowProblems(/MISSING_VIZ_KEY/, /^\[Text placeholder\] at #\/dev-tools\/viz/)
    await logIn()
    // Takes the cookies after the login, when the session's is among them, and treats each value
    // as a secret, whichever cookie it belongs to.
    const secrets = [DEMO_CUSTOMER.password, ...(await context.cookies()).map(({ value }) => value)]
    await openApp(page, '/dev-tools')

    // Waits until the panel has some text, then looks for the secrets in its markup and in its
    // fields. It runs again after each inner tab, because that changes the content of the same
    // panel.
    async function check(name: string) {
      const panel = page.getByRole('tabpanel', { name, exact: true })
      await expect(panel, name).toContainText(/\S/)
      await expect(panel, name).not.toContainText('This could not be loaded')
      // What a field holds at the moment is a property and does not appear in `innerHTML`, so a
      // password filled into one would otherwise be missed. `Object(box)` gives access to `value`,
      // which the element's general type does not have.
      const typed = await panel.getByRole('textbox').evaluateAll((boxes) => boxes.map((box) => Object(box).value))
      const shown = [await panel.innerHTML(), ...typed].join()
      for (const secret of secrets) expect(shown, name).not.toContain(secret)
    }

    const strip = page.getByRole('tablist').first()
    // Waits for the complete strip, because `allInnerTexts` reads what is there without waiting.
    // The number has to be changed whenever a tab is added or removed.
    await expect(strip.getByRole('tab')).toHaveCount(41)
    for (const name of await strip.getByRole('tab').allInnerTexts()) {
      await strip.getByRole('tab', { name, exact: true }).tap()
      await check(name)
      const inner = page.getByRole('tabpanel', { name, exact: true }).getByRole('tab')
      // A panel without inner tabs gives a count of 0 and skips the loop.
      for (let index = 0; index < (await inner.count()); index += 1) {
        await inner.nth(index).tap()
        await check(name)
      }
    }
  })

  test('with debugging on, requests say so and connection errors are kept', async ({ page }) => {
    const isDebugged = (headers: Record<string, string>) => headers['x-app-debug'] === '1'
    await openApp(page, '/dev-tools/debug')
    // The waiting begins before the tap, otherwise the first request with the header could already
    // be gone.
    const debugged = page.waitForRequest((request) => isDebugged(request.headers()))
    await page.getByText('Debug enabled', { exact: true }).tap()
    await debugged
    await expect(page.getByRole('checkbox', { name: 'Debug enabled', exact: true })).toBeChecked()

    await openApp(page, '/dev-tools/errors')
    await button(page, 'Api Connection Error').tap()
    await expect(page.getByText('Connection error', { exact: true })).toBeVisible()
    // The reload shows that the error was stored and not merely kept in memory.
    await page.reload()
    await expect(page.getByRole('tabpanel')).toContainText('"operationName": "getTimestamp"')
  })

  test('an emulated failure ends like a real one', async ({ page, logIn }) => {
    const alert = page.getByRole('dialog')
    const openErrors = () => openApp(page, '/dev-tools/errors')
    await logIn()
    await openErrors()

    await test.step('a technical error in an alert, unless it is silent', async () => {
      // Requests of the start that travelled with a silent probe would fail with it, and loudly.
      await page.waitForLoadState('networkidle')
      // The switch is turned on for one failure and off again two lines below, so the error after
      // it is a loud one.
      await page.getByText('Silent Error').tap()
      await button(page, 'GraphQL: ValidationError').tap()
      await page.getByText('Silent Error').tap()
      await button(page, 'Api Technical Error').tap()
      // Had the first failure an alert, it would stand before this one.
      await expect(alert).toContainText('A technical error has occurred')
      await page.keyboard.press('Escape')
      await expect(alert).toHaveCount(0)

      // The same failure once more, now with the switch off: this time it must have its alert.
      await button(page, 'GraphQL: ValidationError').tap()
      await expect(alert).toContainText('ValidationError [DevTools-')
      await page.keyboard.press('Escape')
    })

    await test.step('an unavailable service on the 503 page', async () => {
      await button(page, 'Api Service Unavailable Error').tap()
      await expect(page.getByRole('heading', { name: 'Our website is temporarily unavailable' })).toBeVisible()
    })

    await test.step('a failed start on an error screen, from which a reload leads back', async () => {
      // The step before has ended on the 503 page, so the tools are opened again.
      await openErrors()
      await button(page, 'Chunk Load Error').tap()
      await expect(page.getByRole('heading', { name: 'Connection error' })).toBeVisible()
      await expect(page.getByRole('tabpanel')).toHaveCount(0)
      await page.reload()
      await expectStarted(page)
      // The error screen has kept the address, so the reload leads back to the same tab.
      await expect(button(page, 'Chunk Load Error')).toBeVisible()
    })

    await test.step('an expired session in a logout, silent or not', async () => {
      // Silent errors are on here, and the customer must still be told and logged out.
      await page.getByText('Silent Error').tap()
      await button(page, 'Api Session Expired Error').tap()
      await expect(page.getByText('Your session has expired')).toBeVisible()
      await page.keyboard.press('Escape')
      await expect(page.getByRole('banner').getByText('Log in')).toBeVisible()
    })
  })
})
