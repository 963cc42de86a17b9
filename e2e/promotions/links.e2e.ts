/*
 * Checks the ways that lead to a promotion or its terms from elsewhere in the app: the slip, the
 * bonus cards, the history of bets, the casino and an empty history. Promotions are joined and
 * bets placed directly in the backend before the app opens, so the links have something to point
 * to.
 */
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { SELECTIONS } from '@backend/line/fixtures'
import { PROMOS, promoPathOf } from '@backend/promotions/catalogue'
import { HARBOUR, slipSheet } from '../slip/slipSheet'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { button, title } from './promotionPage'

const { sportBonus, freeBet, casinoBonus } = PROMOS

test('the slip leads to the terms of a bonus and of a free bet, and Back to the slip', async ({
  page,
  backend,
  logIn,
}) => {
  for (const { actionUrl } of [sportBonus, freeBet]) backend.joinPromotion(actionUrl)
  await logIn()
  const slip = slipSheet(page)
  await slip.openLivePage()
  await slip.fill(HARBOUR)
  // The bonus needs two taps, through an explanation of its wallet, while the free bet links to
  // its terms directly.
  for (const { promo, taps } of [
    { promo: sportBonus, taps: ['About the bonus wallet', 'Learn more'] },
    { promo: freeBet, taps: ['Terms of the free bet'] },
  ]) {
    for (const name of taps) await button(page, name).tap()
    await expect(page).toHaveURL(new RegExp(`promoterms/BONUS_CAMPAIGN_TERMS\\?campaignId=${promo.id}`))
    // The slip has to be gone while the terms are open and to come back with Back. The next round
    // starts from that open slip.
    await expect(slip.sheet).toHaveCount(0)
    await page.goBack()
    await expect(slip.sheet).toBeVisible()
  }
})

test('a bonus’s card, a bet in the history and the casino’s card lead to their promotion or its terms', async ({
  page,
  backend,
  logIn,
}) => {
  backend.joinPromotion(sportBonus.actionUrl)
  const bonusId = backend.promotionOf(sportBonus.actionUrl).sportBonus?.bonusId ?? undefined
  // The bet is tied to the bonus, which gives its entry in the history a link to the terms.
  backend.placeBet({ selections: [SELECTIONS.liveHome], bonusId })
  await logIn()
  await openApp(page, '/bonuses?category=sport')
  // Found by its address and not its text, so the check covers where the card leads.
  await page
    .locator(`a[href*="${promoPathOf(sportBonus)}"]`)
    .first()
    .tap()
  await expect(title(page, sportBonus)).toBeAttached()

  await page.goto('/#/customer/history')
  await page.getByRole('link', { name: 'Bonus terms' }).tap()
  await expect(page).toHaveURL(/promoterms\/BONUS_CAMPAIGN_TERMS/)

  await page.goto('/#/casino')
  await page.getByText(casinoBonus.name).first().tap()
  await expect(title(page, casinoBonus)).toBeVisible()
})

test('an empty history of bonuses leads to their category', async ({ page, logIn }) => {
  // This test needs a customer whose bonus history is empty, so it does not use the default login.
  await logIn(SECOND_CUSTOMER.login)
  await openApp(page, '/customer/history?filter=ALL_BONUS')
  await button(page, 'See the offers').tap()
  await expect(page).toHaveURL(/#\/promo\/bonuses$/)
  await expect(page.getByRole('heading', { name: 'Sports bonuses' })).toBeVisible()
})
