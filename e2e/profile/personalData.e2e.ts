/*
 * Exercises the personal data page: editing a field, changing the phone or e-mail by way of a
 * code, and what survives when a step fails or is left. editCity opens the form and leaves an
 * unsaved city in it, which then serves as a marker: after a detour it shows whether the draft was
 * kept or dropped. sendNewContact is called with the form in edit mode and stops once the new
 * value has been sent, so the caller deals with the code or a refusal.
 */
import type { Page } from '@playwright/test'
import { ProfileVerificationStrategy } from '@/api/enums/verification'
import { DEMO_CUSTOMER, SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { PIN_CUSTOMER } from '@backend/auth/seededAccounts'
import { closeDialog } from '../support/closeDialog'
import { expectAccessible } from '../support/expectAccessible'
import { callApp, openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { attach, button, dialog, enterContactCode, expectTitle, field, goTo, PERSONAL_DATA } from './profilePages'

const city = (page: Page) => field(page, 'CITY')
const phone = (page: Page) => field(page, 'PHONE_INPUT')

async function editCity(page: Page, name: string) {
  await button(page, 'Edit').click()
  await city(page).fill(name)
  // Leaving the field raises the events that come with losing the focus, as when a customer moves
  // on.
  await city(page).blur()
}

async function sendNewContact(page: Page, title: 'E-mail' | 'Phone number', value: string) {
  await button(page, `Change: ${title}`).click()
  await expectTitle(page, 'Change your')
  // The form and the contact's own page both have a PHONE_INPUT. Once the city is gone, the field
  // filled next cannot be the one on the form.
  await expect(city(page)).toHaveCount(0)
  await field(page, title === 'E-mail' ? 'EMAIL' : 'PHONE_INPUT').fill(value)
  await button(page, 'Confirm').click()
}

test('a failed save keeps what was typed until Cancel; a typed city outlasts a change of the phone and a reload', async ({
  page,
  backend,
  logIn,
}) => {
  await logIn()
  await openApp(page, '/profile/settings')
  await button(page, 'Personal data').click()
  await expect(city(page)).toBeDisabled()
  await expectAccessible(page, { within: ['body'] })
  // Digits alone are turned down for want of a letter, before the fault below has any part in it.
  await editCity(page, '12345')
  await button(page, 'Save').click()
  await expect(page.getByText('This needs at least one letter')).toBeVisible()

  await city(page).fill('Halifax')
  // No times is given, so the fault is cleared by hand below, before the save that has to work.
  backend.addFault({ operation: 'updateCustomerProfileFields', error: { errorCode: 'CLOSED', message: 'Not now' } })
  await button(page, 'Save').click()
  await closeDialog(page, 'Not now')
  await expect(city(page)).toHaveValue('Halifax')
  await expect(page.getByText('Your details have been saved')).toHaveCount(0)
  await button(page, 'Cancel').click()
  await expect(city(page)).toBeDisabled()
  // Cancel returns to the last saved city, whereas the refused save had left the typed one in
  // place.
  await expect(city(page)).toHaveValue('Toronto')
  backend.clearFaults()

  await editCity(page, 'Halifax')
  // The field takes the number without its first two characters: the 4165550177 typed below is
  // +14165550177 to the backend. This first number belongs to the second customer, so a dialog
  // asks for another.
  await sendNewContact(page, 'Phone number', SECOND_CUSTOMER.phone.slice(2))
  await dialog(page).getByRole('button', { name: 'Change the number' }).click()
  await phone(page).fill('4165550177')
  await button(page, 'Confirm').click()
  await enterContactCode(page, () => '000000')
  await expect(page.getByText('Wrong code')).toBeVisible()
  // The code is passed as a function, so it can be read when it is needed rather than when this
  // line is reached.
  await enterContactCode(page, () => backend.lastSent('+14165550177')?.secret)

  // Matches the last four digits with or without one separator between the pairs, so 0177 and
  // 01-77 both pass.
  await expect(phone(page)).toHaveValue(/0177$|01.77$/)
  // Nothing has been saved yet, so this city is the draft, carried through the whole change of the
  // phone.
  await expect(city(page)).toHaveValue('Halifax')
  await expectAccessible(page, { within: ['body'] })
  await button(page, 'Save').click()
  await expect(page.getByText('Your details have been saved')).toBeVisible()
  await expect(button(page, 'Edit')).toBeVisible()

  await page.reload()
  await expect(city(page)).toHaveValue('Halifax')
  await expect(phone(page)).toHaveValue(/0177$|01.77$/)
})

test('the first generation saves the form as it comes, after a failed load', async ({ page, backend, logIn }) => {
  // With this setting off there is no "Edit" step: the field is filled as soon as the form has
  // loaded.
  backend.patchSiteConfig({ profile: { profileV2Enabled: false } })
  // times: 1 fails only the first load, so "Try again" can bring the form.
  backend.addFault({ operation: 'getCustomerProfileFields', error: { errorCode: 'CLOSED' }, times: 1 })
  await logIn()
  await openApp(page, PERSONAL_DATA)
  await button(page, 'Try again').click()
  await field(page, 'NICKNAME').fill('Nightjar')
  await button(page, 'Save').click()
  await expect(page.getByText('Your details have been saved')).toBeVisible()
  await page.reload()
  await expect(field(page, 'NICKNAME')).toHaveValue('Nightjar')
})

test('the PIN leads back into the e-mail step, and an abandoned check leaves nothing behind', async ({
  page,
  backend,
  logIn,
  loginPage,
}) => {
  backend.patchRootSettings({ isNT: true })
  await logIn(PIN_CUSTOMER.email)
  await openApp(page, PERSONAL_DATA)
  await editCity(page, 'Halifax')
  await button(page, 'Change: E-mail').click()
  await expectTitle(page, 'PIN')
  // Leaves the PIN page without entering anything; the draft must still be there.
  await page.getByRole('banner').getByRole('button').first().click()
  await expect(city(page)).toHaveValue('Halifax')

  // A tap anywhere on the locked field means its pencil.
  await field(page, 'EMAIL').click({ force: true })
  // A right PIN leads on to the e-mail step that was asked for, not back to the form.
  await loginPage.enterPin(PIN_CUSTOMER.pinCode)
  await expectTitle(page, 'Change your e-mail')
  await page.getByRole('banner').getByRole('button', { name: 'Back' }).click()
  await expect(city(page)).toHaveValue('Halifax')

  // The PIN was entered a moment ago, so a fault makes the demand for it come up again.
  backend.addFault({ operation: 'getAssertProfile', error: { errorCode: 'PIN_CODE_VERIFICATION_NEEDED' } })
  await button(page, 'Change: Phone number').click()
  await expectTitle(page, 'PIN')
  await callApp(page, (app) => app.user.logout())
  // getItem gives null for a key that does not exist, so nothing of the unfinished check is left
  // for whoever logs in next.
  expect(await page.evaluate(() => localStorage.getItem('tovu_token_edit_profile_fields'))).toBeNull()

  await loginPage.logIn(SECOND_CUSTOMER)
  // Holds the page at the moment when the previous customer's data could still show. The name is
  // already the new one, and no city may appear until this customer's own fields arrive.
  backend.addFault({ operation: 'getCustomerProfileFields', hold: true })
  await goTo(page, PERSONAL_DATA)
  await expect(page.getByRole('main')).toContainText(SECOND_CUSTOMER.fullName)
  await expect(city(page)).toHaveCount(0)
  backend.release()
  await expect(field(page, 'EMAIL')).toHaveValue(SECOND_CUSTOMER.email)
  // Toronto is the saved value; Halifax would be the draft of the customer who has logged out.
  await expect(city(page)).toHaveValue('Toronto')
  await expect(button(page, 'Edit')).toBeVisible()
})

test('the current phone is confirmed by its code; a new address may be taken, or need documents before it counts', async ({
  page,
  backend,
  logIn,
}) => {
  backend.patchCustomerData({ isPhoneConfirmed: false })
  // With no waiting time, "Send a new code" can be pressed at once.
  backend.patchSiteConfig({ login: { smsResendCodeTimer: 0 } })
  backend.verifyContactChanges(ProfileVerificationStrategy.MANUAL)
  await logIn()
  await openApp(page, '/profile/settings')
  await button(page, 'Personal data').click()
  await button(page, 'Confirm').click()
  await expect(page.getByText(DEMO_CUSTOMER.phone)).toBeVisible()
  // Leaving the step without a code must not close it: "Confirm" has to lead there again.
  await page.goBack()
  await expect(button(page, 'Edit')).toBeVisible()
  await button(page, 'Confirm').click()
  await expect(page.getByText(DEMO_CUSTOMER.phone)).toBeVisible()
  const failure = { errorCode: 'BUSY', message: 'Too many codes' }
  // Added after a code has already gone out, so only the new one fails. The earlier code is then
  // the last one sent, and it must still be accepted.
  backend.addFault({ operation: 'sendPhoneConfirmationCode', error: failure })
  await button(page, 'Send a new code').click()
  await closeDialog(page, 'Too many codes')
  await enterContactCode(page, () => backend.lastSent(DEMO_CUSTOMER.phone)?.secret)
  await expect(button(page, 'Edit')).toBeVisible()
  await expect(button(page, 'Confirm')).toHaveCount(0)

  await button(page, 'Edit').click()
  await sendNewContact(page, 'E-mail', SECOND_CUSTOMER.email)
  // The address belongs to the second customer, which is told only after its code has been
  // entered. The taken phone number in the first test was refused before any code.
  await enterContactCode(page, () => backend.lastSent()?.secret)
  await button(page, 'Change the address').click()
  await field(page, 'EMAIL').fill('ada@example.org')
  await button(page, 'Confirm').click()
  await enterContactCode(page, () => backend.lastSent('ada@example.org')?.secret)

  await page.getByRole('link', { name: 'Document requirements' }).click()
  await expect(page.locator('input[type="file"]')).toHaveCount(0)
  // The requirements replace the upload form, and going back must return to this same step, not to
  // the start of the change.
  await page.goBack()
  await expect(page.getByText('Your new contact takes effect')).toBeVisible()
  await attach(page, 'passport.pdf')
  await button(page, 'Send documents').click()
  await button(page, 'Done').click()
  expect(backend.documentsOf()).toEqual([{ name: 'passport.pdf', reason: '13', comment: '' }])

  // The new address counts only after the review, so the field is read on a page opened
  // afterwards.
  backend.finishReview(DEMO_CUSTOMER.login)
  await goTo(page, PERSONAL_DATA)
  await expect(field(page, 'EMAIL')).toHaveValue('ada@example.org')
})
