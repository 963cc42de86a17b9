/*
 * Drives the betting app in a browser with keys and pointerless clicks, and checks after each step
 * where the focus went and what lies under an inert ancestor. A test acts through activate or the
 * keyboard, then waits for the heading, sheet, dialog or control that should hold the focus. Typed
 * text goes to whatever has the focus at that moment, so steps rely on the ones before them. The
 * bet test also changes prices and pauses in the back end while the slip is open.
 */
import type { Locator, Page } from '@playwright/test'
import { GAMES } from '@backend/casino/catalogue/fixtures'
import { PIN_CUSTOMER } from '@backend/auth/seededAccounts'
import { SELECTIONS } from '@backend/line/fixtures'
import { gamePage } from './casino/gamePage'
import { CVC, depositPages } from './payments/depositPages'
import { HARBOUR, KESTREL, money, slipSheet } from './slip/slipSheet'
import { goOn } from './support/goOn'
import { callApp, openApp } from './support/openApp'
import { expect, test } from './support/test'

/** As a screen reader does: it takes the focus there, and then clicks without a pointer. What is covered it cannot find. */
async function activate(control: Locator) {
  await expect(control).toBeEnabled()
  // One reading without a retry, unlike the check above it: a control that is still covered at
  // this moment fails the test, so a caller first waits for the upper layer to go.
  expect(await control.evaluate((element) => element.closest('[inert]') === null)).toBe(true)
  await control.focus()
  // A click from the DOM has no coordinates and no hit test, so it would work on a covered element
  // too. The inert check above is what rules that out.
  await control.evaluate((element: HTMLElement) => element.click())
}

/**
 * Counts the element itself as well as its ancestors. The answer is a snapshot, so callers wrap it
 * in expect.poll where the cover may come or go with a delay.
 */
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
  // Presses 1, 2, the point and 5 one after another on the keypad; the accepted bet must later
  // show this stake as 12.50.
  for (const key of '12.5') await activate(slip.button(key))
  // Escape closes just the keypad: its key 7 is gone, while the sheet beneath stays open and takes
  // the focus.
  await page.keyboard.press('Escape')
  await expect(slip.button('7')).toHaveCount(0)
  await expect(slip.sheet).toBeFocused()

  backend.setPrice(SELECTIONS.liveHome, 1.3)
  await activate(slip.button('Accept changes'))
  await expect(slip.sheet).toBeFocused()
  // This status must be there once while the bet can be placed, and vanish during the pause, when
  // an alert speaks instead.
  const spokenButton = slip.sheet.getByRole('status').filter({ hasText: 'Place a bet' })
  await expect(spokenButton).toHaveCount(1)
  backend.suspendRunner(SELECTIONS.liveHome)
  await expect(slip.sheet.getByRole('alert')).toContainText('Betting is paused')
  await expect(spokenButton).toHaveCount(0)
  backend.suspendRunner(SELECTIONS.liveHome, false)
  await expect(spokenButton).toHaveCount(1)

  // Raises an error from inside the page, to lay a dialog over the open sheet. The sheet is then
  // covered itself, and Escape must take away the top layer alone.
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
  // The form is still empty here. Each press of the pay button moves the focus to the first field
  // that is still wrong: number, name, expiry date, then code.
  await activate(deposit.payButton)
  await expect(deposit.cardNumber).toBeFocused()
  await expect(deposit.cardNumber).toHaveAccessibleDescription(/required/)
  await page.keyboard.type('4111111111111111')
  await activate(deposit.payButton)
  await expect(deposit.field('Name on the card')).toBeFocused()
  await page.keyboard.type('Ada Lindqvist')
  await activate(deposit.payButton)
  await expect(deposit.field('Expiry date')).toBeFocused()
  // Half a date, the 12 of 12/35, must not be announced as wrong while it is still being typed.
  await page.keyboard.type('12')
  await expect(deposit.main.locator('[aria-live=polite]', { hasText: 'does not look right' })).toHaveCount(0)
  await page.keyboard.type('35')
  await activate(deposit.payButton)
  await expect(deposit.cvc).toBeFocused()
  await page.keyboard.type(CVC)
  await activate(deposit.main.getByRole('button', { name: 'What is CVV/CVC?' }))
  await expect(page.getByRole('dialog').or(page.getByRole('alertdialog'))).toBeFocused()
  await page.keyboard.press('Escape')
  await activate(deposit.payButton)
  await expect(deposit.success).toBeFocused()
})

test('a step under the same address is told, and a button that waited for an answer gets the focus back', async ({
  page,
  loginPage,
}) => {
  // Exact names keep a digit such as 1 from matching a longer button name that contains it.
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  await loginPage.open()
  await loginPage.submit({ email: PIN_CUSTOMER.email, password: 'Wrong-pass1' })
  await expect(page.getByText('Wrong e-mail or password')).toBeVisible()
  await expect(loginPage.submitButton).toBeFocused()

  await loginPage.logIn(PIN_CUSTOMER)
  await loginPage.enterPin(PIN_CUSTOMER.pinCode)
  await expect(heading(page, 'Top events')).toBeVisible()
  await goOn(page, '/withdrawals')
  await activate(page.getByRole('main').getByRole('button', { name: /^Bank card/ }))
  await activate(page.getByRole('main').getByRole('button', { name: /^Withdraw \$/ }))
  await expect(heading(page, 'Bank card Card number')).toBeFocused()

  await goOn(page, '/profile/settings/responsible-gambling/deposit-limit')
  await activate(button('Set a limit'))
  await expect(heading(page, 'Deposit limit')).toBeFocused()

  await goOn(page, '/profile/settings')
  await page.getByText('Change PIN').click()
  for (const digit of PIN_CUSTOMER.pinCode) await activate(button(digit))
  await expect(heading(page, 'Choose a new PIN')).toBeFocused()
  for (const digit of '482916') await activate(button(digit))
  await expect(heading(page, 'Repeat the new PIN')).toBeFocused()
})

test('a gift of the calendar is opened by keys, with the road behind it covered, and leads back there', async ({
  page,
  logIn,
}) => {
  await logIn()
  await openApp(page, '/bonus-calendar')
  const gift = page.getByRole('button', { name: /^Gift of .*Get the gift/ })
  // A real Enter on the focused button, instead of activate, shows that the keyboard is enough to
  // open the gift.
  await gift.focus()
  await page.keyboard.press('Enter')
  await expect(page.getByRole('dialog')).toBeFocused()
  await expect.poll(() => isCovered(gift)).toBe(true)
  await page.keyboard.press('Escape')
  await expect(gift).toBeFocused()
})

test('a game is found, started and left by a screen reader, and cannot be played from under its panel', async ({
  page,
  backend,
  logIn,
}) => {
  const { button, frame, gameButton, spinButton, toggle } = gamePage(page, backend)
  const tile = page.getByRole('link', { name: GAMES.slot.name }).first()
  await logIn()
  await openApp(page, '/casino')
  await activate(tile)
  await expect(heading(page, GAMES.slot.name)).toBeFocused()
  await activate(button('Play'))
  // The heading reads the same before and after Play, so it is the spin button that proves the
  // game has started.
  await expect(heading(page, GAMES.slot.name)).toBeFocused()
  await expect(spinButton).toBeVisible()

  await activate(toggle)
  await expect(button('Close')).toBeFocused()
  await expect.poll(() => isCovered(frame)).toBe(true)
  await page.keyboard.press('Escape')
  await expect(toggle).toBeFocused()
  expect(await isCovered(frame)).toBe(false)

  await activate(gameButton('Exit'))
  await expect(tile).toBeFocused()
  await activate(tile)
  await expect(heading(page, GAMES.slot.name)).toBeFocused()
})

test('the keys go into the list of markets, and back to its button', async ({ page }) => {
  await openApp(page, '/')
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  // The opener is taken with first(); after Enter the focus is expected on last(), a button of the
  // same name in the list.
  await button('Result').first().focus()
  await page.keyboard.press('Enter')
  await expect(button('Result').last()).toBeFocused()
  await page.keyboard.press('Tab')
  await expect(button('Total')).toBeFocused()
  await page.keyboard.press('Enter')
  await expect(button('Total')).toHaveAttribute('aria-expanded', 'false')
  await expect(button('Total')).toBeFocused()
})

test('the arrow keys move between tabs, and no bar covers what the Tab key comes to', async ({ page }) => {
  await openApp(page, '/bets')
  const tab = (name: string) => page.getByRole('tab', { name, exact: true })
  await tab('Today').focus()
  await page.keyboard.press('ArrowRight')
  await expect(tab('Tomorrow')).toBeFocused()
  await page.keyboard.press('ArrowLeft')
  await expect(tab('Today')).toBeFocused()

  // Looks up what is painted at the centre of the focused element, and accepts the element itself
  // or anything inside it, such as an icon.
  const isSeen = () =>
    page.evaluate(() => {
      const { activeElement } = document
      const { x, y, width, height } = activeElement!.getBoundingClientRect()
      // A centre beyond the right edge is pulled back: with x 350, width 200 and a window 400
      // wide, 450 becomes 399. Outside the window elementFromPoint gives null, and contains(null)
      // is false.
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
