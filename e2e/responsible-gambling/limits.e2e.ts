/*
 * Walks through the limits on bets, deposits and time in game, both on the screen and in what the
 * back end has received. The journeys save through `saveDailyLimit`, read the result from the card
 * of the period, and use `inputsOf` to tell a save that was sent from one that the page held back.
 * Faults are added shortly before the step that is to meet them. The last test switches
 * `responsibleGamblingV2Enabled` off and goes through the older pages.
 */
import { DAY_MS } from '@/kernel/time/durations'
import { PIN_CUSTOMER } from '@backend/auth/seededAccounts'
import { depositedAmounts, depositPages } from '../payments/depositPages'
import { HARBOUR, money, slipSheet } from '../slip/slipSheet'
import { closeDialog } from '../support/closeDialog'
import { expectAccessible } from '../support/expectAccessible'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { gamblingPages, PREFIX } from './gamblingPages'

const SAVED = 'Your limits have been saved.'

test('a daily bet limit is locked, counts a bet and refuses the next', async ({ page, backend, logIn }) => {
  const { main, button, card, field, saveDailyLimit } = gamblingPages(page)
  const slip = slipSheet(page)
  await logIn()
  await openApp(page, '/profile')
  await main.getByText('Responsible gambling').tap()
  await button(/^Limits/).tap()
  await main.getByText('Bet limit').tap()
  await saveDailyLimit('10')
  await expect(main).toContainText(SAVED)
  // The typed text arrives as a number, and the periods left empty as `null`.
  expect(backend.inputsOf('setBetLimits')).toEqual([{ dailyLimit: 10, weeklyLimit: null, monthlyLimit: null }])
  await page.goBack()
  await expect(main).toContainText(/Deposit limit\s*Not set\s*Bet limit\s*Set/)

  await page.goForward()
  // After a reload the lock has to come from the loaded limits and not from what the save left in
  // memory.
  await page.reload()
  await expect(card('Daily limit')).toContainText('Can be changed from')
  await expectAccessible(page, { within: ['main'] })
  await button('Change limits').tap()
  await expect(field('Daily limit')).toBeDisabled()
  await expect(field('Weekly limit')).toBeEnabled()

  await slip.openLivePage()
  // Both rounds stake 6 against a limit of 10. The first is accepted and leaves 10 - 6 = 4; the
  // second would exceed that, so its sheet offers the way to the limits instead of `Done`. Only
  // one stake leaves the balance: 1000 - 6 = 994.
  for (const end of ['Done', 'My betting limits']) {
    await slip.fill(HARBOUR)
    await slip.type('6')
    await slip.placeButton.tap()
    await slip.button(end).tap()
  }
  await expect(page).toHaveURL(/bet-limit$/)
  await expect(card('Daily limit')).toContainText(/\$\s4 left/)
  expect(backend.balanceOf()).toBe(994)
})

test('a wrong amount shows under its field, and an emptied field removes its limit', async ({
  page,
  backend,
  logIn,
}) => {
  const { main, button, card, open, saveDailyLimit, type } = gamblingPages(page)
  await logIn()
  await open('/bet-limit')
  await saveDailyLimit('0')
  await expect(main).toContainText('Enter an amount above 0')
  // 20.5 a day is more than 20 a week, so the page refuses the pair until the week is raised to
  // 100.
  await type('Daily limit', '20.5')
  await type('Weekly limit', '20')
  await button('Save').tap()
  await expect(main).toContainText('Cannot be above the limit of a longer period')
  await type('Weekly limit', '100')
  await button('Save').tap()
  await expect(card('Daily limit')).toContainText('20.5')

  backend.playLine(2 * DAY_MS)
  await page.reload()
  await saveDailyLimit('')
  await expect(card('Daily limit')).toContainText('No limit')
  // `toMatchObject` also compares the length of the list, so exactly two saves were sent: the
  // amount of 0 and the pair of 20.5 and 20 stayed in the page. The emptied field goes out as
  // `null`, with the weekly 100 beside it.
  expect(backend.inputsOf('setBetLimits')).toMatchObject([{ dailyLimit: 20.5 }, { dailyLimit: null, weeklyLimit: 100 }])
})

test('a limit and a time in game that wait for the PIN are dropped with it, or sent after it', async ({
  page,
  backend,
  logIn,
  loginPage,
}) => {
  const { main, button, card, open, saveDailyLimit } = gamblingPages(page)
  async function leavePin() {
    await expect(page).toHaveURL(/pin-code-profile/)
    await page.getByRole('banner').getByRole('button').first().tap()
  }

  await logIn(PIN_CUSTOMER.email)
  await open('/bet-limit')
  await saveDailyLimit('10')
  await leavePin()
  await expect(card('Daily limit')).toContainText('No limit')
  expect(backend.inputsOf('setBetLimits')).toHaveLength(1)
  await saveDailyLimit('15')
  await loginPage.enterPin(PIN_CUSTOMER.pinCode)
  await expect(main).toContainText(SAVED)
  await expect(card('Daily limit')).toContainText(money('15'))
  // One call came from the dropped 10. The 15 makes two more, the one that led to the PIN and the
  // one repeated after it.
  expect(backend.inputsOf('setBetLimits')).toHaveLength(3)
  expect(backend.inputsOf('setDepositLimits')).toEqual([])

  await open('/time-in-game')
  await button('Save').tap()
  await leavePin()
  await expect(card('Reminder')).toContainText('Off')
  expect(backend.inputsOf('doPlayTimeControl')).toHaveLength(1)
  await button('Save').tap()
  await loginPage.enterPin(PIN_CUSTOMER.pinCode)
  await expect(card('Reminder')).toContainText('1 h 0 min')
})

test('a refused deposit limit is told on the next page; a saved one refuses a larger deposit, which leads back to it', async ({
  page,
  backend,
  logIn,
}) => {
  const { main, button, card, open, saveDailyLimit } = gamblingPages(page)
  const deposit = depositPages(page)
  await logIn()
  await open('/deposit-limit')
  // `hold` keeps the answer back until `release`, so the refusal arrives after the customer has
  // left the page. Waiting for `heldCount` makes sure that the save is under way before that.
  backend.addFault({ operation: 'setDepositLimits', error: { errorCode: 'REFUSED', message: 'Not today' }, hold: true })
  await saveDailyLimit('30')
  await expect.poll(() => backend.heldCount()).toBe(1)
  // That page's list cannot be loaded before the save has been answered.
  await page.evaluate(() => void (location.hash = '/deposits'))
  backend.release()
  await expect(main).toContainText('Cryptocurrency')
  await closeDialog(page, 'The change was not saved')

  await open('/deposit-limit')
  await page.getByRole('button', { name: 'How it works' }).tap()
  await expect(page).toHaveURL(/responsible-gambling-deposit-limit-info$/)
  await button('Got it').tap()
  await saveDailyLimit('50')
  await expect(main).toContainText(SAVED)

  await deposit.open('Bank card')
  await deposit.typeAmount('75')
  await deposit.payButton.tap()
  await expect(page.getByRole('dialog')).toContainText('daily deposit limit')
  await page.getByRole('button', { name: 'See my deposit limits' }).tap()
  await expect(card('Daily limit')).toContainText(money('50'))
  expect(depositedAmounts(backend)).not.toContain(75)
})

test('without the second generation the older pages work, and no failure reads as success', async ({
  page,
  backend,
  logIn,
}) => {
  const { main, button, card, field, open, saveDailyLimit, confirmExclusion } = gamblingPages(page)
  backend.patchSiteConfig({ responsibleGambling: { responsibleGamblingV2Enabled: false } })
  await logIn()
  await open('/limits')
  await expect(page).toHaveURL(/#\/404/)

  // `times: 1` spoils one answer only, so `Try again` gets the real one. A failed load must not
  // look like `No limit`.
  backend.addFault({ operation: 'getDepositLimits', error: { errorCode: 'BROKEN' }, times: 1 })
  await page.goto(`/#${PREFIX}-deposit-limits`)
  await expect(main).toContainText('This could not be loaded')
  await expect(main).not.toContainText('No limit')
  await button('Try again').tap()

  backend.addFault({ operation: 'setDepositLimits', error: { errorCode: 'REFUSED', message: 'Not today' }, times: 1 })
  await saveDailyLimit('30')
  await expect(main.getByRole('alert')).toHaveText('Not today')
  await expect(field('Daily limit')).toHaveValue(/30/)

  backend.addFault({ operation: 'setDepositLimits', status: 502, times: 1 })
  // The field has kept the refused 30, so a tap is enough to send it again. A 502 leaves the
  // outcome open, which is why the dialog speaks of not knowing, and the card has to show that no
  // limit holds.
  await button('Save').tap()
  await closeDialog(page, 'We do not know whether it went through')
  await expect(card('Daily limit')).toContainText('No limit')
  await expect(main).not.toContainText(SAVED)

  await page.goto(`/#${PREFIX}-betting-limits`)
  await expect(main).toContainText('The most that you can stake')
  await saveDailyLimit('5')
  await expect(card('Daily limit')).toContainText(money('5'))
  expect(backend.inputsOf('setBetLimits')).toHaveLength(1)

  await page.goto(`/#${PREFIX}-self-exclusion`)
  // The exclusion counts although its answer is a 502: the page has to show the end date, without
  // an error dialog and without sending a second request.
  backend.addFault({ operation: 'doSelfExclusion', status: 502, isHandled: true })
  await confirmExclusion()
  await expect(main).toContainText('You are excluded until')
  await expect(page.getByRole('dialog')).toHaveCount(0)
  expect(backend.inputsOf('doSelfExclusion')).toEqual([{ months: 6 }])
})
