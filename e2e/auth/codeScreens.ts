import type { Page } from '@playwright/test'

export const buttonOf = (page: Page, name: string) => page.getByRole('button', { name, exact: true })

export const pathOf = (page: Page) => new URL(page.url()).hash.slice(1)

/** Fills the cells of a code, and presses the button that sends it. */
export async function enterCode(page: Page, code: string | undefined, button: string): Promise<void> {
  const cells = page.locator('input[name^="sms"]')
  for (const [index, digit] of (code ?? '').split('').entries()) await cells.nth(index).fill(digit)
  await buttonOf(page, button).click()
}
