/*
 * Checks that the long event lists stay small, quiet and steady. The backend's line size sets how
 * many events there are, and the tests measure inside the page: counting elements, observing
 * changes, or comparing positions across animation frames. readMiddleRow gives the position that
 * must survive scrolling, ended events and a way back. Waiting for polls or for a visible effect
 * comes before a measurement that depends on new data.
 */
import type { Page } from '@playwright/test'
import { EVENTS, SELECTIONS } from '@backend/line/fixtures'
import { expect, test } from '../support/test'
import { openList, pollQuickly, rowOf, rowsOf, waitForPolls } from './linePage'

/** The names in the row in the middle of the screen, and where that row is. */
function readMiddleRow(page: Page) {
  return page.evaluate(() => {
    const rows = [...document.querySelectorAll('[data-test-el="sportline-event-block"]')]
    // Rows come in document order, so the first one that ends below the middle is the one lying
    // across it, or the next one if there is a gap.
    const row = rows.find((element) => element.getBoundingClientRect().bottom > innerHeight / 2)
    // Without a row the top becomes Infinity, which fails the comparison below and gives null. A
    // row that starts below the screen gives null as well.
    const top = Math.round(row?.getBoundingClientRect().top ?? Infinity)
    // Digits and colons are removed because the clock in the link goes on ticking; two readings of
    // the same row would otherwise differ.
    return top < innerHeight ? { name: row?.querySelector('a')?.textContent?.replaceAll(/[\d:]/g, ''), top } : null
  })
}

async function scrollToRow(page: Page, top: number) {
  await page.evaluate((position) => window.scrollTo(0, position), top)
  await expect.poll(() => readMiddleRow(page)).not.toBeNull()
  // Two animation frames let the list draw and settle after the scroll, so the row is read again
  // here instead of using the value from the poll.
  await page.evaluate(() => new Promise((done) => requestAnimationFrame(() => requestAnimationFrame(done))))
  return readMiddleRow(page)
}

test('the page holds as many elements for 5,000 events as for 500, down to the last one', async ({ page, backend }) => {
  const counts: number[] = []
  for (const size of [500, 5000]) {
    backend.setLineSize(size)
    // Leaves the app completely, so that the second round loads the page anew with the larger
    // line.
    await page.goto('about:blank')
    await openList(page, '/live')
    await expect(page.getByRole('button', { name: /Bet slip/ })).toBeVisible()
    // The markets drop-down loads after the first odds.
    await expect(
      page
        .getByRole('main')
        .getByRole('button', { name: /Result/ })
        .first(),
    ).toBeVisible()
    counts.push(await page.locator('main *').count())
  }
  const [few = 0, many = 0] = counts
  // The difference is relative to the smaller line: with 1,000 elements for 500 events, 1,099 for
  // 5,000 would pass and 1,100 would not.
  expect(Math.abs(many - few) / few).toBeLessThan(0.1)

  // Rows drawn on the way can change the height of the page, so the jump to the bottom is repeated
  // until the last row is in view.
  await expect(async () => {
    await page.evaluate(() => window.scrollTo(0, document.documentElement.scrollHeight))
    await expect(rowsOf(page.locator('[data-test-el="sportline-sport-block"]').last()).last()).toBeInViewport()
  }).toPass()
  expect(await rowsOf(page).count()).toBeLessThan(25)
})

test('on a large line a price that moves touches only its own row', async ({ page, backend }) => {
  pollQuickly(backend)
  backend.setLineSize(1000)
  await openList(page, '/live')
  // The first answers should be in before the observer starts, so that their changes are not
  // counted.
  await waitForPolls(page)

  // The handle keeps the set alive in the page, where the observer goes on filling it until it is
  // read at the end.
  const touched = await page.evaluateHandle(() => {
    const rows = new Set<Element | null>()
    // Watches texts and elements coming or going, but not attributes. A change outside the rows is
    // recorded by its own element, so it makes the test fail too.
    new MutationObserver((records) => {
      for (const { target } of records) {
        const element = target instanceof Element ? target : target.parentElement
        // The clocks inside the links tick by themselves.
        if (!element?.closest('a')) rows.add(element?.closest('[data-test-el="sportline-event-block"]') ?? element)
      }
    }).observe(document.querySelector('main') ?? document, { subtree: true, childList: true, characterData: true })
    return rows
  })
  backend.setPrice(SELECTIONS.liveHome, 1.7)
  await expect(rowOf(page, EVENTS.live).getByText('1.70')).toBeVisible()
  // Gives further polls the time to touch other rows before the set is read.
  await waitForPolls(page)

  const texts = await touched.evaluate((rows) => [...rows].map((row) => row?.textContent))
  expect(texts).toEqual([expect.stringContaining(EVENTS.live.home)])
})

test('the rows on screen stay put while scrolling, while events end above, and on coming back', async ({
  page,
  backend,
}) => {
  pollQuickly(backend)
  backend.setLineSize(1000)
  await openList(page, '/live')
  const seen = await scrollToRow(page, 12_000)

  const jumps = await page.evaluate(async () => {
    const found: number[] = []
    // 40 steps up and 40 down of 70 pixels each: 2,800 pixels either way, which ends at the
    // starting position, so the row in seen still applies afterwards.
    for (const step of [...Array<number>(40).fill(-70), ...Array<number>(40).fill(70)]) {
      const row = document.elementFromPoint(innerWidth / 2, innerHeight / 2)
      const before = row?.getBoundingClientRect().top ?? 0
      window.scrollBy(0, step)
      await new Promise((done) => requestAnimationFrame(() => requestAnimationFrame(done)))
      // The element in the middle should move by exactly the step: from 300 with a step of -70 it
      // belongs at 370. At 372 the jump is 2 and is reported; up to 1 pixel is allowed for
      // rounding.
      const jump = (row?.getBoundingClientRect().top ?? 0) - (before - step)
      if (Math.abs(jump) > 1) found.push(jump)
    }
    return found
  })
  expect(jumps).toEqual([])

  const readHeight = () => page.evaluate(() => document.documentElement.scrollHeight)
  const height = await readHeight()
  for (const { id } of [EVENTS.live, EVENTS.secondLive, EVENTS.shootOut]) backend.endEvent(id)
  await waitForPolls(page)
  // The lower height shows that the ended events have left the list. Only then does an unmoved row
  // prove anything.
  await expect.poll(readHeight).toBeLessThan(height)
  expect(await readMiddleRow(page)).toEqual(seen)

  await page.evaluate(() => {
    const links = [...document.querySelectorAll<HTMLElement>('main a[href*="/bets/"]')]
    // Clicks from inside the page, so that Playwright does no scrolling of its own and the
    // position to return to stays the same.
    links.find((link) => link.getBoundingClientRect().top > innerHeight / 2)?.click()
  })
  await expect(page.locator('#eventHeaderChangeBlock')).toBeVisible()
  // With the answers held back, the list must come back to its old place from what the app already
  // has.
  backend.addFault({ path: '/api-2/betline/', hold: true })
  await page.goBack()
  await expect.poll(() => readMiddleRow(page)).toEqual(seen)
})
