/*
 * Drives deposits that are finished outside the app's own form: in a provider's tab, by bank
 * transfer, and by sending coins to an address. The tests act through the shared deposit helpers
 * and then compare the screen with the backend's ledger. openProviderTab taps the pay button and
 * hands back the new tab, so a method's form must already be showing when it is called. The coin
 * test holds the backend's answer to look at the moment between two addresses.
 */
import type { Page } from '@playwright/test'
import { HARBOUR, money, slipSheet } from '../slip/slipSheet'
import { expectAccessible } from '../support/expectAccessible'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { depositedAmounts, depositPages } from './depositPages'

// The tests read back what the app has copied, so reading the clipboard must be allowed as well as
// writing to it.
test.use({ permissions: ['clipboard-read', 'clipboard-write'] })
test.beforeEach(({ logIn }) => logIn())

const readClipboard = (page: Page) => page.evaluate(() => navigator.clipboard.readText())

async function openProviderTab(page: Page) {
  // The wait starts before the tap, because a tab that opened earlier would be missed. It is
  // awaited only after the tap; awaiting it here would block for good.
  const opened = page.context().waitForEvent('page')
  await depositPages(page).payButton.tap()
  const tab = await opened
  await expect(tab.getByRole('button', { name: 'Pay' })).toBeVisible()
  return tab
}

test('short of money in the slip, a customer pays at the bank and then bets', async ({ page, backend }) => {
  const slip = slipSheet(page)
  backend.setBalance(0)
  await slip.openLivePage()
  await slip.fill(HARBOUR)
  await slip.type('20')
  await slip.button('Deposit').tap()

  await depositPages(page).choose('Online banking')
  const tab = await openProviderTab(page)
  await tab.getByRole('button', { name: 'Pay' }).click({ noWaitAfter: true })
  await expect(page.getByRole('heading', { name: 'Payment completed' })).toBeVisible()
  // No amount is typed on the deposit form, so 50 is what it came up with for a balance of 0 and a
  // stake of 20.
  expect(depositedAmounts(backend)).toEqual([50])

  await page.getByRole('main').getByRole('button', { name: 'Close' }).last().tap()
  await slip.tab.tap()
  await slip.placeButton.tap()
  await expect(slip.sheet).toContainText('Bet accepted')
  // 0 + 50 deposited - 20 staked = 30, so the bet was charged once.
  expect(backend.balanceOf()).toBe(30)
})

test('cancelling at the provider, or closing its tab, pays nothing; a transfer shows its details instead', async ({
  page,
  backend,
}) => {
  const deposit = depositPages(page)
  await deposit.open('Lantern Wallet')
  await (await openProviderTab(page)).close()
  await expect(page).toHaveURL(/#\/deposits$/)

  await deposit.choose('Online banking')
  await (await openProviderTab(page)).getByRole('button', { name: 'Cancel' }).click({ noWaitAfter: true })
  await expect(page.getByRole('heading', { name: 'The payment did not go through' })).toBeVisible()
  // Covers both attempts, the closed tab and the cancelled payment, since the ledger is read as a
  // whole.
  expect(depositedAmounts(backend)).toEqual([])

  await deposit.main.getByRole('button', { name: 'Try again' }).tap()
  await deposit.choose('Bank transfer')
  await deposit.typeAmount('1500')
  await deposit.payButton.tap()
  await expect(deposit.main).toContainText('Transfer 1,500 USD')
  await expect(deposit.success).toHaveCount(0)

  await deposit.main.getByText('Copy the reference').tap()
  // Polled because the clipboard is written asynchronously and the tap may return first.
  await expect.poll(() => readClipboard(page)).toMatch(/^MIRK-/)
  await deposit.main.getByText('Done').tap()
  await expect(page).toHaveURL(/#\/$/)
})

test('coins are sent to the address of the chosen coin and network, never the previous one', async ({
  page,
  backend,
}) => {
  const main = page.getByRole('main')
  const address = main.getByText(/^not-real-/)
  const copyButton = main.getByRole('button', { name: 'Copy the address' })

  async function switchTo(current: string, wanted: string, operation: string) {
    // The fault goes in before the option is tapped and is released after the checks. Without the
    // hold, the new address could replace the old one before anyone had looked at the gap.
    backend.addFault({ operation, hold: true, times: 1 })
    await main.getByText(current, { exact: true }).tap()
    await page.getByRole('option', { name: wanted }).tap()
    // Until the request is held, the checks below could run too early and still see the old page.
    await expect.poll(() => backend.heldCount()).toBe(1)
    await expect(address).toHaveCount(0)
    await expect(copyButton).toBeDisabled()
    backend.release()
  }

  await openApp(page, '/deposits')
  await main.getByText('Cryptocurrency').tap()
  await expect(address).toContainText('-tst-')
  await switchTo('Testcoin', 'Play Token', 'getDepositsSystemInfo')
  await expect(address).toContainText('-plt-amber-')
  await switchTo('Amber chain', 'Indigo chain', 'getCryptoNetworkInfo')
  await expect(address).toContainText('-plt-indigo-')
  await main.getByRole('button', { name: 'Show the QR code' }).tap()
  await expect(main.getByRole('img', { name: 'QR code' })).toBeVisible()
  await expectAccessible(page, { isSeriousOnly: true })

  await copyButton.tap()
  await expect(page.getByText('Address copied')).toBeVisible()
  // Pays to what the clipboard holds rather than to text read off the screen, so the copied value
  // itself is tested.
  backend.payCryptoAddress(await readClipboard(page), 120)
  await openApp(page)
  // The starting 1,000 plus the 120 just paid.
  await expect(page.getByRole('banner')).toContainText(money('1,120'))
  expect(backend.paymentLedger()).toMatchObject([{ amount: 120, paymentSystemId: 'depplaytoken' }])
})
