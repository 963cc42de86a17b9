/*
 * Tests, driven mostly by taps, that follow a customer's money, settings and identity through the
 * app. Bets come either from the slip on the page or straight from `backend.placeBet`, and their
 * sums are then looked for in the header, the profile and the history. Settings are checked on the
 * live page, where odds, theme and balance show their effect. One test changes customers within
 * the same page, so what the first one left behind would come to light.
 */
import type { Page } from '@playwright/test'
import { DEMO_CUSTOMER, SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { EVENTS, SELECTIONS } from '@backend/line/fixtures'
import { HARBOUR, money, slipSheet } from '../slip/slipSheet'
import { expectStarted, openApp } from '../support/openApp'
import { openSideMenu } from '../support/sideMenu'
import { expect, test } from '../support/test'
import { expectAccessible } from '../support/expectAccessible'

const header = (page: Page) => page.getByRole('banner')
/**
 * Looks inside the main part alone, so buttons of the same name in the header do not count. The
 * dialogs have locators of their own below. A string name matches in part.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('main').getByRole('button', { name })
const latest = (page: Page) => page.getByRole('region', { name: 'Latest transactions' })
const openProfile = (page: Page) => page.getByRole('navigation').getByRole('link', { name: 'Profile' }).tap()

test('a placed bet shows in the header, the profile and the history, and the profile sells it and logs out', async ({
  page,
  loginPage,
}) => {
  const slip = slipSheet(page)
  await openApp(page, '/live')
  await loginPage.logIn()
  await slip.openLivePage()
  await slip.fill(HARBOUR)
  await slip.type('25')
  await slip.placeButton.click()
  // The stake of 25 leaves 975 of 1,000. The sale further down returns 23.75, and 975 + 23.75
  // gives the 998.75 expected at the end.
  await expect(page.locator('.header-profile')).toContainText(money('975'))
  await slip.close()

  await openProfile(page)
  await expect(page.getByRole('heading', { name: DEMO_CUSTOMER.fullName })).toBeVisible()
  await expect(page.getByTitle(/^Balance/)).toHaveText(money('975'))
  // The profile and the history take turns with one store.
  await expect(latest(page).getByRole('listitem')).toHaveCount(5)
  await button(page, 'History').tap()
  await expect(page.getByRole('main').getByText('Ticket purchase')).toBeVisible()
  await page.goBack()
  await expect(latest(page).getByRole('listitem')).toHaveCount(5)

  await latest(page).getByText(EVENTS.live.away).first().tap()
  await expect(page).toHaveURL(/\/customer\/history\/transaction\/bet\//)
  await expect(page.getByRole('main')).toContainText(money('25'))
  await page.goBack()

  // The filter is applied again at each use, so the dialog must keep the words "Cash out" after
  // the sale too: "Bet cashed out" does not contain them.
  const sale = page.getByRole('dialog').filter({ hasText: 'Cash out' })
  await latest(page)
    .getByRole('button', { name: /^Cash out/ })
    .tap()
  await expect(sale).toContainText('23.75')
  await sale.getByRole('button', { name: /^Cash out/ }).tap()
  await expect(sale).toContainText('Bet cashed out')
  await sale.getByRole('button', { name: 'Close' }).last().tap()
  await expect(latest(page)).toContainText('Cashed out')
  await expect(page.getByTitle(/^Balance/)).toHaveText(money('998.75'))
  await expect(page).toHaveURL(/#\/profile$/)

  // The button is at the end of a long page, and the home page begins at its top.
  await button(page, 'Log out').tap()
  await expect(page.getByRole('button', { name: 'Log in' }).first()).toBeVisible()
  // Polled, since the scrolling may come a moment after the home page has been drawn.
  await expect.poll(() => page.evaluate(() => scrollY)).toBe(0)
  await expect(page.getByText(DEMO_CUSTOMER.fullName)).toHaveCount(0)
})

test('American odds, the light theme and a hidden balance survive a reload', async ({ page, logIn }) => {
  await logIn()
  await openApp(page, '/live')
  const menu = await openSideMenu(page)
  await menu.getByRole('button', { name: DEMO_CUSTOMER.fullName }).tap()
  await button(page, 'Settings').tap()

  await expect(button(page, /^Language\s*English$/)).toBeVisible()
  await button(page, /^Odds format\s*Decimal$/).tap()
  await page.getByRole('radio', { name: 'American' }).tap()
  await button(page, /^Theme/).tap()
  await page.getByRole('radio', { name: 'Light' }).tap()
  await page.getByText('Hide balance').tap()
  await expect(page.getByRole('switch', { name: /^Hide balance/ })).toBeChecked()
  await expectAccessible(page, { within: ['main'] })

  // Going to an address that differs only after the # does not load the page again. The reload
  // does, so what follows comes from stored settings and not from memory.
  await page.goto('/#/live')
  await page.reload()
  await expectStarted(page)
  // Minus 238 means staking 238 to win 100, which is 1 + 100 / 238, or about 1.42, as decimal
  // odds.
  await expect(page.getByRole('button', { name: `${EVENTS.live.home}, -238` })).toBeVisible()
  await expect(page.locator('html')).toHaveClass(/app__theme--light/)
  await expect(header(page)).not.toContainText('$')
})

test('after a confirmed logout the next customer sees nothing of the first', async ({
  page,
  backend,
  logIn,
  loginPage,
}) => {
  // A stake of 43 is easy to recognise: the sum is first found among the first customer's
  // transactions and must then be absent from the second's.
  backend.placeBet({ selections: [SELECTIONS.liveHome], stake: 43 })
  await logIn()
  await openApp(page, '/profile')
  await expect(latest(page)).toContainText(money('43'))
  await button(page, 'Settings').tap()

  // The question may come as a dialog or as an alert dialog; either role is accepted, and the text
  // picks the right one.
  const question = page.getByRole('dialog').or(page.getByRole('alertdialog')).filter({ hasText: 'Log out?' })
  await expect(button(page, 'Clear cache')).toBeVisible()
  await button(page, 'Log out').tap()
  await question.getByRole('button', { name: 'Stay logged in' }).tap()
  // The first question has to be gone before the second tap, so that the next one found is newly
  // opened.
  await expect(question).toHaveCount(0)
  await button(page, 'Log out').tap()
  await question.getByRole('button', { name: 'Log out' }).tap()
  await expect(header(page).getByRole('button', { name: 'Log in' })).toBeVisible()

  await loginPage.logIn(SECOND_CUSTOMER)
  // The history of the second customer is held back, so the list gets no new rows while it is
  // checked. A 43 seen there could only be left over from the first customer. The fault has to be
  // set before the profile opens and asks for the list.
  backend.addFault({ operation: 'getCustomerHistoryList', hold: true })
  await openProfile(page)
  await expect(page.getByRole('heading', { name: SECOND_CUSTOMER.fullName })).toBeVisible()
  await expect(page.getByTitle(/^Balance/)).toHaveText(money('250'))
  await expect(latest(page)).not.toContainText(money('43'))
  await expect(page.getByText(DEMO_CUSTOMER.login)).toHaveCount(0)
})

test('a guest chooses the odds in the side menu and the theme on its page, and asks for no bonuses', async ({
  page,
  backend,
}) => {
  await openApp(page, '/live')
  const menu = await openSideMenu(page)
  await menu.getByRole('button', { name: 'Odds format' }).tap()
  await menu.getByRole('radio', { name: 'American' }).tap()
  await menu.getByRole('button', { name: 'Close' }).tap()
  await expect(page.getByRole('button', { name: `${EVENTS.live.home}, -238` })).toBeVisible()

  await page.goto('/#/theme')
  // The exact list also shows that the radios for the odds format, opened in the side menu before,
  // are no longer on the page.
  await expect(page.getByRole('radio')).toHaveText(['Automatic', 'Dark', 'Light'])
  await page.getByRole('radio', { name: 'Light' }).tap()
  await expect(page.locator('html')).toHaveClass(/app__theme--light/)
  // Asked at the very end, so that it covers the start, the side menu and the theme page.
  expect(backend.inputsOf('getFomoBonus')).toEqual([])
})
