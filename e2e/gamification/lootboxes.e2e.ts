/*
 * Buys mystery boxes in the shop and follows them to their prize, through skipping, leaving, lost
 * answers and an app that is killed. The backend is told beforehand which prizes to give, so each
 * outcome is known. From the purchase the page moves to an address with the order's number, asks
 * for the order and opens the box. The number of `doOpenLootbox` inputs and the balance of points
 * show whether a box was opened or paid out more than once.
 */
import type { Page } from '@playwright/test'
import type { Backend } from '@backend/startBackend'
import { expectAccessible } from '../support/expectAccessible'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'

/**
 * `exact` counts for strings only; a pattern such as /^Mystery box/ is matched as it is written.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true })
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true })
const opened = (backend: Backend) => backend.inputsOf('doOpenLootbox').length

/** From the offer's page to the page of the box. */
async function buyBox(page: Page) {
  await page.goto('/#/shop/3')
  await page
    .getByRole('main')
    .getByRole('button', { name: /^Buy for/ })
    .tap()
  // The address carries the order's number, so callers go on from a purchase that already has its
  // own page.
  await expect(page).toHaveURL(/lootboxes\/\d+/)
}

/** Counts the sounds that play, by their file. */
async function recordSounds(page: Page): Promise<() => Promise<string[]>> {
  // The script runs before the page's own at every load, so the list starts empty again after a
  // reload. Playing is replaced by noting the last part of the address: "/sounds/a.wav" becomes
  // "a.wav". It must be set up before the app is opened.
  await page.addInitScript(() => {
    const played: string[] = []
    Object.assign(window, { played })
    HTMLMediaElement.prototype.play = async function play() {
      played.push(this.src.split('/').pop() ?? '')
    }
  })
  return () => page.evaluate('window.played')
}

test.beforeEach(({ logIn }) => logIn())

test('a bought box is seen opening, can be skipped, and its prize is among the bonuses', async ({ page, backend }) => {
  backend.chooseLootboxPrizes(['FREESPIN', 'EMPTY'])
  const getSounds = await recordSounds(page)
  await openApp(page, '/profile/loyalty-program')
  await button(page, /^Mystery box/).tap()
  await expect(page.getByRole('main').getByRole('button', { name: /^Buy for/ })).toBeEnabled()
  // All scripts still on their way must arrive now, because from the next step each request for
  // one is aborted. The purchase goes on in the same document, where only the hash changes.
  await page.waitForLoadState('networkidle')
  // The page of the box is here before the box is paid for.
  await page.route('**/*.js', (route) => route.abort())
  await buyBox(page)
  await expect(heading(page, 'Your box is on its way')).toBeVisible()
  await page.unrouteAll()
  await button(page, 'Skip').tap()
  await expect(heading(page, 'You have won')).toBeVisible()
  await expect(page.getByRole('main')).toContainText(/30 free spins of \$\s0\.20/)
  await expectAccessible(page, { within: ['#app'] })
  // One opening; 12,500 points less the price of 1000 leave 11,500; and after the skip only the
  // sound of the prize has played.
  expect([opened(backend), backend.pointsOf(), await getSounds()]).toEqual([1, 11_500, ['lb-prize.wav']])
  const purchase = { bonus_name: 'Mystery box', reward_id: 3, amount: 10, loyalty_points_amount: 1000 }
  expect(await page.evaluate('dataLayer')).toContainEqual(
    expect.objectContaining({ event: 'loyaltyPointsExchangeCompleted', status: 'Success', ...purchase }),
  )
  // Kept before leaving, as the number in it is the way back to this very box.
  const address = page.url()

  await button(page, 'See my bonuses').tap()
  await expect(page).toHaveURL(/#\/bonuses\?category=game/)
  await expect(page.getByText('Mystery box: Free spins')).toBeVisible()

  // By its address, the box shows its prize again without being opened first.
  await page.goto(address)
  await button(page, 'Turn the sound off').tap()
  await page.reload()
  await expect(heading(page, 'You have won')).toBeVisible()
  await expect(button(page, 'Turn the sound on')).toBeVisible()
  // The reload emptied the list, and the setting outlived it, so the prize is shown in silence.
  expect(await getSounds()).toEqual([])
  // Two more visits to the box have added no second bonus.
  expect(backend.bonusesOf().filter(({ campaignName }) => campaignName === 'Mystery box: Free spins')).toHaveLength(1)
})

test('an unseen box stays closed, and only the prize of the next one shows', async ({ page, backend }) => {
  backend.chooseLootboxPrizes(['EMPTY', 'FREEBET'])
  await openApp(page, '/profile/loyalty-program')
  backend.delayLootbox(1000)
  await buyBox(page)
  // More than one question about the order shows that the page keeps asking while the box is being
  // prepared. Leaving now leaves the box unopened.
  await expect.poll(() => backend.inputsOf('getCustomerOrder').length).toBeGreaterThan(1)
  await button(page, 'Back').tap()
  await expect(page).toHaveURL(/shop\/3/)
  await expect(heading(page, 'You have an unopened box')).toBeVisible()
  await expectAccessible(page, { within: ['#app'] })
  // Marks where the questions stand, so that only those about the later boxes are counted.
  const asked = backend.inputsOf('getCustomerOrder').length

  backend.delayLootbox(0)
  backend.addFault({ operation: 'doOpenLootbox', delay: 5000, times: 1 })
  await buyBox(page)
  // The slow opening must have reached the backend before the page is left, so that the single
  // delay is spent on this box and not on the next.
  await expect.poll(() => opened(backend)).toBe(1)
  await button(page, 'Back').tap()
  await buyBox(page)
  await expect(page.getByRole('main')).toContainText(/A free bet of \$\s10/)
  await button(page, 'See my bonuses').tap()
  await expect(page).toHaveURL(/category=sport/)
  const orders = backend.inputsOf('getCustomerOrder').slice(asked)
  // Two openings and two different orders since the mark: the box left first is neither opened nor
  // asked about in the background.
  expect([opened(backend), new Set(orders.map((order) => JSON.stringify(order))).size]).toEqual([2, 2])

  // The way back to the one that was left.
  await button(page, 'Open it').tap()
  await expect(heading(page, 'This box is empty')).toBeVisible()
})

test('a cancelled order and two lost answers end on an error with a retry, which opens the box once', async ({
  page,
  backend,
  allowProblems,
}) => {
  // The dropped answers below cause network errors in the browser, which this test expects.
  allowProblems(/ERR_|net::/)
  backend.chooseLootboxPrizes(['LOYALTY_POINTS'])
  backend.cancelLootboxes()
  await openApp(page, '/profile/loyalty-program')
  await buyBox(page)
  await expect(heading(page, 'The box did not open')).toBeVisible()
  await expectAccessible(page, { within: ['#app'] })
  // A cancelled order opens nothing and leaves the balance as it was.
  expect([opened(backend), backend.pointsOf()]).toEqual([0, 12_500])
  await button(page, 'Back').last().tap()
  await expect(page).toHaveURL(/shop\/3/)

  backend.cancelLootboxes(false)
  // The answers are lost twice after the backend has done its work, so the page ends on the error
  // and the retry is a third request for the same box.
  backend.addFault({ operation: 'doOpenLootbox', drop: 'after', times: 2 })
  await buyBox(page)
  await button(page, 'Try again').tap()
  await expect(page.getByRole('main')).toContainText('1500 points')
  // 12,500 less 1000 for the box plus 1500 from it. Had all three requests paid out, it would be
  // 16,000.
  expect(backend.pointsOf()).toBe(13_000)
  await button(page, 'See my points').tap()
  await expect(page).toHaveURL(/loyalty-program/)
})

test('a box that was paid for as the app was killed waits in the history', async ({ page, backend }) => {
  backend.chooseLootboxPrizes(['FREEBET'])
  await openApp(page, '/shop/3')
  backend.addFault({ operation: 'doRegisterCustomerOrder', hold: true })
  await page
    .getByRole('main')
    .getByRole('button', { name: /^Buy for/ })
    .tap()
  // The order has to be at the backend before the app goes away, or there would be nothing to find
  // later. The answer is released only when no page is left to receive it.
  await expect.poll(() => backend.heldCount()).toBe(1)
  await page.goto('about:blank')
  backend.release()

  await openApp(page, '/customer/history')
  await page.getByRole('main').getByText('Shop', { exact: true }).first().tap()
  await page.getByRole('main').getByText('Mystery box').tap()
  await button(page, 'Mystery box').tap()
  await expect(page.getByRole('main')).toContainText(/A free bet of \$\s10/)
})

test('every address of a box leads on: an unknown order, an unknown prize, and lootboxes that are off', async ({
  page,
  backend,
}) => {
  await openApp(page, '/lootboxes/5')
  await expect(heading(page, 'There is no such box')).toBeVisible()
  await button(page, 'Go to the shop').tap()
  await expect(page).toHaveURL(/loyalty-program/)

  // The same number now belongs to a real box, so the address that led to the shop before shows a
  // prize.
  backend.addLootbox(5)
  // A kind of prize the page has no place for must still end on a heading and a way back.
  backend.chooseLootboxPrizes(['CAR'])
  await page.goto('/#/lootboxes/5')
  await expect(heading(page, 'You have won')).toBeVisible()
  await button(page, 'Back to the shop').tap()
  await expect(page).toHaveURL(/loyalty-program/)

  backend.patchSiteConfig({ bonusGames: { lootboxesEnabled: false } })
  // The reload makes the app read the changed site settings before the address is tried again.
  await page.reload()
  await page.goto('/#/lootboxes/5')
  await expect(page).toHaveURL(/404/)
  await page.goto('/#/shop/3')
  await page
    .getByRole('main')
    .getByRole('button', { name: /^Buy for/ })
    .tap()
  // With lootboxes off, the purchase itself still works and ends in a confirmation instead of the
  // page of the box. Either role of dialog will do.
  await expect(page.getByRole('alertdialog').or(page.getByRole('dialog'))).toContainText('It is yours')
})
