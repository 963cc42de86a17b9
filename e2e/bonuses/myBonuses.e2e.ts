/*
 * Plays the bonus pages in a browser as one seeded customer and checks both what the page shows
 * and what the backend received. Small locator helpers find cards, sections, tabs and dialogs by
 * role and name, so the tests depend on accessible names rather than on markup. The hook logs the
 * customer in before each test, and the test then opens its own address. Faults and patches are
 * set on the backend just before the step that should meet them, and balances and recorded inputs
 * are compared at the end.
 */
import type { Page } from '@playwright/test'
import { BonusStep } from '@/api/enums/bonuses'
import { BONUS_CODE } from '@backend/bonuses/campaigns'
import { BONUS_CUSTOMER } from '@backend/bonuses/seedBonuses'
import { expectAccessible } from '../support/expectAccessible'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'

const { email } = BONUS_CUSTOMER

/**
 * A string matches part of the name and ignores case; pass a RegExp where that is too loose.
 */
const card = (page: Page, name: string | RegExp) => page.getByRole('article', { name })
const cardButton = (page: Page, bonus: string, name: string) => card(page, bonus).getByRole('button', { name })
const section = (page: Page, name: string) => page.getByRole('region', { name })
const tab = (page: Page, name: string) => page.getByRole('banner').getByRole('button', { name })
/**
 * Some questions are announced as alerts and carry the other role, so both are accepted.
 */
const dialog = (page: Page) => page.getByRole('dialog').or(page.getByRole('alertdialog'))
/**
 * Where several buttons in the dialog share the name, the last in document order is tapped;
 * without last() Playwright's strict mode would fail.
 */
const answer = (page: Page, name: string) => dialog(page).getByRole('button', { name }).last().tap()

test.beforeEach(({ logIn }) => logIn(email))

test('a bonus is collected once up to its limit, an offer is taken, and another bonus is refused', async ({
  page,
  backend,
}) => {
  await openApp(page, '/profile')
  await page.getByText('My bonuses', { exact: true }).tap()
  await expect(card(page, 'Full moon bonus')).toContainText('200')
  await expectAccessible(page, { within: ['#app'] })

  // The second click must not collect again: the balance goes from 500 to 700, one payment of 200,
  // and a single withdrawBonusCBC input is recorded.
  await cardButton(page, 'Full moon bonus', 'Collect').dblclick()
  await expect(dialog(page)).toContainText('200')
  await answer(page, 'Close')
  await expect(card(page, 'Full moon bonus')).toHaveCount(0)
  expect([backend.balanceOf(email), backend.inputsOf('withdrawBonusCBC').length]).toEqual([700, 1])

  await tab(page, 'Sports').tap()
  await cardButton(page, 'Match day free bet', 'Take part').tap()
  await expect(section(page, 'Active')).toContainText('Match day free bet')
  await expect(page.getByRole('status').filter({ hasText: 'Active bonuses: Match day free bet' })).toHaveCount(1)

  await cardButton(page, 'Season opener bonus', 'Refuse bonus').tap()
  await expect(dialog(page)).toContainText(/64\.50 in its wallet will be written off/)
  // Cancelling must leave the bonus in place, since the next step refuses the same card again.
  await answer(page, 'Cancel')
  await cardButton(page, 'Season opener bonus', 'Refuse bonus').tap()
  await answer(page, 'Refuse bonus')
  await expect(dialog(page)).toContainText('Bonus refused')
  await answer(page, 'Close')
  await expect(card(page, 'Season opener bonus')).toHaveCount(0)
  await expect(cardButton(page, 'Derby free bets', 'Play')).toBeEnabled()
  // Opening the question asks the server for a preview. Three previews and then one real refusal
  // are expected in this exact order and number, which also shows that the cancelled attempt
  // refused nothing.
  const previews = Array.from({ length: 3 }, () => ({ preview: true }))
  expect(backend.inputsOf('doRefuseBonus')).toMatchObject([...previews, { preview: false }])
})

test('the terms of a sports bonus lead back to the sports bonuses', async ({ page }) => {
  await openApp(page, '/bonuses')
  await tab(page, 'Sports').tap()
  await card(page, 'Season opener bonus').getByText('Bonus terms').tap()
  await expect(page.getByRole('heading', { name: 'Bonus terms' })).toBeVisible()
  // The address was opened without a category, so the card is visible again only if going back
  // restores the Sports tab.
  await page.goBack()
  await expect(card(page, 'Season opener bonus')).toBeVisible()
})

test('a bonus that the server does not count as wagered is not collected', async ({ page, backend }) => {
  await openApp(page, '/bonuses?category=game')
  await expect(card(page, 'Full moon bonus')).toBeVisible()
  // The patch comes after the card is on screen, so the page still offers Collect from what it
  // loaded earlier and the refusal has to come from the server. The balance then stays at 500.
  backend.patchBonus('Full moon bonus', { step: BonusStep.WAGER, wagered: 900 }, email)
  await cardButton(page, 'Full moon bonus', 'Collect').tap()
  await expect(dialog(page)).toContainText('This bonus cannot be collected')
  expect(backend.balanceOf(email)).toBe(500)
})

test('a collection whose answer is lost is paid once, and the page says what has come', async ({
  page,
  backend,
  allowProblems,
}) => {
  allowProblems(/502/)
  await openApp(page, '/bonuses')
  // The request is carried out but answered with 502, once. The customer is therefore paid
  // although the page never gets the answer, and it must find out the result without sending a
  // second collection.
  backend.addFault({ operation: 'withdrawBonusCBC', status: 502, isHandled: true, times: 1 })
  await cardButton(page, 'Full moon bonus', 'Collect').tap()
  await expect(dialog(page)).toContainText('$ 200')
  await answer(page, 'Close')
  await expect(card(page, 'Full moon bonus')).toHaveCount(0)
  expect([backend.balanceOf(email), backend.inputsOf('withdrawBonusCBC').length]).toEqual([700, 1])
})

test('the options of a complex bonus load again after a failure, and lead back to the list or to the deposit', async ({
  page,
  backend,
}) => {
  await openApp(page, '/profile')
  await page.getByText('My bonuses', { exact: true }).tap()
  // The fault is used up by the first load, so Try again gets the real options.
  backend.addFault({ operation: 'getBonusMatrix', error: { errorCode: 'BUSY' }, times: 1 })
  await page.getByRole('button', { name: 'Choose a bonus' }).tap()
  await page.getByRole('button', { name: 'Try again' }).tap()
  // The exact name keeps out labels that go on with a sum, such as the button on the card page at
  // the end of this test.
  const deposit = page.getByRole('main').getByRole('button', { name: 'Deposit', exact: true })
  await expect(deposit).toBeDisabled()
  await page.getByRole('button', { name: /25 free spins/ }).tap()
  await expect(deposit).toBeEnabled()
  await expectAccessible(page, { within: ['#app'] })

  // The list is reached twice, first by the page's own button and then by the browser's history,
  // as both ways must work.
  await page.getByRole('button', { name: 'Back' }).tap()
  await page.getByRole('button', { name: 'Choose a bonus' }).tap()
  await expect(deposit).toBeVisible()
  await page.goBack()
  await expect(card(page, 'Midweek spins')).toBeVisible()

  await page.getByRole('button', { name: 'Choose a bonus' }).tap()
  await page.getByRole('button', { name: /25 free spins/ }).tap()
  await deposit.tap()
  await expect(page).toHaveURL(/deposits\?.*sum=\d+/)
  // The sum is read from the address instead of being written here, so the last check compares the
  // two pages with each other. The digits are certain to be there, because the address was matched
  // just before.
  const sum = /sum=(\d+)/.exec(page.url())?.[1]
  await page.getByText('Bank card', { exact: true }).tap()
  await expect(page).toHaveURL(/depcard\?campaignId=\d+/)
  await expect(page.getByRole('main').getByRole('button', { name: `Deposit $ ${sum}` })).toBeVisible()
})

test('a wrong code shows the reason under the field; the right one, from a link, starts its bonus', async ({
  page,
}) => {
  await openApp(page, '/bonuses')
  await cardButton(page, 'Moonrise spins', 'Enter the code').tap()
  const field = page.getByRole('textbox', { name: 'Bonus code' })
  const activate = page.getByRole('button', { name: 'Activate' })
  await field.fill('SUNSET')
  await activate.tap()
  await expect(field).toHaveAccessibleDescription('There is no such bonus code.')

  // Leaving first removes the form, so the code found in the field afterwards must come from the
  // link and not from what was typed before.
  await page.goto('/#/live')
  await expect(field).toHaveCount(0)
  await page.goto(`/#/bonus-code-enter?bcode=${BONUS_CODE}`)
  await expect(field).toHaveValue(BONUS_CODE)
  await expect(field).toBeFocused()
  await activate.tap()
  await expect(page.getByRole('heading', { name: 'Code activated' })).toBeVisible()
  await page.getByRole('main').getByRole('button', { name: 'Close' }).tap()
  await page.getByText('My bonuses', { exact: true }).tap()
  await expect(section(page, 'Active')).toContainText('Moonrise spins')
})
