/*
 * Drives password recovery in the browser against a backend that each test steers and reads: by
 * mailed link, by phone code, from the settings, and by the link about an unknown device. Rules
 * are set on the backend before the screen that depends on them opens, and links and codes are
 * taken from what the backend recorded as sent. A password counts as restored once a login with it
 * succeeds or the link that set it is refused on a second visit.
 */
import type { Page } from '@playwright/test'
import { CaptchaType } from '@/api/enums/auth'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { createLoginPage } from '../support/loginPage'
import { openApp } from '../support/openApp'
import { reopenApp } from '../support/reopenApp'
import { closeDialog } from '../support/closeDialog'
import { expect, test } from '../support/test'
import { buttonOf, enterCode, pathOf } from './codeScreens'

const { email, phone } = DEMO_CUSTOMER
const NEW_PASSWORD = 'Fresh&pass2'

/**
 * Returns right after the click and does not wait for an outcome, so it serves refused and
 * accepted passwords alike; the caller must assert what follows. The label differs because the
 * unknown-device page names its button "Save password".
 */
async function savePassword(page: Page, password: string, label = 'Save') {
  await page.getByLabel('New password', { exact: true }).fill(password)
  await buttonOf(page, label).click()
}

async function askForLink(page: Page) {
  await page.locator('input[name="email"]').fill(email)
  await buttonOf(page, 'Continue').click()
}

test('a password is restored by a link, sent after a captcha, which then shows its refusal and a way on', async ({
  page,
  backend,
  loginPage,
}) => {
  // With a captcha type set, Continue leads to the puzzle first, and the letter goes out only once
  // that is solved.
  backend.setRecoveryRules({ captchaType: CaptchaType.TENCENT })
  backend.patchSiteConfig({ login: { isPhoneTabEnabledOnPasswordRestorePage: false } })
  await loginPage.open()
  await page.getByRole('link', { name: 'Forgot your password?' }).click()
  await askForLink(page)
  await buttonOf(page, 'Solve the puzzle').click()
  await expect(page.getByRole('heading', { name: 'Check your inbox' })).toBeVisible()
  expect(backend.outbox()).toHaveLength(1)

  // The captcha is lifted so that the double click below meets the resend itself and not another
  // puzzle.
  backend.setRecoveryRules({ captchaType: undefined })
  // Each further letter would make the links before it useless.
  await buttonOf(page, 'Send the link again.').dblclick()
  await expect(page.getByText('Link sent')).toBeVisible()
  // One letter from the first request plus one from the double click; three would mean that both
  // clicks had sent.
  expect(backend.outbox()).toHaveLength(2)

  const { link = '', secret = '' } = backend.lastSent(email) ?? {}
  await page.goto(link)
  // The current password is refused first, and the same page then takes another one, so a refusal
  // must not use up the link.
  await savePassword(page, DEMO_CUSTOMER.password)
  await expect(page.getByText('You have used this password before')).toBeVisible()
  await savePassword(page, NEW_PASSWORD)
  await page.getByRole('dialog').getByRole('button', { name: 'Log in' }).click()
  await expect(loginPage.root).toBeVisible()

  await page.goto(link)
  await expect(page.getByRole('heading', { name: 'This link is no longer valid' })).toBeVisible()
  const kept = await page.evaluate(() => JSON.stringify([localStorage, Reflect.get(window, 'dataLayer')]))
  // This event has to be found first: it proves that something was recorded, without which the
  // absence of secrets below would show nothing.
  expect(kept).toContain('loginPassRecoveryVerificationError')
  for (const hidden of [secret, NEW_PASSWORD]) expect(kept).not.toContain(hidden)
  await buttonOf(page, 'Try again').click()
  await expect(page.locator('input[name="email"]')).toBeVisible()

  // Logging in proves that the new password was stored. The used link is then opened once more,
  // because a customer who is logged in gets a dialog instead of the page about an invalid link.
  await loginPage.logIn({ email, password: NEW_PASSWORD })
  await page.goto(link)
  await closeDialog(page, 'You are logged in')
})

test('a password is restored by a code: wrong ones reach the limit, and a call can give way to a message', async ({
  page,
  backend,
  loginPage,
}) => {
  const number = page.locator('input[type="tel"][name="phone"]')
  // The field is filled without the first two characters of the stored phone, in the same
  // ten-digit form as the numbers passed in below.
  async function askForCode(digits = phone.slice(2)) {
    await expect(page.getByText('we will send you a code')).toBeVisible()
    await number.fill(digits)
    await buttonOf(page, 'Continue').click()
  }

  backend.setRecoveryRules({ isByCall: true })
  backend.patchSiteConfig({ registration: { suggestedEmailRegistrationTimeout: 1 } })
  await loginPage.open()
  await loginPage.tab('PHONE').click()
  await page.getByRole('link', { name: 'Forgot your password?' }).click()
  // The two numbers differ in their last digit, so the value found after going back cannot be left
  // over from the check of the "change" button.
  await askForCode('4165550111')
  await buttonOf(page, 'change').click()
  await expect(number).toHaveValue('4165550111')
  await askForCode('4165550112')
  await expect(buttonOf(page, 'change')).toBeVisible()
  await page.goBack()
  await expect(number).toHaveValue('4165550112')

  await askForCode()
  for (const wrong of ['0001', '0002']) {
    await enterCode(page, wrong, 'Continue')
    await expect(buttonOf(page, 'Continue')).toBeDisabled()
    await expect(page.getByText('This code is not valid')).toBeVisible()
  }
  // The limit is three: two wrong codes only bring the message, the third replaces the form with a
  // page that makes the customer start again.
  await enterCode(page, '0003', 'Continue')
  await expect(page.getByRole('heading', { name: '3 wrong codes' })).toBeVisible()
  await buttonOf(page, 'Start again').click()

  await askForCode()
  await page.getByText('get the code in a text message').click()
  // Six boxes show that the message has taken over from the call, whose codes were typed above
  // with four digits.
  await expect(page.locator('[data-test-el="sms-code-input-digit"]')).toHaveCount(6)
  // The phone may end the app while its customer reads the message.
  const reopened = await reopenApp(page)
  await buttonOf(reopened, 'Log in').click()
  await reopened.getByRole('link', { name: 'Forgot your password?' }).click()
  // The code is entered without giving the phone number again, so the started recovery has to
  // survive the reopening.
  await enterCode(reopened, backend.lastSent(phone)?.secret, 'Continue')
  await savePassword(reopened, NEW_PASSWORD)
  await reopened.getByRole('dialog').getByRole('button', { name: 'Log in' }).click()
  // The app now runs in the page that reopenApp returned, so the login needs a page object bound
  // to that one.
  const login = createLoginPage(reopened)
  await login.submit({ email, password: NEW_PASSWORD })
  await expect(login.root).toHaveCount(0)
})

test('a password forgotten in the settings is restored at the login, which does not lead back there', async ({
  page,
  logIn,
  loginPage,
}) => {
  await logIn()
  await openApp(page, '/profile/settings/password-change')
  await buttonOf(page, 'Forgot your password?').click()
  await page.getByRole('dialog').getByRole('button', { name: 'Continue' }).click()
  await expect(page.locator('input[name="email"]')).toBeVisible()
  await page.goBack()
  await loginPage.submit(DEMO_CUSTOMER)
  // The settings page was the last one open before the recovery, yet the login must end at the
  // root. The path is polled because it changes some time after the submit.
  await expect.poll(() => pathOf(page)).toBe('/')
})

test('the link about an unknown device logs out and takes a new password, once', async ({
  page,
  backend,
  logIn,
  loginPage,
}) => {
  const path = `/untrusted-device/${backend.mailedLinks().untrustedDeviceHash}`
  await logIn()
  await openApp(page, path)
  await savePassword(page, 'onlyletters', 'Save password')
  await savePassword(page, DEMO_CUSTOMER.password, 'Save password')
  await expect(page.getByText('The new password must differ from the old one')).toBeVisible()
  await savePassword(page, NEW_PASSWORD, 'Save password')
  await expect(page.getByRole('dialog')).toContainText('in 5 seconds')
  // Escape closes the dialog ahead of its countdown, so the login shows without the five seconds
  // passing.
  await page.keyboard.press('Escape')
  await expect(loginPage.root).toBeVisible()
  // Counted before the link is opened again, so the number covers the first visit alone.
  expect(backend.inputsOf('doMarkDeviceUntrusted')).toHaveLength(3)

  await openApp(page, path)
  await expect(page.getByRole('heading', { name: 'This link is no longer valid' })).toBeVisible()
  await buttonOf(page, 'Close').last().click()
  await expect.poll(() => pathOf(page)).toBe('/')
})
