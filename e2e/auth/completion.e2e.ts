/*
 * Tests of customers who are logged in but whose account data is unfinished. The data is patched
 * at the backend before the login, so the app meets the gap from its start. One customer is
 * stopped on the way to a page and let through after confirming; the other fills in a form, is
 * corrected by the server and proves a new phone with a code.
 */
import { INCOMPLETE_CUSTOMER } from '@backend/auth/seededAccounts'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { buttonOf, enterCode, pathOf } from './codeScreens'

test('an unconfirmed country is asked for on the way to a page, which then opens', async ({ page, backend, logIn }) => {
  backend.patchCustomerData({ isSimpleRegistrant: true, isRegistrationFinish: false, isCountryConfirmed: false })
  await logIn()
  await openApp(page, '/')
  await expect(page.getByRole('banner')).toContainText('$')
  await page.getByRole('link', { name: 'Live', exact: true }).first().click()
  await expect(page.getByText('Please confirm the country that you live in.')).toBeVisible()
  await buttonOf(page, 'Confirm').click()
  await expect.poll(() => pathOf(page)).toBe('/live')
})

test('missing details are checked by the server, and a new phone by its code', async ({ page, backend, logIn }) => {
  const { email } = INCOMPLETE_CUSTOMER
  // The City is wrong on purpose: '42' has no letter and is refused. Just that field is typed
  // again, so the others must keep their text after the refusal.
  const typed = { 'First name': 'Ines', 'Last name': 'Moor', City: '42', 'Street and number': '5 Mill Lane' }
  backend.patchCustomerData({ phone: '' }, email)
  await logIn(email)
  await openApp(page, '/registration/completion/withdrawal/7')
  for (const [label, text] of Object.entries(typed)) await page.getByLabel(label).fill(text)
  await page.locator('input[type="tel"]').fill('4165550199')
  await buttonOf(page, 'Save').click()
  await expect(page.getByText('This needs at least one letter')).toBeVisible()
  await page.getByLabel('City').fill('Guelph')
  await buttonOf(page, 'Save').click()

  await expect(page.getByText('code that we sent to +14165550199')).toBeVisible()
  await buttonOf(page, 'Back').click()
  await expect(page.getByLabel('Phone number')).toHaveValue(/416.*0199/)
  await buttonOf(page, 'Save').click()
  await enterCode(page, '000000', 'Confirm')
  await expect(page.getByText('Wrong code')).toBeVisible()
  // Read after the second sending, so this is the newer of the two codes.
  await enterCode(page, backend.lastSent()?.secret, 'Confirm')
  await expect.poll(() => pathOf(page)).toBe('/')
  // Three saves, two messages: the save with City '42' sent none, and neither did the wrong code.
  expect(backend.outbox()).toHaveLength(2)
})
