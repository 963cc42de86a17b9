import type { Page } from '@playwright/test'
import type { App } from 'vue'
import type { Router } from 'vue-router'
import { gamePathOf, GAMES } from '@backend/casino/catalogue/fixtures'
import { SEEDED } from '@backend/history/seedHistory'
import { EVENTS, leaguePathOf, LEAGUES } from '@backend/line/fixtures'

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

/** One address for each page of the app that has started in `page`. */
export async function listAddresses(page: Page): Promise<string[]> {
  return [...new Set((await page.evaluate(readPaths)).map(addressOf))]
}
