import { expect, type Locator, type Page } from '@playwright/test'

/** Opens the side menu from the header, and waits until it stands still. */
export async function openSideMenu(page: Page): Promise<Locator> {
  await page
    .getByRole('banner')
    .getByRole('button', { name: /^Men[uü]$/ })
    .tap()
  const menu = page.getByRole('dialog', { name: /^Men[uü]$/ })
  await expect(menu.getByRole('button', { name: /^(Close|Schließen)$/ })).toBeVisible()
  return menu
}
