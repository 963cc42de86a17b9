/*
 * Types into the sport search and checks the results, the entries it leaves in `dataLayer`, and
 * its behaviour when answers come late or not at all. The first test is one long visit in which
 * later steps build on earlier ones: the text and the score have to survive a trip to the event,
 * and the reported entries add up to the end. The second decides through the back end when each
 * answer arrives.
 */
import type { Page } from '@playwright/test'
import { EVENTS } from '@backend/line/fixtures'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'

const SEARCH_PATH = '/api-2/betline/search'

const field = (page: Page) => page.getByRole('textbox', { name: 'Search events' })
const result = (page: Page, name: string) => page.getByRole('listitem').filter({ hasText: name })
const dataLayerEntries = (page: Page, event: string) =>
  page.evaluate(`window.dataLayer.filter((entry) => entry.event === ${JSON.stringify(event)})`)

test('a team is found live and upcoming, and is still there on the way back, with its latest score', async ({
  page,
  backend,
}) => {
  await openApp(page, '/search')
  await expect(field(page)).toBeFocused()
  await expect(page.getByText('Search by team, player or league.')).toBeVisible()

  // Differs from the team name in case, in the hyphen and in the open bracket, which would be an
  // error in a regular expression built from the raw text. Both words still have to be found and
  // highlighted.
  await field(page).fill('harbour-CITY (')
  await expect(page.getByRole('heading', { name: 'Live (1)' })).toBeVisible()
  await expect(page.getByRole('heading', { name: /^Upcoming \(\d+\)$/ })).toBeVisible()
  await expect(page.getByRole('status').filter({ hasText: /^Live \(1\), Upcoming \(\d+\)$/ })).toHaveCount(1)
  const match = result(page, EVENTS.live.name).first()
  await expect(match).toContainText('2:1')
  await expect(match.locator('.highlight')).toHaveText(['Harbour', 'City'])

  await match.tap()
  const clicked = { event_action: 'Search results clicked', event_label: 'Sport | Live', click_text: EVENTS.live.name }
  expect(await dataLayerEntries(page, 'searchResultsSport')).toMatchObject([clicked])
  await expect(page).toHaveURL(new RegExp(`${EVENTS.live.path}$`))
  // The first goal falls while the event page is open, so 3:1 shows that the way back does not
  // bring an old score. The second falls with the results on screen, so 4:1 shows that they keep
  // following the match.
  backend.scoreGoal(EVENTS.live.id)
  await page.getByRole('banner').getByRole('button', { name: 'Back' }).tap()
  await expect(field(page)).toHaveValue('harbour-CITY (')
  await expect(field(page)).not.toBeFocused()
  await expect(match).toContainText('3:1')
  backend.scoreGoal(EVENTS.live.id)
  await expect(match).toContainText('4:1')

  await page.goto('/#/sports/search')
  await field(page).fill('<b>zzz</b>')
  await expect(page.getByText('No results.')).toBeVisible()
  await page.getByRole('search').getByRole('button', { name: 'Clear' }).tap()
  await expect(field(page)).toHaveValue('')

  await page.getByRole('button', { name: 'Harbour City' }).tap()
  await expect(field(page)).toHaveValue('Harbour City')
  await expect(field(page)).toBeFocused()
  await expect(result(page, EVENTS.live.name).first()).toBeVisible()

  await page.goto('/#/about')
  // The list has to hold exactly these two entries in this order: the click from the start, then
  // the search that led to no click.
  await expect
    .poll(() => dataLayerEntries(page, 'searchResultsSport'))
    .toMatchObject([
      clicked,
      { event_action: 'Search results not clicked', event_label: 'Sport | Both', search_term: '<b>zzz</b>' },
    ])
})

test('a late answer to an older text changes nothing; a failed one can be repeated, and leaves no trace', async ({
  page,
  backend,
}) => {
  await openApp(page, '/search')
  backend.addFault({ path: SEARCH_PATH, times: 1, hold: true })
  await field(page).fill('Harbour')
  // The older request has to be on hold before the text changes. Otherwise the single hold could
  // catch the request for the newer text.
  await expect.poll(() => backend.heldCount()).toBe(1)
  await field(page).fill('Capital Masters')
  await expect(result(page, 'Capital Masters').first()).toBeVisible()

  // Starts listening before the release, as the answer could otherwise finish unnoticed.
  const lateAnswer = page.waitForEvent('requestfinished', (request) => request.url().includes('q=Harbour'))
  backend.release()
  await lateAnswer
  // Gives the page an idle moment to deal with the late answer. Without it, the checks that
  // nothing has changed could pass too early.
  await page.evaluate(() => new Promise((resolve) => requestIdleCallback(resolve)))
  await expect(result(page, 'Capital Masters').first()).toBeVisible()
  await expect(result(page, 'Harbour City')).toHaveCount(0)

  backend.addFault({ path: SEARCH_PATH, status: 500 })
  await field(page).fill('Harbour')
  const retry = page.getByRole('button', { name: 'Try again' })
  await expect(retry).toBeVisible()

  backend.clearFaults()
  await retry.tap()
  await result(page, EVENTS.live.name).first().tap()
  await expect(field(page)).toBeHidden()

  await page.goto('/#/casino/search')
  await page.getByRole('button', { name: 'Sports', exact: true }).tap()
  await expect(page.getByRole('heading', { name: 'Popular searches' })).toBeVisible()
  await expect(field(page)).toHaveValue('')
})
