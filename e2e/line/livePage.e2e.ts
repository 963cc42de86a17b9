/*
 * Checks the live and cyber-sport pages against a back end that changes while they are open:
 * prices move, events end, servers fail. The page learns of this by polling, and every test starts
 * with short intervals so that a change shows within the time an assertion waits. Where a test
 * must prove which request brought a value, it slows or holds the other source. Settings are
 * patched before a page is opened or reloaded, while changes to the line are made on an open page.
 */
import type { Page } from '@playwright/test'
import { SportsbookUIVersion } from '@/api/enums/settings'
import { EVENTS, leaguePathOf, LEAGUES, SELECTIONS } from '@backend/line/fixtures'
import { slipSheet } from '../slip/slipSheet'
import { callApp, openApp } from '../support/openApp'
import { openSideMenu } from '../support/sideMenu'
import { expect, test } from '../support/test'
import { filterTab, openList, pollQuickly, rowOf, rowsOf, waitForPolls } from './linePage'
import { expectAccessible } from '../support/expectAccessible'

const LIVE_CHANGES = '/api-2/betline/changes/inplay'

const leagueTitle = (page: Page) =>
  page.getByRole('button', { name: `${LEAGUES.premier.region} ${LEAGUES.premier.name}` })

// Runs before the body of each test, so a test that needs a slow poll can patch the interval
// again.
test.beforeEach(({ backend }) => pollQuickly(backend))

test('the live page shows scores, odds and a banner, asks for changes, and moves a price in place', async ({
  page,
  backend,
}) => {
  // Waits from before the page is opened, as the first answer could otherwise be missed.
  const firstAnswer = page.waitForResponse(/\/betline\/\w+\/inplay/)
  await openList(page, '/live')
  const { vtag } = await (await firstAnswer).json()

  await expect(filterTab(page, 'All')).toHaveAttribute('aria-current', 'page')
  await expect(leagueTitle(page)).toBeVisible()
  await expect(rowOf(page, EVENTS.live).locator('a').first()).toHaveText(/Harbour City.*Aldwick Rovers.*2.*1/s)
  await expect(page.locator('[data-test-el="league-headline-market-label"]').nth(1)).toHaveText('X')
  await expect(page.getByText('The arena never sleeps')).toBeVisible()
  // The poll has to send back the `vtag` of the first list, so that the server can answer with
  // what has changed since.
  await expect
    .poll(() => backend.requests().filter(({ path, query }) => path === LIVE_CHANGES && query.vtag === vtag))
    .not.toEqual([])

  // Matched by the start of the name, because the price at its end is about to change.
  const runner = rowOf(page, EVENTS.live).getByRole('button', { name: new RegExp(`^${EVENTS.live.home}`) })
  await runner.tap()
  await expect(runner).toHaveAttribute('aria-pressed', 'true')
  await expect(page).toHaveURL(/#\/live$/)

  // Holds on to the element itself, where a locator would also accept a new button in its place.
  // If the button were replaced, `isConnected` would be false and the check for 1.55 would fail.
  const button = await runner.elementHandle()
  backend.setPrice(SELECTIONS.liveHome, 1.55)
  // The mark for a rising price has to appear and then go again by itself.
  await expect(runner).toHaveClass(/runner--up/)
  await expect(runner).not.toHaveClass(/runner--up/)
  expect(await button?.evaluate((element) => element.isConnected && element.textContent)).toContain('1.55')

  await expectAccessible(page, { within: ['main'], isSeriousOnly: true })

  await slipSheet(page).close()
  // A tap on the team name opens the event, while the tap on the price above left the address
  // alone.
  await rowOf(page, EVENTS.live).getByText(EVENTS.live.away).tap()
  await expect(page).toHaveURL(new RegExp(`${EVENTS.live.path}$`))
})

test("a selection in the slip follows the line's polls, also after a reload", async ({ page, backend, logIn }) => {
  // The slip's own poll never comes, so whatever it learns is from the line.
  backend.patchSiteConfig({ sportLine: { slipEventsUpdateInterval: 600_000 } })
  const slip = slipSheet(page)
  await logIn()
  await slip.openLivePage()
  await slip.fill(EVENTS.live.home)
  await expect(slip.placeButton).toBeEnabled()

  backend.setPrice(SELECTIONS.liveHome, 1.55)
  await expect(slip.rows).toContainText(['1.55'])

  // Waits for the slip's own request after the reload before the price moves. The answer still
  // carries 1.55, so the 1.70 that follows can only come from the line.
  const restored = page.waitForResponse((response) => !!response.request().postData()?.includes('getBatchSlipInfo'))
  await page.reload()
  await restored
  backend.setPrice(SELECTIONS.liveHome, 1.7)
  await expect(slip.runner(EVENTS.live.home)).toContainText('1.70')
  await slip.tab.tap()
  await expect(slip.rows).toContainText(['1.70'])

  backend.suspendRunner(SELECTIONS.liveHome)
  await expect(slip.rows).toContainText(['Paused'])
  // The second argument lifts the pause, and the price from before has to return.
  backend.suspendRunner(SELECTIONS.liveHome, false)
  await expect(slip.rows).toContainText(['1.70'])
})

test('the link to the live page reopens the chosen sport, and a sport without events is left', async ({
  page,
  backend,
}) => {
  backend.patchSiteConfig({ sportEvents: { sportLinePrematchUpdateInterval: 500 } })
  const groups = backend.bannerGroups()
  // Ties every banner to handball, so that the banner looked for further down belongs to the page
  // of that sport.
  for (const banner of groups.flatMap(({ banners }) => banners)) banner.customLocationId = 'handball'
  backend.setBannerGroups(groups)
  await openList(page, '/live')
  await filterTab(page, 'Handball').tap()
  await expect(page).toHaveURL(/#\/live\/handball$/)
  await expect(rowsOf(page)).toContainText([EVENTS.onlyLiveOfSport.home])
  // The list of a sport does not end with its live events: coming ones follow, which matters when
  // the live one is over.
  await expect(rowsOf(page).last()).toHaveAttribute('data-test-attr-prematch', 'true')

  // More than one navigation can hold a link of this name, and the last match is the one used
  // here.
  const tab = (name: string) => page.getByRole('navigation').getByRole('link', { name, exact: true }).last()
  await tab('Home').tap()
  await expect(page.getByRole('region', { name: 'Highlights' })).toBeVisible()
  await expect(page).toHaveURL(/#\/$/)
  await tab('Live').tap()
  await expect(page).toHaveURL(/#\/live\/handball$/)

  await page.goto('/#/cybersport')
  await expect(rowOf(page, EVENTS.esports)).toBeVisible()
  await (await openSideMenu(page)).getByText('Live', { exact: true }).tap()
  await expect(page).toHaveURL(/#\/live\/handball$/)

  // Goes in two steps. Without its live event the sport still has coming ones, so the page and its
  // banner stay. Only when the rest of the league has ended too does the page fall back to
  // `/live`, and the tab goes.
  backend.endEvent(EVENTS.onlyLiveOfSport.id)
  await expect(rowsOf(page).first()).toHaveAttribute('data-test-attr-prematch', 'true')
  await expect(page.getByText('The arena never sleeps')).toBeVisible()
  for (const { id } of backend.eventsOfLeague(LEAGUES.handball.id)) backend.endEvent(id)
  await expect(page).toHaveURL(/#\/live$/)
  await expect(filterTab(page, 'Handball')).toHaveCount(0)

  // A sport that does not exist and the favourites of a guest without stars are treated alike:
  // both lead to `/live`.
  for (const unknown of ['quidditch', 'favorite']) {
    await page.goto(`/#/live/${unknown}`)
    await expect(page).toHaveURL(/#\/live$/)
  }
})

test('tabs fade into each other, and the streams tab can be opened by its address', async ({ page, backend }) => {
  backend.patchSiteConfig({ sportLine: { filterTransitionFadeEffectEnabled: true } })
  backend.setStream(EVENTS.secondLive.id)
  // Delays the answer about the streams by a second, once, so the tab is opened by its address
  // before that answer is there. The page must wait and not leave the tab.
  backend.addFault({ operation: 'getCustomerStreams', delay: 1000, times: 1 })
  await openList(page, '/live/stream')
  await expect(rowOf(page, EVENTS.live)).toBeVisible()
  await expect(rowOf(page, EVENTS.secondLive)).toHaveCount(0)
  await expect(page).toHaveURL(/#\/live\/stream$/)

  await filterTab(page, 'Tennis').tap()
  // Sets, the games of the current set, and the points of the current game.
  await expect(rowOf(page, EVENTS.tennis).locator('a').first()).toHaveText(/Ines Varga(\D*\d){6}/)
  await expect(rowOf(page, EVENTS.live)).toHaveCount(0)
  // Tap and check are repeated together, so a tap that has no effect during the fade is made
  // again. The limit of 2000 ms ends a failed attempt soon enough for another.
  await expect(async () => {
    await filterTab(page, 'Football').tap()
    await expect(rowOf(page, EVENTS.live)).toBeVisible({ timeout: 2000 })
  }).toPass()
})

/**
 * Expects an open live page with nothing folded. It unfolds the league and the sport again at the
 * end, because folds outlast a reload and the next run needs the row in sight.
 */
async function checkColumnAndFolds(page: Page) {
  const row = rowOf(page, EVENTS.live)
  const dropDown = page.locator('[data-test-el="markets-dropdown-button"]').first()
  // Leaves out items that are in the document but not shown, so a count of 0 means that the menu
  // is closed.
  const options = page.locator('[data-test-el="markets-dropdown-item"]').filter({ visible: true })

  await dropDown.tap()
  await options.filter({ hasText: 'Total' }).tap()
  await expect(row.getByRole('button', { name: /^Over/ })).toBeVisible()
  await expect(page.locator('[data-test-el="league-headline-market-label"]').first()).toHaveText('Over')
  await dropDown.tap()
  await expect(options.first()).toBeVisible()
  // A scroll of 20 pixels is enough to close the menu.
  await page.evaluate(() => window.scrollBy(0, 20))
  await expect(options).toHaveCount(0)

  const league = leagueTitle(page)
  const sport = page.getByRole('button', { name: 'Football', exact: true })
  // Folds the league first and then the sport around it. After the reload the sport is opened
  // alone, and the league inside has to be folded still, so the two are remembered separately.
  await league.tap()
  await expect(row).toBeHidden()
  await sport.tap()
  await expect(page.getByText('24 events')).toBeVisible()
  // With 24 events folded away, the next block has to move up into view, which a virtual list must
  // work out anew.
  await expect(rowOf(page, EVENTS.tennis)).toBeInViewport()

  await page.reload()
  await expect(page.getByText('24 events')).toBeVisible()
  await sport.tap()
  await expect(league).toHaveAttribute('aria-expanded', 'false')
  await league.tap()
  await expect(row).toBeVisible()
}

test('a block keeps its column and its folds, with a virtual list and without', async ({ page, backend }) => {
  for (const virtualListEnabled of [true, false]) {
    await test.step(`virtual list: ${virtualListEnabled}`, async () => {
      backend.patchSiteConfig({ sportLine: { virtualListEnabled } })
      // Leaves the app, so that `openList` loads the document again and the patched setting is
      // read. A new hash alone would not load it.
      await page.goto('about:blank')
      await openList(page, '/live')
      await checkColumnAndFolds(page)
    })
  }
})

test('a starred event is in the favourites tab, which is left with the last star', async ({ page, logIn }) => {
  await logIn()
  await openList(page, '/live')
  // The tab exists only while something is starred, so it is looked for before the first star and
  // after the last.
  await expect(filterTab(page, 'Favourites')).toHaveCount(0)
  const star = rowOf(page, EVENTS.live).getByRole('button', { name: 'Favourite event' })

  await star.tap()
  await filterTab(page, 'Favourites').tap()
  await expect(rowsOf(page)).toHaveText([/Harbour City/])
  // The reload shows that the tab can also be the first page to open, before the favourites have
  // been used in this visit.
  await page.reload()
  await expect(rowsOf(page)).toHaveText([/Harbour City/])
  await expect(page).toHaveURL(/#\/live\/favorite$/)

  await star.tap()
  await expect(page).toHaveURL(/#\/live$/)
  await expect(filterTab(page, 'Favourites')).toHaveCount(0)
})

test("a guest's stars are saved by the login, and go with the logout", async ({ page, backend, loginPage }) => {
  backend.patchRootSettings({ isNT: true })
  await openList(page, '/live')
  // A guest who stars a league is sent to the login. The test goes back without logging in, and
  // the star still has to be saved later, together with that of the tennis event.
  await page.getByRole('button', { name: 'Favourite league' }).first().tap()
  await expect(page).toHaveURL(/#\/login/)
  await page.goBack()
  await filterTab(page, 'Tennis').tap()
  await rowOf(page, EVENTS.tennis).getByRole('button', { name: 'Favourite event' }).tap()

  await loginPage.logIn()
  // Polled, because the stars are sent to the server after the login and not as part of it. Each
  // list must hold exactly one id.
  await expect
    .poll(() => backend.favoritesOf())
    .toMatchObject({ events: [EVENTS.tennis.id], leagues: [LEAGUES.premier.id] })
  await filterTab(page, 'Favourites').tap()
  await expect(rowOf(page, EVENTS.live)).toBeVisible()
  // The favourites now span two sports. The live football match is there through its league, and
  // this tab narrows the list to the tennis event.
  await page.getByRole('tab', { name: LEAGUES.tennis.region }).tap()
  await expect(rowsOf(page)).toHaveText([/Elena Marsh/])

  await callApp(page, (app) => app.user.logout())
  await page.goto('/#/live')
  // Waits for the list first, as a page with no rows would also have no pressed stars.
  await expect(rowOf(page, EVENTS.live)).toBeVisible()
  await expect(page.getByRole('button', { name: /^Favourite/, pressed: true })).toHaveCount(0)
})

test('American odds are asked for and shown from the start once they are chosen', async ({ page, backend }) => {
  // The American form of 1.42: below 2.00 it is -100 divided by the price less one, so -100 / 0.42
  // gives about -238.
  const price = page.getByRole('button', { name: `${EVENTS.live.home}, -238` })
  await openList(page, '/live')
  await page.goto('/#/odds')
  await page.getByRole('radio', { name: 'American' }).tap()
  await expect(price).toBeVisible()

  // Marks where the requests of the first visit end. The first list after the reload has to ask
  // for American odds already, and not load decimal ones before.
  const earlier = backend.requests().length
  await page.reload()
  await expect(price).toBeVisible()
  const firstList = backend
    .requests()
    .slice(earlier)
    .find(({ path }) => path.includes('/inplay'))
  expect(firstList?.query.flags).toContain('AMERICAN_ODDS_TYPE')
})

test('the list outlasts a new catalogue tag, a corrupt event and a stopped server', async ({ page, backend }) => {
  backend.patchStartupSettings({ MIRK_BACKUP: 'false' })
  await openList(page, '/live')

  backend.changeCatalogTag()
  backend.setPrice(SELECTIONS.liveHome, 1.6)
  await expect(page.getByRole('button', { name: `${EVENTS.live.home}, 1.60` })).toBeVisible()
  // Counts from the start of the test, so the new tag may lead to one request and not to one with
  // each poll.
  expect(backend.requests().filter(({ path }) => path === '/api-2/betline/ctag')).toHaveLength(1)

  // Only the broken event may drop out, and its neighbour has to stay in the list.
  backend.corruptEvent(EVENTS.live.id)
  await expect(rowOf(page, EVENTS.live)).toHaveCount(0)
  await expect(rowOf(page, EVENTS.secondLive)).toBeVisible()

  backend.addFault({ drop: 'before' })
  // Waits until a poll has really failed. Before that, the list would be there in any case.
  await page.waitForEvent('requestfailed', (request) => request.url().includes(LIVE_CHANGES))
  await expect(rowOf(page, EVENTS.secondLive)).toBeVisible()
  backend.clearFaults()
  backend.setPrice(SELECTIONS.secondLiveHome, 2.5)
  // Two good polls show that the page has taken up polling again by itself, without a reload or a
  // tap.
  await waitForPolls(page)
  await expect(page.getByRole('button', { name: `${EVENTS.secondLive.home}, 2.50` })).toBeVisible()
  await expect(page.getByRole('dialog').or(page.getByRole('alertdialog'))).toHaveCount(0)
})

test('a first load that fails says so, and can be tried again', async ({ page, backend }) => {
  // Slows the polls again, so that none can fill the list before the message is read and the
  // button tapped.
  backend.patchSiteConfig({ sportEvents: { sportLineLiveUpdateInterval: 600_000 } })
  backend.addFault({ path: '/api-2/betline/events/inplay', error: { errorCode: 'TECHNICAL_ERROR' } })
  await openApp(page, '/live')
  await expect(page.getByText('The events could not be loaded')).toBeVisible()

  backend.clearFaults()
  await page.getByRole('button', { name: 'Try again' }).tap()
  await expect(page.getByText(EVENTS.live.home).first()).toBeVisible()
})

test('a page opens although its origin has died, and with no other it opens when the connection is back', async ({
  page,
  backend,
  allowProblems,
}) => {
  // The texts of the pages may be lost with the origin.
  allowProblems(/Text placeholder/)
  // Loads the app while its origin still answers. The later addresses change only the hash, so
  // they need no document from the dead one.
  await openList(page, '/')
  // Drops the requests to the first origin alone, so the live page has to get its events from
  // another.
  backend.addFault({ origin: 'first', drop: 'before' })
  await page.goto('/#/live')
  await expect(rowOf(page, EVENTS.live)).toBeVisible()

  // Now every origin is cut off. The page must name the connection as the cause and not show the
  // message for a failed list.
  backend.addFault({ drop: 'before' })
  await page.goto(`/#${leaguePathOf(LEAGUES.cup)}`)
  await expect(page.getByText('Connection error')).toBeVisible()
  await expect(page.getByText('The events could not be loaded')).toHaveCount(0)
  backend.clearFaults()
  // Nothing is tapped after the faults are cleared, so the page has to repeat the request by
  // itself.
  await expect(page.getByText(EVENTS.prematch.away).first()).toBeVisible()
  await expect(page.getByText('Connection error')).toHaveCount(0)
})

test('the cyber-sport page shows the live and coming events of a discipline, or is not found', async ({
  page,
  backend,
}) => {
  await openList(page, '/cybersport')
  await filterTab(page, LEAGUES.shooter.region).tap()
  await expect(page).toHaveURL(/#\/cybersport\/breach-point$/)
  await expect(rowOf(page, EVENTS.esports)).toHaveAttribute('data-test-attr-live', 'true')
  // This league belongs to another discipline, and its absence shows that the tab really filters
  // the list.
  await expect(page.getByText(LEAGUES.arena.name)).toHaveCount(0)
  await page.getByText('Coming up').scrollIntoViewIfNeeded()
  await expect(rowsOf(page).last()).toHaveAttribute('data-test-attr-prematch', 'true')

  // With the setting off, even the address of a discipline that has just worked leads to the page
  // for unknown addresses.
  backend.patchSiteConfig({ sportLine: { cybersportV2Enabled: false } })
  await page.reload()
  await expect(page).toHaveURL(/#\/404$/)
})

test('the bet-swipe layout lists both pages as cards', async ({ page, backend }) => {
  backend.patchSiteConfig({
    sportsbook: { sportsbookUIVersion: { sportsbookUILivePageVersion: SportsbookUIVersion.V1 } },
  })
  // `as const` keeps each pair a tuple, so the path and the event keep their own types when taken
  // apart.
  for (const [path, { home }] of [
    ['/live/soccer', EVENTS.live],
    ['/cybersport', EVENTS.esports],
  ] as const) {
    // Unlike `openList`, this does not wait for a row, so the card itself is what each round waits
    // for.
    await openApp(page, path)
    await expect(page.locator('.card-section').getByText(home).first()).toBeVisible()
  }
})
