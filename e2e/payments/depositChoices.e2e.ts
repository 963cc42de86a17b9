/*
 * Checks the choices around a deposit: bonuses, the remembered method, and methods that fail to
 * open. Every test starts logged in, and many first change the site config or a payment system, or
 * add a fault, to bring about the case they need. Results are read from the page, its address and
 * the forms that the back end received.
 */
import { TEST_CARDS } from '@backend/payments/testCards'
import type { Backend } from '@backend/startBackend'
import { money } from '../slip/slipSheet'
import { closeDialog } from '../support/closeDialog'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { depositPages } from './depositPages'

const BONUS = 'Casino welcome bonus'

test.beforeEach(({ logIn }) => logIn())

/**
 * Each form becomes text, so a test can look for a field without knowing how deeply it is nested.
 */
const sentForms = (backend: Backend) => backend.inputsOf('doSubmitDeposit').map((input) => JSON.stringify(input))

test('a chosen bonus raises the amount, asks once about a smaller one, and goes with the deposit', async ({
  page,
  backend,
}) => {
  const deposit = depositPages(page)
  const dialog = page.getByRole('dialog')
  await deposit.open('Bank card')
  const bonusList = deposit.main.getByRole('button', { name: /Choose a bonus/ })
  await deposit.typeAmount('15')
  await bonusList.tap()
  await dialog.getByRole('button', { name: 'Details' }).first().tap()
  await dialog.getByRole('button', { name: 'More about it' }).tap()
  await expect(page).toHaveURL(/promo/)
  await page.goBack()
  await expect(deposit.payButton).toHaveText(money('15'))

  await bonusList.tap()
  await dialog.getByRole('button', { name: BONUS }).tap()
  await expect(dialog).toHaveCount(0)
  await expect(deposit.payButton).toHaveText(money('30'))
  await expect(page.getByText(/The bonus needs a deposit of at least \$\s30/)).toBeVisible()

  await deposit.typeAmount('15')
  // The form is submitted twice, with a timer turn between, so that the page can react to the
  // first attempt before the second arrives. One answer must then close the question for good.
  await deposit.main.locator('form').evaluate(async (form: HTMLFormElement) => {
    form.requestSubmit()
    await new Promise((resolve) => setTimeout(resolve))
    form.requestSubmit()
  })
  await dialog.getByRole('button', { name: 'Change the amount' }).tap()
  await expect(dialog).toHaveCount(0)
  // Neither attempt may have been sent, since 15 is below the 30 that the bonus needs.
  expect(sentForms(backend)).toEqual([])

  await deposit.payByNewCard(TEST_CARDS.paid)
  // Choosing to change the amount has raised the 15 to the bonus minimum, so 30 is paid.
  await deposit.closeSuccess(money('30'))
  expect(sentForms(backend).at(-1)).toContain('"cust_bcodes","value":"102"')
})

test('the bonus of a campaign is on until its switch is turned off', async ({ page, backend }) => {
  backend.patchSiteConfig({
    payments: { isPaymentsBonusSelectorV2Enabled: true, isPaymentsDepositsPreBonusSelectionEnabled: true },
  })
  const deposit = depositPages(page)
  await openApp(page, '/deposits?campaignId=102')
  await expect(deposit.main).toContainText(BONUS)
  // The campaign id is gone from the address, yet the bonus has to stay chosen.
  await expect(page).toHaveURL(/#\/deposits$/)

  await deposit.choose('Bank transfer')
  await expect(deposit.main.getByText('Your bonus')).toContainText(money('15'))
  await expect(page).toHaveURL(/deptransfer$/)
  await deposit.main.getByRole('switch').tap({ force: true })
  await expect(deposit.main.getByText('Your bonus')).toHaveCount(0)
  await deposit.payButton.tap()
  await expect(deposit.main).toContainText('Transfer 30 USD')
  // With the switch off, the bonus code must be missing from the form, not merely hidden on the
  // page.
  expect(sentForms(backend).join()).not.toContain('cust_bcodes')
})

test('the last method opens at once where the site wants that, and the list stays within reach', async ({
  page,
  backend,
}) => {
  backend.patchSiteConfig({ payments: { isPaymentsLastSuccessfulDepositSystemEnabled: true } })
  const deposit = depositPages(page)
  await deposit.open('Bank card')
  await deposit.payByNewCard(TEST_CARDS.paid)
  await deposit.closeSuccess(money('50'))
  await expect(page).toHaveURL(/#\/$/)

  // The reload drops what the page held in memory, so the last method has to be known after a
  // fresh start too.
  await page.reload()
  await openApp(page, '/deposits')
  await expect(page).toHaveURL(/depcard$/)
  await deposit.main.getByRole('button', { name: 'Choose another method' }).tap()
  await deposit.choose('Lantern Wallet')
})

test('failed side loads leave the list working; a method that cannot be opened never shows the previous one', async ({
  page,
  backend,
}) => {
  const deposit = depositPages(page)
  backend.addFault({ operation: 'getWithdrawalStats', error: { errorCode: 'TECHNICAL_ERROR' } })
  await openApp(page, '/topup')
  await expect(deposit.main).toContainText('Lantern Wallet')
  // The wallet is disabled only after the list has shown it, so it can still be tapped but no
  // longer opened.
  backend.patchPaymentSystem('depwallet', { disabled: true })
  await deposit.main.getByText('Lantern Wallet').tap()
  await closeDialog(page, 'not available')
  await expect(page).toHaveURL(/#\/deposits$/)

  backend.addFault({ operation: 'getCustomerData', error: { errorCode: 'TECHNICAL_ERROR' } })
  await deposit.choose('Bank card')

  // The wallet is enabled again, so that this time the failure comes from loading its details.
  backend.patchPaymentSystem('depwallet', { disabled: false })
  backend.addFault({
    operation: 'getDepositsSystemInfo',
    error: { errorCode: 'BROKEN', message: 'The wallet is down' },
  })
  await openApp(page, '/deposits/depwallet')
  // The bank card was chosen just before, and its amount field must not remain under the wallet's
  // address.
  await expect(deposit.amount).toHaveCount(0)
  await closeDialog(page, 'The wallet is down')
  // Opened directly by its address, the failed method leads to the home page; tapped in the list,
  // it led back to the list.
  await expect(page).toHaveURL(/#\/$/)
})
