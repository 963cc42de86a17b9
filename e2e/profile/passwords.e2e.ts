/*
 * Walks through changing a password and removing a linked account, with the steps that can come
 * first: confirming an e-mail, creating a password, entering a PIN. unlink presses the button in a
 * provider's row and pressInDialog answers what comes up, so a flow reads as a chain of the two
 * with forms in between. Two of the tests start watchForSecrets before the app is opened and end
 * with the check it returns, given the passwords that were typed.
 */
import type { Page } from '@playwright/test'
import { OAuthProvider } from '@/api/enums/auth'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { SESSION_COOKIE } from '@backend/core/sessions'
import { PIN_CUSTOMER } from '@backend/auth/seededAccounts'
import { LINKED_CUSTOMER } from '@backend/profile/linkedAccounts'
import { PROBE, watchForSecrets } from '../auth/watchForSecrets'
import { closeDialog } from '../support/closeDialog'
import { expectAccessible } from '../support/expectAccessible'
import { callApp, openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { button, dialog, enterContactCode, field, goTo } from './profilePages'

/**
 * "&" and "%" have a meaning in addresses and form bodies: decoded once too often, %41 would
 * become A, and the login with this password would fail.
 */
const PASSWORD = 'Quiet&lantern%41'
const WRONG_PASSWORD = 'Not-this-one9'
const LINKED_ACCOUNTS = '/profile/settings/linked-accounts'

const linkRow = (page: Page, provider: string) => page.getByRole('listitem').filter({ hasText: provider })
const unlink = (page: Page, provider: string) => linkRow(page, provider).getByRole('button', { name: 'Unlink' }).click()
/**
 * exact keeps names apart that contain one another, such as "Confirm" and "Confirm e-mail".
 */
const pressInDialog = (page: Page, name: string) => dialog(page).getByRole('button', { name, exact: true }).click()

test.beforeEach(({ allowProblems }) => allowProblems(new RegExp(PROBE)))

test('a password with "&" and "%" logs in after the change, and stays secret', async ({
  page,
  backend,
  logIn,
  loginPage,
}) => {
  const expectKept = await watchForSecrets(page, backend)
  async function change(oldPassword: string, newPassword: string) {
    await field(page, 'oldPassword').fill(oldPassword)
    await field(page, 'newPassword').fill(newPassword)
    await button(page, 'Save').click()
  }

  await logIn()
  await openApp(page, '/profile/settings')
  await button(page, 'Change password').click()
  await change(WRONG_PASSWORD, PASSWORD)
  await expect(field(page, 'oldPassword')).toHaveAccessibleDescription(/The current password is wrong/)
  // After a wrong current password the new one stays typed; after the refusal further down the
  // field is emptied instead.
  await expect(field(page, 'newPassword')).toHaveValue(PASSWORD)
  await change(DEMO_CUSTOMER.password, DEMO_CUSTOMER.password)
  await expect(page.getByText('Choose a different password')).toBeVisible()

  // times: 1 uses the fault up, so the same change goes through when it is tried again.
  backend.addFault({ operation: 'doChangePassword', error: { errorCode: 'CLOSED', message: 'Not now' }, times: 1 })
  await change(DEMO_CUSTOMER.password, PASSWORD)
  await closeDialog(page, 'Not now')
  await expect(field(page, 'newPassword')).toHaveValue('')

  await change(DEMO_CUSTOMER.password, PASSWORD)
  await pressInDialog(page, 'Done')
  await expect(button(page, 'Change password')).toBeVisible()
  await callApp(page, (app) => app.user.logout())
  // The login proves the change: it succeeds only if the saved password is the one typed here,
  // character for character.
  await loginPage.logIn({ email: DEMO_CUSTOMER.email, password: PASSWORD })
  await expectKept(PASSWORD, WRONG_PASSWORD, DEMO_CUSTOMER.password)
})

test('a change of password or a removed link whose answer is lost is not called a failure', async ({
  page,
  backend,
  logIn,
  allowProblems,
}) => {
  // A lost answer makes the browser report a network error whose name contains ERR_, which this
  // test brings about on purpose.
  allowProblems(/ERR_/)
  backend.linkProvider(OAuthProvider.APPLE, 'ada@example.org')
  await logIn()
  await openApp(page, '/profile/settings/password-change')
  // The answer is lost after the change has been made: further down, the new password is accepted
  // as the current one.
  backend.addFault({ operation: 'doChangePassword', drop: 'after', times: 1 })
  await field(page, 'oldPassword').fill(DEMO_CUSTOMER.password)
  await field(page, 'newPassword').fill(PASSWORD)
  await button(page, 'Save').click()
  await closeDialog(page, 'Password changed')
  // The app has to learn the outcome without sending the change twice; a second one would carry an
  // old password that is no longer right.
  expect(backend.inputsOf('doChangePassword')).toHaveLength(1)

  await goTo(page, LINKED_ACCOUNTS)
  await unlink(page, 'Apple')
  await pressInDialog(page, 'Confirm')
  await field(page, 'currentPassword').fill(PASSWORD)
  await button(page, 'Save').click()
  // Added just before the last step, the one that removes the link. The row must then go although
  // the answer was lost.
  backend.addFault({ operation: 'doRemoveOauthProviderLink', drop: 'after', times: 1 })
  await pressInDialog(page, 'Unlink')
  await closeDialog(page, 'Account unlinked')
  await expect(linkRow(page, 'Apple')).toHaveCount(0)
})

test('a link goes after the e-mail is confirmed and a password is created', async ({ page, backend }) => {
  const expectKept = await watchForSecrets(page, backend)
  await openApp(page)
  // The guest's session begins with the first change, which may come after the page.
  await expect.poll(() => page.context().cookies()).toContainEqual(expect.objectContaining({ name: SESSION_COOKIE }))
  // This logs in on the backend's side alone, so the session must exist by now, and the reload is
  // what lets the page learn of it.
  backend.logInLinkedCustomer()
  await page.reload()
  await expect(page.getByRole('banner')).toContainText('500')
  await goTo(page, LINKED_ACCOUNTS)

  await unlink(page, 'Google')
  // While the e-mail is unconfirmed there must be no way to unlink, only the step that comes
  // first.
  await expect(dialog(page).getByRole('button', { name: 'Unlink' })).toHaveCount(0)
  await expectAccessible(page, { within: ['body'] })
  await pressInDialog(page, 'Confirm e-mail')
  await button(page, 'Confirm').click()
  await enterContactCode(page, () => backend.lastSent(LINKED_CUSTOMER.email)?.secret)
  await expect(button(page, 'Edit')).toBeVisible()
  await page.goBack()

  // With the e-mail confirmed, the same button now asks for a password to be added.
  await unlink(page, 'Google')
  await pressInDialog(page, 'Add')
  await field(page, 'newPassword').fill(PASSWORD)
  await field(page, 'confirmPassword').fill(`${PASSWORD}x`)
  await button(page, 'Save').click()
  await expect(page.getByText('The passwords do not match')).toBeVisible()
  await field(page, 'confirmPassword').fill(PASSWORD)
  await button(page, 'Save').click()
  await pressInDialog(page, 'Done')

  // The flow carries on by itself: once the password exists, the question about unlinking is there
  // without another press in the row.
  await pressInDialog(page, 'Unlink')
  await closeDialog(page, 'Account unlinked')
  await expect(linkRow(page, 'Google')).toHaveCount(0)
  await expect(linkRow(page, 'Telegram')).toBeVisible()
  // A single entry shows that the attempt with two different passwords was stopped in the form and
  // not sent.
  expect(backend.inputsOf('doInitPassword')).toEqual([{ password: PASSWORD }])
  await expectKept(PASSWORD)
})

test('with a PIN and a password, both are asked for; a wrong or failed step says so', async ({
  page,
  backend,
  logIn,
  loginPage,
}) => {
  // Starts from the dialog that asks for the password and stops before the final "Unlink", so that
  // a test can still arrange how that step ends.
  async function confirmPassword(password: string) {
    await pressInDialog(page, 'Confirm')
    await field(page, 'currentPassword').fill(password)
    await button(page, 'Save').click()
  }

  // The third argument gives the link to the PIN customer, because this test does not log in as
  // the default one.
  backend.linkProvider(OAuthProvider.APPLE, 'pia@example.org', PIN_CUSTOMER.email)
  await logIn(PIN_CUSTOMER.email)
  await openApp(page, '/profile/settings')
  await button(page, 'Linked accounts').click()
  await unlink(page, 'Apple')
  await loginPage.enterPin(PIN_CUSTOMER.pinCode)
  await confirmPassword(WRONG_PASSWORD)
  await closeDialog(page, 'The password is wrong')

  // On the second attempt the PIN is not asked for again; the password, which was wrong, is.
  await unlink(page, 'Apple')
  await confirmPassword(PIN_CUSTOMER.password)
  // Here both proofs have been accepted and the removal itself is refused, so the row must stay.
  backend.addFault({ operation: 'doRemoveOauthProviderLink', error: { errorCode: 'CLOSED', message: 'Not now' } })
  await pressInDialog(page, 'Unlink')
  await closeDialog(page, 'Not now')
  await expect(linkRow(page, 'Apple')).toBeVisible()

  await page.goBack()
  await button(page, 'Linked accounts').click()

  // Leaving the password page for another ends the flow, so that it asks for a change again.
  await unlink(page, 'Apple')
  await pressInDialog(page, 'Confirm')
  await expect(field(page, 'currentPassword')).toBeVisible()
  await goTo(page, '/profile/settings')
  await button(page, 'Change password').click()
  // oldPassword belongs to the form for a change, currentPassword to the confirmation. Seeing the
  // first shows that the unlinking no longer has hold of the page.
  await expect(field(page, 'oldPassword')).toBeVisible()
})
