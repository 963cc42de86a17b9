/*
 * Compares the bonus balances shown in the header, the gift's dialog and the profile with the
 * backend's own figures, and checks that nothing of one customer remains for the next. Both tests
 * start logged in as the bonus customer. The amounts build on each other, so a changed step or
 * seed shifts the numbers after it.
 */
import type { Page } from '@playwright/test'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { BONUS_CUSTOMER } from '@backend/bonuses/seedBonuses'
import { expectAccessible } from '../support/expectAccessible'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'

const { email } = BONUS_CUSTOMER

const dialog = (page: Page) => page.getByRole('dialog').or(page.getByRole('alertdialog'))
/**
 * Taking the last match avoids an error when several buttons of the dialog share the name. Tapping
 * needs a browser context with touch.
 */
const answer = (page: Page, name: string) => dialog(page).getByRole('button', { name }).last().tap()
const amounts = (page: Page) => page.getByTitle(/^Balance/)

test.beforeEach(({ logIn }) => logIn(email))

test('the gift in the casino’s header opens the balances; the profile shows every wallet, and pays a bonus once', async ({
  page,
  backend,
}) => {
  const header = page.getByRole('banner')
  const gift = header.getByRole('button', { name: 'My balance' })
  const explanation = dialog(page).getByRole('button', { name: 'What is the casino bonus?' })
  await openApp(page, '/slots')
  await expect(header).toContainText('$ 760')

  await gift.tap()
  await expect(explanation).toHaveAttribute('aria-expanded', 'true')
  await expectAccessible(page, { within: ['[role="dialog"]'] })
  // The explanation is unfolded at the first opening; once folded, it has to stay so when the
  // dialog is opened again.
  await explanation.tap()
  await expect(explanation).toHaveAttribute('aria-expanded', 'false')
  await answer(page, 'Close')
  await gift.tap()
  await expect(explanation).toHaveAttribute('aria-expanded', 'false')

  await dialog(page).getByRole('button', { name: 'Cancel' }).tap()
  await answer(page, 'Yes, cancel it')
  await expect(dialog(page)).toContainText('$ 80 is back in your balance')
  await answer(page, 'Continue')
  // The cancelled $ 80 is added to the header's total, 760 + 80 = 840, while the backend's 580 is
  // the first of the wallets on the profile.
  await expect(header).toContainText('$ 840')
  expect(backend.balanceOf(email)).toBe(580)

  await page.goto('/#/profile')
  await expect(amounts(page)).toHaveText(['$ 580', '$ 200', '$ 64.50'])
  await expect(page.getByText('$ 12.40')).toBeAttached()
  await expectAccessible(page, { within: ['#app'] })

  // A double tap collects it once, up to its limit.
  backend.addFault({ operation: 'withdrawBonusCBC', delay: 300 })
  await page.getByRole('button', { name: 'Collect' }).dblclick()
  await expect(dialog(page)).toContainText('$ 200')
  await answer(page, 'Close')
  // The bonus moves into the first wallet, 580 + 200 = 780, and its own entry disappears. The
  // delay kept the first request pending during the second tap, yet only one may be sent.
  await expect(amounts(page)).toHaveText(['$ 780', '$ 64.50'])
  expect([backend.balanceOf(email), backend.inputsOf('withdrawBonusCBC').length]).toEqual([780, 1])
})

test('the next customer sees no points, cashback, offers or bonuses of the first', async ({
  page,
  backend,
  loginPage,
}) => {
  const main = page.getByRole('main')
  await openApp(page, '/profile')
  // Opening the shop loads the first customer's points and offers, so there is something that
  // could be left behind.
  await main.getByRole('button', { name: /Points and shop.*640/ }).tap()
  await expect(main).toContainText('Mystery box')
  await page.goBack()
  await main.getByRole('button', { name: 'Log out' }).tap()
  await expect(page.getByRole('button', { name: 'Log in' }).first()).toBeVisible()

  await loginPage.logIn(SECOND_CUSTOMER)
  // What shows now can only have been left behind.
  for (const operation of ['getBonusLoyalty', 'getCashback']) backend.addFault({ operation, delay: 1000, times: 1 })
  // Changing the hash inside the page keeps the app running; a fresh load would clear the very
  // state that this test looks for.
  await page.evaluate(() => (location.hash = '#/profile'))
  await expect(amounts(page)).toHaveText(['$ 250'])
  await expect(main).not.toContainText(/640|12\.40|Requested for/)
  await main.getByText('Points and shop').tap()
  await expect(main).toContainText('How it works')
  await expect(main).not.toContainText('Mystery box')
})
