/*
 * Checks how messages reach a customer and what becomes of them: the list behind the bell, snack
 * bars and dialogs, offers that run out, and a bonus kept for the next start. Messages are planted
 * in the backend, which delivers them by socket, by poll or at the next load, and its records show
 * whether they were read or clicked. Tests that send to a running app first wait for its
 * subscription. Where time matters, the page's clock is installed before the app is opened and
 * then moved by hand.
 */
import type { Page } from '@playwright/test'
import { AppBonusTriggerSource, ButtonAction, DisplayType, FrontNotificationType } from '@/api/enums/notifications'
import { VideoVerificationStatus } from '@/api/enums/verification'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import type { Backend } from '@backend/startBackend'
import { fomoOffer, news } from '@testing/notifications/sampleNotifications'
import { expectAccessible } from '../support/expectAccessible'
import { expectStarted, openApp } from '../support/openApp'
import { expect, test } from '../support/test'

/**
 * Matches the start of the name only, since the name grows by a count while something is unread,
 * as in "Notifications, 2 unread".
 */
const bell = (page: Page) => page.getByRole('banner').getByRole('link', { name: /^Notifications/ })
const rows = (page: Page) => page.getByRole('main').getByRole('listitem')
const snackbar = (page: Page) => page.locator('.snack-bar')
const dialog = (page: Page) => page.getByRole('dialog')
const closeSnackbar = (page: Page) => snackbar(page).getByRole('button', { name: 'Close' }).tap()

/**
 * A message sent before the subscription exists would not come by socket, so the tests wait here
 * first. After a reload the page has a new socket, and the wait is needed again.
 */
const expectListening = (backend: Backend) =>
  expect.poll(() => backend.sockets().flatMap(({ subscriptions }) => subscriptions)).toContain('onFrontNotification')

async function reload(page: Page) {
  await page.reload()
  await expectStarted(page)
}

async function logOut(page: Page) {
  // Changing only the hash keeps the app running, so whatever it holds in memory is still there
  // when the logout has to clear it.
  await page.evaluate(() => (location.hash = '#/profile'))
  await page.getByRole('main').getByRole('button', { name: 'Log out' }).tap()
  await expect(page.getByRole('button', { name: 'Log in' }).first()).toBeVisible()
}

test('a customer reads both new messages and deletes one, and the dot stays gone', async ({ page, loginPage }) => {
  await openApp(page, '/live')
  await loginPage.logIn()
  await expect(bell(page)).toHaveAccessibleName('Notifications, 2 unread')
  await expect(page.locator('.bell__dot')).toBeVisible()
  await bell(page).tap()
  await expect(rows(page)).toContainText(['Football under the lights', 'Keep your account safe', 'Welcome to Mirk'])
  await expect(rows(page).getByRole('img', { name: 'Unread' })).toHaveCount(2)
  await expectAccessible(page, { within: ['main'] })

  await rows(page).nth(1).tap()
  await expect(page.getByRole('article')).toContainText('We never ask for your password.')
  await page.getByRole('button', { name: 'Delete' }).tap()
  await dialog(page).getByRole('button', { name: 'Delete' }).tap()
  await expect(rows(page)).toContainText(['Football under the lights', 'Welcome to Mirk'])

  await rows(page).first().tap()
  await expectAccessible(page, { within: ['main'] })
  await page.getByRole('article').getByRole('button', { name: 'Open' }).tap()
  await expect(page).toHaveURL(/#\/live/)
  // The name without a number means that both messages count as read: one was opened and deleted,
  // the other opened here.
  await expect(bell(page)).toHaveAccessibleName('Notifications')

  await reload(page)
  await bell(page).tap()
  // A list given to `toContainText` tolerates further rows. This exact count is what shows that
  // the deleted message does not come back from the server.
  await expect(rows(page)).toHaveCount(2)
  await expect(page.getByRole('img', { name: 'Unread' })).toHaveCount(0)
  await page.goBack()
  await expect(bell(page)).toHaveAccessibleName('Notifications')
})

test('a message opens by its address and runs no script; a failed load is not taken for a missing one', async ({
  page,
  backend,
  logIn,
  allowProblems,
}) => {
  allowProblems(/REFUSED|No\./)
  // Should any of the three places that carry this script run it, the page gets a global named
  // `isBreached`, which is looked for at the end.
  const trap = 'window.isBreached = true'
  const id = backend.sendOperatorMessage({
    title: 'Trap',
    message: `<img src="data:," onerror="${trap}" alt=""><a href="javascript:${trap}">Tap me</a>`,
    linkUrl: `javascript:${trap}`,
  })
  // The fault is set before the app is opened, so the very first load of the messages fails. It
  // has to be cleared before "Try again" is tapped, or the retry would meet it too.
  backend.addFault({ operation: 'getCustomerNotifications', error: { errorCode: 'REFUSED', message: 'No.' } })
  await logIn()
  await openApp(page, `/notifications/operator/${id}`)
  await expect(page.getByText('This could not be loaded')).toBeVisible()
  backend.clearFaults()
  await page.getByRole('button', { name: 'Try again' }).tap()
  await page.getByText('Tap me').tap()
  // An address that begins with "javascript:" must not become a button. The article of an ordinary
  // message does offer one.
  await expect(page.getByRole('article').getByRole('button')).toHaveCount(0)
  expect(await page.evaluate(() => 'isBreached' in window)).toBe(false)

  // The same id under another kind matches no message. Unlike the failed load above, this leads
  // back to the list, which holds the usual three messages and the one sent here.
  await page.evaluate((hash) => (location.hash = hash), `#/notifications/alcr/${id}`)
  await expect(page).toHaveURL(/#\/notifications$/)
  await expect(rows(page)).toHaveCount(4)
})

test('notifications by socket and by poll show once each, and the next customer sees none', async ({
  page,
  backend,
  logIn,
  loginPage,
}) => {
  await page.clock.install()
  await logIn()
  await openApp(page, '/live')
  await expectListening(backend)
  backend.notify(news('By socket', { displayType: DisplayType.SNACKBAR }))
  backend.notify({
    type: FrontNotificationType.VIDEO_VERIFICATION,
    status: VideoVerificationStatus.PASSED,
    message: 'Done',
  })
  // Two messages were sent but only one is on screen, so the second waits its turn. Closing
  // exactly two and finding none later shows that neither is repeated.
  await expect(snackbar(page)).toHaveCount(1)
  for (let closed = 0; closed < 2; closed += 1) await closeSnackbar(page)

  // New sockets are refused before the open ones are dropped. In the reverse order the app could
  // connect again in between, and the message would not have to come by poll.
  backend.refuseSockets()
  backend.dropSockets()
  const id = backend.notify(
    news('By poll', { displayType: DisplayType.PUSH, ctaButtonLink: '/bets', ctaButtonText: 'Bet' }),
  )
  // Each try moves the clock by another 30 seconds. Repeating it spares the test from knowing when
  // the app notices the lost socket and when its next poll is due.
  await expect(async () => {
    await page.clock.fastForward(30_000)
    await expect(dialog(page)).toContainText('By poll', { timeout: 2000 })
  }).toPass()
  await dialog(page).getByRole('button', { name: 'Bet' }).tap()
  await expect(page).toHaveURL(/#\/bets/)
  // The backend lists the newest notification first, so index 0 is the one just sent. Using its
  // button marks it both as read and as clicked.
  await expect.poll(() => backend.notificationsOf()[0]).toMatchObject({ id, isRead: true, isClicked: true })

  backend.refuseSockets(false)
  backend.notify(news('Left open', { displayType: DisplayType.SNACKBAR, restrictedRoutes: ['profile'] }))
  await reload(page)
  await expect(snackbar(page)).toContainText('Left open')
  // The polled message was answered before the reload, so it must not open a second time.
  await expect(dialog(page)).toHaveCount(0)
  await page.getByRole('navigation').getByRole('link', { name: 'Profile' }).tap()
  await expect(page.getByRole('main').getByRole('button', { name: /Notifications/ })).toContainText('3')
  // The message is still open but restricted on the profile, so it hides there. It is never
  // closed, which makes it the one that could leak to the next customer.
  await expect(snackbar(page)).toHaveCount(0)

  await logOut(page)
  await loginPage.logIn(SECOND_CUSTOMER)
  await bell(page).tap()
  await expect(page.getByText('No notifications yet')).toBeVisible()
  await expect(snackbar(page)).toHaveCount(0)
})

test('the page scrolls clear of a message that stays, and one that goes by itself changes nothing', async ({
  page,
  backend,
  logIn,
}) => {
  const getPageHeight = () => page.evaluate(() => document.documentElement.scrollHeight)
  await logIn()
  await openApp(page, '/promo/sport/kick-off-bonus')
  await expect(page.getByRole('button', { name: 'Take part' })).toBeVisible()
  await expectListening(backend)
  // The height is measured before any message is shown, to have something to compare with.
  const height = await getPageHeight()
  const shown = { displayType: DisplayType.SNACKBAR }
  // This message closes by itself, so the page must not grow for it. The text is awaited first, so
  // the height is measured while the message is on screen.
  backend.notify(news('Short', { ...shown, isAutoCloseEnabled: true, autoClosePeriod: 600 }))
  await expect(snackbar(page)).toContainText('Short')
  expect(await getPageHeight()).toBe(height)
  await closeSnackbar(page)

  backend.notify(news('Stays', shown))
  await expect(snackbar(page)).toContainText('Stays')
  await page.evaluate(() => scrollTo(0, document.documentElement.scrollHeight))
  const [content, notice] = await Promise.all([page.getByRole('main').boundingBox(), snackbar(page).boundingBox()])
  // After scrolling to the end, the lower edge of the content must lie at or above the top of the
  // message. Content at -200 with a height of 900 ends at 700 and would clear a message that
  // begins at 710.
  expect(content!.y + content!.height).toBeLessThanOrEqual(notice!.y)
})

test('a FOMO offer counts down and runs out; one without a promotion, and a cashback notice, lead to the bonuses', async ({
  page,
  backend,
  logIn,
}) => {
  await page.clock.install()
  await logIn()
  await openApp(page, '/live')
  await expectListening(backend)
  // 150 seconds are 2:30. The pattern accepts 02:00 to 02:39, which leaves room for the time the
  // page takes to show the timer.
  backend.notify(fomoOffer({ availableBefore: Date.now() + 150_000 }))
  await expect(snackbar(page).getByRole('timer')).toHaveText(/^Ends in 02:[0-3]\d$/)
  const headerButton = page.getByRole('banner').getByRole('button', { name: 'A bonus is waiting' })
  await expect(headerButton).toBeVisible()
  // The app sets its clock by the server's.
  backend.playLine(150_000)
  // The page's clock has to move by the same 150 seconds as the backend's, so that both agree that
  // the offer is over.
  await page.clock.fastForward(150_000)
  await expect(snackbar(page)).toHaveCount(0)
  await expect(headerButton).toHaveCount(0)
  await expect.poll(() => backend.notificationsOf()[0]?.isRead).toBe(true)

  const cashback = news('Cashback', { displayType: DisplayType.SNACKBAR, buttonAction: ButtonAction.CLAIM_CASHBACK })

  for (const [notification, name] of [
    [cashback, 'Claim cashback'],
    [fomoOffer(), 'See the bonus'],
  ] as const) {
    const id = backend.notify(notification)
    await snackbar(page).getByRole('button', { name }).tap()
    await expect(page).toHaveURL(/bonuses/)
    // The id makes sure that this round's message was marked, and not the one from the round
    // before.
    await expect.poll(() => backend.notificationsOf()[0]).toMatchObject({ id, isRead: true, isClicked: true })
    // The next round has to start away from the bonuses, or its check of the address would pass
    // before the tap had any effect.
    await page.evaluate(() => (location.hash = '#/live'))
  }
})

test("a deposit's app bonus waits for the next start, holds snack bars back, and goes with a logout", async ({
  page,
  backend,
  logIn,
}) => {
  const saved = () => page.evaluate(() => localStorage.getItem('appBonusPostponedMessage'))
  const grant = (title: string) =>
    backend.notify({
      type: FrontNotificationType.APP_BONUS_CREATED,
      payload: { title, triggerSource: AppBonusTriggerSource.DEPOSIT },
    })
  // Granted before the login, so that the bonus is already waiting when the app starts.
  grant('20 free spins')
  await logIn()
  await openApp(page, '/live')
  // The bonus is awaited in storage first. Only then does the missing dialog show that it was put
  // off, and not merely that it had yet to arrive.
  await expect.poll(saved).toContain('20 free spins')
  await expect(dialog(page)).toHaveCount(0)

  backend.notify(news('Patient', { displayType: DisplayType.SNACKBAR }))
  await reload(page)
  await expect(dialog(page)).toContainText('20 free spins')
  // The dialog is awaited before this check, so the snack bar is absent because it is held back.
  // It appears once the dialog is closed.
  await expect(snackbar(page)).toHaveCount(0)
  await dialog(page).getByText('Close').tap()
  await closeSnackbar(page)
  expect(await saved()).toBeNull()

  await expectListening(backend)
  grant('A free bet')
  await expect.poll(saved).toContain('A free bet')
  // This time there is no restart between the grant and the logout, so the bonus is still stored
  // and has to be removed by the logout itself.
  await logOut(page)
  expect(await saved()).toBeNull()
})

test('the rewards button loads its widget, and the token is renewed', async ({ page, backend, logIn }) => {
  const scriptUrl = 'https://rewards.test/widget.js'
  const widget = `document.body.dataset.rewardsOf = 'nobody'
  document.addEventListener('click', ({ target }) => {
    if (target.closest('.fast-track-rewards-toggle')) document.body.dataset.rewardsOf = fastTrackRewards.brandName
  })`
  const readSid = () => page.evaluate(() => globalThis.fastTrackRewards?.sid)
  // The script is answered by the test itself, so nothing is fetched from outside. The route must
  // exist before the app is opened and asks for it.
  await page.route(scriptUrl, (route) => route.fulfill({ contentType: 'text/javascript', body: widget }))
  backend.patchSiteConfig({
    fastTrack: { rewardsEnabled: true, brandName: 'mirk', baseUrl: 'https://rewards.test', scriptUrl },
  })
  await page.clock.install()
  await logIn()
  await openApp(page, '/live')
  await expect(page.locator('body')).toHaveAttribute('data-rewards-of', 'nobody')

  await page.getByRole('banner').getByRole('button', { name: 'Rewards' }).tap()
  await expect(page.locator('body')).toHaveAttribute('data-rewards-of', 'mirk')
  const first = await readSid()
  expect(backend.inputsOf('getFastTrackJwt')).toHaveLength(1)
  // The clock moves one second past five minutes. A changed `sid` then shows that a new token has
  // replaced the first without another tap or a reload.
  await page.clock.fastForward(301_000)
  await expect.poll(readSid).not.toBe(first)
})
