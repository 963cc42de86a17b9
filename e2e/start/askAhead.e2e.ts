/*
 * Checks that a start which finds startQuestions in localStorage sends its requests before the
 * site configuration has arrived.
 */
import type { Page } from '@playwright/test'
import type { Backend } from '@backend/startBackend'
import { expectStarted, openApp } from '../support/openApp'
import { expect, test } from '../support/test'

const LINE = '/api-2/betline/headline-matches'

const hasMemory = (page: Page) => page.evaluate(() => localStorage.getItem('startQuestions') !== null)
const countRequests = (backend: Backend) => ({
  line: backend.requests(LINE).filter(({ path }) => path === LINE).length,
  balance: backend.inputsOf('getBalance').length,
})

test("a later start asks at once for the odds and the customer's account, even if the session has ended", async ({
  page,
  backend,
  logIn,
}) => {
  await logIn()
  await openApp(page)
  // The memory must be written before the page is left, or the next start would have nothing to go
  // by.
  await expect.poll(() => hasMemory(page)).toBe(true)

  // The first page asks for nothing more.
  await page.goto('about:blank')
  const before = countRequests(backend)
  const once = { line: before.line + 1, balance: before.balance + 1 }
  // While the configuration is held, the two requests can only be counted if they do not wait for
  // it.
  backend.addFault({ operation: 'getSiteConfig', hold: true, times: 1 })
  await page.goto('/')
  await expect.poll(() => countRequests(backend)).toEqual(once)
  backend.release()

  await expectStarted(page)
  await expect(page.getByRole('main').locator('[data-sportline-runner]').first()).toBeVisible()
  await expect(page.getByRole('banner')).toContainText('1,000')

  // The answers about the account are refusals now, and the customer gets the page of a guest.
  await page.context().clearCookies()
  await page.reload()
  await expectStarted(page)
  await expect(page.getByRole('banner')).toContainText('Log in')
  await expect(page.getByRole('main').locator('[data-sportline-runner]').first()).toBeVisible()
})
