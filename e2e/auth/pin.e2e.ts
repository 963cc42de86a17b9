/*
 * Tests of a login in which a PIN is asked for after the password. They cover wrong PINs, a reset
 * by code and by link, the return to a wanted page, and reloads halfway. The title in the header
 * tells which screen is open, and the balance of 500 there tells that the login is complete. Both
 * kinds of reset end in chooseNewPin, after which the new PIN has to work in a fresh login.
 */
import type { Page } from '@playwright/test'
import { PIN_CUSTOMER } from '@backend/auth/seededAccounts'
import type { LoginPage } from '../support/loginPage'
import { tapAsOf } from '../support/secondTap'
import { goOn } from '../support/goOn'
import { expect, test } from '../support/test'
import { buttonOf, enterCode, pathOf } from './codeScreens'

const NEW_PIN = '482916'

const expectTitle = (page: Page, title: string) => expect(page.getByRole('banner')).toHaveText(title)
const expectLoggedIn = (page: Page) => expect(page.getByRole('banner')).toContainText('500')

async function chooseNewPin(page: Page, loginPage: LoginPage) {
  await expectTitle(page, 'Choose a new PIN')
  await loginPage.enterPin(NEW_PIN)
  // Both screens take the same six digits, so the title is awaited before each entry; otherwise
  // the repetition could be typed into the first screen.
  await expectTitle(page, 'Repeat the new PIN')
  await loginPage.enterPin(NEW_PIN)
  await expect(page.getByRole('dialog')).toContainText('Your PIN has been changed')
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).last().click()
}

test('wrong PINs reach the countdown; a reset by code gives a new PIN, which logs in', async ({
  page,
  backend,
  loginPage,
}) => {
  await loginPage.logIn(PIN_CUSTOMER)
  for (const wrong of ['100001', '100002']) {
    await loginPage.enterPin(wrong)
    await expect(page.getByText('Wrong PIN', { exact: true })).toBeVisible()
  }
  await loginPage.enterPin('100003')
  // A countdown from 15:00 may already have ticked to 14:59 when it is read, so both minutes are
  // accepted.
  await expect(page.getByRole('timer')).toHaveText(/^1[45]:\d\d$/)

  await buttonOf(page, 'Reset PIN').click()
  await buttonOf(page, 'Phone').click()
  await buttonOf(page, 'Continue').click()
  await expect(page.getByText('To reset your PIN')).toBeVisible()
  await enterCode(page, backend.lastSent(PIN_CUSTOMER.phone)?.secret, 'Continue')
  await chooseNewPin(page, loginPage)

  await loginPage.submit(PIN_CUSTOMER)
  // Quick fingers hit 4 and 8 near their common corner.
  const { x, y } = (await page.locator('[data-test-el="pin-button-8"]').boundingBox())!
  // Both taps get their times from one start, so they count as 150 ms apart however long the calls
  // themselves take.
  const start = Date.now()
  // x and y are the top left corner of button 8. Twelve pixels up and to the left of it lies
  // button 4, and four pixels inside it is still button 8, so the two taps enter "48", the first
  // digits of NEW_PIN.
  await tapAsOf(page, { x: x - 12, y: y - 12 }, start)
  await tapAsOf(page, { x: x + 4, y: y + 4 }, start + 150)
  // The taps have entered two digits, so slice(2) leaves "2916" to type.
  await loginPage.enterPin(NEW_PIN.slice(2))
  await expectLoggedIn(page)
  expect(await page.evaluate(() => JSON.stringify([localStorage, Reflect.get(window, 'dataLayer')]))).not.toContain(
    NEW_PIN,
  )
})

test('a dropped connection while sending the PIN link shows an error; the link then works after a login', async ({
  page,
  backend,
  loginPage,
}) => {
  await loginPage.logIn(PIN_CUSTOMER)
  await buttonOf(page, 'Forgot your PIN?').click()
  backend.addFault({ operation: 'sendRestorePinLinkToEmail', drop: 'before' })
  await buttonOf(page, 'Continue').click()
  // After a dropped connection the page cannot know whether the link was sent, so the expected
  // text leaves that open, and the inbox screen must not appear.
  const dialog = page.getByRole('dialog').filter({ hasText: 'may be on its way' })
  await expect(dialog).toBeVisible()
  await expect(page.getByText('Check your inbox')).toHaveCount(0)
  await dialog.getByRole('button', { name: 'Close' }).last().click()

  backend.clearFaults()
  await buttonOf(page, 'Continue').click()
  await expect(page.getByText('Check your inbox')).toBeVisible()

  // As on another day: the half-done login is gone by the time the link is opened.
  const { link = '', secret = '' } = backend.lastSent(PIN_CUSTOMER.email) ?? {}
  await page.goto('about:blank')
  // The cookies go while no app is running, so no open page can react to losing its session. The
  // local storage stays as it was.
  await page.context().clearCookies()
  await page.goto(link)
  await expect(loginPage.root).toBeVisible()
  // The visitor has to log in before choosing the PIN, so the link must outlast the login form,
  // yet its secret may not be kept in the local storage.
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain(secret)
  await loginPage.submit(PIN_CUSTOMER)
  await chooseNewPin(page, loginPage)
  await expect(page.getByRole('dialog')).toHaveCount(0)
  // A second full login shows that the new PIN was really stored and not just accepted on the
  // screen.
  await loginPage.logIn(PIN_CUSTOMER)
  await loginPage.enterPin(NEW_PIN)
  await expectLoggedIn(page)
})

test('a PIN login ends where the guest was stopped; a reload leads back to the filled form, or from a new PIN to the settings', async ({
  page,
  loginPage,
}) => {
  const wanted = '/profile/settings/two-factor-authentication'
  await loginPage.logIn(PIN_CUSTOMER)
  await expectTitle(page, 'Enter your PIN')
  await page.reload()
  await expect(loginPage.login).toHaveValue(PIN_CUSTOMER.email)

  await goOn(page, wanted)
  await loginPage.submit(PIN_CUSTOMER)
  await loginPage.enterPin(PIN_CUSTOMER.pinCode)
  await expect(page.locator('input[name="code"]')).toBeVisible()
  // Checked after the code field has appeared, so the wanted page has opened and not just its
  // address.
  expect(pathOf(page)).toBe(wanted)
  await page.goto('/#/live')
  await expectLoggedIn(page)

  await page.goto('/#/profile/settings')
  await page.getByText('Change PIN').click()
  // The reload has to happen on the PIN page. Without this wait it could catch the settings page,
  // where the last check would pass without testing anything.
  await expect.poll(() => pathOf(page)).toBe('/pin-code-profile')
  await page.reload()
  await expect(page.getByText('Change PIN')).toBeVisible()
})
