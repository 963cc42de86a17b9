/*
 * Checks that nothing belonging to one customer is left in the app once that customer has gone.
 * The main tests collect a list of traces as the demo customer, hand the app over to the second
 * customer while answers are slow, and then search the app for every trace. The order matters: a
 * trace counts only if it could be found before the handover, and the refresh must be under way
 * when the customer changes. Two further tests cover what may stay in storage after a logout and
 * what an earlier run stored. The last one covers a game address that contains a script.
 */
import type { Page } from '@playwright/test'
import { DEMO_CUSTOMER, SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { gamePathOf, GAMES } from '@backend/casino/catalogue/fixtures'
import { TEST_CARDS } from '@backend/payments/testCards'
import type { Backend } from '@backend/startBackend'
import { news } from '@testing/notifications/sampleNotifications'
import { gamePage } from '../casino/gamePage'
import { chatWindow } from '../help/chatWindow'
import { depositPages } from '../payments/depositPages'
import { attach, VERIFICATION } from '../profile/profilePages'
import { gamblingPages } from '../responsible-gambling/gamblingPages'
import { callApp, expectStarted, openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { searchApp } from './searchApp'

const DECLINED = 'Your bank declined this payment.'
/**
 * The username is the e-mail, while `getLogin()` reports `SECOND_CUSTOMER.login`, so checks after
 * a login compare with that and not with `BEN.username`.
 */
const BEN = { username: SECOND_CUSTOMER.email, password: SECOND_CUSTOMER.password }

/**
 * Polls because the login changes some time after the call that causes it. An empty string stands
 * for nobody being logged in.
 */
const expectLogin = (page: Page, login: string) =>
  expect.poll(() => callApp(page, (app) => app.user.getLogin())).toBe(login)

/** What each feature's page shows once it has the customer's data, and what of it only this customer has. */
const PAGES: [path: string, text: string, trace?: string][] = [
  ['/loyalty', 'See all levels'],
  ['/profile/reward-center', 'Enter a code'],
  ['/profile/loyalty-program', 'Mystery box'],
  ['/lootboxes/5', 'You have won'],
  ['/profile/casino-loyalty-program', 'Next level'],
  ['/profile/achievements/share', 'Player 001', 'Player 001'],
  ['/referral-program', 'Share link'],
  ['/affiliate-profile', '?wm='],
  ['/affiliate-bonus-codes', 'ADACLUB', 'ADACLUB'],
  ['/affiliate-registrations', '5 registrations'],
  ['/wheel-of-fortune', 'Spins left'],
  ['/fortune-wheel', 'Lucky spin'],
  ['/bonus-calendar', '12/48'],
  ['/vip', 'Confirm my identity'],
  ['/promo/sport/kick-off-bonus', 'Take part'],
  ['/profile/coupons-storage', 'Harvest draw'],
  ['/customer/history', 'Bank transfer'],
  ['/profile/settings/personal-data', 'Street and number'],
  ['/withdrawals', 'Lantern Wallet'],
  ['/casino', 'See the tables'],
]

/** Gives what only this customer may see. Each was found in the app on the way, so the search can find it. */
async function useEverything(page: Page, backend: Backend): Promise<string[]> {
  const traces: string[] = []
  // Proves that the search can see a text before its absence later means something. The keys found
  // are compared as a whole list, so one missing text, or another order, keeps the poll going
  // until it fails. Only then are the texts recorded.
  async function expectHeld(...texts: string[]) {
    await expect.poll(async () => Object.keys(await searchApp(page, texts))).toEqual(texts)
    traces.push(...texts)
  }

  // The customer's data is set up before the first page opens. Later steps rely on it: box 5 is
  // what `/lootboxes/5` shows, the active partner account serves the affiliate pages, and the
  // coupon is the one read on the draw's page.
  backend.grantBonus('Private bonus', { kind: 'free-bets', count: 2, amount: 10 })
  backend.notify(news('Private news'))
  backend.sendOperatorMessage({ title: 'Private letter', message: 'For your eyes only' })
  backend.setPartnerAccount('active')
  backend.addLootbox(5)
  backend.chooseLootboxPrizes(['BONUS'])
  backend.grantCoupons('lantern-draw', 1)

  await openApp(page, '/notifications')
  await expectHeld(DEMO_CUSTOMER.login, DEMO_CUSTOMER.email, 'Private news', 'Private letter')
  await openApp(page, '/bonuses')
  await expectHeld('Private bonus')

  for (const [path, text, trace] of PAGES) {
    await openApp(page, path)
    await expect(page.getByText(text).first()).toBeAttached()
    if (trace) await expectHeld(trace)
  }

  await openApp(page, '/promo/draws/lantern-draw')
  await page.getByRole('button', { name: 'Show coupons' }).tap()
  // The coupon's number is not known beforehand, so it is read from the button whose whole name is
  // nine digits.
  const coupon = page.getByRole('dialog').getByRole('button', { name: /^\d{9}$/ })
  await expectHeld((await coupon.innerText()).trim())

  const limits = gamblingPages(page)
  await limits.open('/bet-limit')
  await limits.saveDailyLimit('4321.5')
  // The limit is typed as 4321.5 but searched for as 4,321.5, the form with a thousands separator.
  await expectHeld('4,321.5')

  await openApp(page, VERIFICATION)
  await attach(page, 'private-passport.pdf')
  await page.getByRole('button', { name: 'Send documents' }).tap()
  await expect(page.getByRole('main').getByRole('listitem')).toContainText('Sent')
  await expectHeld('private-passport.pdf')

  const game = gamePage(page, backend)
  await game.open()
  await game.play()
  // Keeps the frame's address up to its first ampersand: `/g?a=1&b=2` gives `/g?a=1`.
  await expectHeld(String(await game.frame.getAttribute('src')).split('&')[0] ?? '')

  const deposit = depositPages(page)
  await openApp(page, '/deposits/deptestcoin')
  await expectHeld(await deposit.main.getByText(/^not-real-/).innerText())

  const chat = chatWindow(page)
  await openApp(page, '/live')
  await chat.open()
  await chat.start('Private question')
  await expectHeld('Private question', String(backend.chatRequests().at(-1)?.code))
  await chat.button('Hide the chat').tap()
  await expect(chat.root).toBeHidden()

  await deposit.open('Bank card')
  await deposit.payByNewCard(TEST_CARDS.declined)
  await expectHeld(DECLINED)
  // The last four values are added here without passing through `expectHeld`. The phone loses its
  // first two characters, so `+15550100` is searched for as `5550100`.
  return [...traces, TEST_CARDS.declined, DEMO_CUSTOMER.fullName, DEMO_CUSTOMER.phone.slice(2), DEMO_CUSTOMER.password]
}

/**
 * Each key completes a test title, and each function takes the running app from the demo customer
 * to the second one.
 */
const HANDOVERS: Record<string, (page: Page, backend: Backend) => Promise<unknown>> = {
  async 'a logout'(page) {
    await callApp(page, (app) => app.user.logout())
    await callApp(page, (app, ben) => app.user.login(ben), BEN)
  },
  async 'the end of the session'(page, backend) {
    backend.closeSessions('OTHER')
    // Waits until the app itself has noticed the end of the session. A login before that would
    // repeat the case of a login over an open session.
    await expectLogin(page, '')
    await callApp(page, (app, ben) => app.user.login(ben), BEN)
  },
  'a login over the open session': (page) => callApp(page, (app, ben) => app.user.login(ben), BEN),
  async 'a session handed over from outside'(page, backend) {
    // Replaces the session in the browser only. The app is neither reloaded nor told, so it has to
    // learn of the new customer from an answer to `syncState`.
    await page.context().addCookies([{ ...backend.createSession(BEN.username), url: backend.origin }])
    // A refresh that meets the same one under way gets its answer.
    await expect(async () => {
      await callApp(page, (app) => app.syncState())
      expect(await callApp(page, (app) => app.user.getLogin())).not.toBe(DEMO_CUSTOMER.login)
    }).toPass({ intervals: [2000] })
  },
}

test.beforeEach(async ({ backend, logIn }) => {
  backend.patchRootSettings({ isNT: true })
  await logIn()
})

for (const [name, handOver] of Object.entries(HANDOVERS)) {
  test(`after ${name}, under slow answers, the app holds nothing of the last customer`, async ({ page, backend }) => {
    test.slow()
    const traces = await useEverything(page, backend)

    // Every store asks again, and these answers come when the customer has gone.
    const slowly = page.waitForRequest((request) => request.postData()?.includes('getUserData') ?? false)
    // The delay starts only now, so collecting the traces is not slowed, while the refresh and the
    // handover are.
    backend.addFault({ delay: 800 })
    await callApp(page, (app) => app.syncState())
    // Waits for the request to leave, not for its answer. The handover therefore begins while
    // answers for the previous customer can still be 800 ms away.
    await slowly
    await handOver(page, backend)
    await expectLogin(page, SECOND_CUSTOMER.login)
    backend.clearFaults()

    // Only a socket of the new session brings this, and the poll is half a minute away.
    await expect(async () => {
      backend.notify(news('Welcome, Ben'), BEN.username)
      expect(await searchApp(page, ['Welcome, Ben'])).not.toEqual({})
    }).toPass({ timeout: 15_000 })
    // Searches once, without polling, so a trace that is still there at this moment fails the
    // test.
    expect(await searchApp(page, traces)).toEqual({})
  })
}

test('after a logout only the login form and the key store of the phone know the customer', async ({
  page,
  context,
}) => {
  const { email, login, fullName, password } = DEMO_CUSTOMER
  // In the journeys the session's storage stands for the phone's key store, which biometric login reads.
  const keyStore = 'sessionStorage.key-store:[m-key]'
  // Drops the session that `beforeEach` made, so that the customer enters through the app's own
  // login.
  await context.clearCookies()
  await openApp(page, '/live')
  await callApp(page, (app, ada) => app.user.login(ada), { username: email, password })
  await expectLogin(page, login)
  await callApp(page, (app) => app.user.logout())

  // The login and the full name are searched for too. Their absence from the expected object means
  // that they must be found nowhere.
  await expect
    .poll(() => searchApp(page, [email, login, fullName, password]))
    .toEqual({ [email]: ['localStorage.deviceCustomerLogin', keyStore], [password]: [keyStore] })
})

for (const ending of ['a logout', 'a session that ended while the app was closed']) {
  test(`what an earlier run stored for a customer goes with ${ending}`, async ({ page, logIn }) => {
    const keys = ['tovu_token_edit_profile_fields', 'tovu_token_unlink_oauth', 'cryptoBonusSelection', 'taxAmount']
    await openApp(page)
    await expectLogin(page, DEMO_CUSTOMER.login)
    await page.evaluate((names) => names.forEach((key) => localStorage.setItem(key, 'Private value')), keys)
    // The values are written into a running app, so the reload is what makes them leftovers of an
    // earlier run.
    await page.reload()
    await expectStarted(page)
    await expectLogin(page, DEMO_CUSTOMER.login)
    // One find for each of the four keys shows that a start with the same customer keeps them.
    // Without this, the empty result at the end would prove nothing.
    expect((await searchApp(page, ['Private value']))['Private value']).toHaveLength(keys.length)

    if (ending === 'a logout') await callApp(page, (app) => app.user.logout())
    else await logIn(BEN.username).then(() => page.reload())

    await expect.poll(() => searchApp(page, ['Private value'])).toEqual({})
  })
}

test("a game's address cannot run a script in the app", async ({ page, backend }) => {
  const game = gamePage(page, backend)
  // Browsers ignore the leading space and the letter case of the scheme, so a plain comparison
  // with `javascript:` would not match this address. If it ran, it would mark the body of the
  // app's page, which the last check looks at.
  backend.setNextStarts({ gameUrl: ' JavaScript:void(parent.document.body.dataset.breached=1)//' })
  await openApp(page, gamePathOf(GAMES.slot))
  await game.button('Play').click()

  await expect(game.frame).toBeAttached()
  await expect(game.frame).not.toHaveAttribute('src')
  await expect(page.locator('body')).not.toHaveAttribute('data-breached')
})
