/*
 * Checks that going back closes the slip without moving the page beneath it, whether by the
 * shell's event, Escape or the browser's history.
 */
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { HARBOUR, slipSheet } from './slipSheet'

test('Back, the shell’s back button and Escape close the slip and nothing else', async ({ page }) => {
  const slip = slipSheet(page)
  await slip.openLivePage()
  await slip.fill(HARBOUR)
  // On the first page, where nothing lies behind the slip.
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')))
  await expect(slip.sheet).toHaveCount(0)

  await slip.tab.click()
  await slip.type('5')
  await page.keyboard.press('Enter')
  await expect(slip.sheet).toBeFocused()
  await page.keyboard.press('Escape')
  await expect(slip.sheet).toHaveCount(0)
  // Takes the runner off again, because fill below needs an empty slip.
  await slip.runner(HARBOUR).click()

  await openApp(page, '/bets')
  await expect(page.getByRole('tab', { name: 'Today' })).toBeVisible()
  await page.getByRole('navigation').getByRole('link', { name: 'Live' }).last().click()
  await expect(page).toHaveURL(/#\/live/)
  await slip.fill(HARBOUR)
  const length = await page.evaluate(() => history.length)
  await page.evaluate(() => history.back())
  await expect(slip.sheet).toHaveCount(0)
  await expect(page).toHaveURL(/#\/live/)
  await expect(slip.runner(HARBOUR)).toHaveAttribute('aria-pressed', 'true')
  // Going back does not shorten the history, so an equal length shows that closing added no entry.
  // The goBack below then reaches /bets in one step, so no leftover entry of the slip lies
  // between.
  expect(await page.evaluate(() => history.length)).toBe(length)

  await page.goBack()
  await expect(page).toHaveURL(/#\/bets/)
  await expect(page.getByRole('tab', { name: 'Today' })).toBeVisible()
})
