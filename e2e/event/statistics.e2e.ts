/*
 * Checks what statistics add to upcoming, live and finished events and to the league page.
 * Sections are found by their accessible group names, and a scrolling helper brings the league's
 * statistics into being before anything in them is read. Two tests alter what the backend answers:
 * one takes events away while they are open, the other plants markup in a translation. The
 * remaining tests use the prepared events as they are.
 */
import type { Locator, Page } from '@playwright/test'
import { EVENTS, LEAGUES, leaguePathOf } from '@backend/line/fixtures'
import { QUERY_REQUESTS, rewriteAnswers } from '../resilience/rewriteAnswers'
import { goOn } from '../support/goOn'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { EVENT_REQUEST, eventPage, FAST_POLLS } from './eventPage'
import { expectAccessible } from '../support/expectAccessible'

const { prematch, live, secondLive, finished } = EVENTS

const sectionOf = (page: Page, name: string) => page.getByRole('main').getByRole('group', { name, exact: true })
/**
 * A score such as 12-7 marks a team's row, so the header and divider rows are not counted.
 */
const teamRows = (table: Locator) => table.getByRole('row').filter({ hasText: /\d+-\d+/ })
const timelineOf = (page: Page) => sectionOf(page, 'Course of the match')

/** A league's statistics are drawn once the foot of its page comes near. */
async function scrollToLeagueStatistics(page: Page): Promise<void> {
  await expect(page.getByRole('region', { name: 'Matches', exact: true })).toBeVisible()
  // Scrolling is repeated because the page can grow after a jump to its foot, which leaves the
  // foot out of reach again. The short inner timeout lets a failed attempt give way to the next
  // scroll.
  await expect(async () => {
    await page.evaluate(() => window.scrollTo(0, document.documentElement.scrollHeight))
    await expect(page.getByRole('region', { name: 'League statistics' })).toBeVisible({ timeout: 1000 })
  }).toPass()
}

test("a coming match shows its teams' statistics, and its league the play-off and the top players", async ({
  page,
}) => {
  await openApp(page, prematch.path)
  await page.getByRole('tab', { name: 'Statistics' }).tap()
  await expect(sectionOf(page, 'Head to head')).toContainText(/\d+ matches/)
  await expect(sectionOf(page, 'Recent form')).toContainText(`Last matches: ${prematch.away}`)

  const table = sectionOf(page, 'Standings')
  await expect(table).toContainText(prematch.home)
  await expect(table).toContainText(prematch.away)
  // The short table holds both teams in at most six rows, against twenty once it is opened.
  expect(await teamRows(table).count()).toBeLessThanOrEqual(6)
  await table.getByRole('button', { name: 'Full table' }).tap()
  await expect(teamRows(table)).toHaveCount(20)
  await expect(table.getByText('Play-off')).toBeVisible()

  await table.getByRole('columnheader', { name: 'Pts' }).tap()
  await expect(page.getByRole('tooltip')).toHaveText('Points')
  // This closes the full table, which takes the open tooltip away with it; the column heads must
  // still be on screen afterwards.
  await table.getByRole('button', { name: 'Close' }).tap()
  await expect(page.getByRole('tooltip')).toBeHidden()
  await expect(table.getByRole('columnheader', { name: 'Pts' })).toBeInViewport()

  // The table that closes may still be scrolling itself into view.
  const { headline, scrollTo } = eventPage(page)
  const league = headline.getByRole('link', { name: prematch.league.name })
  await expect(async () => {
    await scrollTo(0)
    await expect(league).toBeVisible({ timeout: 1000 })
  }).toPass()
  await league.tap()
  await scrollToLeagueStatistics(page)
  const playoff = sectionOf(page, 'Play-off')
  await expect(playoff).toContainText('Semi-finals')
  // Its absence here proves that the later match comes from the tap on "Show more".
  await expect(playoff).not.toContainText('Round of 16')
  await playoff.getByRole('button', { name: 'Show more' }).tap()
  await expect(playoff).toContainText('Round of 16')

  // Recognised by a date in its name, in three pairs of digits. It can be tapped once a closed
  // pairing has been opened, and the tap hides it again.
  const history = page.getByRole('button', { name: /\d\d\.\d\d\.\d\d/ })
  await playoff.getByRole('button', { expanded: false }).first().tap()
  await history.tap()
  await expect(history).toBeHidden()

  const players = sectionOf(page, 'Top players')
  // The pattern counts numbered entries such as "1." and passes over other list items in the
  // section.
  await expect(players.getByRole('listitem').filter({ hasText: /^\d+\./ })).toHaveCount(10)
  await expectAccessible(page, { within: ['[aria-label="League statistics"]'] })
})

test('an event that vanishes is paused, then finished: without markets, but with its timeline if it has one', async ({
  page,
  backend,
}) => {
  const { topBar, market } = eventPage(page)
  const notice = page.getByRole('main').getByRole('status').first()
  backend.patchSiteConfig(FAST_POLLS)
  backend.addFault({ path: EVENT_REQUEST, delay: 500 })
  await openApp(page, secondLive.path)
  await expect(market('Match result')).toBeVisible()
  backend.removeEvent(secondLive.id)
  // The order matters: the notice first speaks of a pause and then of the end, so looking for the
  // pause second could come too late.
  await expect(notice).toContainText(/suspended|paused/i)
  await expect(notice).toContainText('Finished')
  await expect(topBar).toContainText('Finished')
  await expect(market('Match result')).toBeHidden()

  await goOn(page, live.path)
  await expect(market('Match result')).toBeVisible()
  backend.removeEvent(live.id)
  // The earlier event was merely removed. This one is also ended, and its page goes on to show a
  // timeline and a final score.
  backend.endEvent(live.id)
  await expect(notice).toContainText(/suspended|paused/i)
  await expect(notice).toContainText('Finished')
  await expect(timelineOf(page).first()).toContainText('HT')
  await expect(page.getByText('Final score 2:1').first()).toBeVisible()
  // Only as a part of the post-match view.
  await expect(sectionOf(page, 'Head to head')).toHaveCount(2)
  // The view that repeats under the list starts closed.
  await expect(timelineOf(page)).toHaveCount(1)
})

test('a gone event leads to its league, which says why, unless its statistics can show it', async ({ page }) => {
  // Swaps the first number followed by a hyphen, the event's id, for 999999 and keeps the rest of
  // the address.
  await openApp(page, live.path.replace(/\d+-/, '999999-'))
  await expect(page).toHaveURL(/\/bets\/soccer\/northland\/\d+-premier-division$/)
  await expect(page.getByText('This event is no longer available')).toBeVisible()

  await goOn(page, finished.path)
  await expect(page.getByText('Penalties: 4 : 3')).toBeVisible()
  await expect(page.getByText('Finished', { exact: true })).toHaveCount(1)
  // The pattern also fixes the order: the first half's event, half-time, a late one, full time,
  // then extra time.
  await expect(timelineOf(page)).toContainText(/17’.*HT.*88’.*FT.*114’.*ET/)

  const result = sectionOf(page, 'Match result')
  const title = await result.getByText('Match result').boundingBox()
  // Compares the title's middle with the screen's, to within half a pixel: a title 90 wide
  // starting at 150 has its middle at 195, which fits a screen 390 wide. A missing box yields null
  // and fails the check.
  expect(title && title.x + title.width / 2).toBeCloseTo(Number(page.viewportSize()?.width) / 2, 0)
  await result.getByRole('button', { name: 'Show more' }).tap()
  // The shoot-out ends 4:3, yet the final score stays 2:2, because penalties are listed apart and
  // not added.
  await expect(result).toContainText(/Half-time 1:0.*Full-time 2:2.*Extra time 2:2.*Penalties 4:3.*Final score 2:2/)
  await expect(sectionOf(page, 'Match statistics')).toContainText('Ball possession')
  await expect(page).toHaveURL(new RegExp(`${finished.id}-`))
  await expectAccessible(page, { within: ['main'] })
})

test("a hint shows its translation's markup, but runs none of it", async ({ page, backend }) => {
  rewriteAnswers(backend, QUERY_REQUESTS, (answer) =>
    JSON.parse(JSON.stringify(answer).replace(/(?<=")Points(?=\\?")/g, '<b>Points</b><img src=data:, onerror=run()>')),
  )
  await openApp(page, leaguePathOf(LEAGUES.premier))
  await scrollToLeagueStatistics(page)
  await sectionOf(page, 'Standings').getByRole('columnheader', { name: 'Pts' }).tap()
  // A real b element shows that the markup is kept; the next check shows that the handler
  // attribute is dropped.
  await expect(page.getByRole('tooltip').locator('b')).toHaveText('Points')
  await expect(page.getByRole('tooltip').locator('[onerror]')).toHaveCount(0)
})
