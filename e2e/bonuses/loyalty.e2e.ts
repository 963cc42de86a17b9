/*
 * Covers the two ways to spend loyalty points, exchanging them for money and buying offers. Every
 * test starts logged in on the loyalty page. Slow or lost answers and double taps are used to
 * provoke a second request, and the outcome is checked both on the page and in the backend's
 * points, balance or orders.
 */
import type { Page } from '@playwright/test'
import { GAMES } from '@backend/casino/catalogue/fixtures'
import { expectAccessible } from '../support/expectAccessible'
import { openApp } from '../support/openApp'
import { doubleTap, getMiddle } from '../support/secondTap'
import { expect, test } from '../support/test'

const dialog = (page: Page) => page.getByRole('dialog').or(page.getByRole('alertdialog'))
const answer = (page: Page, name: string) => dialog(page).getByRole('button', { name }).last().tap()
/**
 * Limited to the main region, so a button of the same name in the header is not matched.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('main').getByRole('button', { name })

test.beforeEach(async ({ page, logIn }) => {
  await logIn()
  await openApp(page, '/profile/loyalty-program')
})

test('points are exchanged within their range, once, also when the answer is lost', async ({
  page,
  backend,
  allowProblems,
}) => {
  const amount = page.getByRole('textbox', { name: 'Amount' })
  const exchange = button(page, /^Exchange/)
  await exchange.tap()
  await expect(exchange).toHaveText('Exchange for $ 10')
  await expectAccessible(page, { within: ['#app'] })
  // The two values lie one step outside the range of 1,000 to 12,500 points.
  for (const outOfRange of ['999', '12501']) {
    await amount.fill(outOfRange)
    await expect(exchange).toBeDisabled()
    await expect(amount).toHaveAccessibleDescription(/1,?000.*12,?500/)
  }
  await button(page, 'MAX').tap()
  await expect(exchange).toHaveText('Exchange for $ 125')
  // At 100 points per dollar, 10,000 points bring $ 100 and leave 12,500 - 10,000 = 2,500.
  await button(page, /^10000/).tap()

  backend.addFault({ operation: 'doEncashBonus', delay: 300, times: 1 })
  // The history fails once right after the exchange; that must not keep the result or the new
  // points from showing.
  backend.addFault({ operation: 'getCustomerHistoryList', error: { errorCode: 'BUSY' }, times: 1 })
  await exchange.dblclick()
  await expect(dialog(page)).toContainText('$ 100')
  await answer(page, 'Close')
  await expect(page.getByRole('main')).toContainText(/Your points\s*2,?500/)
  expect([backend.pointsOf(), backend.balanceOf()]).toEqual([2500, 1100])

  allowProblems(/ERR_|net::/)
  await exchange.tap()
  await expect(exchange).toHaveText('Exchange for $ 10')
  // The server carries out the exchange but its answer is lost. The page must still report $ 10,
  // and the points may drop only once, from 2,500 to 1,500; a blind repeat would leave 500.
  backend.addFault({ operation: 'doEncashBonus', drop: 'after', times: 1 })
  await exchange.tap()
  await expect(dialog(page)).toContainText('$ 10')
  await answer(page, 'Close')
  await expect(page.getByRole('main')).toContainText(/Your points\s*1,?500/)
  expect([backend.pointsOf(), backend.balanceOf()]).toEqual([1500, 1110])
})

test('of the offers only one that can be bought is, once: Play opens its game, and the history lists the order', async ({
  page,
  backend,
}) => {
  await test.step('a too dear, a sold-out and an unknown one cannot be bought', async () => {
    await expect(button(page, /^Free bet of \$\s10/)).toBeVisible()
    await expectAccessible(page, { within: ['#app'] })
    for (const [offer, label] of [
      [/^High roller/, 'Not enough points'],
      [/^100 free spins/, 'Sold out'],
    ] as const) {
      await button(page, offer).tap()
      await expect(page).toHaveURL(/shop\/\d/)
      // The forced tap skips Playwright's check that the target is enabled, so the attempt to buy
      // is really made.
      await page.getByRole('main').getByText(label).tap({ force: true })
      await page.goBack()
    }
    await page.goto('/#/shop/abc')
    await expect(page).toHaveURL(/loyalty-program/)
    // Holds for all three attempts above, including the unknown id, which leads back to the
    // loyalty page.
    expect(backend.inputsOf('doRegisterCustomerOrder')).toEqual([])
  })

  const offer = button(page, /^20 free spins/)
  const buy = button(page, /^Buy for/)
  await offer.tap()
  await expect(buy).toBeEnabled()
  await expectAccessible(page, { within: ['#app'] })

  await test.step('the second of a double tap on an offer does not buy it', async () => {
    // The spot of the Buy button is measured beforehand, because the double tap starts on the
    // list, where that button does not exist yet. An accidental purchase would show in the order
    // count further down.
    const place = await buy.evaluate(getMiddle)
    await page.goBack()
    await expect(offer).toBeVisible()
    await doubleTap(page, place, () => expect(buy).toBeEnabled())
    await page.goBack()
  })

  await offer.tap()
  backend.addFault({ operation: 'doRegisterCustomerOrder', delay: 300 })
  await buy.dblclick()
  await answer(page, 'Play')
  await expect(page.getByRole('heading', { name: GAMES.slot.name }).first()).toBeVisible()
  // One order for 500 points, 12,500 - 500 = 12,000, although the button was clicked twice while
  // the answer was delayed.
  expect([backend.pointsOf(), backend.inputsOf('doRegisterCustomerOrder').length]).toEqual([12_000, 1])

  await page.goto('/#/customer/history')
  await page.getByRole('main').getByText('Shop', { exact: true }).first().tap()
  await expect(page.getByRole('main')).toContainText('20 free spins')
})
