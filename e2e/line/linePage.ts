import { expect, type Locator, type Page, test } from '@playwright/test'
import type { Backend } from '@backend/startBackend'
import { enableTestLocators } from '../support/loginPage'
import { openApp } from '../support/openApp'

export function pollQuickly(backend: Backend): void {
  backend.patchSiteConfig({
    sportEvents: { sportLineUpdateInterval: 1, sportLineLiveUpdateInterval: 500, activatedSportUpdateInterval: 500 },
  })
}

export const rowsOf = (scope: Page | Locator) => scope.locator('[data-test-el="sportline-event-block"]')
export const rowOf = (page: Page, { home }: { home: string }) => rowsOf(page).filter({ hasText: home })

/** A tab of the filter strip; its count is not part of `title`. */
export function filterTab(page: Page, title: string): Locator {
  return page
    .getByRole('navigation', { name: 'Event filters' })
    .getByRole('link', { name: new RegExp(`^${title}\\s*\\d*$`) })
}

/** Opens a page of the line with the test locators on, and waits for its first row. */
export async function openList(page: Page, path: string): Promise<void> {
  await page.addInitScript(enableTestLocators)
  await openApp(page, path)
  await expect(rowsOf(page).first()).toBeVisible()
}

/** Judges a sample page in the dark and in the light theme. It has no switch of its own. */
export async function judgeInBothThemes(page: Page, judge: () => Promise<void>): Promise<void> {
  for (const theme of ['dark', 'light']) {
    await test.step(`${theme} theme`, async () => {
      await page.locator('html').evaluate((root, name) => root.setAttribute('class', `app__theme--${name}`), theme)
      await judge()
    })
  }
}

/** Resolves when the page has had the answers of two more live polls, and so has drawn the first. */
export async function waitForPolls(page: Page): Promise<void> {
  for (let poll = 0; poll < 2; poll++) {
    await page.waitForResponse((response) => response.url().includes('/betline/changes/inplay') && response.ok())
  }
}
