/*
 * Tests the test harness itself. The first test shows that session, plugins, origins and faults
 * reach a real page; the generated ones cause one mishap each and are marked as expected to fail,
 * so they pass only when the harness notices the mishap.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './test'

const BALANCE = 'query getBalance { queries { finance { getBalance { ts data { balance } } } } }'

/**
 * A rejected fetch becomes the text "failed", so a dropped answer can be compared like any other.
 * An empty origin makes the address relative to the page.
 */
function post(page: Page, origin: string, query: string): Promise<string> {
  return page.evaluate(
    ([url, body]) =>
      fetch(url, { method: 'POST', credentials: 'include', headers: { 'x-app-skin': 'mirk' }, body }).then(
        (response) => response.text(),
        () => 'failed',
      ),
    [`${origin}/api-1`, JSON.stringify([{ id: '1', query }])] as const,
  )
}

test('a page gets the session and the fake plugins, reaches both origins and sees a dropped answer', async ({
  page,
  backend,
  logIn,
  supplyPlugins,
}) => {
  await logIn()
  await supplyPlugins((version) => ({ device: { version } }), '6.0.1')
  await page.goto('/__pages/blank/')
  expect(await page.evaluate(() => globalThis.NativePlugins?.device?.version)).toBe('6.0.1')
  expect(await post(page, backend.origin, BALANCE)).toContain('"balance":1000')
  // The session holds for the first origin only, so the same query is refused on the second.
  expect(await post(page, backend.origins.second, BALANCE)).toContain('ACCESS_DENIED')

  backend.addFault({ drop: 'before', times: 1 })
  expect(await post(page, backend.origin, BALANCE)).toBe('failed')
})

/**
 * Mishaps that are reported late are paired with a wait for their event, so that they have
 * happened before the test ends.
 */
const mishaps: Record<string, (page: Page) => Promise<unknown>> = {
  'an uncaught error': (page) =>
    Promise.all([page.waitForEvent('pageerror'), page.evaluate('void Promise.reject(Error())')]),
  'a Vue warning': (page) => page.goto('/__pages/blank/?warn'),
  'an unknown operation': (page) => post(page, '', BALANCE.replace('getBalance', 'getNothing')),
  'a request to an outside host': (page) =>
    Promise.all([page.waitForEvent('requestfailed'), post(page, 'https://outside.example', BALANCE)]),
}

for (const [mishap, cause] of Object.entries(mishaps)) {
  test(`${mishap} fails a journey`, async ({ page }) => {
    await page.goto('/__pages/blank/')
    await cause(page)
    // Only the check at the end of the test is left to fail.
    test.fail()
  })
}
