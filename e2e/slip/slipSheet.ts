/*
 * Gives the tests one set of locators and actions for the bet slip. Locators are looked up at each
 * use, so they can be made before the slip exists. The actions build on each other: fill opens the
 * slip, and add closes it to reach the runners.
 */
import { expect, type Locator, type Page } from '@playwright/test'
import { openApp } from '../support/openApp'

/** The runners of `SELECTIONS.liveHome` and `SELECTIONS.secondLiveHome`, and one of a third event. */
export const HARBOUR = 'Harbour City'
export const KESTREL = 'Kestrel Athletic'
export const THIRD = 'Miranova FC'

/**
 * The lookahead keeps longer amounts from matching: money('31') finds "$ 31" but not "$ 310" or "$
 * 31.50".
 */
export const money = (amount: string) => new RegExp(`\\$\\s${amount.replace('.', '\\.')}(?![\\d.,])`)

export function slipSheet(page: Page) {
  const sheet = page.getByRole('dialog', { name: 'Bet slip' })
  const button = (name: string | RegExp) => sheet.getByRole('button', { name, exact: true })
  const runner = (name: string) => page.getByRole('button', { name: new RegExp(`^${name}, `) }).first()
  const tab = page.getByRole('navigation').getByRole('button', { name: /Bet slip/ })
  // Matches the one shared stake, also when it is named like "… · Stake for 3 bets". Singles with
  // a field each need that field passed to type.
  const stake = sheet.getByRole('textbox', { name: /^(Stake|.+ · Stake for \d+ bets)$/ })

  async function close() {
    await button('Close the bet slip').click()
    await expect(sheet).toHaveCount(0)
  }

  /** Fills an empty slip from the live page, and leaves it open. */
  async function fill(first: string, ...others: string[]) {
    await runner(first).click()
    await expect(sheet).toContainText(first)
    if (others.length > 0) await add(...others)
  }

  /** Closes the slip, taps the runners and opens it again. */
  async function add(...names: string[]) {
    await close()
    for (const name of names) await runner(name).click()
    await tab.click()
  }

  // Presses one button per character, so amount may hold only characters that have a key.
  async function type(amount: string, field: Locator = stake) {
    await field.click()
    for (const key of amount) await button(key).click()
  }

  return {
    sheet,
    tab,
    stake,
    rows: sheet.getByRole('listitem'),
    win: sheet.getByRole('status', { name: 'To win' }),
    placeButton: button(/^Place a bet/),
    myBetsTab: sheet.getByRole('tab', { name: /My bets/ }),
    openLivePage: () => openApp(page, '/live'),
    button,
    runner,
    close,
    fill,
    add,
    type,
  }
}
