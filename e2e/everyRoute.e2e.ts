import type { Page } from '@playwright/test'
import type { App } from 'vue'
import type { Router } from 'vue-router'
import { gamePathOf, GAMES } from '@backend/casino/catalogue/fixtures'
import { SEEDED } from '@backend/history/seedHistory'
import { EVENTS, leaguePathOf, LEAGUES } from '@backend/line/fixtures'
import { expectNothingPending } from './resilience/pageHealth'
import { expectAccessible } from './support/expectAccessible'
import { openApp } from './support/openApp'
import { expect, test } from './support/test'

const LEAGUE = leaguePathOf(LEAGUES.premier)

/** Real addresses of pages that need a record. Any other required parameter is "unknown", and the page must cope. */
const ADDRESSES: Record<string, string> = {
  '/achievements/public/:id/:achievementId?': '/achievements/public/player-1000001',
  '/bets/:sportFamily/:regionUrlName/:id-:urlName': LEAGUE,
  '/bets/:sportFamily/:regionUrlName/:leagueUrlName/:id-:urlName': EVENTS.live.path,
  '/casino/:groupUrl/play/:gameUrl': gamePathOf(GAMES.slot),
  '/cms/:cmsKey': '/cms/ABOUT_COMPANY_TOVU',
  '/customer/history/transaction/:group/:id/:accountType?': `/customer/history/transaction/payment/${SEEDED.withdrawal}`,
  '/deposits/:name': '/deposits/depcard',
  '/faq/:category': '/faq/bets',
  '/live/:sportFamily/:regionUrlName/:id-:urlName': LEAGUE.replace('/bets', '/live'),
  '/notifications/:source/:id': '/notifications/operator/3',
  '/onboarding/:id': '/onboarding/bonuses',
  '/onboarding/anonymous/:id': '/onboarding/anonymous/bonuses',
  '/profile/achievements/list/:id': '/profile/achievements/list/3',
  '/profile/casino-loyalty-program/:id': '/profile/casino-loyalty-program/2',
  '/promo/:categoryId/:actionUrl': '/promo/sport/kick-off-bonus',
  '/quick-bets/:groupUrl/play/:gameUrl': gamePathOf(GAMES.quick),
  '/ref/:code': '/ref/friend-1000001',
  '/shop/:itemId': '/shop/3',
  '/top/:sportFamily/:regionUrlName/:id-:urlName': LEAGUE.replace('/bets', '/top'),
  '/withdrawals/:name': '/withdrawals/paywallet',
}

/** The address with optional parameters left out. */
const addressOf = (path: string) =>
  ADDRESSES[path] ?? path.replace(/\/:\w+(\(.*\))?[?*]/g, '').replace(/:\w+(\(.*?\))?/g, 'unknown')

function readPaths(): string[] {
  // Where Vue keeps the tree that it has mounted.
  type MountPoint = Element & { _vnode: { appContext: { app: App } } }
  const { app } = document.querySelector<MountPoint>('#app')!._vnode.appContext
  const router = app.config.globalProperties.$router as Router
  return router.getRoutes().map((route) => route.path)
}

/** A text, or what a page without one shows instead: a frame, a picture or a button. */
const hasContent = () => {
  const page = document.querySelector<HTMLElement>('main') ?? document.body
  return /\w/.test(page.innerText) || page.querySelector('iframe, img, canvas, button') !== null
}

async function expectGoodPage(page: Page) {
  await expectNothingPending(page)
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
      await openApp(page)
      const addresses = new Set((await page.evaluate(readPaths)).map(addressOf))
      expect(addresses.size).toBeGreaterThan(150)

      const judged = new Set<string>()
      for (const address of [...addresses].filter((_address, index) => index % SHARES === share)) {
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
