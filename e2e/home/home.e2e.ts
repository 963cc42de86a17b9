/*
 * Follows a visitor through the sports home: its banners, shortcuts, top events and daily combo.
 * The tests steer the local back end, which can hold or refuse an answer, change a price or end an
 * event, and then watch what the page draws and what it asks for. Banners are reached by swiping
 * from one to the next, so each swipe has to start from the banner that is showing. Several tests
 * leave the page and come back, to tell what is kept from what is loaded again.
 */
import { setTimeout } from 'node:timers/promises'
import type { Page } from '@playwright/test'
import { HomePageType, SportsbookUIVersion } from '@/api/enums/settings'
import { BURST_MS } from '@/ui-kit/taps/tapTimes'
import { EVENTS, selectionOf } from '@backend/line/fixtures'
import { slipSheet } from '../slip/slipSheet'
import { expectStarted, openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { OUTSIDE_LINK, pointBannerOutside } from './outsideBanner'
import { expectAccessible } from '../support/expectAccessible'

const TOP_EVENTS_PATH = '/api-2/betline/headline-matches'

const highlights = (page: Page) => page.getByRole('region', { name: 'Highlights' })
/**
 * Matches names such as "Harbour City, 1.42", with a digit after the comma, and so leaves the
 * other buttons of the banners out.
 */
const bannerPrices = (page: Page) => highlights(page).getByRole('button', { name: /, \d/ })
const sport = (page: Page, name: string) => page.getByRole('main').getByRole('group', { name, exact: true })
/**
 * The price is part of the name, so this finds the button only while the price stands at 1.42.
 */
const firstPrice = (page: Page) => sport(page, 'Football').getByRole('button', { name: 'Harbour City, 1.42' })
const shortcut = (page: Page, name: string) =>
  page.getByRole('navigation', { name: 'Shortcuts' }).getByRole('link', { name })

/** Swipes to the next banner, and waits until the one before has faded. */
async function swipeTo(page: Page, text: string, from: string): Promise<void> {
  // `from` has to be the banner on screen now. The check that follows stops a test that has lost
  // its place among the banners before it swipes from the wrong one.
  const leaving = highlights(page).getByText(from)
  await expect(leaving).toBeVisible()
  // The drag runs 50 pixels below the top edge of the region, so that it starts inside the banner.
  // A missing box counts as 0.
  const y = ((await highlights(page).boundingBox())?.y ?? 0) + 50
  // Right after the swipe before, it would count as the second of a double tap.
  await setTimeout(BURST_MS)
  // With the mouse: after a synthetic touch swipe the browser spends the next tap on stopping the fling.
  await page.mouse.move(340, y)
  await page.mouse.down()
  // Drags 300 pixels to the left in two moves, by way of x = 190, so the page sees a movement and
  // not just an end point.
  await page.mouse.move(40, y, { steps: 2 })
  await page.mouse.up()
  await expect(highlights(page).getByText(text)).toBeVisible()
  // `bannerPrices` searches the whole region, so the prices of a banner that is still fading would
  // be counted with those of the new one.
  await expect(leaving).toBeHidden()
}

test('a guest sees banners, shortcuts and top events, and comes back to the page as it was left', async ({
  page,
  backend,
}) => {
  backend.showSmallBanners()
  await openApp(page)
  await expect(highlights(page).getByText(/lift your odds/)).toBeVisible()
  await expect(highlights(page).getByRole('link', { name: /New here/ })).toBeVisible()
  await expect(firstPrice(page)).toBeVisible()
  await expect.poll(() => page.evaluate(() => performance.getEntriesByName('hero:visible').length)).toBe(1)
  await expectAccessible(page, { within: ['.top-banners', 'main'] })

  // The group can hold more than one button with "Football" in its name. The first is the headline
  // that folds the block.
  const fold = sport(page, 'Football')
    .getByRole('button', { name: /Football/ })
    .first()
  await fold.tap()
  await expect(firstPrice(page)).toBeHidden()

  await shortcut(page, 'In play').tap()
  await expect(page).toHaveURL(/#\/live/)
  await expect(page.getByRole('link', { name: /The arena never sleeps/ })).toBeAttached()

  // With this request held, the events seen after going back can only be those kept from the first
  // visit. No progress bar may stand in for them, and the block has to be folded still.
  backend.addFault({ path: TOP_EVENTS_PATH, hold: true })
  await page.goBack()
  await expect(sport(page, 'Tennis').getByText(EVENTS.tennis.home)).toBeVisible()
  await expect(page.getByRole('progressbar')).toHaveCount(0)
  await expect(fold).toHaveAttribute('aria-expanded', 'false')
  await fold.tap()
  await expect(firstPrice(page)).toBeVisible()
})

test('each sport banner has its own prices, which follow the line and go into the slip', async ({ page, backend }) => {
  const { iceHockey, featured } = EVENTS
  // Makes one pattern for each of the three outcomes from the price the back end has at that
  // moment, with two decimals: a price of 1.9 is looked for as 1.90.
  const pricesOf = (event: typeof featured) =>
    [0, 1, 2].map((index) => new RegExp(Number(backend.priceOf(selectionOf(event, index))).toFixed(2)))
  backend.patchSiteConfig({ sportEvents: { sportLineUpdateInterval: 1 } })
  await openApp(page)

  await swipeTo(page, iceHockey.home, 'Boost your accumulator')
  await expect(bannerPrices(page)).toHaveText(pricesOf(iceHockey))
  await swipeTo(page, featured.home, iceHockey.home)
  await expect(bannerPrices(page)).toHaveText(pricesOf(featured))

  // Set while the banner is already on screen, so a button with 7.77 can appear only if the banner
  // follows the line.
  backend.setPrice(selectionOf(featured, 0), 7.77)
  await highlights(page).getByRole('button', { name: '7.77' }).tap()

  // A search by role skips what is hidden from assistive technology. `includeHidden` still finds
  // the button if it is hidden after the tap.
  await expect(highlights(page).getByRole('button', { name: '7.77', includeHidden: true })).toHaveAttribute(
    'aria-pressed',
    'true',
  )
  await expect
    .poll(() => JSON.stringify(backend.inputsOf('getBatchSlipInfo')))
    .toContain(`${selectionOf(featured, 0).runner}`)
  // A tap on a price must not count as a tap on the banner too: the address stays, and no second
  // page opens.
  await expect(page).toHaveURL(/#\/$/)
  expect(page.context().pages()).toHaveLength(1)
})

test('a banner goes when its event ends, and none is refreshed once its page is left', async ({ page, backend }) => {
  const { iceHockey, featured } = EVENTS
  backend.showSmallBanners()
  backend.patchSiteConfig({ sportEvents: { sportLineUpdateInterval: 1 } })
  // Has to come before the page is opened, so that the timers of the app run on this clock and
  // `runFor` can move them on.
  await page.clock.install()
  await openApp(page)
  await swipeTo(page, iceHockey.home, 'Boost your accumulator')

  backend.endEvent(iceHockey.id)
  // Asks for the banner to be gone from the document, as a banner that had merely faded would also
  // be hidden.
  await expect(highlights(page).getByText(iceHockey.home)).toHaveCount(0)

  // With the ice hockey banner gone, the first banner is showing again, so this swipe starts
  // there.
  await swipeTo(page, featured.home, 'Boost your accumulator')
  // Shows that refreshes were running for the banner on screen. Without this, the unchanged count
  // at the end would prove nothing.
  await expect.poll(() => backend.inputsOf('getBanner').at(-1)).toMatchObject({ id: `event-${featured.id}` })
  await highlights(page)
    .getByRole('link', { name: /New here/ })
    .tap()
  await expect(page).toHaveURL(/make-a-bet/)
  await expect(highlights(page)).toHaveCount(0)

  await page.clock.runFor(2000)
  await expect.poll(() => backend.inputsOf('getCmsContentTranslations').length).toBeGreaterThan(0)
  // Counted only after 2000 ms on the new page, so that a refresh already under way when the
  // banner was tapped is included. The next 5000 ms must then add none, although the update
  // interval is set very short.
  const refreshes = backend.inputsOf('getBanner').length
  await page.clock.runFor(5000)
  await page.goBack()
  await expect(firstPrice(page)).toBeVisible()
  expect(backend.inputsOf('getBanner')).toHaveLength(refreshes)
})

test('the daily combo puts its five selections into the slip, and keeps its boost over a restart', async ({ page }) => {
  const slip = slipSheet(page)
  await openApp(page)
  await page
    .getByRole('button', { name: /Add to bet slip/ })
    .first()
    .tap()
  await expect(slip.rows).toHaveCount(5)
  await expect(slip.sheet).toContainText('+15% boost')

  // A reload does not pass through `openApp`, so the test waits for the start itself and then
  // opens the slip by its tab.
  await page.reload()
  await expectStarted(page)
  await slip.tab.tap()
  await expect(slip.rows).toHaveCount(5)
  await expect(slip.sheet).toContainText('+15% boost')
})

test('a banner opens its link once, and reports the click', async ({ page, context, backend }) => {
  pointBannerOutside(backend)
  // Set on the context and not on the page, because the link opens in a second page, which a route
  // of the first would not cover.
  await context.route(OUTSIDE_LINK, (route) => route.fulfill({ body: 'Advice' }))
  await openApp(page)
  await highlights(page).getByRole('link', { name: 'Find matches' }).tap()
  await expect(page).toHaveURL(/#\/live/)
  await page.goBack()

  // The advice banner is the fourth in line, and each swipe names the one it leaves, so none can
  // be skipped.
  await swipeTo(page, EVENTS.iceHockey.home, 'Boost your accumulator')
  await swipeTo(page, EVENTS.featured.home, EVENTS.iceHockey.home)
  await swipeTo(page, 'call it a night', EVENTS.featured.home)
  await highlights(page).getByRole('link', { name: 'Get advice' }).tap()

  // Compares the whole list of pages, so a link opened twice would fail with a third entry.
  await expect.poll(() => context.pages().map((opened) => opened.url())).toEqual([page.url(), OUTSIDE_LINK])
  // An array has to match in length as well, so this also proves that each of the two taps was
  // reported once.
  expect(await page.evaluate(`window.dataLayer.filter(({ event }) => event === 'promoBannerClick')`)).toMatchObject([
    { event_action: 'Promo banner click | Promo', click_url: '/live' },
    { click_url: OUTSIDE_LINK },
  ])
})

test('late banners move nothing, and broken ones leave the page working', async ({ page, backend }) => {
  // Gives each banner that has an event a stub with no more than an id and a name, and leaves the
  // others as they are. The ice hockey banner must then still appear, but without prices.
  const groups = backend.bannerGroups().map((group) => ({
    ...group,
    banners: group.banners.map((banner) => (banner.event ? { ...banner, event: { id: 1, name: 'Broken' } } : banner)),
  }))
  backend.setBannerGroups(groups)
  // Keeps the banners back until the place of the first price has been measured. The comparison at
  // the end covers position and size, so a shift of a single pixel fails.
  backend.addFault({ operation: 'getBanners', hold: true })
  await page.route('**/cdn/banners/*', (route) => route.fulfill({ status: 404 }))
  await page.goto('/#/')
  await expect(firstPrice(page)).toBeVisible()
  const place = await firstPrice(page).boundingBox()

  backend.release()
  await swipeTo(page, 'Ice League', 'Boost your accumulator')
  await expect(bannerPrices(page)).toHaveCount(0)
  expect(await firstPrice(page).boundingBox()).toEqual(place)
})

test('top events that fail can be asked for again, and failed jackpots come back on the next visit', async ({
  page,
  backend,
}) => {
  // Has no `times`, so the repeat that the page makes by itself fails too and the button stays for
  // the test to tap.
  backend.addFault({ path: TOP_EVENTS_PATH, status: 400 })
  await openApp(page)
  const retry = page.getByRole('main').getByRole('button', { name: /again|retry/i })
  await expect(retry).toBeVisible()
  // The page tries once more by itself.
  await expect.poll(() => backend.requests(TOP_EVENTS_PATH).length).toBeGreaterThan(1)

  backend.clearFaults()
  // From here the top events load again and only the jackpots are refused. Their heading has to be
  // missing without a dialog, while the promotions stay.
  backend.addFault({ operation: 'getEgsGames', error: { errorCode: 'REFUSED' } })
  await retry.tap()
  await expect(firstPrice(page)).toBeVisible()
  const headings = page.getByRole('main').getByRole('heading', { name: /^(Jackpots|Promotions)$/ })
  await expect(headings).toHaveText(['Promotions'])
  await expect(page.getByRole('dialog')).toBeHidden()

  backend.clearFaults()
  await shortcut(page, 'In play').tap()
  await expect(page).toHaveURL(/#\/live/)
  await page.goBack()
  await expect(headings).toHaveText(['Jackpots', 'Promotions'])
})

test('"/top" leads home, unless another home page type makes it the page itself', async ({ page, backend }) => {
  await openApp(page, '/top/soccer')
  await expect(page).toHaveURL(/#\/$/)

  // The reload happens on the home address, and the categories show that the new type has taken
  // effect. Only then is `/top` opened again, which now keeps its own address.
  backend.patchSiteConfig({ settings: { homePageType: HomePageType.SLOTS }, sportLine: { topEventsEnabled: false } })
  await page.reload()
  await expect(page.getByRole('navigation', { name: 'Categories' })).toBeVisible()
  await openApp(page, '/top')
  await expect(page).toHaveURL(/#\/top$/)
  await expect(page.getByRole('link', { name: /Live now All live \(\d+\)/ })).toBeVisible()
  await expect(page.getByRole('link', { name: /All upcoming \(\d+\)/ })).toBeVisible()

  backend.patchSiteConfig({
    sportsbook: { sportsbookUIVersion: { sportsbookUITopPageVersion: SportsbookUIVersion.V1 } },
  })
  await page.reload()
  await page.getByRole('main').getByRole('button', { name: 'Tennis', exact: true }).tap()
  await expect(page.getByRole('main').getByText(EVENTS.tennis.home).first()).toBeVisible()
  await expect(page.getByRole('button', { name: 'Show more' })).toHaveAttribute('href', /best-odds/)
})
