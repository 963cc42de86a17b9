/*
 * Checks the rows and cards of the line on two sample pages, which show them in named groups apart
 * from the real lists. The tests choose a market by drop-down or swiper and check that the
 * headline, the odds and the points go with it. The last one goes through both pages with very
 * long names, in both themes, on a narrow screen.
 */
import { EVENTS } from '@backend/line/fixtures'
import { expect, test } from '../support/test'
import { expectAccessible } from '../support/expectAccessible'
import { judgeInBothThemes } from './linePage'

const ROWS = '/__pages/line/#/rows'
const CARDS = '/__pages/line/#/cards'

test('the rows and headlines of a block follow its markets drop-down, and stay folded over a reload', async ({
  page,
}) => {
  await page.goto(ROWS)
  const football = page.getByRole('group', { name: 'live soccer' })
  await football.getByRole('button', { name: 'Result', exact: true }).tap()
  // Looked up in the whole page and not in the football group, where the drop-down was opened.
  await page.getByRole('button', { name: 'Total', exact: true }).tap()

  await expect(football.getByText('Over', { exact: true }).first()).toBeVisible()
  await expect(football.getByRole('button', { name: /^Over \d/ }).first()).toBeVisible()
  // "X" heads the draw column of the match result. It has to go from this block and stay in the
  // block of coming matches, so the choice holds for one block only.
  await expect(football.getByText('X', { exact: true })).toHaveCount(0)
  await expect(
    page.getByRole('group', { name: 'coming soccer' }).getByText('X', { exact: true }).first(),
  ).toBeAttached()

  const tennis = page.getByRole('group', { name: 'live tennis' })
  await tennis.getByRole('button', { name: 'Tennis' }).tap()
  await expect(tennis.getByText('1 event')).toBeVisible()

  await page.reload()
  await expect(tennis.getByText('1 event')).toBeVisible()
  await expect(tennis.getByText(EVENTS.tennis.home)).toBeHidden()
  await tennis.getByRole('button', { name: 'Tennis' }).tap()
  // Reads in pairs: sets 1 and 0, games 3 and 2, points 30 and 15. The gaps are optional because
  // the numbers may stand in separate elements with no space between.
  await expect(tennis.getByRole('link')).toHaveText(/1\s*0\s*3\s*2\s*30\s*15/)
})

test("a card's market name and points follow its swiper", async ({ page }) => {
  await page.goto(CARDS)
  // Steps up to the parent of the link, so that the search also covers buttons outside the link.
  const card = page.getByRole('group', { name: 'live cards' }).getByRole('link').first().locator('..')
  await expect(card.getByText('Match result')).toBeVisible()

  // Bringing this price into view moves the swiper to the second market.
  await card.getByRole('button', { name: /^Over \d/ }).scrollIntoViewIfNeeded()
  await expect(card.getByText('Total goals')).toBeVisible()
  await expect(card.getByRole('button', { name: 'Market 2' })).toHaveAttribute('aria-current', 'true')
  await card.getByRole('button', { name: 'Market 1' }).tap()
  await expect(card.getByText('Match result')).toBeVisible()
})

test('rows and cards hold long names on a narrow phone, and are accessible', async ({ page, backend }) => {
  const longName = 'Sporting Association of the Old Harbour and Northern Riverside Reserves'
  // One name can wrap at its spaces. The other has none, and is the harder case for the layout.
  backend.renameEvent(EVENTS.live.id, longName, longName.replaceAll(' ', ''))
  await page.setViewportSize({ width: 360, height: 740 })
  await page.emulateMedia({ reducedMotion: 'reduce' })

  for (const address of [ROWS, CARDS]) {
    await page.goto(address)
    await expect(page.getByText(longName).first()).toBeVisible()
    await expect(page.getByText('All +12').first()).toBeVisible()
    await judgeInBothThemes(page, async () => {
      // Anything that sticks out sideways makes the document wider than the 360 pixels of the
      // screen.
      expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(360)
      await expectAccessible(page, { isSeriousOnly: true })
    })
  }
})
