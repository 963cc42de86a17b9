/*
 * Opens the reward centre as a customer and as a guest and compares its cards with what the
 * backend was told to hold. Wheel spins, faults and site settings are set, then the cards are read
 * and followed to their pages, mostly with Back to return. The last test replaces an outside
 * widget by a small script handed over in the site settings, so its opening, closing and clearing
 * can be watched in the page.
 */
import type { Page } from '@playwright/test'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { REWARD_ITEMS } from '@backend/reward-center/programmes'
import { expectAccessible } from '../support/expectAccessible'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'

const CENTRE = '/profile/reward-center'

/**
 * The accessible name of a card goes on with its figure, so the start is matched and not the
 * whole. The name goes into the pattern unescaped and must hold no special characters.
 */
const card = (page: Page, name: string) => page.getByRole('main').getByRole('button', { name: new RegExp(`^${name}`) })
const about = (page: Page) => page.getByRole('heading', { name: 'About the rewards' })

test('the profile leads to the centre, whose cards show real figures and lead to their programmes', async ({
  page,
  backend,
  logIn,
}) => {
  backend.setWheelSpins(2)
  await logIn()
  await openApp(page, '/profile')
  await page.getByRole('main').getByText('Reward centre').tap()
  await expect(card(page, 'Path to VIP')).toContainText('Ember')
  await expect(card(page, 'Wheel of fortune')).toContainText('2')
  await expect(card(page, 'Achievements')).toContainText(/\d\/\d/)
  // No outside widget is switched on here; the last test does so and then finds this card.
  await expect(card(page, 'Missions')).toHaveCount(0)
  await expectAccessible(page, { within: ['#app'] })

  for (const [name, url] of [
    ['My bonuses', /#\/bonuses$/],
    ['Cashback', /#\/promo\/\w/],
    ['Casino level', /#\/profile\/casino-loyalty-program/],
    ['Gift calendar', /#\/bonus-calendar/],
    ['My coupons', /#\/profile\/coupons-storage/],
  ] as const) {
    await card(page, name).tap()
    await expect(page).toHaveURL(url)
    await page.goBack()
  }

  await test.step('the about page tells of the same programmes after a reload', async () => {
    await expect(card(page, 'Cashback')).toBeVisible()
    await page.getByRole('button', { name: 'About the rewards' }).tap()
    const programmes = page.getByRole('main').getByRole('heading')
    // allTextContents() does not wait, so the headings must be there before they are read. After
    // the reload the same texts are expected in the same order.
    await expect(programmes).not.toHaveCount(0)
    const names = await programmes.allTextContents()
    await page.reload()
    await expect(programmes).toHaveText(names)
  })
})

test('a programme that fails to load costs only its figure; the wheel counts down, then shows its spins', async ({
  page,
  backend,
  logIn,
}) => {
  backend.addFault({ operation: 'getCustomerBonuses', error: { errorCode: 'BUSY', message: 'Not now.' } })
  backend.setWheelSpins(0)
  await logIn()
  await openApp(page, CENTRE)
  // Another card's figure has to be there first, so that the missing figure of the bonuses tells
  // of the failed load and not of a page still loading.
  await expect(card(page, 'Promotions')).toContainText(/\d/)
  await expect(card(page, 'My bonuses')).not.toContainText(/\d/)
  await expect(page.getByText('Not now.')).toHaveCount(0)
  await expect(card(page, 'Wheel of fortune').getByRole('timer')).toHaveText(/\d\d:\d\d:\d\d/)

  // The round ends while the app is open, and after the visit to the wheel and back the card has 3
  // spins in place of the timer.
  backend.endWheelRound(5000)
  await card(page, 'Wheel of fortune').tap()
  await expect(page).toHaveURL(/#\/wheel-of-fortune/)
  await page.goBack()
  await expect(card(page, 'Wheel of fortune')).toContainText('3')
  await expect(card(page, 'Wheel of fortune').getByRole('timer')).toHaveCount(0)
})

test('a guest’s link opens the about page; after the login the centre opens, and its information stays', async ({
  page,
  backend,
  loginPage,
}) => {
  await openApp(page, CENTRE)
  await expect(about(page)).toBeVisible()
  await expect(page.getByRole('heading', { name: 'Missions' })).toBeVisible()
  await expectAccessible(page, { within: ['#app'] })
  // A guest's page must not ask for a customer's data, so none of these operations may have been
  // called.
  for (const operation of ['getCustomerBonuses', 'getCashback', 'getAchievementsAvailability']) {
    expect(backend.inputsOf(operation)).toEqual([])
  }

  await page.getByRole('button', { name: 'Log in' }).tap()
  await loginPage.submit()
  // The login returns to the centre that the link named, not to the about page shown in its place.
  await expect(card(page, 'My bonuses')).toBeVisible()
  await page.getByRole('button', { name: 'About the rewards' }).tap()
  await expect(about(page)).toBeVisible()
  await expect(page.getByRole('heading', { name: 'Missions' })).toHaveCount(0)
  await expect(page.getByRole('button', { name: 'Log in' })).toHaveCount(0)
  await page.goBack()
  await expect(card(page, 'My bonuses')).toBeVisible()
})

test('of the programmes to come, only the calendar and the club open; with the centre off, not even its page', async ({
  page,
  backend,
  logIn,
}) => {
  // Copies are changed, because REWARD_ITEMS is an imported array that other code may read too.
  const items = REWARD_ITEMS.map((item) => ({ ...item, isComingSoon: true }))
  backend.patchSiteConfig({ vip: { vipClubTransitionPeriodEnabled: true, rewardCenter: { items } } })
  await logIn()
  await openApp(page, CENTRE)
  await expect(card(page, 'Promotions')).toContainText('Coming soon')
  await expect(card(page, 'Promotions')).toBeDisabled()
  await card(page, 'Gift calendar').tap()
  await expect(page).toHaveURL(/#\/bonus-calendar/)
  await page.goBack()

  await card(page, 'Path to VIP').tap()
  await expect(page.getByRole('heading', { name: 'The VIP club is changing' })).toBeVisible()
  await expectAccessible(page, { within: ['#app'] })
  await page.getByRole('main').getByRole('button', { name: 'Back' }).tap()
  await expect(card(page, 'Path to VIP')).toBeVisible()

  backend.patchSiteConfig({ vip: { rewardCenter: { enabled: false } } })
  await page.goto('about:blank')
  await openApp(page, '/reward-center-about')
  await expect(page).toHaveURL(/404/)
})

/** What the outside service publishes, in a few lines: the view closes on a tap. */
const WIDGET = `window._smartico = {
  on: (event, handler) => { window.onWidgetEvent = handler },
  dp(link) {
    const view = document.createElement('dialog')
    view.textContent = link + ' for ' + window._smartico_user_id + ' in ' + window._smartico_language
    view.onclick = () => { view.remove(); window.onWidgetEvent() }
    document.body.append(view)
    document.body.style.overflow = 'hidden'
    view.showModal()
  },
}`

test('the outside widget opens from the header and from its card, and a logout clears its identity', async ({
  page,
  backend,
  logIn,
}) => {
  backend.patchSiteConfig({ widgets: { smarticoWidget: { isEnabled: true, script: WIDGET } } })
  await logIn()
  await openApp(page)
  await expect(page.locator('script[n=smartico]')).toBeAttached()
  // The pattern /^/ matches whatever name; the dialog is told apart by its text.
  const view = page.getByRole('dialog', { name: /^/ }).filter({ hasText: 'dp:gf' })
  await page.getByRole('banner').getByRole('button', { name: 'Missions' }).tap()
  await expect(view).toHaveText(`dp:gf for ${DEMO_CUSTOMER.login} in en`)
  await view.tap()
  // The script sets overflow to hidden and does not set it back, so the app has to do it when it
  // hears that the view was closed.
  await expect(page.locator('body')).not.toHaveCSS('overflow', 'hidden')

  await page.goto(`/#${CENTRE}`)
  await card(page, 'Missions').tap()
  await view.tap()

  await page.goto('/#/profile')
  await page.getByRole('main').getByRole('button', { name: 'Log out' }).tap()
  await expect(page.getByRole('banner').getByText('Log in')).toBeVisible()
  // Written as a string, because these globals exist in the page alone. Null for both means that
  // the widget no longer holds the customer who logged out.
  expect(await page.evaluate('[_smartico_user_id, _smartico_language]')).toEqual([null, null])
})
