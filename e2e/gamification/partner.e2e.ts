/*
 * Follows the partner account from activation to its codes, registrations and operations, then a
 * moved or closed account and a change of customer. The tests run logged in and mostly move by
 * setting the hash, which keeps the app running, so what it holds in memory can be checked for
 * leftovers. Accounts and faults are set at the backend before the page that asks for them is
 * opened.
 */
import type { Page } from '@playwright/test'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { expectAccessible } from '../support/expectAccessible'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true })
const period = (page: Page) => page.getByRole('combobox', { name: 'Period' })
const goTo = (page: Page, path: string) => page.evaluate((hash) => (location.hash = hash), path)

test.beforeEach(({ logIn }) => logIn())

test('a customer becomes a partner, creates a code and reads the lists', async ({ page }) => {
  const main = page.getByRole('main')
  await test.step('the lists lead whoever is no partner to the activation', async () => {
    await openApp(page, '/affiliate-registrations')
    await expect(button(page, 'Activate')).toBeVisible()
    await goTo(page, '/affiliate-bonus-codes')
    await expect(page).toHaveURL(/#\/affiliate-profile$/)
  })

  await goTo(page, '/profile')
  await main.getByText('Partner account').tap()
  await expect(button(page, 'Activate')).toBeDisabled()
  await page.getByRole('checkbox').check()
  await button(page, 'Activate').tap()
  await expect(main).toContainText('25%')
  await expect(main).toContainText('?wm=1000001')
  await expectAccessible(page, { within: ['#app'] })

  await test.step('a short and a taken code are refused', async () => {
    // The first Create leads from the profile to the list of codes, and the second, there, opens
    // the dialog. The address check between them keeps the second tap off the first button.
    await button(page, 'Create').tap()
    await expect(page).toHaveURL(/affiliate-bonus-codes/)
    await button(page, 'Create').tap()
    const dialog = page.getByRole('dialog')
    // The accepted code comes last, as the dialog stays open after a refusal: ADA has 3 characters
    // of the 5 needed, MATCHDAY exists already, SUMMER passes.
    for (const [code, answer] of [
      ['ADA', 'at least 5'],
      ['MATCHDAY', 'This code is taken'],
      ['SUMMER', 'Your code is ready'],
    ] as const) {
      await dialog.getByRole('textbox').fill(code)
      await button(page, 'Add').tap()
      await expect(dialog).toContainText(answer)
    }
    await dialog.getByRole('button', { name: 'Close' }).last().tap()
    await expect(main).toContainText('3/10')
    await expect(button(page, 'SUMMER')).toBeVisible()
  })

  await test.step('the registrations are filtered, and show no login', async () => {
    await goTo(page, '/affiliate-registrations')
    await expect(main).toContainText('5 registrations')
    // Checked after the count has appeared, since an empty page would pass it too.
    await expect(main).not.toContainText('7000100')
    await page.getByRole('combobox', { name: 'Bonus code' }).selectOption('-')
    await expect(main).toContainText('2 registrations')
    // From 2 the count rises to 3, so the period does not just narrow the list left by the bonus
    // code; 'With deposit' then takes one of the 3 away.
    await period(page).selectOption('7')
    await expect(main).toContainText('3 registrations')
    await main.getByText('With deposit').tap()
    await expect(main).toContainText('2 registrations')
  })

  await test.step('an operation opens, and the range is kept only for the way back', async () => {
    await goTo(page, '/affiliate-history-operations')
    await expect(button(page, /Partner payout/)).toBeVisible()
    await period(page).selectOption('7')
    await expect(button(page, /Partner payout/)).toHaveCount(0)
    await button(page, /Administration fee/).tap()
    await expect(main).toContainText(/Taken from pending:\s*2\.5/)
    await page.goBack()
    await expect(period(page)).toHaveValue('7')

    await goTo(page, '/affiliate-profile')
    await expect(main).toContainText('25%')
    // With no operation picked, this address ends on the list, and its period is 30 again instead
    // of the 7 chosen before the visit to the profile.
    await goTo(page, '/affiliate-history-operations/operation')
    await expect(period(page)).toHaveValue('30')
  })
})

test('a migrated partner lands on the notice, and a closed one at home', async ({ page, backend }) => {
  backend.setPartnerAccount('migrated')
  for (const path of ['/affiliate-profile', '/affiliate-history-operations']) {
    await openApp(page, path)
    await expect(page.getByText('has moved to our new partner system')).toBeVisible()
    // Leaves the app, so the second address is met by a fresh start and not by a mere change of
    // hash.
    await page.goto('about:blank')
  }

  backend.setPartnerAccount('closed')
  await openApp(page, '/affiliate-profile')
  await expect(page).toHaveURL(/#\/$/)
})

test('failed figures recover by Retry, and the next customer sees none of them', async ({
  page,
  backend,
  loginPage,
}) => {
  const main = page.getByRole('main')
  backend.setPartnerAccount('active')
  backend.setPartnerAccount('active', SECOND_CUSTOMER.login)
  backend.addFault({ operation: 'getGeneralStats', error: { errorCode: 'TECHNICAL_ERROR' } })
  await openApp(page, '/affiliate-profile')
  await expect(button(page, 'Try again')).toBeVisible()
  backend.clearFaults()
  await button(page, 'Try again').tap()
  await expect(main).toContainText('88.25')

  await goTo(page, '/profile')
  await main.getByRole('button', { name: 'Log out' }).tap()
  await expect(page.getByRole('button', { name: 'Log in' }).first()).toBeVisible()
  await loginPage.logIn(SECOND_CUSTOMER)
  // The held answer keeps the second customer's own figures away, so a figure on the page would
  // have to come from the first, who was shown 88.25 above.
  backend.addFault({ operation: 'getGeneralStats', hold: true })
  await goTo(page, '/affiliate-profile')
  await expect(main).toContainText('?wm=1000002')
  await expect(main).not.toContainText(/88\.25|2\/10/)
})
