import type { Locator, Page } from '@playwright/test'
import { SELECTIONS } from '@backend/line/fixtures'
import { CVC, depositPages } from './payments/depositPages'
import { HARBOUR, KESTREL, money, slipSheet } from './slip/slipSheet'
import { callApp, openApp } from './support/openApp'
import { expect, test } from './support/test'

/** As a screen reader does: it takes the focus there, and then clicks without a pointer. What is covered it cannot find. */
async function activate(control: Locator) {
  await expect(control).toBeEnabled()
  expect(await control.evaluate((element) => element.closest('[inert]') === null)).toBe(true)
  await control.focus()
  await control.evaluate((element: HTMLElement) => element.click())
}

const isCovered = (control: Locator) => control.evaluate((element) => element.closest('[inert]') !== null)
const heading = (page: Page, name: string) => page.getByRole('heading', { name, level: 1 })

test('a bet with an own stake is placed by a screen reader, at a price that has changed, with nothing else in reach', async ({
  page,
  backend,
  logIn,
}) => {
  const slip = slipSheet(page)
  backend.patchRootSettings({ isNT: true })
  await logIn()
  await slip.openLivePage()
  await activate(slip.runner(HARBOUR))
  await expect(slip.sheet).toBeFocused()
  await expect.poll(() => isCovered(slip.runner(KESTREL))).toBe(true)

  await activate(slip.stake)
  for (const key of '12.5') await activate(slip.button(key))
  await page.keyboard.press('Escape')
  await expect(slip.button('7')).toHaveCount(0)
  await expect(slip.sheet).toBeFocused()

  backend.setPrice(SELECTIONS.liveHome, 1.3)
  await activate(slip.button('Accept changes'))
  await expect(slip.sheet).toBeFocused()

  await callApp(page, (app) => app.errors.apiTechnicalError())
  const dialog = page.getByRole('dialog', { name: 'Attention' })
  await expect(dialog).toBeFocused()
  await expect.poll(() => isCovered(slip.placeButton)).toBe(true)
  await page.keyboard.press('Escape')
  await expect(dialog).toHaveCount(0)

  await activate(slip.placeButton)
  await expect(slip.sheet).toContainText('Bet accepted')
  await expect(slip.sheet).toContainText(money('12.50'))
  await activate(slip.button('Done'))
  await expect.poll(() => isCovered(slip.runner(KESTREL))).toBe(false)
})

test('each page and step is told by its heading, a refused card by its first wrong field, and Back leads to where it was', async ({
  page,
  logIn,
}) => {
  const deposit = depositPages(page)
  await logIn()
  await openApp(page, '/deposits')
  const method = deposit.main.getByRole('button', { name: /^Bank card/ })
  await activate(method)
  await expect(heading(page, 'Bank card')).toBeFocused()
  await page.goBack()
  await expect(method).toBeFocused()

  await activate(method)
  await activate(deposit.payButton)
  await expect(heading(page, 'Card details')).toBeFocused()
  await activate(deposit.payButton)
  await expect(deposit.cardNumber).toBeFocused()
  await expect(deposit.cardNumber).toHaveAccessibleDescription(/required/)
  await page.keyboard.type('4111111111111111')
  await activate(deposit.payButton)
  await expect(deposit.field('Name on the card')).toBeFocused()
  await page.keyboard.type('Ada Lindqvist')
  await activate(deposit.payButton)
  await expect(deposit.field('Expiry date')).toBeFocused()
  await page.keyboard.type('1235')
  await activate(deposit.payButton)
  await expect(deposit.cvc).toBeFocused()
  await page.keyboard.type(CVC)
  await activate(deposit.payButton)
  await expect(deposit.success).toBeFocused()
})

test('a gift of the calendar is opened by keys, with the road behind it covered, and leads back there', async ({
  page,
  logIn,
}) => {
  await logIn()
  await openApp(page, '/bonus-calendar')
  const gift = page.getByRole('button', { name: /^Gift of .*Get the gift/ })
  await gift.focus()
  await page.keyboard.press('Enter')
  await expect(page.getByRole('dialog')).toBeFocused()
  await expect.poll(() => isCovered(gift)).toBe(true)
  await page.keyboard.press('Escape')
  await expect(gift).toBeFocused()
})

test('the arrow keys move between tabs, and no bar covers what the Tab key comes to', async ({ page }) => {
  await openApp(page, '/bets')
  const tab = (name: string) => page.getByRole('tab', { name, exact: true })
  await tab('Today').focus()
  await page.keyboard.press('ArrowRight')
  await expect(tab('Tomorrow')).toBeFocused()
  await page.keyboard.press('ArrowLeft')
  await expect(tab('Today')).toBeFocused()

  const isSeen = () =>
    page.evaluate(() => {
      const { activeElement } = document
      const { x, y, width, height } = activeElement!.getBoundingClientRect()
      return !!activeElement?.contains(
        document.elementFromPoint(Math.min(x + width / 2, innerWidth - 1), y + height / 2),
      )
    })
  for (const key of ['Tab', 'Shift+Tab']) {
    for (let stop = 0; stop < 20; stop += 1) {
      await page.keyboard.press(key)
      await expect.poll(isSeen).toBe(true)
    }
  }
})
