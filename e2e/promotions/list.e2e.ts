/*
 * Checks the lists of promotions: switching categories while answers are slow, the archive, the
 * counts of joined promotions, failed loads and the return from a promotion. The tests move
 * through the category tabs and find promotions by the text of their cards. Held, delayed and
 * failing answers are arranged before the tap that asks for them.
 */
import type { Page } from '@playwright/test'
import { PROMOS } from '@backend/promotions/catalogue'
import { expectAccessible } from '../support/expectAccessible'
import { openApp } from '../support/openApp'
import { openSideMenu } from '../support/sideMenu'
import { expect, test } from '../support/test'

const { sportBonus, sportTournament, casinoBonus, archived, coming } = PROMOS

/**
 * A string matches any part of a link's name, so the search stays within the category navigation
 * and leaves out the links of the cards.
 */
const tab = (page: Page, name: string | RegExp) =>
  page.getByRole('navigation', { name: 'Categories' }).getByRole('link', { name })
const card = (page: Page, { name }: { name: string }) => page.getByRole('article').filter({ hasText: name })
/**
 * Rounded, so that two readings of the same place can be compared with `toBe`.
 */
const scrollTop = (page: Page) => page.evaluate(() => Math.round(window.scrollY))

test('quick tabs under slow answers end on the last; the archive opens; coming back keeps the scroll position', async ({
  page,
  backend,
}) => {
  await openApp(page, '/')
  await expect(page.getByText(sportBonus.summary)).toBeAttached()
  await page.getByRole('link', { name: 'Promotions All' }).tap()
  await expect(card(page, coming)).toContainText('Starts in')
  await expectAccessible(page, { isSeriousOnly: true })

  backend.addFault({ operation: 'getPromotions', hold: true, times: 1 })
  await tab(page, 'Bonuses').tap()
  // The request for "Bonuses" has to be the held one. Tapping the next tab before it has arrived
  // could put the hold on "Tournaments" instead.
  await expect.poll(() => backend.heldCount()).toBe(1)
  await tab(page, 'Tournaments').tap()
  backend.release()
  await expect(card(page, sportTournament)).toBeVisible()
  // The answer released late belongs to a tab that has been left, and must not replace the
  // tournaments.
  await expect(card(page, sportBonus)).toHaveCount(0)

  await tab(page, 'Archive').tap()
  await expect(card(page, archived)).toBeVisible()

  await tab(page, 'Bonuses').tap()
  await expect(page.getByRole('heading', { name: 'Casino bonuses' })).toBeAttached()
  await card(page, casinoBonus).evaluate((element) => element.scrollIntoView({ block: 'center' }))
  const position = await scrollTop(page)
  // A list that always opened at the top would pass the comparison below if the position were near
  // 0.
  expect(position).toBeGreaterThan(500)
  await card(page, casinoBonus).getByRole('link').tap()
  await expect(page.getByRole('heading', { name: casinoBonus.name, level: 1 })).toBeVisible()
  // The list comes back late, so the position has to be right even when the answer arrives after
  // the page is shown.
  backend.addFault({ operation: 'getPromotions', delay: 300, times: 1 })
  await page.goBack()
  await expect(card(page, casinoBonus)).toBeInViewport()
  await expect.poll(() => scrollTop(page)).toBe(position)

  // The tabs have added nothing to the history.
  await page.goBack()
  await expect(page).toHaveURL(/#\/$/)
})

test('the own tab and the side menu count the promotions that the customer has joined', async ({
  page,
  backend,
  logIn,
}) => {
  await logIn()
  await openApp(page, '/promo/customer')
  await expect(tab(page, /^My promotions/)).toHaveText(/0/)
  await page.getByRole('button', { name: 'Past promotions' }).tap()
  await expect(card(page, archived)).toBeVisible()

  // Joined behind the page's back; tapping the tab that is already open is what brings the new
  // card and the count from 0 to 1.
  backend.joinPromotion(sportTournament.actionUrl)
  await tab(page, /^My promotions/).tap()
  await expect(card(page, sportTournament)).toContainText('43 in the ranking')
  await expect(tab(page, /^My promotions/)).toHaveText(/1/)

  await page.getByRole('link', { name: 'Home', exact: true }).tap()
  const menu = await openSideMenu(page)
  await menu.getByRole('tab', { name: 'Promos' }).tap()
  await expect(menu.getByRole('link', { name: /^My promotions/ })).toHaveText(/1/)
})

test('an unknown category leads to all, a failed load offers a retry, and a login leaves the parked list alone', async ({
  page,
  backend,
  loginPage,
}) => {
  // Patched before the opening, so that the first list already holds the altered card.
  backend.patchPromotion(sportBonus.actionUrl, { categoryId: '', shortBannerImage: null, shortBannerUrl: null })
  await openApp(page, '/promo/nothing')
  await expect(page).toHaveURL(/#\/promo$/)
  await expect(card(page, sportBonus)).toBeVisible()
  // Its promotion has no address.
  await expect(card(page, sportBonus).getByRole('link')).toHaveCount(0)

  backend.addFault({ operation: 'getPromotions', error: { errorCode: 'BROKEN' }, times: 1 })
  await tab(page, 'Tournaments').tap()
  await page.getByRole('button', { name: 'Try again' }).tap()
  await expect(card(page, sportTournament)).toBeVisible()

  await page.goto('/#/customer/history')
  // Taken after the list has been left, so that only loads caused by the login can raise it.
  const loads = backend.inputsOf('getPromotions').length
  await loginPage.submit()
  // Content of the history shows that the login has taken effect. Comparing the counts earlier
  // could pass before a reload had been sent.
  await expect(page.getByText('Bank transfer').first()).toBeVisible()
  expect(backend.inputsOf('getPromotions')).toHaveLength(loads)
})
