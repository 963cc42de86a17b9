/*
 * Checks how bonuses, withdrawals, rake notices and tournaments accompany a running casino game.
 * Each test first prepares the backend, by granting a bonus or changing the site's settings, and
 * opens the game afterwards, so the page loads with that state. Spins with a fixed outcome then
 * move the bonus to its limit, expiry or end. The expected sums follow from a stake of 1, unless
 * one is chosen, and a main balance of 1,000. Recorded inputs show that restarts, collections and
 * refusals happen as often as they should and no more.
 */
import { CasinoRouteName } from '@/vocabulary/routes/routeNames'
import { doubleTap, getMiddle } from '../support/secondTap'
import { expect, test } from '../support/test'
import { gamePage } from './gamePage'
import { gamePathOf, GAMES } from '@backend/casino/catalogue/fixtures'
import type { Backend } from '@backend/startBackend'

/**
 * Waits until some socket has subscribed to the method. An event pushed earlier would reach
 * nobody, and the test would then wait for a dialog that does not come.
 */
const isListening = (backend: Backend, method: string) =>
  expect.poll(() => backend.sockets().flatMap(({ subscriptions }) => subscriptions)).toContain(method)

test.beforeEach(({ logIn }) => logIn())

test('free spins are announced, played and closed with one restart', async ({ page, backend }) => {
  const { game, open, button, spin, starts } = gamePage(page, backend)
  backend.grantBonus('Two on the house', { kind: 'free-spins', count: 2, amount: 1 })
  await open()
  await button('Play').click()
  const notice = page.getByRole('dialog')
  await expect(notice).toContainText('You have 2 free spins')
  // The second tap must not press what lies there in the game.
  await button('Start spinning').click({ trial: true })
  // The place is measured while the button is still there, since the first tap takes the dialog
  // away.
  const place = await button('Start spinning').evaluate(getMiddle)
  await doubleTap(page, place, () => expect(notice).toHaveCount(0))
  // The next two spins use up the bonus, so the page must be listening for the limit before they
  // begin.
  await isListening(backend, 'onFfsBetCountLimit')

  await spin(0)
  await spin(5)
  await expect(page.getByRole('dialog')).toContainText('Any winnings go to your bonus wallet')
  // Using up the spins does not restart the game by itself; the second start comes with Keep
  // playing. The one win of 5 is in the bonus balance, and the main balance has not moved.
  expect(starts()).toHaveLength(1)
  await button('Keep playing').click()
  await expect(game.getByLabel('Bonus balance')).toHaveText('$ 5')
  expect(starts()).toHaveLength(2)
  expect(backend.balanceOf()).toBe(1000)
})

test('free spins that expire during their game leave no page that offers them', async ({ page, backend }) => {
  const { game, open, button, gameButton, spin } = gamePage(page, backend)
  backend.grantBonus('Three on the house', { kind: 'free-spins', count: 3, amount: 1 })
  await open()
  await button('Play').click()
  await button('Start spinning').click()
  await isListening(backend, 'onBonusClosed')
  await spin(0)
  await expect(gameButton('Free spin (2 left)')).toBeVisible()

  // A time of zero is long past, so the bonus expires at once, with two of its three spins left.
  backend.patchBonus('Three on the house', { expiredAt: 0 })
  await expect(page.getByRole('dialog')).toContainText('Your bonus has expired')
  await expect(game.getByLabel(/^Balance/)).toHaveText('$ 1,000')
  // The anchors tell the plain button from "Free spin (2 left)" and "Spin (your own money)".
  await expect(gameButton(/^Spin$/)).toBeVisible()
})

test('a wagered bonus is grabbed once, for the amount that was shown', async ({ page, backend }) => {
  const { game, open, button, gameButton, spin, toggle } = gamePage(page, backend)
  // One spin at a stake of 10 is enough to wager this bonus. The win brings it to 10 - 10 + 50 =
  // 50, but the release limit lets only 30 out, so the main balance ends at 1,030.
  backend.grantBonus('Lantern bonus', { kind: 'casino-money', amount: 10, wagerTimes: 1, releaseLimit: 30 })
  await open()
  await button('Play').click()
  await expect(page.getByRole('dialog')).toContainText('spins of up to $ 10')
  await page.getByText('Do not remind me again').click()
  await button('Continue').click()

  await game.getByLabel('Stake').selectOption('10')
  await spin(5)
  await expect(gameButton('Spin (your own money)')).toBeVisible()
  await toggle.click()
  await expect(page.getByText('Ready to collect: $ 30')).toBeVisible()
  await button('Collect').click()
  // A double click on Confirm must still lead to a single withdrawal.
  await page.getByRole('dialog').getByRole('button', { name: 'Confirm' }).dblclick()

  // The wallet is gone by now, and the game has started again on the main balance.
  await expect(game.getByLabel(/^Balance/)).toHaveText('$ 1,030')
  await expect(page.getByRole('dialog')).toContainText('$ 30')
  expect(backend.inputsOf('withdrawBonusCBC')).toHaveLength(1)
  // The box ticked before play is stored on the server under this setting.
  expect(backend.inputsOf('setAdditionalPropsUser')).toMatchObject([{ config: 'HIDE_LIMIT_MODAL_ON_GAME_PAGE' }])
})

test('a spin that the bonus no longer covers says first that it takes own money', async ({ page, backend }) => {
  const { game, open, button, gameButton, spin } = gamePage(page, backend)
  backend.grantBonus('Lantern bonus', { kind: 'casino-money', amount: 7 })
  await open()
  await button('Play').click()
  await button('Continue').click()
  await game.getByLabel('Stake').selectOption('5')
  await expect(gameButton(/^Spin$/)).toBeVisible()

  // The loss takes the bonus from 7 to 2. A stake of 5 is then more than it holds, so the button
  // warns about own money; a stake of 2 fits again and the warning goes.
  await spin(0)
  await expect(gameButton('Spin (your own money)')).toBeVisible()
  // Nothing has been taken from the main balance yet: the warning comes before the spin, not after
  // it.
  expect(backend.balanceOf()).toBe(1000)
  await game.getByLabel('Stake').selectOption('2')
  await expect(gameButton(/^Spin$/)).toBeVisible()
  await expect(game.getByLabel('Bonus balance')).toHaveText('$ 2')
})

test('an emptied bonus counts down, and is refused once', async ({ page, backend }) => {
  const { game, open, button, spin } = gamePage(page, backend)
  // A single lost spin empties this bonus long before it is wagered, which is the state that
  // starts the countdown.
  backend.grantBonus('Lantern bonus', { kind: 'casino-money', amount: 1, wagerTimes: 20 })
  await open()
  await button('Play').click()
  await button('Continue').click()
  await spin(0)

  // The seconds are left open because time passes before the check, but it must come within the
  // first minute of the countdown.
  await expect(page.getByRole('dialog').getByRole('timer')).toHaveText(/^04:\d\d$/)
  await expect(game.getByLabel(/^Balance/)).toHaveText('$ 1,000')
  await button('End the bonus').click()
  await expect.poll(() => backend.bonusesOf().map(({ campaignName }) => campaignName)).not.toContain('Lantern bonus')
  expect(backend.inputsOf('doRefuseBonus')).toHaveLength(1)
})

test('a balance that has run down is offered a waiting withdrawal back', async ({ page, backend }) => {
  const { open, play, spin, button } = gamePage(page, backend)
  const popupRoute = { routeName: CasinoRouteName.CASINO_GAME, bonusFlow: true }
  // The offer is tied to the game's route, and the setting has to be in place before the app loads
  // it.
  backend.patchSiteConfig({
    payments: { paymentsWithdrawalCancelPopupRoutes: [popupRoute], paymentsWithdrawalCancelPopupInterval: 600 },
  })
  backend.payOutWithdrawal(backend.addTransaction({ debit: 20, credit: 0, withdrawCancellable: true }))
  // One lost spin at a stake of 1 brings this balance to zero.
  backend.setBalance(1)
  await open()
  await play()
  await spin(0)

  await button('Cancel the withdrawal').click()
  await expect(page.getByRole('dialog')).toContainText('$ 150')
})

test('the rake is told of until the customer has heard enough', async ({ page, backend }) => {
  const { open, button, gameButton, spin, starts } = gamePage(page, backend)
  await open(GAMES.winRake)
  await button('Play').click()
  await expect(page.getByRole('dialog')).toContainText('5% of what you win')
  await page
    .getByRole('dialog')
    .getByText(/^Do not/)
    .click()
  await button('Got it').click()

  // A reload starts the game anew, which is when the notice would come back if the customer's
  // choice had not been kept.
  await gameButton('Reload').click()
  await expect.poll(starts).toHaveLength(2)
  await spin(0)
  await expect(page.getByRole('dialog')).toHaveCount(0)
})

test('a game’s tournament shows its board, which is refreshed only while it is shown', async ({ page, backend }) => {
  const { open, button, spin } = gamePage(page, backend)
  const boardRequests = () => backend.inputsOf('getLeaderBoardV2').length
  // With the promotional dialog switched off, the button on the page itself can be pressed. The
  // next test leaves these settings alone and does meet the dialog.
  backend.patchSiteConfig({
    casino: { isEgsTournamentsPromoModalEnabled: false },
    promotions: { isPromotionsRequestNicknameEnabled: false },
  })
  // The fake clock has to be installed before the page opens, so that the page's timers are set on
  // it.
  await page.clock.install()
  await open(GAMES.tournament)
  await button('Take part').click()
  await expect(page.getByText('You are taking part')).toBeVisible()

  // The refresh due after 30 seconds is held open while the game starts and answered only then.
  // That late answer must not set off another round of refreshing.
  backend.addFault({ operation: 'getLeaderBoardV2', hold: true })
  await page.clock.fastForward(30_000)
  await expect.poll(() => backend.heldCount()).toBe(1)
  await button('Play').click()
  backend.release()
  await spin(0)
  const requestsBefore = boardRequests()
  // Twice the refresh interval passes while the game is on screen. The spin after it leaves time
  // for a stray request to show up in the count.
  await page.clock.fastForward(60_000)
  await spin(5)
  expect(boardRequests()).toBe(requestsBefore)
})

test('a tournament is offered for its own game only, and "Play now" joins it', async ({ page, backend }) => {
  const { open, play, button } = gamePage(page, backend)
  await open(GAMES.tournament)
  await expect(page.getByRole('dialog')).toContainText('Prize pool')
  await page.goto(`/#${gamePathOf(GAMES.slot)}`)
  await expect(page.getByRole('heading', { name: GAMES.slot.name, level: 1 })).toBeVisible()
  await expect(button('Play now')).toBeHidden()

  // Going back from the slot opens the tournament's game again, where its offer may be accepted.
  await page.goBack()
  await play('Play now')
  await expect.poll(() => backend.inputsOf('doButtonMutation')).toMatchObject([{ buttonType: 'PARTICIPATE' }])
})
