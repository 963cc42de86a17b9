/*
 * Follows a customer through the tools that interrupt gambling. The first two journeys set a tool
 * up on its page and then look for its effect elsewhere: a dialog over a game in full screen, or a
 * refused deposit, game and bet. The third hands the customer over to support, by message form and
 * by chat, and the last goes from the onboarding through the self-test to the limits. What the
 * screen says is compared with what the back end recorded, and state that must exist at login is
 * prepared before `logIn`.
 */
import { CustomerConfig, PostponeActionType } from '@/api/enums/customer'
import { DAY_MS } from '@/kernel/time/durations'
import { gamePage } from '../casino/gamePage'
import { depositPages } from '../payments/depositPages'
import { HARBOUR, slipSheet } from '../slip/slipSheet'
import { chatWindow } from '../help/chatWindow'
import { closeDialog } from '../support/closeDialog'
import { expectAccessible } from '../support/expectAccessible'
import { expect, test } from '../support/test'
import { gamblingPages } from './gamblingPages'

const EXCLUDED = 'You have excluded yourself from gambling.'

test('the time in game ends in one reminder, over a game in full screen too', async ({ page, backend, logIn }) => {
  const { main, button, card, open } = gamblingPages(page)
  const casino = gamePage(page, backend)
  await logIn()
  await open('/time-in-game')
  // With no minutes chosen, 0 hours make a total of 0, which the page refuses.
  await main.getByRole('combobox', { name: 'Hours' }).selectOption('0')
  await button('Save').tap()
  await expect(main.getByRole('alert')).toHaveText('Choose a time above 0.')
  await main.getByRole('combobox', { name: 'Minutes' }).selectOption('30')
  await button('Save').tap()
  // The countdown is already running when it is read, so only the seconds are left open.
  await expect(card('Reminder')).toContainText(/0 h 30 min\s*00:29:\d\d left/)
  await expectAccessible(page, { within: ['main'] })

  await casino.open()
  await casino.play()
  await casino.spin(5)
  await casino.frame.evaluate((frame) => frame.requestFullscreen())
  backend.endPlayTime()
  await expect(page.getByRole('dialog')).toContainText(/Time played: 0 h 30 min\s*Your result: \$\s4/)
  // An element in full screen covers the ordinary content of the page, so the reminder has to end
  // that mode to be seen.
  await expect.poll(() => page.evaluate(() => document.fullscreenElement)).toBeNull()
  await closeDialog(page, 'Time for a break?')
  // Closing the dialog has to mark its notification as read; the list of one also shows that the
  // reminder came once.
  await expect.poll(() => backend.notificationsOf()).toMatchObject([{ isRead: true }])

  await open('/time-in-game')
  await button('Switch the reminder off').tap()
  await expect(card('Reminder')).toContainText('Off')
})

test('an exclusion shows its end, and a bet, a deposit and a game are refused', async ({ page, backend, logIn }) => {
  test.slow()
  const { main, button, field, open } = gamblingPages(page)
  const slip = slipSheet(page)
  const deposit = depositPages(page)
  const casino = gamePage(page, backend)
  await logIn()
  await open('/self-exclusion')
  // No period is chosen at first, and without one the button stays off.
  await expect(button('Exclude me')).toBeDisabled()
  await main.getByRole('radio', { name: '3 months' }).tap()
  await field('Your reason (optional)').fill('Too much lately')
  await expectAccessible(page, { within: ['main'] })
  await button('Exclude me').tap()
  await expect(page.getByRole('dialog')).toContainText(/for 3 months\?.*cannot be undone/)
  await page.getByRole('dialog').getByRole('button', { name: 'Exclude me' }).tap()

  await expect(main).toContainText(/You are excluded until \d\d\.\d\d\.\d{4}/)
  expect(backend.inputsOf('doSelfExclusionFlex')).toEqual([{ timeUnitType: 'MONTHS', timeUnitAmount: 3 }])
  // The reason goes out as a separate feedback request, which may arrive after the page has shown
  // the exclusion; hence the poll.
  await expect
    .poll(() => backend.inputsOf('doSendTovuFeedback'))
    .toEqual([{ body: 'Too much lately', channel: 'SELF_EXCLUSION' }])

  await deposit.open('Bank card')
  await deposit.typeAmount('20')
  await deposit.payButton.tap()
  await expect(page.getByRole('dialog')).toContainText(EXCLUDED)
  await page.getByRole('button', { name: 'Learn more' }).tap()
  await expect(main).toContainText('You are excluded until')
  await expect(button('Exclude me')).toHaveCount(0)

  await page.goto('/#/deposits/deptestcoin')
  await expect(main).toContainText('While you are excluded you cannot bet, play or deposit.')
  // The page of a coin refuses by itself, before it asks for the network.
  expect(backend.inputsOf('getCryptoNetworkInfo')).toEqual([])

  await casino.open()
  await casino.button('Play').tap()
  await expect(page.getByText(EXCLUDED)).toBeVisible()

  await slip.openLivePage()
  await slip.fill(HARBOUR)
  await slip.type('5')
  await slip.placeButton.tap()
  await expect(slip.sheet).toContainText(EXCLUDED)
  // Neither the deposit of 20 nor the stake of 5 has touched the 1000.
  expect(backend.balanceOf()).toBe(1000)
})

test('what only support can set leads there with its name; a planned break is taken back, the next one asked for', async ({
  page,
  backend,
  logIn,
}) => {
  const { main, button, field, open } = gamblingPages(page)
  backend.setArticles({ TOVU_RG_PARTIAL_RESTRICTION_ARTICLE: '' })
  backend.planAction(PostponeActionType.COOL_OFF, Date.now() + DAY_MS)
  await logIn()
  await open('-comprehensive-self-exclusion')
  await expect(main).toContainText('Nobody can end it early')
  await expectAccessible(page, { within: ['main'] })
  await open('-partial-restriction')
  await expect(main).toContainText('closes some kinds of gambling to you')

  backend.addFault({ operation: 'getCmsContentTranslations', error: { errorCode: 'BROKEN' }, times: 1 })
  await open('/session-limit')
  // The page keeps its introduction when the content fails, and offers `Try again` for the rest.
  await expect(main).toContainText('A session limit ends your visit')
  await button('Try again').tap()
  await expect(main).toContainText('Decide when to stop')
  await button('Contact support').tap()
  await main.getByText('E-mail').tap()
  // The form opens with the name of the tool on a line of its own, so support sees what the
  // message is about.
  await expect(field('Your message')).toHaveValue('Session limit\n')

  await open('/limits')
  await main.getByText('Take a break').tap()
  await expect(main).toContainText(/Your break begins on \d\d\.\d\d\.\d{4}/)
  await expectAccessible(page, { within: ['main'] })
  await button('Take the break back').tap()
  await page.getByRole('dialog').getByRole('button', { name: 'Take the break back' }).tap()
  await expect(main).toContainText('Nothing is planned any more')
  await button('Contact support').tap()
  await main.getByText('Live chat').tap()
  const chat = chatWindow(page)
  await expect(chat.input).toHaveValue('Take a break\n')
  await chat.button('Send').tap()
  await expect(chat.log).toContainText('Bonuses and free bets that end during it are lost')
  await chat.send('Yes, please')
  await expect(chat.log).toContainText('Your break is planned')
  await chat.button('Hide the chat').tap()
  await page.goBack()
  // The break was agreed in the chat, so the page has to pick it up without a reload.
  await expect(main).toContainText(/Your break begins on \d\d\.\d\d\.\d{4}/)
})

test('the onboarding comes once; the test leads to a result and on to the limits', async ({ page, backend, logIn }) => {
  const { main, button, open } = gamblingPages(page)
  backend.patchCustomerConfig({ [CustomerConfig.IS_RESPONSIBLE_GAMBLING_ONBOARDING_SHOWN]: false })
  await logIn()
  await open('/gambling-options')
  await page.getByRole('button', { name: 'Skip' }).tap()
  await expect(page.getByRole('button', { name: 'How it works' })).toBeVisible()
  await expectAccessible(page, { within: ['main'] })

  await button(/^Good to know/).tap()
  await expect(main).toContainText('Keep it a pastime')
  await page.goBack()
  await button(/^Self-test/).tap()
  await button('Start the test').tap()
  await button('Almost always').tap()
  // One answer and one step back lead to the first question again, so the loop starts at 1 and
  // replaces `Almost always` by `Sometimes`.
  await button('Previous question').tap()
  // Seven times `Sometimes` and twice `Never` give the moderate result expected below. The number
  // is awaited before each tap, lest two taps land on the same question.
  for (let number = 1; number <= 9; number += 1) {
    await expect(main).toContainText(`Question ${number} of 9`)
    await button(number <= 7 ? 'Sometimes' : 'Never').tap()
  }
  await expect(main).toContainText(/A moderate risk.*not a diagnosis/)
  await button('See the limits').tap()
  await expect(main).toContainText('Deposit limit')
})
