/*
 * Tests of draws with coupons: taking part, the winners, the storage page and the page behind a
 * coupon link. Coupons, campaign phases and bonuses are changed through `backend` while the page
 * is open, and the page has to follow. Faults that fail or hold a request make otherwise brief
 * states visible, such as a late answer or a retry. The last test logs in a second customer to see
 * that nothing of the first remains.
 */
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { SELECTIONS } from '@backend/line/fixtures'
import { PROMOS, promoPathOf } from '@backend/promotions/catalogue'
import { closeDialog } from '../support/closeDialog'
import { expectAccessible } from '../support/expectAccessible'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { button, dialog, title } from './promotionPage'

const { draw, closedDraw } = PROMOS
const STORAGE = '/profile/coupons-storage'
const REFUSAL = { errorCode: 'BROKEN', message: 'Not today.' }

test('the steps of a draw lead to a coupon, and the storage page to the prize that it has won', async ({
  page,
  context,
  backend,
  loginPage,
}) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  backend.setSettlingTime(0)
  await openApp(page, promoPathOf(draw))
  await button(page, 'Log in').tap()
  await loginPage.submit()

  // `times: 1` spends the fault on the first tap, so the second one goes through. The page has
  // more than one such button, and the test uses both the last and the first.
  backend.addFault({ operation: 'doButtonMutation', error: REFUSAL, times: 1 })
  await button(page, 'Take part').last().tap()
  await closeDialog(page, REFUSAL.message)
  await button(page, 'Take part').first().tap()
  await button(page, 'Deposit').tap()
  await expect(page).toHaveURL(/#\/deposits$/)
  // The steps build on each other: the deposit has to be paid before the way back, because "Play
  // now" is offered only as the next step. The bet of 25 then completes the entry in the same way.
  backend.payDrawDeposit(20)
  await page.goBack()
  await button(page, 'Play now').tap()
  await expect(page).toHaveURL(/#\/$/)
  backend.placeBet({ selections: [SELECTIONS.liveHome], stake: 25 })
  await page.goBack()
  await expect(page.getByText('You are in the draw')).toBeVisible()
  await expectAccessible(page, { isSeriousOnly: true })

  await button(page, 'Show coupons').tap()
  const coupons = button(dialog(page, 'Your coupons'), /^\d{9}$/)
  await expect(coupons).toHaveCount(2)
  // Kept for two checks: what the copying puts on the clipboard, and which prize the storage page
  // later leads to.
  const number = (await coupons.first().innerText()).trim()
  await coupons.first().tap()
  await expect(page.getByText('Coupon number copied')).toBeVisible()
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(number)

  backend.setCampaignPhase(draw.actionUrl, 'finished')
  await page.goto(`/#${STORAGE}`)
  await button(page.getByRole('article').filter({ hasText: draw.name }), 'See my prize').tap()
  await expect(page.getByRole('tab', { name: 'My prizes', selected: true })).toBeVisible()
  // Being in the list is not enough; the page must have scrolled to the prize of this very coupon.
  await expect(page.getByRole('listitem').filter({ hasText: number })).toBeInViewport()
  await expect(page).toHaveURL(new RegExp(`#${promoPathOf(draw)}$`))
})

test('only the last tab’s winners show, and a failed load of winners or coupons offers a retry', async ({
  page,
  backend,
  logIn,
}) => {
  backend.grantCoupons(draw.actionUrl, 5)
  backend.addFault({ operation: 'getCampaignCouponsV2', error: REFUSAL, times: 1 })
  await logIn()
  await openApp(page, '/promo')
  await page.goto(`/#${promoPathOf(draw)}`)
  await button(page, 'Try again').tap()
  await button(page, 'History').tap()
  // The current draw is already unfolded when the dialog opens.
  await expect(button(dialog(page, 'Your coupons'), /^2 · Draw.*Current/)).toHaveAttribute('aria-expanded', 'true')
  // Going back closes the dialog and stays on the page of the draw.
  await page.goBack()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(title(page, draw)).toBeVisible()

  await page.goto(`/#${promoPathOf(closedDraw)}`)
  await expect(title(page, closedDraw)).toBeVisible()
  const winners = page.locator('#promotion-coupons__winners-list')
  backend.addFault({ operation: 'getCouponCampaignPrizes', hold: true, times: 1 })
  await winners.getByRole('tab', { name: 'Draw 1' }).tap()
  // The tabs may change only once the request for "Draw 1" is caught. Its answer is then released
  // after "Final" has been chosen, and must not replace the winners of "Final".
  await expect.poll(() => backend.heldCount()).toBe(1)
  await winners.getByRole('tab', { name: 'Final' }).tap()
  backend.release()
  await expect(winners.getByRole('listitem').first()).toContainText('$ 3,000')

  backend.addFault({ operation: 'getCouponCampaignPrizes', error: REFUSAL, times: 1 })
  await winners.getByRole('tab', { name: 'Draw 1' }).tap()
  await expect(button(winners, 'Try again')).toBeVisible()
  // After the failure the list must be empty, or the winners of "Final" would stand under the tab
  // "Draw 1".
  await expect(winners.getByRole('listitem')).toHaveCount(0)
  await button(winners, 'Try again').tap()
  const winner = winners.getByRole('listitem').first()
  await expect(winner).toContainText('A team scarf')

  // A new bonus reloads the page's data, and leaves the reader at the winners.
  await winner.scrollIntoViewIfNeeded()
  // Counted before the bonus is granted, as the reload may begin at once. Exactly one more load is
  // expected.
  const loads = backend.inputsOf('getCouponCampaignPrizes').length
  backend.grantBonus('Gift', { kind: 'free-bets', count: 1, amount: 5 })
  await expect.poll(() => backend.inputsOf('getCouponCampaignPrizes').length).toBe(loads + 1)
  await expect(winner).toBeInViewport()
})

test('the storage page leads to the questions of a draw, whose long list of coupons is drawn as one scrolls', async ({
  page,
  backend,
  logIn,
}) => {
  backend.grantCoupons(draw.actionUrl, 1)
  await logIn()
  await openApp(page, STORAGE)
  const card = page.getByRole('article').filter({ hasText: draw.name })
  await button(card, 'Show').tap()
  await expect(card).toContainText('1 · Draw')
  await button(card, 'Show coupons').tap()
  await page.getByRole('tab', { name: 'Super' }).tap()
  await button(page, 'How to get them').tap()
  await expect(dialog(page, '1. Who can take part?')).toBeVisible()
  await expect(page).toHaveURL(new RegExp(`#${promoPathOf(draw)}$`))
  await page.goBack()
  await expect(page.getByRole('dialog')).toHaveCount(0)

  // With the one granted at the start this makes 150 coupons. They are drawn 60 at a time: 60,
  // then 120, and the last scroll adds the remaining 30.
  backend.grantCoupons(draw.actionUrl, 149)
  await button(page, 'Show coupons').tap()
  const coupons = button(dialog(page, 'Your coupons'), /^\d{9}$/)
  await expect(coupons).toHaveCount(60)
  await coupons.last().scrollIntoViewIfNeeded()
  await expect(coupons).toHaveCount(120)
  await coupons.last().scrollIntoViewIfNeeded()
  await expect(coupons).toHaveCount(150)
})

test('a link lists the coupons and loses its id; the next customer sees nothing of the first', async ({
  page,
  backend,
  logIn,
  loginPage,
}) => {
  backend.grantCoupons(draw.actionUrl, 2)
  const link = backend.couponLinkOf()
  // Runs before the page's own scripts at each load, so it has to be registered before the app
  // opens.
  await page.addInitScript(() => localStorage.setItem('theme', 'LIGHT'))
  await logIn()
  await openApp(page, STORAGE)
  await expect(page.getByRole('article')).toHaveCount(2)
  await page.goto(`/#${link}`)
  await expect(page.getByText('You have 2 tickets')).toBeVisible()
  await expect(page).toHaveURL(/#\/my-coupons$/)
  await expect(page.locator('html')).toContainClass('app__theme--light')
  await expectAccessible(page, { isSeriousOnly: true })
  await button(page, 'Show my tickets').tap()
  // Two patterns mean exactly two tickets. Here the nine digits stand in groups of three, unlike
  // the unbroken numbers in the dialog of the draw.
  await expect(page.getByRole('dialog').getByRole('listitem')).toHaveText([
    /^\d{3} \d{3} \d{3}$/,
    /^\d{3} \d{3} \d{3}$/,
  ])
  await closeDialog(page, 'Your tickets')
  // One step back reaches the storage page, so the address with the id has left no entry of its
  // own in the browser's history.
  await page.goBack()
  await expect(page).toHaveURL(new RegExp(`#${STORAGE}$`))

  await page.goto('/#/profile')
  await button(page, 'Log out').tap()
  await expect(button(page, 'Log in').first()).toBeVisible()
  // Without `times` the fault stays, so the storage page gets no coupons for the second customer.
  // An article shown there could only belong to the first.
  backend.addFault({ operation: 'getCustomerCouponPromos', error: REFUSAL })
  await loginPage.logIn({ account: SECOND_CUSTOMER.login, password: SECOND_CUSTOMER.password })
  await page.goto(`/#${STORAGE}`)
  await expect(button(page, 'Try again')).toBeVisible()
  await expect(page.getByRole('article')).toHaveCount(0)
  await page.goto('/#/my-coupons')
  await expect(page.getByText('You have 0 tickets')).toBeVisible()

  await page.goto('/#/my-coupons/unknown')
  await expect(page.getByText('This link is not valid.')).toBeVisible()
  // An unknown id is not treated as a failed load: the page says that the link is not valid and
  // offers no retry.
  await expect(button(page, 'Try again')).toHaveCount(0)
})
