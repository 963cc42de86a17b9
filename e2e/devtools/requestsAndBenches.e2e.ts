/*
 * Works through the developer tools' request form, bonus bench, text and CMS samples, and the
 * token page with its theme switch. The small locators at the top search inside the main region,
 * so buttons of the surrounding layout with the same names do not interfere. Each test walks
 * through two pages in order, and the second test takes the theme before the switch as its measure
 * for the theme after leaving.
 */
import type { Page } from '@playwright/test'
import { EVENTS } from '@backend/line/fixtures'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'

const main = (page: Page) => page.getByRole('main')
const button = (page: Page, name: string) => main(page).getByRole('button', { name, exact: true })
const field = (page: Page, name: string) => main(page).getByRole('textbox', { name, exact: true })
/**
 * The index counts from zero: this is the second tab list in the main region, and the first one is
 * passed over.
 */
const innerTab = (page: Page, name: string) =>
  main(page).getByRole('tablist').nth(1).getByRole('tab', { name, exact: true })

test.beforeEach(({ backend }) => backend.patchRootSettings({ isNT: true }))

test('a request of the line shows its answer, which another choice clears; the bonus bench finds a game and opens it', async ({
  page,
  backend,
}) => {
  await openApp(page, '/dev-tools/api')
  await innerTab(page, 'Sportline').click()
  const select = async (label: string) => {
    await main(page).getByRole('combobox').click()
    // Options are sought on the whole page, so a list drawn outside the main region is found as
    // well.
    await page.getByRole('option', { name: label, exact: true }).click()
  }

  await select('Get Event')
  // Two blanks must not count as a value, or the request could be sent without an id.
  await field(page, 'eventId').fill('  ')
  await expect(button(page, 'Get Event')).toBeDisabled()
  await field(page, 'eventId').fill(String(EVENTS.live.id))
  await button(page, 'Get Event').click()
  // The heading's parent holds both the heading and the answer. The locator is evaluated anew on
  // use, so it can later prove that the block is gone.
  const answer = main(page).getByRole('heading', { name: 'Get Event response:' }).locator('..')
  await expect(answer).toContainText(`"id": ${EVENTS.live.id}`)

  await select('Get Sports')
  // No request has been sent for the new choice yet, so it is the choice itself that removes the
  // old answer.
  await expect(answer).toHaveCount(0)
  expect(backend.problems()).toEqual([])

  await page.goto('/#/dev-tools/components')
  await innerTab(page, 'Active Bonuses').click()
  await button(page, 'Resolve id from url').click()
  await expect(main(page).getByText('[resolve] microgaming-games/book-of-oz -> 121')).toBeVisible()
  await button(page, 'Play').click()
  await expect(page).toHaveURL(/microgaming-games\/play\/book-of-oz/)
})

test('texts and a CMS block are drawn as the application draws them, and the page of tokens in a theme of its own', async ({
  page,
  allowProblems,
}) => {
  // This page shows a missing key on purpose, which gets reported as a problem; these two patterns
  // keep the reports from failing the test.
  allowProblems(/MISSING_VIZ_KEY/, /^\[Text placeholder\] at #\/dev-tools\/viz/)
  await openApp(page, '/dev-tools/viz')
  await expect(main(page).getByRole('heading', { name: 'Missing VIZ key:' }).locator('..')).toContainText('_____')
  await button(page, 'Display').first().click()
  await expect(main(page).locator('b', { hasText: 'Bold' })).toBeVisible()
  await button(page, 'Display').last().click()
  await expect(main(page).getByRole('heading', { name: 'Test content' })).toBeVisible()

  // Takes the theme's name from the root element's class: "app__theme--dark" gives "dark", and a
  // class list without such an entry gives undefined.
  const theme = () => page.evaluate(() => /app__theme--(\w+)/i.exec(document.documentElement.className)?.[1])
  await page.goto('/#/test-tokens')
  const before = await theme()
  await button(page, 'Theme: dark').click()
  await expect(button(page, 'Theme: light')).toBeVisible()
  await expect.poll(theme).not.toBe(before)
  await page.goto('/#/rules')
  // Leaving the token page must bring back the earlier theme, without another tap on the switch.
  await expect.poll(theme).toBe(before)
})
