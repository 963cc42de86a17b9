/*
 * Walks through card deposits in the browser and compares what the customer sees with what the
 * back end has recorded. The page helper does the typing and tapping, while the backend fixture
 * supplies sent codes, injects faults and lists the deposited amounts. Those amounts add up within
 * a test, so the order of its steps matters. Besides plain payments, the tests cover the bank's
 * framed page, lost answers, wrong input and where card data may turn up.
 */
import { DEMO_CUSTOMER, SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { PLAY_MONEY } from '@backend/auth/registration/registration'
import { TEST_CARDS } from '@backend/payments/testCards'
import { PROBE, watchForSecrets } from '../auth/watchForSecrets'
import { money } from '../slip/slipSheet'
import { closeDialog } from '../support/closeDialog'
import { expectAccessible } from '../support/expectAccessible'
import { goOn } from '../support/goOn'
import { callApp, openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { CVC, depositedAmounts, depositPages } from './depositPages'

test('a newcomer lands on the methods, pays by a new card, and then by the saved one', async ({ page, backend }) => {
  test.slow()
  const deposit = depositPages(page)
  const header = page.getByRole('banner')
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  const phone = '+14165550188'

  await openApp(page)
  await button('Register').tap()
  // The field takes the number without its country code: slice(2) turns "+14165550188" into
  // "4165550188".
  await page.locator('input[name="PHONE_INPUT"]').fill(phone.slice(2))
  await button('Create account').tap()
  const code = page.locator('input[name="code-0"]')
  await expect(code).toBeVisible()
  // The code is read only after its first box shows, because an earlier read could find nothing
  // sent. The keys go to whichever box has the focus, so one call can fill them all.
  await code.pressSequentially(backend.lastSent(phone)?.secret ?? '')
  await button('Confirm').tap()
  await button('Deposit').tap()
  await expect(page).toHaveURL(/#\/deposits$/)
  await expect(deposit.main).toContainText('Cryptocurrency')
  await expectAccessible(page, { isSeriousOnly: true })

  await deposit.choose('Bank card')
  await expectAccessible(page, { isSeriousOnly: true })
  await deposit.typeAmount('75')
  await deposit.payByNewCard(TEST_CARDS.paid)
  await deposit.closeSuccess(money('75'))
  expect(depositedAmounts(backend, phone)).toEqual([75])
  // The header has to show the starting play money plus the deposit, not the deposit alone.
  await expect(header).toContainText(money(String(PLAY_MONEY + 75)))

  await header.getByRole('button', { name: 'Deposit' }).tap()
  await deposit.choose('Bank card')
  await expect(page.getByRole('radio', { name: 'Visa •••• 1111' })).toBeChecked()
  await deposit.main.getByRole('button', { name: money('20') }).tap()
  await deposit.payButton.tap()
  // A saved card shows just its last four digits, and the CVC still has to be typed.
  await expect(deposit.cardNumber).toHaveValue('•••• •••• •••• 1111')
  await deposit.cvc.pressSequentially(CVC)
  await deposit.payButton.tap()
  await deposit.closeSuccess(money('20'))
  expect(depositedAmounts(backend, phone)).toEqual([75, 20])

  await openApp(page, '/customer/history')
  await expect(deposit.main.getByText('Bank card')).toHaveCount(2)
  await expect(deposit.main).toContainText(money('75'))
})

test('the bank’s page stands in a frame, also after the line was broken, and leads out of it', async ({
  page,
  context,
  logIn,
  backend,
}) => {
  const deposit = depositPages(page)
  // The frame is looked up anew at each use, so this one locator also serves the frame that
  // appears after a retry.
  const frame = deposit.main.getByTitle('Payment page').contentFrame()
  await logIn()

  // Decline has to come first: the amounts add up, so after Confirm the list could no longer be
  // empty.
  for (const { choice, heading, leave, paid } of [
    { choice: 'Decline', heading: 'The payment did not go through', leave: 'Try again', paid: [] },
    { choice: 'Confirm', heading: 'Payment completed', leave: 'Close', paid: [50] },
  ]) {
    await test.step(choice, async () => {
      await deposit.open('Bank card')
      await deposit.payByNewCard(TEST_CARDS.withBankPage)
      await expect(frame.getByText('Harbour Bank')).toBeVisible()
      await context.setOffline(true)
      // Without noWaitAfter the tap could wait for a navigation that cannot succeed while the
      // browser is offline.
      await frame.getByRole('button', { name: choice }).tap({ noWaitAfter: true })
      await expect(deposit.main).toContainText('The payment page cannot be reached')
      await context.setOffline(false)
      await deposit.main.getByRole('button', { name: 'Try again' }).tap()
      // The choice made offline must not have reached the bank, so even Confirm has paid nothing
      // yet.
      expect(depositedAmounts(backend)).toEqual([])
      await frame.getByRole('button', { name: choice }).tap()
      await expect(deposit.main.getByRole('heading', { name: heading })).toBeVisible()
      await expect(page.locator('iframe')).toHaveCount(0)
      await deposit.main.getByRole('button', { name: leave }).last().tap()
      expect(depositedAmounts(backend)).toEqual(paid)
    })
  }
  // A single page shows that the bank opened no extra tab, and a single config request that the
  // application itself was not started again on the way out of the frame.
  expect(context.pages()).toHaveLength(1)
  expect(backend.inputsOf('getSiteConfig')).toHaveLength(1)
})

test('who leaves the bank before it has answered hears so, at each start until a page tells the outcome', async ({
  page,
  logIn,
  backend,
}) => {
  const deposit = depositPages(page)
  const bank = deposit.main.getByTitle('Payment page').contentFrame()
  const dialog = page.getByRole('dialog')
  const leave = () => page.getByRole('banner').getByRole('button', { name: 'Back' }).tap()
  await logIn()

  await test.step('a short look says nothing', async () => {
    await deposit.open('Bank card')
    await deposit.payByNewCard(TEST_CARDS.withBankPage)
    await expect(bank.getByText('Harbour Bank')).toBeVisible()
    await leave()
    await expect(deposit.main).toContainText('Cryptocurrency')
    await page.reload()
    // Waiting for the list first gives the check below its meaning, since a count of zero would
    // also hold on a page that has not rendered yet.
    await expect(deposit.main).toContainText('Cryptocurrency')
    await expect(dialog).toHaveCount(0)
  })

  await test.step('Confirm, and away while the bank still thinks', async () => {
    await deposit.choose('Bank card')
    await deposit.payByNewCard(TEST_CARDS.withBankPage)
    await expect(bank.getByText('Harbour Bank')).toBeVisible()
    // A handler that neither answers, continues nor aborts leaves the request pending, which keeps
    // the bank thinking for as long as the test needs.
    await page.route('**/provider/orders/*', () => undefined)
    await bank.getByRole('button', { name: 'Confirm' }).tap({ noWaitAfter: true })
    await leave()
    await expect(dialog).toContainText('We have not heard how your payment ended')
    await page.reload()
    await expect(dialog).toContainText('We have not heard how your payment ended')
  })

  // The success page tells the outcome, so the notice has to go and must not come back after a
  // reload.
  await goOn(page, '/depositok')
  await expect(page.getByRole('heading', { name: 'Payment completed' })).toBeVisible()
  await expect(dialog).toHaveCount(0)
  await page.reload()
  await expect(page.getByRole('heading', { name: 'Payment completed' })).toBeVisible()
  await expect(dialog).toHaveCount(0)
  expect(backend.inputsOf('getCustomerHistoryList')).toEqual([])
})

test('a wrong amount or card says so under its field, and sends nothing', async ({ page, logIn, backend }) => {
  const deposit = depositPages(page)
  await logIn()
  await deposit.open('Bank card')
  await deposit.typeAmount('3')
  await expect(deposit.main.getByRole('alert')).toContainText(/10 - .*5,000/)
  // The forced tap skips Playwright's checks on the button, so the form has to answer for itself.
  // The amount 3 lies below the minimum, and Edit then raises it to 10.
  await deposit.main.getByRole('button', { name: 'Deposit', exact: true }).tap({ force: true })
  await page.getByRole('dialog').getByRole('button', { name: 'Edit' }).tap()
  await expect(deposit.payButton).toHaveText(money('10'))

  await deposit.payButton.tap()
  await deposit.fillCard('411111')
  await deposit.payButton.tap()
  await expect(deposit.main).toContainText('Enter at least 13 characters')
  await deposit.cardNumber.press('End')
  // Ten more digits make 4111111111111112, which is long enough, but its Luhn sum is 31 instead of
  // a multiple of ten.
  await deposit.cardNumber.pressSequentially('1111111112')
  await deposit.payButton.tap()
  await expect(deposit.main).toContainText('Check the card number')
  // The one submission is the amount of 10 that led to the card fields; neither wrong card may add
  // another. This is checked before the steps below, which submit the amount again.
  expect(backend.inputsOf('doSubmitDeposit')).toHaveLength(1)

  await page.getByRole('banner').getByRole('button', { name: 'Back' }).tap()
  await deposit.payButton.tap()
  await expect(deposit.cardNumber).toBeVisible()
  await page.goBack()
  await expect(deposit.amount).toHaveValue(/^\$\s10$/)
})

test('a lost answer is no success and no failure, and nothing is sent again', async ({ page, logIn, backend }) => {
  const deposit = depositPages(page)
  await logIn()
  await deposit.open('Bank card')
  await deposit.payButton.tap()
  await deposit.fillCard(TEST_CARDS.paid)
  // The deposit is carried out although its answer is lost: the page sees a 502, while the back
  // end records the 50.
  backend.addFault({ operation: 'doSubmitDeposit', status: 502, isHandled: true })
  await deposit.cvc.press('Enter')
  // A second Enter right after the first must not pay twice, which the single 50 below confirms.
  await page.keyboard.press('Enter')

  await expect(page.getByRole('dialog')).toContainText('may have gone through')
  await expect(deposit.success).toHaveCount(0)
  await expect(deposit.cardNumber).toHaveValue('')
  expect(depositedAmounts(backend)).toEqual([50])

  await test.step('also when the page is killed before it could say so', async () => {
    await page.getByRole('dialog').getByRole('button', { name: 'Close' }).last().tap()
    await deposit.fillCard(TEST_CARDS.paid)
    backend.clearFaults()
    backend.addFault({ operation: 'doSubmitDeposit', hold: true })
    await deposit.payButton.tap()
    // The page may be left only once the back end holds the request; leaving earlier could cancel
    // it before it was sent.
    await expect.poll(() => backend.heldCount()).toBe(1)

    await openApp(page)
    await page.reload()
    // Each start tells it until it has been read.
    await expect(page.getByRole('dialog')).toContainText('may have gone through')
    await page.reload()
    await closeDialog(page, 'may have gone through')
    expect(depositedAmounts(backend)).toEqual([50, 50])
  })
})

test('a card goes nowhere but to its token, and the next customer sees nothing of it', async ({
  page,
  logIn,
  loginPage,
  backend,
  allowProblems,
}) => {
  test.slow()
  allowProblems(new RegExp(PROBE))
  const deposit = depositPages(page)
  // The watch starts before any card is typed, and the function it returns is called at the end
  // with the values to look for.
  const expectKept = await watchForSecrets(page, backend)
  await logIn()
  await deposit.open('Bank card')
  await deposit.payByNewCard(TEST_CARDS.declined)
  await closeDialog(page, 'Your bank declined this payment.')
  await expect(deposit.cardNumber).toHaveValue('')
  await expect(deposit.cvc).toHaveValue('')
  // After a decline the number and the CVC are emptied but the name stays, so the next attempt
  // types just those two.
  await expect(deposit.field('Name on the card')).toHaveValue(DEMO_CUSTOMER.fullName)

  await deposit.cardNumber.pressSequentially(TEST_CARDS.paid)
  await deposit.cvc.pressSequentially(CVC)
  await deposit.payButton.tap()
  await deposit.closeSuccess(money('50'))
  await openApp(page, '/deposits/deptestcoin')
  // The first customer's address is kept to compare with the one that the second customer gets.
  const address = await deposit.main.getByText(/^not-real-/).innerText()

  await callApp(page, (app) => app.user.logout())
  await loginPage.logIn(SECOND_CUSTOMER)
  await deposit.open('Bank card')
  await expect(page.getByRole('radio')).toHaveCount(0)
  await openApp(page, '/deposits/deptestcoin')
  await expect(deposit.main.getByText(/^not-real-/)).not.toHaveText(address)

  await expectKept(TEST_CARDS.declined, TEST_CARDS.paid, '4111 1111 1111 1111', CVC)
  // No submitted form may hold sixteen digits in a row, the length of a full card number.
  expect(JSON.stringify(backend.inputsOf('doSubmitDeposit'))).not.toMatch(/\d{16}/)
})
