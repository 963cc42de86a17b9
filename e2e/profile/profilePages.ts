import { writeFile } from 'node:fs/promises'
import { expect, type Page } from '@playwright/test'

export const PERSONAL_DATA = '/profile/settings/personal-data'
export const VERIFICATION = '/profile/settings/verify'

export const field = (page: Page, name: string) => page.locator(`input[name="${name}"]`)
export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
export const dialog = (page: Page) => page.getByRole('dialog')
export const expectTitle = (page: Page, title: string) => expect(page.getByRole('banner')).toContainText(title)

/** Goes to an address without a reload, so that the stores stay as they are. */
export const goTo = (page: Page, path: string) => page.evaluate((hash) => void (location.hash = hash), path)

/** Asks for the code only once its cells show: until then it may not have been sent. */
export async function enterContactCode(page: Page, getCode: () => string | undefined): Promise<void> {
  const cells = page.locator('input[name^="verificationCode"]')
  await expect(cells.first()).toBeVisible()
  for (const [index, digit] of (getCode() ?? '').split('').entries()) await cells.nth(index).fill(digit)
  await button(page, 'Confirm').click()
}

export function attach(page: Page, ...names: string[]): Promise<void> {
  const buffer = Buffer.alloc(1000)
  return page
    .locator('input[type="file"]')
    .setInputFiles(names.map((name) => ({ name, mimeType: 'application/pdf', buffer })))
}

/** A file of its own on the disk, since sending megabytes into the page takes the browser seconds. */
export async function attachLarge(page: Page, path: string, megabytes: number): Promise<void> {
  await writeFile(path, Buffer.alloc(Math.round(megabytes * 1024 * 1024)))
  await page.locator('input[type="file"]').setInputFiles(path)
}
