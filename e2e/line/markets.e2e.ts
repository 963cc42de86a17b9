/*
 * Checks the odds groups of an event page in a browser: selecting prices, live changes, folding,
 * stars, the V1 layout, badge dialogs and accessibility. marketGroup supplies the locators of one
 * named group, slipSheet those of the bet slip, and the backend fixture changes prices, holds
 * requests and reports the inputs it got. A test that needs its own settings patches the backend
 * before it opens the app, and those that depend on a customer log in before that too.
 */
import type { Page } from '@playwright/test'
import { SportsbookUIVersion } from '@/api/enums/settings'
import { EVENTS, SELECTIONS } from '@backend/line/fixtures'
import { slipSheet } from '../slip/slipSheet'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { expectAccessible } from '../support/expectAccessible'
import { judgeInBothThemes } from './linePage'

/**
 * Switches the event details page alone to V1; other versions stay as the backend has them. It is
 * patched in before openApp, so that the page starts with it.
 */
const V1_LAYOUT = {
  sportsbook: { sportsbookUIVersion: { sportsbookUIEventDetailsPageVersion: SportsbookUIVersion.V1 } },
}

/**
 * The locators are lazy: they search again at every use, so a test can build them before the page
 * is open and keep them across a reload. A string label matches part of a name, so 'Draw' also
 * finds a button that has its price behind the name. The title is exact, which keeps it apart from
 * longer names in the same group.
 */
function marketGroup(page: Page, name: string) {
  const group = page.getByRole('group', { name, exact: true })
  return {
    title: group.getByRole('button', { name, exact: true }),
    star: group.getByRole('button', { name: 'Favourite market' }),
    button: (label: string | RegExp) => group.getByRole('button', { name: label }),
  }
}

test('a price tapped on the event page is selected there, in the list and in the slip', async ({ page }) => {
  const slip = slipSheet(page)
  const runner = marketGroup(page, 'Match result').button(EVENTS.live.home)
  await slip.openLivePage()
  await page.getByRole('link', { name: EVENTS.live.home }).first().tap()
  await runner.tap()
  // An array asks for exactly as many rows as it has entries, so this also proves that the tap
  // added a single bet.
  await expect(slip.rows).toHaveText([/Harbour City/])
  await slip.close()
  await expect(runner).toHaveAttribute('aria-pressed', 'true')

  await page.goBack()
  // The event page has to be gone first; otherwise the next check could run while both pages are
  // changing places.
  await expect(runner).toBeHidden()
  await expect(slip.runner(EVENTS.live.home)).toHaveAttribute('aria-pressed', 'true')
  await page.goForward()
  // The second tap takes the selection back, after the page was left and entered again through the
  // history.
  await runner.tap()
  await expect(runner).toHaveAttribute('aria-pressed', 'false')
  await slip.tab.tap()
  // A sheet that is not there has no rows either, so the count of 0 below means something only
  // once the sheet is visible.
  await expect(slip.sheet).toBeVisible()
  await expect(slip.rows).toHaveCount(0)
})

test('a selected price shows its rise and its lock, and the clock ticks while polls go unanswered', async ({
  page,
  backend,
}) => {
  backend.patchSiteConfig({
    sportEvents: { sportLineUpdateInterval: 1, sportLineLiveUpdateInterval: 500, activatedSportUpdateInterval: 500 },
  })
  const runner = marketGroup(page, 'Match result').button(EVENTS.live.home)
  await openApp(page, EVENTS.live.path)
  await runner.tap()
  await slipSheet(page).close()

  backend.setPrice(SELECTIONS.liveHome, 1.5)
  // The mark of a rise is short-lived, so the order matters: the negative check alone would pass
  // at once, before the new price has arrived.
  await expect(runner).toHaveClass(/runner--up/)
  await expect(runner).not.toHaveClass(/runner--up/)
  backend.suspendRunner(SELECTIONS.liveHome)
  await expect(runner).toHaveAccessibleName(/Betting paused/)
  // Playwright taps only an enabled button, so this step proves that a paused price which is
  // selected can still be taken back. Once it is no longer selected, it is disabled.
  await runner.tap()
  await expect(runner).toBeDisabled()

  backend.addFault({ path: '/api-2/betline/event', hold: true })
  // Waits until a request is really hanging. From then on a change of the clock cannot come from
  // an answer to it.
  await expect.poll(() => backend.heldCount()).toBeGreaterThan(0)
  const clock = page
    .getByText(/\b\d{2}:\d{2}$/)
    .filter({ visible: true })
    .first()
  // The text is read once, then the check retries until the clock shows another one.
  await expect(clock).not.toHaveText(await clock.innerText())
})

test('a closed group stays closed after a reload, and a star brings the tab of favourites', async ({
  page,
  backend,
  logIn,
}) => {
  const result = marketGroup(page, 'Match result')
  const total = marketGroup(page, 'Total goals')
  const favorites = page.getByRole('tab', { name: 'Favourite markets' })
  await logIn()
  await openApp(page, EVENTS.live.path)
  await result.title.tap()
  await page.reload()
  // The reload comes straight after the tap, so the closed state must have been kept outside the
  // page's memory.
  await expect(result.title).toHaveAttribute('aria-expanded', 'false')
  await expect(result.button('Draw')).toBeHidden()

  await total.star.tap()
  await favorites.tap()
  // Only "Total goals" has a star, so its group stays and the other disappears from this tab.
  await expect(result.title).toBeHidden()
  await expect(total.title).toHaveAttribute('aria-expanded', 'true')
  expect(backend.favoritesOf().marketTypes).toHaveLength(1)

  // Taking back the only star removes the tab that is open at that moment, and the selection has
  // to fall back to "All".
  await total.star.tap()
  await expect(favorites).toBeHidden()
  await expect(page.getByRole('tab', { name: 'All', exact: true })).toHaveAttribute('aria-selected', 'true')
})

test('in the V1 layout a total opens on its most even line, and "Show more" lists all', async ({ page, backend }) => {
  backend.patchSiteConfig(V1_LAYOUT)
  const total = marketGroup(page, 'Total goals')
  // The comma ends the number: "Over 1.5," cannot match a longer one such as "Over 1.55, 2.10".
  const line = (goals: number) => total.button(`Over ${goals},`)
  await openApp(page, EVENTS.featured.path)
  // Brings the group onto the screen first, so that the checks below tell which line the group
  // shows and not how far the page is scrolled.
  await total.button('Show more').scrollIntoViewIfNeeded()
  // At least 90% of the button must show, so a neighbour peeking in at the edge would not do. The
  // negative check has no ratio and fails as soon as any part of the line is visible.
  await expect(line(2.5)).toBeInViewport({ ratio: 0.9 })
  await expect(line(1.5)).not.toBeInViewport()

  await total.button('Market 1').tap()
  await expect(line(0.5)).toBeInViewport({ ratio: 0.9 })
  // Closing and opening the group again drops the move to 0.5 and brings back 2.5.
  await total.title.tap()
  await total.title.tap()
  await expect(line(2.5)).toBeInViewport({ ratio: 0.9 })

  await total.button('Show more').tap()
  for (const goals of [0.5, 1.5, 2.5]) await expect(line(goals)).toBeInViewport()
  await total.button('Show less').tap()
  await expect(line(1.5)).not.toBeInViewport()
})

test('in the V1 layout a selection of an outright is sent as one', async ({ page, backend, logIn }) => {
  backend.patchSiteConfig(V1_LAYOUT)
  const slip = slipSheet(page)
  await logIn()
  await openApp(page, EVENTS.outright.path)
  // A comma, a space and a digit mark a button that carries a price, as in "Name, 2.60", which
  // passes over the other buttons of the group.
  await marketGroup(page, 'Winner').button(/, \d/).first().tap()
  await slip.type('5')
  await slip.placeButton.tap()
  // "Done" appears after the bet is placed, so both kinds of input have been recorded when they
  // are read below.
  await expect(slip.button('Done')).toBeVisible()
  // The inputs of both calls are joined into one text, so a wrong type in either of them is found.
  // The quotes in the checks make them match a whole value.
  const sent = JSON.stringify([backend.inputsOf('getBatchSlipInfo'), backend.inputsOf('makeBatchSlip')])
  expect(sent).toContain('"OUTRIGHT"')
  expect(sent).not.toContain('"PREMATCH"')
})

test('the tutorial of the bet builder shows once, the one of a badge whenever it is tapped', async ({
  page,
  backend,
  logIn,
}) => {
  backend.patchCustomerConfig({ IS_BETBUILDER_ONBOARDING_SHOWN: false })
  const result = marketGroup(page, 'Match result')
  const tutorial = page.getByRole('dialog', { name: 'About the bet builder' })
  const offers = page.getByRole('dialog', { name: 'Special offers' })
  await logIn()
  await openApp(page, EVENTS.featured.path)
  await expect(tutorial).toContainText('Build your own bet')
  await expect(tutorial.locator('.bet-builder-badge')).toBeVisible()
  // Listening starts before the tap, since a quick response could otherwise be missed. It is
  // awaited before the reload further down, which could cut the request off.
  const saved = page.waitForResponse(/setAdditionalPropsUser/)
  await tutorial.getByRole('button', { name: 'Got it' }).tap()
  await expect(tutorial).toBeHidden()
  await saved

  await result.button('Early payout').tap()
  await expect(offers).toContainText('two goals ahead')
  await offers.getByRole('button', { name: 'Got it' }).tap()
  await result.button('Improved odds').tap()
  await expect(offers).toContainText('no margin')
  await offers.getByRole('button', { name: 'Close' }).tap()
  await expect(offers).toBeHidden()
  // A tap on a badge must not count as a tap on the title around it, so the group is still open.
  await expect(result.title).toHaveAttribute('aria-expanded', 'true')

  await page.reload()
  await result.button('Draw').tap()
  await expect(slipSheet(page).rows).toHaveCount(1)
  // The count covers both loads of the page: the second one did not ask for the tutorial again.
  expect(backend.inputsOf('getOnboarding')).toHaveLength(1)
})

test('the markets are accessible', async ({ page }) => {
  await page.emulateMedia({ reducedMotion: 'reduce' })
  await page.goto('/__pages/line/#/markets?event=featured')
  // Waits for the markets to be drawn, so that an empty page is not what gets judged.
  await expect(marketGroup(page, 'Match result').star).toBeVisible()
  await judgeInBothThemes(page, () => expectAccessible(page))
})
