/*
 * Checks single prices, clocks and the daily combo, mostly on the separate line pages and once in
 * the whole app. The page is opened at a section by its hash, the backend then changes or
 * withholds data, and the locators retry until the screen follows. The combo test goes on into the
 * bet slip to see that the selections arrive there.
 */
import { EVENTS, SELECTIONS } from '@backend/line/fixtures'
import { slipSheet } from '../slip/slipSheet'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { expectAccessible } from '../support/expectAccessible'
import { judgeInBothThemes } from './linePage'

const LINE_PAGE = '/__pages/line/'

test('a price shows its rise and its lock, and can still be taken back; a clock ticks between polls', async ({
  page,
  backend,
}) => {
  await page.goto(`${LINE_PAGE}#/runners`)
  const runner = page.getByRole('group', { name: 'List', exact: true }).getByRole('button', { name: EVENTS.live.home })
  // Waits for the starting price, so that the change from 1.42 to 1.5 below is seen by the page as
  // a rise.
  await expect(runner).toHaveAccessibleName(`${EVENTS.live.home}, 1.42`)

  backend.setPrice(SELECTIONS.liveHome, 1.5)
  await expect(runner).toHaveClass(/runner--up/)
  await expect(runner).not.toHaveClass(/runner--up/)

  await runner.tap()
  // The tap was made in the "List" group, yet the same selection is pressed in "Card" too. The
  // price 1.5 is shown with two decimals.
  await expect(page.getByRole('group', { name: 'Card' }).getByRole('button', { pressed: true })).toHaveText(/1\.50/)
  backend.suspendRunner(SELECTIONS.liveHome)
  await expect(runner).toHaveAccessibleName(/Betting paused/)
  // The price is paused but selected, so this tap still works and takes it back; afterwards the
  // button is locked.
  await runner.tap()
  await expect(runner).toBeDisabled()

  await page.goto(`${LINE_PAGE}#/meta-lines`)
  const clock = page.getByRole('group', { name: EVENTS.live.name }).getByText(/^\d+:\d\d$/)
  await expect(clock).toBeVisible()
  backend.addFault({ path: '/api-2/betline/changes/inplay', hold: true })
  // With a poll hanging unanswered, the clock has to move by itself.
  await expect.poll(() => backend.heldCount()).toBeGreaterThan(0)
  await expect(clock).not.toHaveText(await clock.innerText())
})

test('"see all" opens the whole daily combo, and adding it fills the slip and closes the window', async ({ page }) => {
  const slip = slipSheet(page)
  await openApp(page)
  await page.getByRole('button', { name: 'See all 5 selections' }).tap()
  // Accepts either dialog role; the text tells this window from any other.
  const combo = page.getByRole('dialog').or(page.getByRole('alertdialog')).filter({ hasText: 'Add to bet slip' })
  await expect(combo.getByRole('link')).toHaveCount(5)
  await combo.getByRole('button', { name: /Add to bet slip.*\+15%/ }).tap()
  await expect(combo).toBeHidden()
  await expect(slip.rows).toHaveCount(5)
})

test('runners, meta lines and the daily combo are accessible', async ({ page }) => {
  await page.emulateMedia({ reducedMotion: 'reduce' })
  for (const [section, text] of [
    ['runners', '2.60'],
    ['meta-lines', 'Early payout'],
    ['daily-combo', 'See all'],
  ] as const) {
    // A goto that changes nothing but the hash does not load the document again, so the text below
    // is what shows that the wanted section is drawn.
    await page.goto(`${LINE_PAGE}#/${section}`)
    await expect(page.getByText(text).first()).toBeVisible()
    await judgeInBothThemes(page, () => expectAccessible(page, { isSeriousOnly: true }))
  }
})
