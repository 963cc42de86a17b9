import type { Page } from '@playwright/test'
import { openApp } from './openApp'

/** The phone ends the app, and session storage goes with it. Whoever opens it again starts at the home page. */
export async function reopenApp(page: Page): Promise<Page> {
  const context = page.context()
  await page.close()
  const reopened = await context.newPage()
  await openApp(reopened)
  return reopened
}
