/*
 * Follows the event page from arrival to departure: preview, markets, goals, scrolling, similar
 * events, failed loads, notifications and accessibility. The tests steer the backend with faults,
 * shorter poll intervals and changes to an event, then wait for the page to catch up by polling.
 * Locators come from the shared event page helper. Where history matters, the order of navigation
 * at the start of a test decides what the steps back must find.
 */
import { EVENTS } from '@backend/line/fixtures'
import { slipSheet } from '../slip/slipSheet'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { EVENT_REQUEST, eventPage, FAST_POLLS } from './eventPage'
import { expectAccessible } from '../support/expectAccessible'

const { live, secondLive, prematch } = EVENTS

test('from a list the preview shows at once, then all markets, a goal and a bet', async ({ page, backend }) => {
  const { headline, market } = eventPage(page)
  const slip = slipSheet(page)
  backend.patchSiteConfig(FAST_POLLS)
  // While the event request is held, whatever the headline shows can only come from what the
  // application already has from the list.
  backend.addFault({ path: EVENT_REQUEST, hold: true })
  await slip.openLivePage()
  await page.getByRole('link', { name: live.home }).first().tap()

  await expect(headline).toContainText(live.away)
  await expect(headline).toContainText('2:1')
  await expect(market('Correct score')).toBeHidden()

  // Clearing the fault lets new requests through, and the release frees those already waiting; the
  // markets need an answer from either.
  backend.clearFaults()
  backend.release()
  await expect(market('Correct score')).toBeVisible()
  await expect(page).toHaveTitle(`${live.name}: odds | Mirk`)

  backend.scoreGoal(live.id)
  // The filter leaves out hidden copies of the word, since a locator that matches several elements
  // fails the check.
  await expect(headline.getByText('Goal', { exact: true }).filter({ visible: true })).toBeVisible()
  await expect(headline).toContainText('3:1')

  await market('Match result').getByRole('button', { name: live.away }).tap()
  // Passing an array makes the number of rows part of the check: exactly one, naming the away
  // team.
  await expect(slip.rows).toHaveText([new RegExp(live.away)])
})

test('a stale address is corrected, the headline pins, and a similar event replaces everything', async ({ page }) => {
  const { topBar, headline, similar, market, scrollTo } = eventPage(page)
  // Gives the history an entry before the event, which the last step back has to reach.
  await openApp(page, '/about')
  await page.goto(`/#${live.path}-of-old`)
  // The closing $ demands that the "-of-old" ending is gone from the address, not merely that the
  // right path occurs in it.
  await expect(page).toHaveURL(new RegExp(`${live.path}$`))
  await expect(market('Correct score')).toBeVisible()

  await scrollTo(500)
  await expect(topBar.getByRole('paragraph')).toHaveText(`${live.home} • ${live.away}`)
  await expect(headline.getByRole('strong')).toHaveText('2:1')
  // Nothing of the markets lies over the pinned line.
  await headline.getByText('2nd half').filter({ visible: true }).tap({ trial: true })
  await scrollTo(0)
  await expect(topBar.getByRole('button', { name: 'Score' })).toBeVisible()
  await expect(topBar.getByRole('paragraph')).toBeHidden()

  await similar.scrollIntoViewIfNeeded()
  await expect(similar.getByRole('link', { name: secondLive.home }).first()).toBeVisible()
  // The event on display must not be offered as similar to itself.
  await expect(similar.locator(`[href$="${live.path}"]`)).toHaveCount(0)
  await similar.locator(`[href$="${secondLive.path}"]`).first().tap()

  await expect(headline.getByText(secondLive.home).filter({ visible: true })).toBeInViewport()
  await expect(headline).not.toContainText(live.home)
  await expect(market('Match result').getByRole('button', { name: secondLive.home })).toBeVisible()
  await expect(page).toHaveTitle(`${secondLive.name}: odds | Mirk`)

  // The stale address is not in the history.
  await page.goBack()
  await expect(headline).toContainText(live.home)
  // Had the correction added an entry of its own, this step would land on the stale address and
  // not on the about page.
  await page.goBack()
  await expect(page).toHaveURL(/#\/about$/)
  await expect(page).not.toHaveTitle(/odds \| Mirk/)
})

test('a first load that fails says so and is made again, and leaving ends the requests', async ({ page, backend }) => {
  const count = (path: string) => backend.requests().filter((request) => request.path.startsWith(path)).length
  backend.patchSiteConfig({ sportEvents: { sportLineUpdateInterval: 1, sportLineLiveUpdateInterval: 500 } })
  backend.addFault({ path: EVENT_REQUEST, status: 500, times: 3 })
  await openApp(page, live.path)

  await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible()
  // The button is not tapped: the markets arrive through a request the page makes by itself once
  // the three failures are used up.
  await expect(eventPage(page).market('Match result')).toBeVisible()

  await page.goto('/#/live')
  await expect(eventPage(page).headline).toBeHidden()
  // The live page's own polls measure the time.
  const awaitPolls = async (polls: number) => {
    // The target is relative to the requests made so far: with 7 on record and 5 polls wanted, it
    // waits for at least 12.
    const target = count('/api-2/betline/changes') + polls
    await expect.poll(() => count('/api-2/betline/changes')).toBeGreaterThanOrEqual(target)
  }
  // One poll of the live page passes before the count is taken, so that event requests still under
  // way at the moment of leaving are not mistaken for new ones.
  await awaitPolls(1)
  const ofEventPage = () => count(EVENT_REQUEST) + count('/api-2/betline/related')
  const before = ofEventPage()
  await awaitPolls(5)
  expect(ofEventPage()).toBe(before)
})

test('a customer follows and stars a coming match', async ({ page, backend, logIn, supplyPlugins }) => {
  const { topBar } = eventPage(page)
  const bell = topBar.getByRole('button', { name: 'Notify me about this event' })
  await supplyPlugins(() => ({
    pushMessaging: {
      getInstallationId: async () => 'id',
      // The stub runs in the browser and cannot see the test's variables. Session storage lets the
      // test grant permission between two taps, and the grant outlasts the reload further down.
      hasPermission: async () => sessionStorage.getItem('is-push-allowed') !== null,
      getToken: async () => 'token',
      onTokenRefresh() {},
      onMessageReceived() {},
      onMessageTapped() {},
      requestPermission: async () => sessionStorage.getItem('is-push-allowed') !== null,
    },
  }))
  await logIn()
  await openApp(page, prematch.path)

  await bell.tap()
  await expect(topBar.getByRole('status')).toContainText('Allow notifications')
  await page.evaluate(() => sessionStorage.setItem('is-push-allowed', 'yes'))
  // The first tap merely asked for permission; this one finds it granted and subscribes.
  await bell.tap()
  await topBar.getByRole('button', { name: 'Favourite event' }).tap()
  // The object may have other fields, but both lists must hold this one id and nothing else.
  await expect.poll(() => backend.favoritesOf()).toMatchObject({ subscriptions: [prematch.id], events: [prematch.id] })

  await page.reload()
  // After the reload the pressed state can no longer come from the page's memory.
  await expect(bell).toHaveAttribute('aria-pressed', 'true')
  await bell.tap()
  await expect.poll(() => backend.favoritesOf().subscriptions).toEqual([])

  // Without a page to go back to, the arrow leads to the league.
  await topBar.getByRole('button', { name: 'Back' }).tap()
  await expect(page).toHaveURL(/\/\d+-coastal-cup$/)
})

test('the top bar and the headline are accessible', async ({ page }) => {
  for (const event of [live, EVENTS.tennis, EVENTS.outright]) {
    await openApp(page, event.path)
    // Waiting for the title keeps the check from running on the previous event's page, which the
    // loop has just left.
    await expect(page).toHaveTitle(`${event.name}: odds | Mirk`)
    await expectAccessible(page, { within: ['header', '#eventHeaderChangeBlock'] })
  }
})
