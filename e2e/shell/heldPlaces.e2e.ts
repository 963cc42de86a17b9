/*
 * Checks that parts of a page which arrive late do not move what is already shown. The tests hold
 * the requests of the late part at the network, measure the boxes of elements near it, let the
 * requests go, wait for the part to appear and compare the boxes. The date filter test uses the
 * same hold to keep a loader on screen for as long as it looks at it. The last test holds nothing
 * and checks a scroll bar in a context without touch.
 */
import type { Locator, Page } from '@playwright/test'
import { Deferred } from '@/kernel/async/Deferred'
import { EVENTS, SELECTIONS } from '@backend/line/fixtures'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'

/** Keeps back the requests whose address or body matches, until the function that it gives is called. */
async function holdRequests(page: Page, pattern: RegExp) {
  // One gate serves all matching requests, and once it is resolved it stays open, so a match that
  // comes later passes without waiting. Requests sent before this function was called are not
  // caught.
  const gate = new Deferred()
  await page.route(/\/api-[12]/, async (route) => {
    const request = route.request()
    // A request without a body gives null, which would otherwise be joined to the address as the
    // word "null" and could match a pattern.
    if (pattern.test(request.url() + (request.postData() ?? ''))) await gate.promise
    await route.continue()
  })
  return () => gate.resolve()
}

/**
 * The boxes keep the order of the arguments, so two measurements of the same locators can be
 * compared as whole arrays.
 */
const placesOf = (...things: Locator[]) => Promise.all(things.map((thing) => thing.boundingBox()))

test("the event's statistics and tracker push nothing aside when they come, nor does a name of stacked marks", async ({
  page,
}) => {
  await openApp(page, '/live')
  // The hold begins after the live page has opened and before the event is tapped, so it catches
  // what the event asks for.
  const release = await holdRequests(page, /getBMEventStatistics|MatchEventStatistics|TrackerConfiguration/)
  await page
    .getByRole('link', { name: new RegExp(EVENTS.live.away) })
    .first()
    .tap()
  const neighbours = [
    page.getByRole('tab', { name: /^All/ }).first(),
    page.getByRole('button', { name: 'Live stream' }),
  ]
  await expect(page.getByRole('tablist', { name: /Market/i })).toBeVisible()
  const statistics = page.getByRole('tab', { name: 'Statistics' })
  // Shows that the hold works. If the tab were already there, the boxes would be compared with
  // themselves and the test would prove nothing.
  await expect(statistics).toHaveCount(0)
  const before = await placesOf(...neighbours)

  release()
  await expect(statistics).toBeVisible()
  await expect(page.getByRole('button', { name: 'Match tracker' })).toBeVisible()
  expect(await placesOf(...neighbours)).toEqual(before)

  const market = page.getByRole('button', { name: 'Match result' }).first()
  // One letter carries 600 combining marks (three marks, 200 times). If they spilled out of the
  // button sideways, the document would become wider than the viewport, which the next check would
  // notice.
  await market.evaluate((element) => (element.textContent = 'Z' + '\u0489\u20dd\u0903'.repeat(200)))
  expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(page.viewportSize()?.width)
})

test("Cash out pushes nothing aside in a bet's details", async ({ page, backend, logIn }) => {
  const betId = backend.placeBet({ selections: [SELECTIONS.liveHome, SELECTIONS.prematchHome] })
  await logIn()
  await openApp(page, '/customer/history')
  // This has to be in place before the details open, or the offer could arrive before the first
  // measurement.
  const release = await holdRequests(page, /getCashoutOffer/)
  await page.goto(`/#/customer/history/transaction/bet/${betId}`)
  const below = page.getByRole('heading', { name: /^Selections in your/ })
  await expect(below).toBeVisible()
  const [before] = await placesOf(below)

  release()
  await expect(page.getByRole('button', { name: /^Cash out/ })).toBeVisible()
  expect(await placesOf(below)).toEqual([before])
})

test('the first date filter masks the list until its answer comes', async ({ page }) => {
  await openApp(page, '/bets')
  const today = page.getByRole('tab', { name: 'Today', exact: true })
  await expect(today).toBeVisible()
  const release = await holdRequests(page, /betline\/sports/)
  await today.tap()
  await expect(page.locator('.sports-page__loader')).toBeVisible()
  // Only the list gives way to the loader; the filter that was just tapped has to stay on the
  // page.
  await expect(today).toBeVisible()
  release()
  await expect(page.locator('.sports-page__loader')).toHaveCount(0)
})

test.describe('with a mouse', () => {
  // These options replace the phone emulation for this group, as scroll bars are styled here for a
  // pointer that cannot swipe.
  test.use({ isMobile: false, hasTouch: false })

  test('a row that scrolls sideways has a scroll bar', async ({ page }) => {
    await openApp(page, EVENTS.live.path)
    await expect(page.locator('.markets-tabs__row')).toHaveCSS('scrollbar-width', 'thin')
  })
})
