/*
 * Walks through the sports tree, region, league and favourites pages as a guest and as a customer.
 * The small helpers below name the parts of these pages, so the tests read as a path of taps, with
 * the URL or the heading as proof of arrival. Faults are set just before the step they should hit
 * and cleared before the recovery. Settings and favourites are in place before the app opens,
 * because the tests look at its first state.
 */
import type { Page } from '@playwright/test'
import { SportsbookUIVersion } from '@/api/enums/settings'
import { EVENTS, leaguePathOf, LEAGUES } from '@backend/line/fixtures'
import type { Backend } from '@backend/startBackend'
import { slipSheet } from '../slip/slipSheet'
import { callApp, openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { filterTab } from './linePage'
import { expectAccessible } from '../support/expectAccessible'

const SPORTS_TREE = '/api-2/betline/sports'

/**
 * Matches the start of the name only, so more text may follow it, such as a count. The name goes
 * into the pattern unescaped and must not contain characters with a special meaning there.
 */
const region = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) })
/**
 * The name may fit several links on the page; the last one in document order is taken.
 */
const leagueLink = (page: Page, { name }: { name: string }) => page.getByRole('link', { name }).last()
/**
 * Exact, since a plain name would also match inside a longer one: "3 h" is part of "23 h".
 */
const dateTab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true })
const title = (page: Page) => page.getByRole('heading', { level: 1 })
const matches = (page: Page) => page.getByRole('region', { name: 'Matches', exact: true })

test('a guest without favourites lands on the first sport, bets on another, and finds it again as it was left', async ({
  page,
}) => {
  const slip = slipSheet(page)
  await openApp(page, '/bets/favorite')
  // The $ matters: without it "#/bets/favorite" would match too, and the check would pass before
  // the redirect.
  await expect(page).toHaveURL(/#\/bets$/)
  await expect(filterTab(page, 'Football')).toHaveAttribute('aria-current', 'page')
  await filterTab(page, 'Tennis').tap()
  await region(page, LEAGUES.tennis.region).tap()
  await expectAccessible(page, { within: ['.layout__content'], isSeriousOnly: true })
  await leagueLink(page, LEAGUES.tennis).tap()
  await expect(title(page)).toHaveText(LEAGUES.tennis.name)
  await expectAccessible(page, { within: ['.layout__content'], isSeriousOnly: true })

  // The comma after the team's name picks the button with its price, not another one that merely
  // mentions the team.
  await matches(page)
    .getByRole('button', { name: `${EVENTS.tennis.home}, ` })
    .tap()
  await expect(slip.sheet).toContainText(EVENTS.tennis.home)
  await slip.close()

  await page.goBack()
  await expect(filterTab(page, 'Tennis')).toHaveAttribute('aria-current', 'page')
  // The region was opened by hand before the league was entered, and going back must not fold it
  // again.
  await expect(region(page, LEAGUES.tennis.region)).toHaveAttribute('aria-expanded', 'true')
})

test('a slow tree shows a loading bar, a failed filter no other list, and the next choice works', async ({
  page,
  backend,
  allowProblems,
}) => {
  allowProblems(/Tree is down/)
  const bar = page.locator('.content-loader__bar')
  await openApp(page, '/')
  // The list has finished loading and the bar is gone, so the bar seen later can only belong to
  // the tree that is held back.
  await expect(page.locator('.event-row').first()).toBeVisible()
  await expect(bar).toBeHidden()

  backend.addFault({ path: SPORTS_TREE, hold: true })
  await page.getByRole('link', { name: 'All sports' }).first().tap()
  await expect(bar).toBeVisible()

  backend.clearFaults()
  // Nothing is tapped between clearing the fault and this check: the page has to recover from the
  // slow answer by itself.
  await expect(filterTab(page, 'Football')).toHaveAttribute('aria-current', 'page')
  await expect(bar).toBeHidden()
  await expect(leagueLink(page, LEAGUES.cup)).toBeVisible()

  backend.addFault({ path: SPORTS_TREE, error: { errorCode: 'TECHNICAL_ERROR', message: 'Tree is down' } })
  await dateTab(page, '3 h').tap()
  await expect(page.getByText('Tree is down')).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible()
  // The list from before the failed filter must not stay, as it would pass for the filtered one.
  // "Try again" is awaited first, so the failure has already been handled here.
  await expect(leagueLink(page, LEAGUES.cup)).toBeHidden()

  backend.clearFaults()
  // Choosing another date is enough to recover; "Try again" is not needed.
  await dateTab(page, 'Tomorrow').tap()
  await expect(leagueLink(page, LEAGUES.cup)).toBeVisible()
})

test("a date filter narrows the tree, travels to the league and outlives a customer's reload", async ({
  page,
  logIn,
}) => {
  await logIn()
  await openApp(page, '/bets/rugbyleague')
  await expect(page.getByRole('heading', { name: 'All regions' })).toBeVisible()
  await dateTab(page, '3 h').tap()
  await expect(page.getByRole('button', { name: 'Reset filters' })).toBeVisible()

  // The filter was set on another sport and is not touched again, so the split by time on the
  // league page shows that it travelled along.
  await filterTab(page, 'Football').tap()
  await leagueLink(page, LEAGUES.cup).tap()
  // The pattern fixes the order as well: one match under "Within 3 hours", the other after "Other
  // events". The s flag lets the dots run across line breaks.
  await expect(matches(page)).toContainText(
    new RegExp(`Within 3 hours.*${EVENTS.prematch.home}.*Other events.*${EVENTS.featured.home}`, 's'),
  )

  await page.goBack()
  await page.reload()
  await expect(dateTab(page, '3 h')).toHaveAttribute('aria-selected', 'true')
})

test('a wrong league name is corrected, and the breadcrumbs lead to the region and its neighbours', async ({
  page,
}) => {
  // The sport, the region and the name in this path are all wrong. Only the id in front of
  // "-wrong-name" is right, and the league is found by it.
  await openApp(page, `/bets/tennis/nowhere/${LEAGUES.premier.id}-wrong-name`)
  await expect(page).toHaveURL(new RegExp(`#${leaguePathOf(LEAGUES.premier)}$`))
  await expect(page.getByRole('heading', { name: 'Outrights' })).toBeVisible()

  const crumbs = page.getByRole('navigation', { name: 'You are here' })
  await crumbs.getByRole('link', { name: LEAGUES.premier.region }).tap()
  await expect(title(page)).toHaveText(LEAGUES.premier.region)
  await expect(page.getByText(EVENTS.live.home)).toBeVisible()

  await test.step('scrolling closes the markets drop-down of the region', async () => {
    await page.getByRole('button', { name: 'Result', exact: true }).tap()
    const total = page.getByRole('button', { name: 'Total', exact: true })
    // The drop-down must be seen open first, or the hidden check after the scroll would prove
    // nothing.
    await expect(total).toBeVisible()
    await page.evaluate(() => window.scrollBy(0, 60))
    await expect(total).toBeHidden()
  })

  // On the region's own page its crumb is a button and no longer a link. Tapping it brings up the
  // neighbours, from which the next region is chosen.
  await crumbs.getByRole('button', { name: LEAGUES.premier.region }).tap()
  await crumbs.getByRole('link', { name: LEAGUES.cup.region }).tap()
  await expect(title(page)).toHaveText(LEAGUES.cup.region)
  await expect(page.getByText(EVENTS.prematch.away)).toBeVisible()
})

test('a league that fails to load offers another try, and is there on the way back from an event', async ({
  page,
  backend,
  allowProblems,
}) => {
  allowProblems(/League is down/)
  // Set before the app opens, so that the very first load of the league fails. It is lifted again
  // before "Try again" is tapped.
  backend.addFault({
    path: '/api-2/betline/league/',
    error: { errorCode: 'TECHNICAL_ERROR', message: 'League is down' },
  })
  await openApp(page, leaguePathOf(LEAGUES.cup))
  await expect(page.getByText('The events could not be loaded')).toBeVisible()
  backend.clearFaults()
  await page.getByRole('button', { name: 'Try again' }).tap()
  await expect(title(page)).toHaveText(LEAGUES.cup.name)

  await matches(page).getByRole('link', { name: EVENTS.prematch.home }).first().tap()
  await expect(page).toHaveURL(new RegExp(`#${EVENTS.prematch.path}$`))
  await page.goBack()
  await expect(title(page)).toHaveText(LEAGUES.cup.name)
})

test('with the fade on, the favourites tab is left with its last star', async ({ page, backend, logIn }) => {
  backend.patchSiteConfig({ sportLine: { filterTransitionFadeEffectEnabled: true } })
  // One single favourite, so taking its star back empties the tab.
  backend.setFavorites({ events: [EVENTS.prematch.id] })
  await logIn()
  await openApp(page, '/bets')
  await filterTab(page, 'Favourites').tap()
  await expect(page.getByText(EVENTS.prematch.away)).toBeVisible()
  // Waits until the fade has finished and its inline opacity is gone, so that the star is not
  // tapped in the middle of it.
  await expect(page.locator('.sports-page__content')).not.toHaveAttribute('style', /opacity/)

  // The locator fits the star only because it is the one pressed button in the main part; a second
  // one would make Playwright refuse the tap.
  await page.getByRole('main').getByRole('button', { pressed: true }).tap()
  await expect(page).toHaveURL(/#\/bets$/)
  await expect(leagueLink(page, LEAGUES.premier)).toBeVisible()
})

test('a customer without favourites is told that the tab is empty, and leaves it with the logout', async ({
  page,
  backend,
  logIn,
}) => {
  backend.patchRootSettings({ isNT: true })
  await logIn()
  await openApp(page, '/bets/favorite')
  await expect(page.getByRole('main').getByRole('status')).toContainText('No events')
  // Logs out through the app itself, without a way through the menus, so the favourites tab is
  // still open when the customer disappears.
  await callApp(page, (app) => app.user.logout())
  await expect(filterTab(page, 'Football')).toHaveAttribute('aria-current', 'page')
})

const { DEFAULT, V1 } = SportsbookUIVersion

/**
 * Scrolls until the league's last event is on screen. The page can grow as more rows are drawn, so
 * one jump to the bottom may not reach the end; each try jumps to the bottom as it is then. The
 * inner limit of one second keeps a failed try short within the 30 seconds for the whole.
 */
async function scrollToLastEvent(page: Page, backend: Backend) {
  // A name such as "A - B" gives the home team "A" and the away team "B".
  const [home = '', away = ''] = backend.eventsOfLeague(LEAGUES.long.id).at(-1)?.name.split(' - ') ?? []
  // Both teams must be in the same link, since either of them may play in other matches of the
  // league as well.
  const lastEvent = matches(page).locator('a').filter({ hasText: home }).filter({ hasText: away }).last()
  await expect(async () => {
    await page.evaluate(() => window.scrollTo(0, document.documentElement.scrollHeight))
    await expect(lastEvent).toBeInViewport({ timeout: 1000 })
  }).toPass({ timeout: 30_000 })
}

test('the tree leads to the long league and down to its last event, in either layout', async ({ page, backend }) => {
  for (const [layout, version] of [
    ['bet-swipe layouts', V1],
    ['virtual list', DEFAULT],
  ] as const) {
    await test.step(layout, async () => {
      backend.patchSiteConfig({
        sportsbook: {
          sportsbookUIVersion: {
            sportsbookUINavigationVersion: version,
            sportsbookUISportsPageVersion: version,
            sportsbookUILeaguePageVersion: version,
          },
        },
      })
      // The app's pages differ in the hash, so going straight from one to the other would keep the
      // loaded document and its old settings. The blank page forces a fresh start with the patched
      // layout.
      await page.goto('about:blank')
      await openApp(page, '/bets')
      await page.getByRole('link', { name: 'Table tennis' }).tap()
      // The default layout shows the leagues of a region only after it is opened, while V1 needs
      // no such step.
      if (version === DEFAULT) await region(page, LEAGUES.long.region).tap()
      await leagueLink(page, LEAGUES.long).tap()
      await expect(title(page)).toHaveText(LEAGUES.long.name)
      await scrollToLastEvent(page, backend)
    })
  }
})

test('the bet-swipe favourites are left with their last star, without a warning', async ({ page, backend, logIn }) => {
  backend.patchSiteConfig({ sportsbook: { sportsbookUIVersion: { sportsbookUISportsPageVersion: V1 } } })
  // Only a developer's console shows the log.
  backend.patchRootSettings({ isNT: true })
  const logged: string[] = []
  // Attached before the app opens, so that messages from its start are collected as well.
  page.on('console', (message) => logged.push(message.text()))
  await logIn()
  backend.setFavorites({ events: [EVENTS.prematch.id] })

  await openApp(page, '/bets/favorite')
  await page
    .getByRole('main')
    .getByRole('button', { name: /favourite/i, pressed: true })
    .tap()
  await expect(page).toHaveURL(/#\/bets$/)
  // Read after the URL has changed, so the messages logged while the star was removed and the tab
  // was left are included.
  expect(logged.filter((line) => line.includes('not provided'))).toEqual([])
})
