/*
 * Follows two-factor authentication from adding the key in the settings to logging in with a code,
 * renewing the backup codes, switching off and running out of time. Codes come from three sources:
 * the backend's authenticator for a key just added, the seeded customer's fixed code, and the
 * backup codes that the tests read from the dialog and then spend. Several checks depend on which
 * code has been used before, so the order of the steps matters.
 */
import type { Page } from '@playwright/test'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { TWO_FACTOR_CUSTOMER } from '@backend/auth/seededAccounts'
import { callApp, openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { closeDialog } from '../support/closeDialog'

const SETTINGS = '/profile/settings/two-factor-authentication'
const { email, tfaCode } = TWO_FACTOR_CUSTOMER

const getCodeField = (page: Page) => page.locator('input[name="code"]')
const getOnNotice = (page: Page) => page.getByText('Two-factor authentication is on')
const readClipboard = (page: Page) => page.evaluate(() => navigator.clipboard.readText())

// The tests read the copied codes and key back and paste a code themselves; the browser would not
// let the page do so without these grants.
test.use({ permissions: ['clipboard-read', 'clipboard-write'] })

test('once two-factor is on, a login asks for a code: five wrong ones lead back, a backup one lets in', async ({
  page,
  backend,
  logIn,
  loginPage,
}) => {
  backend.patchRootSettings({ isNT: true })
  await logIn()
  await openApp(page, SETTINGS)
  await loginPage.enterTwoFactorCode('1234567')
  await expect(page.getByText('This code is not valid')).toBeVisible()
  await expect(page.getByRole('button', { name: 'Add key' })).toBeEnabled()
  await loginPage.enterTwoFactorCode(backend.authenticatorCode())

  const dialog = page.getByRole('dialog')
  await dialog.getByRole('button', { name: 'Copy' }).click()
  await expect(page.getByText('Codes copied')).toBeVisible()
  const codes = (await readClipboard(page)).split(' ')
  // The clipboard holds the codes unspaced and separated by spaces, while the list shows each in
  // two groups: 12345678 appears as 1234 5678. Comparing with an array also checks their number
  // and order.
  const shownCodes = codes.map((code) => `${code.slice(0, 4)} ${code.slice(4)}`)
  await expect(dialog.getByRole('listitem')).toHaveText(shownCodes)
  expect(await page.evaluate(() => JSON.stringify([localStorage, Reflect.get(window, 'dataLayer')]))).not.toContain(
    codes[0],
  )
  await closeDialog(page, 'Your login is protected')
  await expect(getOnNotice(page)).toBeVisible()

  await callApp(page, (app) => app.user.logout())
  await loginPage.logIn()
  for (let attempt = 0; attempt < 5; attempt++) {
    // Waiting for the empty field makes sure the page is ready for the next attempt and that the
    // refused code is gone.
    await expect(getCodeField(page)).toHaveValue('')
    await loginPage.enterTwoFactorCode('00000000')
    await closeDialog(page, 'Wrong code')
  }
  await expect(loginPage.root).toBeVisible()
  // Each request carries the number of failures before it, so five attempts send 0 to 4. The array
  // must match in length too, which rules out a sixth request.
  expect(backend.inputsOf('doLoginG2sv')).toMatchObject([0, 1, 2, 3, 4].map((tfaFailCount) => ({ tfaFailCount })))

  // No code passes on an origin that does not know of the login.
  await loginPage.submit()
  await expect(getCodeField(page)).toBeVisible()
  // Dropping the cookies between password and code takes away the started login, so even a valid
  // backup code is answered with an expired session.
  await page.context().clearCookies()
  await loginPage.enterTwoFactorCode(codes[0] ?? '')
  await closeDialog(page, 'Session expired')
  await expect(loginPage.root).toBeVisible()

  await loginPage.submit()
  // This is the same backup code as in the refused attempt, so it must not have been used up
  // there. It is pasted with its space, as a customer would copy it from the list.
  await page.evaluate((code) => navigator.clipboard.writeText(code), shownCodes[0] ?? '')
  await getCodeField(page).press('Control+V')
  await getCodeField(page).press('Enter')
  await expect(page).not.toHaveURL(/login/)
})

test('new backup codes replace the old ones, and a dropped connection while switching off leaves two-factor on', async ({
  page,
  backend,
  logIn,
  loginPage,
}) => {
  async function renewWith(code: string) {
    await loginPage.enterTwoFactorCode(code)
    // allTextContents does not wait, so the full list of six has to be there before it is read.
    await expect(page.getByRole('dialog').getByRole('listitem')).toHaveCount(6)
    const shown = await page.getByRole('dialog').getByRole('listitem').allTextContents()
    await closeDialog(page, 'Your new backup codes')
    return shown.map((line) => line.replace(' ', ''))
  }

  await logIn(email)
  await openApp(page, SETTINGS)
  await page.getByRole('link', { name: 'Get new backup codes' }).click()
  await expect(getOnNotice(page)).toHaveCount(0)
  // The fixed code yields the first set. One code of that set then pays for a second set, and
  // another, never used, is refused afterwards: it fails because its set was replaced, not because
  // it was spent.
  const [first = '', second = ''] = await renewWith(tfaCode)
  await renewWith(first)
  await loginPage.enterTwoFactorCode(second)
  await closeDialog(page, 'Wrong code')

  await page.getByRole('button', { name: 'Switch two-factor authentication off' }).click()
  await expect(getOnNotice(page)).toBeVisible()
  // The request is lost before it takes effect, so the page may truthfully say that nothing has
  // changed, and the same code works once the fault is cleared.
  backend.addFault({ operation: 'disableCustomerMode', drop: 'before' })
  await loginPage.enterTwoFactorCode(tfaCode)
  await closeDialog(page, 'nothing has changed')
  await expect(getOnNotice(page)).toBeVisible()
  await expect(getCodeField(page)).toBeFocused()
  await expect(getCodeField(page)).toHaveValue('')

  backend.clearFaults()
  await loginPage.enterTwoFactorCode(tfaCode)
  await expect(page.getByRole('button', { name: 'Switch on' })).toBeVisible()
})

test('the code page keeps what is typed while its time runs, then returns to the login', async ({
  page,
  backend,
  loginPage,
}) => {
  backend.patchSiteConfig({ login: { g2svInactiveInterval: 600 } })
  // The clock has to be installed before the page loads, so that the timers of the code page run
  // under the test's control.
  await page.clock.install()
  await loginPage.logIn(TWO_FACTOR_CUSTOMER)
  // Typed key by key, the letters are dropped and 123 remains. Five seconds of running timers must
  // not reset it.
  await getCodeField(page).pressSequentially('1a2b3')
  await page.clock.runFor(5000)
  await expect(getCodeField(page)).toHaveValue('123')
  // The time runs out by the server's clock.
  backend.playLine(600_000)
  // The interval of 600 seconds equals the 600,000 ms by which both clocks move; the page's timers
  // must run as well for it to notice the end.
  await page.clock.runFor(600_000)
  await expect(loginPage.root).toBeVisible()
})

test('the key goes to the authenticator app; when the origin takes the answer and the session along, the login says to keep it', async ({
  page,
  context,
  backend,
  loginPage,
}) => {
  const warning = page.getByText('Keep the key in your authenticator app')
  // Replaces window.open before any script of the app runs, so the link to the authenticator is
  // noted instead of being opened.
  await context.addInitScript(() => {
    const opened: unknown[] = []
    Object.assign(window, { opened, open: (url: string) => void opened.push(url) })
  })
  backend.patchRootSettings({ isNT: true })
  await loginPage.logIn()
  await openApp(page, SETTINGS)
  await page.getByRole('button', { name: 'Add key' }).click()
  await page.getByRole('button', { name: 'Add the key by hand' }).click()
  await page.getByRole('button', { name: 'Copy' }).last().click()
  await expect(page.getByText('Key copied')).toBeVisible()
  const secret = await readClipboard(page)
  // The expression puts a space after every four characters except at the end: ABCDEFGH becomes
  // ABCD EFGH. The copied key has no spaces.
  await expect(page.locator('.ym-hide-content', { hasText: secret.replace(/.{4}(?!$)/g, '$& ') })).toBeVisible()
  expect(await page.evaluate(() => Reflect.get(window, 'opened'))).toEqual([
    `otpauth://totp/Mirk:${encodeURIComponent(DEMO_CUSTOMER.email)}?secret=${secret}&issuer=Mirk`,
  ])

  // The answer is dropped after the server has acted: two-factor is on, but the page never hears
  // of it. The customer lands at the login and will need the key just added.
  backend.addFault({ origin: 'first', path: '/api', drop: 'after' })
  await loginPage.enterTwoFactorCode(backend.authenticatorCode())
  await page.getByRole('dialog').getByRole('button', { name: 'Log in' }).click()
  await expect(warning).toBeVisible()

  // The warning has to outlast a reload, and it goes away only after a login with a code from that
  // key.
  await page.reload()
  await expect(warning).toBeVisible()
  await loginPage.submit()
  await loginPage.enterTwoFactorCode(backend.authenticatorCode())
  await expect(page).not.toHaveURL(/login/)
  await callApp(page, (app) => app.user.logout())
  await openApp(page, '/login')
  await expect(loginPage.root).toBeVisible()
  await expect(warning).toHaveCount(0)
})
