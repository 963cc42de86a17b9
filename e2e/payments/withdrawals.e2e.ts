/*
 * Follows money on its way out: the fee question, the checks that can stand before a payout,
 * cancelling, refusals and late answers. chooseMethod goes from the profile to a method's form,
 * and withdrawToWallet and withdrawToCard build on it to fill in that form and send it. The
 * dialogs that follow are pressed through answer. What the screen said is then compared with the
 * backend's ledger, which has to show that money moved once or not at all.
 */
import type { Page } from '@playwright/test'
import { PinCodePlace } from '@/api/enums/auth'
import { RouteName } from '@/vocabulary/routes/routeNames'
import type { Backend } from '@backend/startBackend'
import { expectAccessible } from '../support/expectAccessible'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { depositPages } from './depositPages'

const PIN = '482916'

const dialog = (page: Page) => page.getByRole('dialog').or(page.getByRole('alertdialog'))
/**
 * last() settles on one button where several match, because Playwright refuses to tap an ambiguous
 * locator.
 */
const answer = (page: Page, name: string | RegExp) => dialog(page).getByRole('button', { name }).last().tap()
const withdrawButton = (page: Page) => page.getByRole('main').getByRole('button', { name: /^Withdraw \$/ })
const expectRequested = (page: Page) => expect(dialog(page)).toContainText('Withdrawal requested')
/**
 * Turns entries into short strings such as "withdrawal -196" or "refund 200", so that a whole
 * history, signs and order included, is compared at once.
 */
const ledger = (backend: Backend) => backend.paymentLedger().map(({ kind, amount }) => `${kind} ${amount}`)

async function chooseMethod(page: Page, method: string) {
  await openApp(page, '/profile')
  await page.getByRole('main').getByText('Withdraw', { exact: true }).tap()
  await depositPages(page).choose(method)
}

/** Ends on the fee's question. */
async function withdrawToWallet(page: Page, amount: string) {
  const { typeAmount, field } = depositPages(page)
  await chooseMethod(page, 'Lantern Wallet')
  await typeAmount(amount)
  await field('Wallet number').fill('12345')
  // With the company fee switched off there is no question, and this tap already sends the
  // withdrawal.
  await withdrawButton(page).tap()
}

async function withdrawToCard(page: Page) {
  const { typeAmount, cardNumber, field } = depositPages(page)
  await chooseMethod(page, 'Bank card')
  await typeAmount('50')
  // The first tap leads from the amount to the card fields; the one at the end sends them.
  await withdrawButton(page).tap()
  await cardNumber.pressSequentially('4111111111111111')
  await field('Name on the card').fill('Ada Lindqvist')
  await withdrawButton(page).tap()
}

test.beforeEach(({ logIn }) => logIn())

test('a withdrawal with a fee is cancelled from its success dialog, and the rest from the deposits page', async ({
  page,
  backend,
}) => {
  await withdrawToWallet(page, '200')
  // The fee is 2 percent: of 200, 4 is kept and 196 paid out. The pattern also fixes the order:
  // payout, fee, total.
  await expect(dialog(page)).toContainText(/\$\s196.*\$\s4.*\$\s200/)
  await expectAccessible(page, { within: ['[role="dialog"]'] })
  await answer(page, /^Withdraw/)
  await expectRequested(page)
  await expect(dialog(page)).toContainText('$ 800')

  await answer(page, 'Cancel withdrawal')
  await expect(dialog(page)).toContainText('$ 200 is back in your balance')
  await answer(page, 'Continue')
  await expect(page.getByTitle(/^Balance/)).toHaveText('$ 1,000')
  // One refund of 200 gives back the payout and its fee together, so the three entries add up to
  // zero.
  expect(ledger(backend)).toEqual(['withdrawal -196', 'fee -4', 'refund 200'])

  await page.getByRole('main').getByText('Deposit', { exact: true }).last().tap()
  await page.getByRole('button', { name: 'Cancel and return to balance' }).tap()
  await answer(page, 'Yes, cancel it')
  await expect(dialog(page)).toContainText('Returned to your balance')
  await answer(page, 'Close')
  await expect(page.getByText('Requested for withdrawal')).toHaveCount(0)
  const refunds = backend.paymentLedger().filter(({ kind }) => kind === 'refund')
  expect(refunds).toHaveLength(2)
  // The first refund only undid this test's own withdrawal, which leaves 1,000. The second is for
  // money that was waiting before the test began, so it comes on top. Its amount is read from the
  // ledger, and the length check above keeps the fallback of 0 from hiding a missing refund.
  expect(backend.balanceOf()).toBe(1000 + (refunds[1]?.amount ?? 0))
})

test.describe('where a PIN is demanded', () => {
  // Runs after the outer hook, so the customer is already logged in when the PIN is set and
  // demanded.
  test.beforeEach(({ backend }) => {
    backend.setLoginSecrets({ pinCode: PIN })
    backend.demandForWithdrawals({ check: 'pin' })
  })

  test('the withdrawal is sent once it has been entered', async ({ page, backend, loginPage }) => {
    await withdrawToCard(page)
    await loginPage.enterPin(PIN)
    await expectRequested(page)
    await dialog(page).getByRole('button', { name: 'your history' }).tap()
    await expect(page).toHaveURL(/history.*ALL_WITHDRAWALS/)
    expect(ledger(backend)).toEqual(['withdrawal -50'])
  })

  test('Back drops it and sends nothing, and a refusal that follows it leaves the form filled in', async ({
    page,
    backend,
    loginPage,
  }) => {
    const { choose, amount, field } = depositPages(page)
    await withdrawToCard(page)
    await expect(page).toHaveURL(/pin-code/)
    await page.goBack()
    await page.getByRole('main').getByText('Withdraw', { exact: true }).tap()
    await choose('Bank card')
    // These two are what the two taps in withdrawToCard have left. Going back from the PIN page
    // must not add a third, and neither has moved any money.
    expect(backend.inputsOf('doSubmitWithdrawal')).toHaveLength(2)
    expect(ledger(backend)).toEqual([])

    await withdrawToWallet(page, '200')
    await answer(page, /^Withdraw/)
    await expect(page).toHaveURL(/pin-code/)
    // Added once the PIN page is showing, so the first submission still meets the demand for a PIN
    // and this error meets the one sent after it.
    backend.addFault({ operation: 'doSubmitWithdrawal', error: { errorCode: 'REFUSED', message: 'Not today' } })
    await loginPage.enterPin(PIN)
    await expect(dialog(page)).toContainText('Not today')
    // What was typed must outlast both the PIN page and the refusal. In the pattern, \s also
    // matches a no-break space, which an ordinary space would not.
    await expect(amount).toHaveValue(/^\$\s200$/)
    await expect(field('Wallet number')).toHaveValue('12345')
  })
})

test('a one-time code lets the withdrawal through', async ({ page, backend }) => {
  backend.demandForWithdrawals({ check: 'code' })
  await withdrawToWallet(page, '100')
  await answer(page, /^Withdraw/)
  // The code is sent some time after the answer above. Without this wait the fallback below would
  // type nothing.
  await expect.poll(() => backend.lastSent()?.secret).toBeTruthy()
  await page
    .getByRole('main')
    .getByRole('textbox')
    .first()
    .pressSequentially(backend.lastSent()?.secret ?? '')
  await page.getByRole('main').getByRole('button', { name: 'Confirm' }).tap()
  await expectRequested(page)
  expect(ledger(backend)).toEqual(['withdrawal -98', 'fee -2'])
})

test('a customer who takes the offer of a PIN creates it, proves it, and has withdrawn once', async ({
  page,
  backend,
  loginPage,
}) => {
  // An offer and not a demand: this test never calls demandForWithdrawals, so the PIN comes up
  // because of the site's settings.
  backend.patchSiteConfig({ login: { pinCodeRequestedPlaces: [PinCodePlace.WITHDRAWAL] } })
  backend.markPinReset()
  await withdrawToWallet(page, '100')
  await answer(page, /^Withdraw/)
  await answer(page, 'Set a PIN')
  // Waiting for each heading keeps the second entry from being typed into the first page.
  for (const title of ['Choose a new PIN', 'Repeat the new PIN']) {
    await expect(page.getByRole('heading', { name: title })).toBeVisible()
    await loginPage.enterPin(PIN)
  }
  await answer(page, 'Close')
  // Creating the PIN does not yet pay. It has to be entered once more, and the withdrawal then
  // goes out without the form being filled in again.
  await expect(page.getByRole('heading', { name: /Enter.*PIN/ })).toBeVisible()
  await loginPage.enterPin(PIN)
  await expectRequested(page)
  // A single payout with its fee: the submissions before and after the detour have not both paid.
  expect(ledger(backend)).toEqual(['withdrawal -98', 'fee -2'])
})

test('money that has yet to be staked stays, and a blocked payout opens no method', async ({ page, backend }) => {
  backend.demandForWithdrawals({ wager: { remainingStakeAmount: 340, availableForWithdraw: 60 } })
  await withdrawToWallet(page, '100')
  await answer(page, /^Withdraw/)
  // In order: what is left to stake, the balance, and what may be withdrawn. The 100 asked for is
  // more than the 60 that is free, so nothing is paid.
  await expect(dialog(page)).toContainText(/\$\s340 left to stake.*\$\s1,000.*\$\s60/)
  await answer(page, 'Close')
  await expect(depositPages(page).field('Wallet number')).toHaveValue('12345')

  backend.refusePayments('WITHDRAWAL', { errorCode: 'PAYOUT_BLOCKED', message: 'Your account is under review.' })
  await page.goto('/#/withdrawals')
  await page.reload()
  // The first round meets the dialog that comes with the page, and its last tap brings up the one
  // for the second round. The two strings are only labels.
  for (const _ of ['on opening', 'on a tap']) {
    await expect(dialog(page)).toContainText('Your account is under review.')
    await answer(page, 'Close')
    await page.getByText('Bank card', { exact: true }).tap()
  }
  await expect(page).toHaveURL(/withdrawals$/)
  expect(ledger(backend)).toEqual([])
})

test('a reminder on a chosen route takes the waiting withdrawal back', async ({ page, backend }) => {
  const texts = {
    vizSubject: 'TOVU_WITHDRAWALS_CANCELLATION_SNACKBAR_TITLE',
    vizButton: 'TOVU_CANCEL_PAYMENT_WITHDRAWAL',
  }
  backend.patchSiteConfig({
    payments: {
      paymentsWithdrawalCancelPopupRoutes: [{ ...texts, routeName: RouteName.HOME, showAreYouSureModal: true }],
      paymentsWithdrawalCancelPopupInterval: 600,
    },
  })
  // Nothing is tapped before the reminder is answered, so it has to appear by itself, and the
  // settings must be in place before the app opens.
  await openApp(page)
  await answer(page, 'Cancel withdrawal')
  await answer(page, 'Yes, cancel it')
  await expect(dialog(page)).toContainText('is back in your balance')
  // Source and route together show that the request came from this reminder and not from another
  // cancel button.
  expect(backend.inputsOf('doCancelRequestedWithdrawalsV2')).toEqual([
    { cancelSource: 'WITHDRAWAL_CANCELLATION_MODAL', routeName: RouteName.HOME },
  ])
})

test.describe('a method that asks nothing before it pays', () => {
  // Without the fee the whole amount is paid out, so the ledger shows one withdrawal of -100 where
  // the tests above see -98 and -2.
  test.beforeEach(({ backend }) => backend.patchSiteConfig({ payments: { isPaymentsCompanyFeeEnabled: false } }))

  test('is not sent again by an Enter that is held on the success’s "Close"', async ({ page, backend }) => {
    await withdrawToWallet(page, '100')
    await expectRequested(page)
    // The steps run inside the page, so that no round trip between test and browser separates the
    // click from the submit.
    await dialog(page)
      .getByRole('button', { name: 'Close' })
      .last()
      .evaluate(async (close: HTMLElement) => {
        // Looked up before the click, because closing may take the form out of the document.
        const form = document.querySelector<HTMLFormElement>('main form')
        close.click()
        // Lets the promise callbacks queued by the click run first, but no timer or later key
        // event, so the submit comes right on the heels of the closing.
        await Promise.resolve()
        form?.requestSubmit()
      })
    await expect(page).toHaveURL(/#\/$/)
    await expect(page.getByRole('banner')).toContainText(/\$\s900/)
    expect(ledger(backend)).toEqual(['withdrawal -100'])
  })

  // The money is taken in both cases and only the answer differs. After the 502 the customer hears
  // that no answer came, not that the withdrawal failed.
  for (const { fault, told } of [
    { fault: {}, told: 'Withdrawal requested' },
    { fault: { status: 502, isHandled: true }, told: 'No answer came' },
  ] as const) {
    test(`says "${told}" on the page that the customer went to meanwhile`, async ({ page, backend }) => {
      backend.addFault({ operation: 'doSubmitWithdrawal', hold: true, ...fault })
      await withdrawToWallet(page, '100')
      // The request must have arrived before the customer leaves. Moving to another hash keeps the
      // document, so the app and its held request live on.
      await expect.poll(() => backend.heldCount()).toBe(1)
      // That page's list cannot be loaded before the withdrawal has been answered.
      await page.goto('/#/deposits')
      backend.release()
      await expect(page.getByText('Online banking')).toBeVisible()
      await expect(dialog(page)).toContainText(told)
      expect(ledger(backend)).toEqual(['withdrawal -100'])
    })
  }
})
