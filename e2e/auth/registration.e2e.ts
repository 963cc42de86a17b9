/*
 * Tests of opening an account by phone or by e-mail, up to the success screen with its generated
 * password. Rules, short timers and faults are set at the backend before the app opens, and codes
 * are read from the last message it sent to a number. The shared helpers submit the main form and
 * enter the code. Around these steps the tests place the interruptions: a closed app, a known
 * e-mail, a code that does not come, a failed request and a script that does not load.
 */
import type { Page } from '@playwright/test'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { PLAY_MONEY } from '@backend/auth/registration/registration'
import { createLoginPage, enableTestLocators } from '../support/loginPage'
import { goOn } from '../support/goOn'
import { openApp } from '../support/openApp'
import { reopenApp } from '../support/reopenApp'
import { expect, test } from '../support/test'
import { expectAccessible } from '../support/expectAccessible'

const NUMBER = '4165550199'

/**
 * Playwright ignores exact when the name is a regular expression, so / Copy$/ finds the button
 * whatever password stands before that word.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true })
const field = (page: Page, name: string) => page.locator(`input[name="${name}"]`)
const tapBack = (page: Page) => page.getByRole('banner').getByRole('button').first().click()

async function submitMainForm(page: Page) {
  // Keeps the button from being pressed while the currency is still unset.
  await expect(page.locator('select[name="CURRENCY_SELECT"]')).toHaveValue('CAD')
  await button(page, 'Create account').click()
}

async function enterCode(page: Page, code = '') {
  // The keys are typed one by one from the first field on, as a visitor would; fill would set that
  // field's value in one go. Without a code nothing is typed, and Confirm is pressed all the same.
  await field(page, 'code-0').pressSequentially(code)
  await button(page, 'Confirm').click()
}

test('a guest registers by phone over the end of the app, chooses a password, and logs in elsewhere', async ({
  page: firstPage,
  backend,
  browser,
}) => {
  // The ampersand, the spaces and the percent sign have a meaning in addresses and encoded forms.
  // The login from the other phone at the end succeeds only if they arrive unchanged.
  const password = 'fish&chips 100%'
  // A new code may be asked for long before the visitor is back with the first.
  backend.patchSiteConfig({ login: { smsResendCodeTimer: 1 } })
  await openApp(firstPage, '/registration')
  await field(firstPage, 'PHONE_INPUT').fill(NUMBER)
  await expectAccessible(firstPage, { within: ['#app'] })
  await submitMainForm(firstPage)
  await expect(button(firstPage, 'Send a new code')).toBeVisible()

  const page = await reopenApp(firstPage)
  // In the reopened app this leads straight to the code step of the number sent before, not to an
  // empty form. Of 4165550199 just the area code and the last two digits are shown.
  await button(page, 'Register').click()
  await expect(page.getByText('+1 (416) ***-**-99')).toBeVisible()
  await enterCode(page, backend.lastSent(`+1${NUMBER}`)?.secret)
  await expect(page).toHaveURL(/#\/registration\/success$/)
  // The visible text is the bare password, while the accessible name adds " Copy" to it. That is
  // why the word is appended when the button is looked for again below.
  const generated = await button(page, / Copy$/).innerText()
  await expectAccessible(page, { within: ['#app'] })
  // Granted before the tap, since the browser may otherwise refuse access to the clipboard.
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  await button(page, / Copy$/).click()
  // What surrounds it would be read out with it, and that is the password.
  await expect(page.getByRole('status').filter({ hasText: 'Password copied' })).toHaveText(['Password copied'])

  await button(page, 'Change password').click()
  await expect(page).toHaveURL(/#\/registration\/change-password$/)
  // Going back without saving must show the same generated password, neither replaced nor lost.
  await tapBack(page)
  await expect(button(page, `${generated} Copy`)).toBeVisible()
  await button(page, 'Change password').click()
  await field(page, 'newPassword').fill(password)
  await button(page, 'Save password').click()
  await expect(page.getByRole('heading', { name: 'Password changed' })).toBeFocused()
  // Once another password is chosen, the generated one may not remain in either storage.
  expect(await page.evaluate(() => JSON.stringify([{ ...localStorage }, { ...sessionStorage }]))).not.toContain(
    generated,
  )
  await button(page, 'Deposit').click()
  await expect(page).toHaveURL(/#\/deposits$/)
  await page.getByRole('banner').getByRole('button').click()
  await expect(page.getByRole('banner')).toContainText(String(PLAY_MONEY))
  await goOn(page, '/profile')
  await expect(page.getByRole('heading', { level: 1, name: /^Account: / })).toBeFocused()

  // A new context shares no cookies or storage with the first, so this login rests on what the
  // backend has kept.
  const otherPhone = await browser.newContext({ baseURL: backend.origin })
  // Added before the page is created, because an init script runs just in documents that load
  // after it.
  await otherPhone.addInitScript(enableTestLocators)
  const otherPage = await otherPhone.newPage()
  await createLoginPage(otherPage).logIn({ nationalNumber: NUMBER, password })
  await expect(otherPage.getByRole('banner')).toContainText(String(PLAY_MONEY))
  await otherPhone.close()
})

test('a known e-mail leads to the login, and a number typed there is carried over, corrected, and confirmed by a call', async ({
  page,
  backend,
  loginPage,
}) => {
  backend.setRegistrationRules({ isCodeByCall: true })
  await openApp(page)
  await button(page, 'Register').click()
  await button(page, 'E-mail').click()
  await field(page, 'EMAIL').fill(DEMO_CUSTOMER.email)
  await field(page, 'PASSWORD').fill('Lantern-42')
  await field(page, 'TERMS_CHECKBOX').press('Space')
  await submitMainForm(page)
  await page.getByRole('dialog').getByRole('button', { name: 'Log in' }).click()
  await expect(loginPage.login).toHaveValue(DEMO_CUSTOMER.email)
  // The e-mail is carried over to the login, but the password typed for the registration is not.
  await expect(loginPage.password).toHaveValue('')

  await loginPage.tab('PHONE').click()
  await loginPage.login.fill('4165550188')
  await button(page, 'Create an account').click()
  // \D* lets any formatting stand between the groups of digits, so 4165550188 matches however the
  // field spaces it.
  await expect(field(page, 'PHONE_INPUT')).toHaveValue(/416\D*555\D*01\D*88/)
  await submitMainForm(page)

  await button(page, 'change').click()
  await expect(page).toHaveURL(/change-phone$/)
  // The browser's Back returns to the code step, from where the change of number must open a
  // second time.
  await page.goBack()
  await button(page, 'change').click()
  await field(page, 'PHONE_INPUT').fill(NUMBER)
  await button(page, 'Send a code').click()
  await expect(page.getByText('+1 (416) ***-**-99')).toBeVisible()
  await expect(page).toHaveURL(/phone-check$/)

  // The code is looked up under the corrected number, not under the one ending in 88 that was sent
  // first.
  await enterCode(page, backend.lastSent(`+1${NUMBER}`)?.secret)
  await expect(page).toHaveURL(/#\/registration\/success$/)
  await expect(button(page, /^\w{10} Copy$/)).toBeVisible()

  // Past the registration and the login, to the page under them.
  await button(page, 'Close').click()
  await expect(page).toHaveURL(/#\/$/)
})

test('a guest who gets no code is offered the e-mail form, and is asked before leaving', async ({ page, backend }) => {
  // The value 1 makes the e-mail form be offered soon, without a long wait in the test.
  backend.patchSiteConfig({ registration: { suggestedEmailRegistrationTimeout: 1, showModalOnLeaveEnabled: true } })
  await openApp(page)
  await button(page, 'Register').click()
  await field(page, 'PHONE_INPUT').fill(NUMBER)
  await submitMainForm(page)
  await page.getByText('register by e-mail').click()
  await expect(field(page, 'EMAIL')).toBeVisible()
  await expect(page).toHaveURL(/#\/registration$/)

  await tapBack(page)
  // Staying must leave the form open and the question in force, so the second tap on Back asks
  // again.
  await button(page, 'Keep going').click()
  await tapBack(page)
  await button(page, 'Leave').click()
  await expect(button(page, 'Register')).toBeVisible()
})

test('forms that failed to load can be asked for again; an excluded country is pointed to the terms', async ({
  page,
  backend,
}) => {
  backend.setRegistrationRules({ isExcludedCountry: true })
  // times: 1 fails just the first request, so Try again gets the forms.
  backend.addFault({ operation: 'getAvailableForms', times: 1, error: { errorCode: 'TECH' } })
  await openApp(page, '/registration')
  await button(page, 'Try again').click()
  await page.getByRole('dialog').getByText('terms and conditions').click()
  await expect(page).toHaveURL(/#\/terms/)
})

test('when a part of the form cannot be loaded nothing is sent, and Retry brings a form that works', async ({
  page,
  backend,
}) => {
  // Retry reloads the page. Waiting for the load event starts together with the click, because a
  // quick reload could otherwise be over before anyone listened.
  const retry = () => Promise.all([page.waitForEvent('load'), button(page, 'Retry').click()])
  async function submitNumber() {
    await field(page, 'PHONE_INPUT').fill(NUMBER)
    await submitMainForm(page)
  }

  // Each round withholds another script. The first opens the app, and the second starts from the
  // Retry button that the first round left on the screen.
  for (const [chunk, load] of [
    ['findFormErrors', () => openApp(page, '/registration')],
    ['createRegistrationSender', retry],
  ] as const) {
    // The former block is lifted before the next one is set, or the second round would fail on the
    // first script again. Both steps come before the load, so the new block is in place when the
    // page asks for its scripts.
    await page.unrouteAll()
    await page.route(`**/${chunk}-*.js`, (route) => route.abort())
    await load()
    await submitNumber()
    await expect(button(page, 'Retry')).toBeVisible()
    expect(backend.inputsOf('doRegistration')).toEqual([])
  }

  await page.unrouteAll()
  await retry()
  await submitNumber()
  await expect(page).toHaveURL(/#\/registration\/phone-check$/)
  // The number was submitted three times in all, but the two attempts that failed were not kept
  // and sent later.
  expect(backend.inputsOf('doRegistration')).toHaveLength(1)
})
