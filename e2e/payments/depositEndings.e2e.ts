/*
 * Checks how a deposit ends when it does not simply succeed on the spot: an invoice still to be
 * confirmed, a refusal, a method switched off meanwhile, or an answer that comes after the
 * customer has moved on. The tests arrange the backend's answer, pay through depositPages and read
 * the outcome from a dialog. Where timing matters, a fault holds the request, the test waits until
 * one is held, does something in the gap, and then releases it.
 */
import type { Page } from '@playwright/test'
import { TEST_CARDS } from '@backend/payments/testCards'
import { money } from '../slip/slipSheet'
import { closeDialog } from '../support/closeDialog'
import { goOn } from '../support/goOn'
import { openApp } from '../support/openApp'
import { doubleTap, getMiddle } from '../support/secondTap'
import { expect, test } from '../support/test'
import { depositedAmounts, depositPages } from './depositPages'

/**
 * Accepts either role, so a test need not know whether a message is shown as a plain or as an
 * alert dialog.
 */
const dialog = (page: Page) => page.getByRole('dialog').or(page.getByRole('alertdialog'))

test.beforeEach(({ logIn }) => logIn())

test('an invoice is issued once, and taxes the amount that was sent', async ({ page, backend }) => {
  backend.patchPaymentSystem('depwallet', { isMobileCommerce: true, taxType: 'KRA', taxPercent: 10 })
  backend.patchPaymentAnswer({ redirectUrl: null, msg: 'Confirm it on your phone' })
  backend.addFault({ operation: 'doSubmitDeposit', hold: true, times: 1 })
  const deposit = depositPages(page)
  await deposit.open('Lantern Wallet')
  await deposit.typeAmount('50')
  await deposit.amount.press('Enter')
  await expect.poll(() => backend.heldCount()).toBe(1)
  // If the amount field still takes this key, 50 becomes 500 while the request is on its way. The
  // tax must follow what was sent: 50 less 10 percent is the 45 expected below, whereas 500 would
  // give 450.
  await page.keyboard.type('0')
  backend.release()

  await expect(dialog(page)).toContainText('We have sent an invoice to')
  await expect(dialog(page)).toContainText(money('45'))
  // requestSubmit fires the submit event without the button, which the dialog covers. This second
  // submit must not issue another invoice, hence the single input counted at the end.
  await deposit.main.locator('form').evaluate((form: HTMLFormElement) => form.requestSubmit())
  await dialog(page).getByRole('button', { name: 'Close' }).last().tap()
  await expect(page).toHaveURL(/#\/$/)
  expect(backend.inputsOf('doSubmitDeposit')).toHaveLength(1)
})

test('a refused deposit offers its way out, and a list that wants the customer verified leads there, and opens by itself once they are', async ({
  page,
  backend,
}) => {
  const deposit = depositPages(page)
  // Both refusals carry the same message, so the way out that is offered can depend only on the
  // error code.
  for (const { errorCode, button, address } of [
    { errorCode: 'DEPOSIT_LIMIT_REACHED', button: 'See my deposit limits', address: /limit/ },
    { errorCode: 'DEPOSIT_PROCESSING_ERROR', button: /support|help/i, address: /support|help/ },
  ]) {
    await test.step(errorCode, async () => {
      backend.addFault({ operation: 'doSubmitDeposit', error: { errorCode, message: 'Not this time.' }, times: 1 })
      await deposit.open('Bank card')
      await deposit.payButton.tap()
      await expect(dialog(page)).toContainText('Not this time.')
      await dialog(page).getByRole('button', { name: button }).tap()
      await expect(page).toHaveURL(address)
    })
  }

  backend.refusePayments('DEPOSIT', { errorCode: 'EKYC_NEEDED', message: 'We need to know you.' })
  await page.goto('/#/deposits')
  // The goto changes only the part after the #, which does not load the document again. The reload
  // makes the app start afresh under the refusal.
  await page.reload()
  await expect(deposit.main).toContainText('Please verify your identity')
  await deposit.main.getByRole('button', { name: 'Verify' }).tap()
  await expect(page).toHaveURL(/verif/)
  await expect(page.getByRole('button', { name: 'Send documents' })).toBeVisible()

  // The verdict comes while they look at the list again.
  await page.getByRole('button', { name: 'Back', exact: true }).tap()
  await expect(deposit.main).toContainText('Please verify your identity')
  // Without an error the call lifts the refusal. It comes before the verdict, so that a list
  // fetched because of the verdict is already open. Nothing is tapped or reloaded afterwards: the
  // list has to renew itself.
  backend.refusePayments('DEPOSIT')
  backend.finishReview()
  await expect(deposit.main).toContainText('Bank card')
  await expect(deposit.main).not.toContainText('Please verify your identity')
})

test('a method that has just been switched off says so, and is locked in the list', async ({ page, backend }) => {
  const { main, payButton, amount } = depositPages(page)
  const off = 'This payment method is not available at the moment'
  const method = (name: string) => main.getByRole('button').filter({ hasText: name })
  for (const { path, id } of [
    { path: '/deposits', id: 'depwallet' },
    { path: '/withdrawals', id: 'paywallet' },
  ]) {
    await openApp(page, path)
    // The list must have loaded with the method still on; otherwise the tap would meet a locked
    // entry and not the message.
    await expect(method('Lantern Wallet')).toBeEnabled()
    backend.patchPaymentSystem(id, { disabled: true })
    await method('Lantern Wallet').tap()
    await closeDialog(page, off)
    await expect(method('Lantern Wallet')).toContainText('Not available')
  }

  await openApp(page, '/deposits')
  await method('Online banking').tap()
  await expect(amount).toBeVisible()
  // The same switch one step later: the form is open, so the news comes with the payment, and
  // closing the message must end on the list.
  backend.patchPaymentSystem('depbanking', { disabled: true })
  await payButton.tap()
  await closeDialog(page, off)
  await expect(method('Online banking')).toContainText('Not available')
})

test('a card payment that ends after the customer has left is told, and a double tap closes no more than that', async ({
  page,
  backend,
}) => {
  const deposit = depositPages(page)
  await deposit.open('Bank card')
  await deposit.payButton.tap()
  await deposit.fillCard(TEST_CARDS.paid)
  backend.addFault({ operation: 'doSubmitDeposit', hold: true })
  await deposit.payButton.tap()
  await expect.poll(() => backend.heldCount()).toBe(1)
  await goOn(page, '/')
  backend.release()
  await expect(deposit.cardNumber).toHaveCount(0)
  await expect(dialog(page)).toContainText('The money has been added to your account.')
  expect(depositedAmounts(backend)).toEqual([50])

  // Below the button lies the tab of the slip.
  const close = dialog(page).getByRole('button', { name: 'Close' }).last()
  // A trial tap waits until the button is visible, still and reachable but does not press it, so
  // the point measured next is not that of a moving button.
  await close.tap({ trial: true })
  // The point is measured while the dialog is open, because the second tap goes to the same spot
  // when the button is no longer there.
  await doubleTap(page, await close.evaluate(getMiddle), () => expect(dialog(page)).toHaveCount(0))
  // Reaching the card form again from the banner shows that the second tap left nothing open over
  // the page.
  await page.getByRole('banner').getByRole('button', { name: 'Deposit' }).tap()
  await deposit.choose('Bank card')
})
