/*
 * Takes customers through the places where they type or receive something private, and checks that
 * none of it turns up in the console, web storage, cookies, analytics, logs or crash reports. Each
 * test calls watchForSecrets before the app first loads, walks its journey, in several cases with
 * refusals and server failures on the way, and ends with expectKept. That function gets the values
 * the test knows and adds the secrets from the backend's outbox by itself, so codes and links that
 * were sent need not be listed.
 */
import type { Page } from '@playwright/test'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { PIN_CUSTOMER, TWO_FACTOR_CUSTOMER } from '@backend/auth/seededAccounts'
import type { Backend } from '@backend/startBackend'
import { chatWindow } from '../help/chatWindow'
import { attach, VERIFICATION } from '../profile/profilePages'
import { createPhone, followLink } from '../native/phone'
import { callApp, openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { buttonOf, enterCode } from './codeScreens'
import { PROBE, watchForSecrets } from './watchForSecrets'

/**
 * The ampersand makes the plain and the URI-encoded spelling differ (Quiet%26lantern7), and
 * expectKept looks for both, as well as for the Base64 form.
 */
const PASSWORD = 'Quiet&lantern7'
/**
 * A secret of digits alone is matched only where it stands by itself, so this value is not found
 * inside a longer number.
 */
const WRONG_CODE = '907153'
/**
 * A session recording is not among the outlets that expectKept searches, so the tests check for
 * this class on the fields instead.
 */
const HIDDEN_FROM_RECORDING = 'ym-hide-content'

const field = (page: Page, name: string) => page.locator(`input[name="${name}"]`)

/** Takes a step while the server breaks down under it, and closes the message. */
async function breakOnce(page: Page, backend: Backend, operation: string, step: () => Promise<void>) {
  // The fault has to be in place before the step runs. It is cleared at the end so that the caller
  // can repeat the step successfully; clearFaults takes no operation, so do not rely on other
  // faults outliving this helper.
  backend.addFault({ operation, error: { errorCode: 'TECHNICAL_ERROR' } })
  await step()
  // The message may come as either role, and the locator accepts both. Waiting for it to vanish
  // keeps the caller's next click from landing on it.
  const dialog = page.getByRole('alertdialog').or(page.getByRole('dialog'))
  await dialog.getByRole('button').last().click()
  await expect(dialog).toHaveCount(0)
  backend.clearFaults()
}

// expectKept throws this error in the page on purpose to obtain a crash report, so it must not
// count as a problem of the test.
test.beforeEach(({ allowProblems }) => allowProblems(new RegExp(PROBE)))

test('a login keeps the password, the PIN and the two-factor code to itself', async ({ page, backend, loginPage }) => {
  // The recorder is an init script and takes effect only in pages loaded afterwards, so this has
  // to precede the opening of the login.
  const expectKept = await watchForSecrets(page, backend)
  await loginPage.open()
  await expect(loginPage.password).toContainClass(HIDDEN_FROM_RECORDING)
  // Three submits follow each other: a wrong password, the right one while the server fails, and
  // the right one again, which leads on to the PIN.
  await loginPage.submit({ email: PIN_CUSTOMER.email, password: PASSWORD })
  await expect(loginPage.password).toHaveValue('')
  await breakOnce(page, backend, 'doLogin', () => loginPage.submit(PIN_CUSTOMER))
  await loginPage.submit(PIN_CUSTOMER)
  await loginPage.enterPin(WRONG_CODE)
  await expect(page.getByText('Wrong PIN', { exact: true })).toBeVisible()
  await loginPage.enterPin(PIN_CUSTOMER.pinCode)
  await expect(page.getByRole('banner')).toContainText('500')

  await callApp(page, (app) => app.user.logout())
  await loginPage.logIn(TWO_FACTOR_CUSTOMER)
  await expect(field(page, 'code')).toContainClass(HIDDEN_FROM_RECORDING)
  // The wrong code is spent on the request that fails, so this covers a code caught up in a server
  // error; the right one follows on the same page.
  await breakOnce(page, backend, 'doLoginG2sv', () => loginPage.enterTwoFactorCode(WRONG_CODE))
  await loginPage.enterTwoFactorCode(TWO_FACTOR_CUSTOMER.tfaCode)
  await expect(page.getByRole('banner')).toContainText('500')

  await expectKept(PASSWORD, WRONG_CODE, PIN_CUSTOMER.password, PIN_CUSTOMER.pinCode, TWO_FACTOR_CUSTOMER.tfaCode)
})

test('registrations by e-mail and by phone keep the code and all passwords to themselves', async ({
  page,
  backend,
}) => {
  const expectKept = await watchForSecrets(page, backend)
  async function confirm(code = '') {
    // Each digit has its own box: 907153 puts 9 into code-0 and 3 into code-5.
    for (const [index, digit] of code.split('').entries()) await field(page, `code-${index}`).fill(digit)
    await buttonOf(page, 'Confirm').click()
  }

  await openApp(page, '/registration')
  await buttonOf(page, 'E-mail').click()
  await field(page, 'EMAIL').fill('newcomer@example.com')
  await field(page, 'PASSWORD').fill(PASSWORD)
  await field(page, 'TERMS_CHECKBOX').press('Space')
  // The page picks the currency itself, so waiting for it keeps the form from being sent before
  // the choice is there.
  await expect(page.locator('select[name="CURRENCY_SELECT"]')).toHaveValue('CAD')
  await breakOnce(page, backend, 'doRegistration', () => buttonOf(page, 'Create account').click())
  // After the failure only the password is typed again; the other fields must have kept their
  // values for the second attempt to pass.
  await field(page, 'PASSWORD').fill(PASSWORD)
  await buttonOf(page, 'Create account').click()
  await expect(field(page, 'EMAIL')).toHaveCount(0)

  await callApp(page, (app) => app.user.logout())
  await openApp(page, '/registration')
  await field(page, 'PHONE_INPUT').fill('4165550198')
  await expect(page.locator('select[name="CURRENCY_SELECT"]')).toHaveValue('CAD')
  await buttonOf(page, 'Create account').click()
  await confirm(WRONG_CODE)
  await expect(page.getByText(/Wrong code|not valid/)).toBeVisible()
  await confirm(backend.lastSent()?.secret)
  // The test did not type this value, so it is read off the page in order to be searched for as
  // well.
  const generated = await page.getByRole('button', { name: / Copy$/ }).innerText()

  await buttonOf(page, 'Change password').click()
  await field(page, 'newPassword').fill(PASSWORD)
  await buttonOf(page, 'Save password').click()
  await expect(page.getByText('Password changed')).toBeVisible()

  await expectKept(WRONG_CODE, generated, PASSWORD)
})

test('a restore keeps the code, the link and the new password to itself', async ({ page, backend, loginPage }) => {
  const expectKept = await watchForSecrets(page, backend)
  async function begin(tab: string) {
    await loginPage.open()
    await loginPage.tab(tab).click()
    await page.getByRole('link', { name: 'Forgot your password?' }).click()
  }
  async function save(password: string) {
    await page.getByLabel('New password', { exact: true }).fill(password)
    await buttonOf(page, 'Save').click()
  }
  async function goOnToLogin() {
    await page.getByRole('dialog').getByRole('button', { name: 'Log in' }).click()
    await expect(loginPage.root).toBeVisible()
  }

  await begin('PHONE')
  await expect(page.getByText('we will send you a code')).toBeVisible()
  await page.locator('input[type="tel"]').fill(DEMO_CUSTOMER.phone.slice(2))
  await buttonOf(page, 'Continue').click()
  await enterCode(page, WRONG_CODE, 'Continue')
  await expect(page.getByText('This code is not valid')).toBeVisible()
  await enterCode(page, backend.lastSent()?.secret, 'Continue')
  // The current password is refused, which sends it through the error path too; that is why it is
  // among the values checked at the end.
  await save(DEMO_CUSTOMER.password)
  await expect(page.getByText('You have used this password before')).toBeVisible()
  await save(PASSWORD)
  await goOnToLogin()

  await begin('EMAIL')
  await field(page, 'email').fill(DEMO_CUSTOMER.email)
  await buttonOf(page, 'Continue').click()
  await expect(buttonOf(page, 'Send the link again.')).toBeVisible()
  // The link is read only once the page offers to send it again, that is, after the request for it
  // has been answered.
  await page.goto(backend.lastSent(DEMO_CUSTOMER.email)?.link ?? '')
  // PASSWORD was stored a moment ago and would be refused as used, hence the extra letter. In
  // plain or URI-encoded text the search for PASSWORD still finds the longer one, which begins
  // with it.
  await breakOnce(page, backend, 'doRestorePasswordByEmail', () => save(`${PASSWORD}x`))
  await save(`${PASSWORD}x`)
  await goOnToLogin()

  await expectKept(WRONG_CODE, DEMO_CUSTOMER.password, PASSWORD)
})

test('a document and a chat keep the file and the question to themselves', async ({ page, backend, logIn }) => {
  const expectKept = await watchForSecrets(page, backend)
  const file = 'private-passport.pdf'
  const question = 'A private question'
  const chat = chatWindow(page)
  await logIn()
  await openApp(page, VERIFICATION)
  await attach(page, file)
  await buttonOf(page, 'Send documents').click()
  await expect(page.getByRole('main').getByRole('listitem')).toContainText('Sent')

  await chat.open()
  await chat.start(question)
  await chat.attachPicture()
  await chat.send(question)
  // The question appears twice, once from starting the chat with it and once from sending it as a
  // message.
  await expect(chat.log.getByText(question)).toHaveCount(2)
  await expectKept(file, 'night-1x', question)
})

test('links that a customer was sent keep their tokens to themselves', async ({ page, backend, supplyPlugins }) => {
  const expectKept = await watchForSecrets(page, backend)
  await supplyPlugins(createPhone)
  await openApp(page, '/verify-email/quiet-token')
  for (const link of ['/pwdreset/77/', '/reset-pin-code/', '/untrusted-device/', '/verify-email/']) {
    // The token completes each path, as in /pwdreset/77/quiet-token. Going back to /live after
    // every link lets the next one prove that it was followed, since the address then has to leave
    // that hash.
    await followLink(page, { path: `${link}quiet-token` })
    await page.waitForURL((url) => !url.hash.startsWith('#/live'))
    await followLink(page, { path: '/live' })
    await page.waitForURL(/#\/live/)
  }

  await expectKept('quiet-token')
})
