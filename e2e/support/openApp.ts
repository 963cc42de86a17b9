import { expect, type Page } from '@playwright/test'
import type { createDeveloperInterface } from '@/shell/start/developer/createDeveloperInterface'

/** Opens an address of the app and waits until the splash has gone. */
export async function openApp(page: Page, path = '/'): Promise<void> {
  await page.goto(`/#${path}`)
  await expectStarted(page)
}

export function expectStarted(page: Page): Promise<void> {
  return expect(page.locator('#splash')).toHaveCount(0)
}

/**
 * Calls the developer interface, which `backend.patchRootSettings({ isNT: true })` switches on.
 * `call` runs in the page, so it sees only its arguments.
 */
export function callApp<Result, Argument = undefined>(
  page: Page,
  call: (app: ReturnType<typeof createDeveloperInterface>, argument: Argument) => Result,
  argument?: Argument,
): Promise<Awaited<Result>> {
  return page.evaluate(`(${call})(window.mainApp, ${JSON.stringify(argument)})`)
}
