import type { Page } from '@playwright/test'
import { expectNothingPending } from './resilience/pageHealth'
import { listAddresses } from './support/everyAddress'
import { expectAccessible } from './support/expectAccessible'
import { openApp } from './support/openApp'
import { expect, test } from './support/test'

/** A text, or what a page without one shows instead: a frame, a picture or a button. */
const hasContent = () => {
  const page = document.querySelector<HTMLElement>('main') ?? document.body
  return /\w/.test(page.innerText) || page.querySelector('iframe, img, canvas, button') !== null
}

/** The main buttons that come nearer to the screen's edges than 16 px. */
const listWideButtons = () =>
  [...document.querySelectorAll<HTMLElement>('main .base-button--full-width:not([class*="--kind-"])')]
    .filter(({ offsetWidth }) => offsetWidth > innerWidth - 32)
    .map(({ innerText }) => innerText)

async function expectGoodPage(page: Page) {
  await expectNothingPending(page)
  expect(await page.evaluate(listWideButtons)).toEqual([])
  expect(await page.locator('body').innerText()).not.toMatch(/\b[A-Z]{2,}(_[A-Z\d]+)+\b/)
  // The old page may still be sliding out.
  await expect.poll(() => page.evaluate(() => document.documentElement.scrollWidth - innerWidth)).toBeLessThanOrEqual(0)
  // A second look, since what is fading in or fetches its rows late cannot be judged yet.
  await expect(() => expectAccessible(page, { isSeriousOnly: true, except: 'iframe' })).toPass({ timeout: 60_000 })
}

const SHARES = 6

for (const visitor of ['guest', 'customer']) {
  for (let share = 0; share < SHARES; share += 1) {
    test(`a ${visitor} finds a sound page behind every address, share ${share + 1}`, async ({
      page,
      backend,
      logIn,
    }) => {
      test.slow()
      backend.patchCustomerData({ isPrevip: true })
      if (visitor === 'customer') await logIn()
      await openApp(page, '/403')
      const addresses = await listAddresses(page)
      expect(addresses.length).toBeGreaterThan(150)

      const judged = new Set<string>()
      for (const address of addresses.filter((_address, index) => index % SHARES === share)) {
        await test.step(address, async () => {
          await openApp(page, address)
          await expect.poll(() => page.evaluate(hasContent)).toBe(true)
          // Many addresses lead a guest to the same login page.
          if (judged.has(page.url())) return
          await expectGoodPage(page)
          judged.add(page.url())
        })
      }
    })
  }
}
