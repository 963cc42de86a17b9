import type { Page } from '@playwright/test'
import { EVENTS, leaguePathOf, SELECTIONS } from '@backend/line/fixtures'
import { HARBOUR, KESTREL, slipSheet } from './slip/slipSheet'
import { openApp } from './support/openApp'
import { expect, test } from './support/test'
import { expectAccessible } from './support/expectAccessible'

interface Screen {
  name: string
  isForGuest?: boolean
  /** Ends when the content is there, so that a skeleton is never what gets judged. */
  open(page: Page): Promise<void>
}

const ODDS = /, \d+\.\d\d$/

const showing = (path: string, buttonName: string | RegExp) => async (page: Page) => {
  await openApp(page, path)
  await expect(page.getByRole('button', { name: buttonName }).first()).toBeVisible()
}

async function openSlip(page: Page) {
  const slip = slipSheet(page)
  await slip.openLivePage()
  await slip.fill(HARBOUR, KESTREL)
  await expect(slip.rows).toHaveCount(2)
  await expect(slip.placeButton).toBeEnabled()
}

const SCREENS: Screen[] = [
  { name: 'home', isForGuest: true, open: showing('/', ODDS) },
  { name: 'sports', open: showing('/bets', 'Favourite league') },
  { name: 'live', open: showing('/live', ODDS) },
  { name: 'league', open: showing(leaguePathOf(EVENTS.live.league), ODDS) },
  { name: 'event', open: showing(EVENTS.live.path, ODDS) },
  { name: 'slip', open: openSlip },
  { name: 'login', isForGuest: true, open: showing('/login', 'Create an account') },
  { name: 'registration', isForGuest: true, open: showing('/registration', 'Create account') },
  { name: 'history', open: showing('/customer/history', /^Cash out/) },
  { name: 'profile', open: showing('/profile', /^Cash out/) },
]

/** Contrast cannot be judged in the middle of a fade. */
function isStill(): boolean {
  const isEndless = (animation: Animation) => animation.effect?.getComputedTiming().endTime === Infinity
  return document.getAnimations().every((animation) => animation.playState !== 'running' || isEndless(animation))
}

for (const theme of ['dark', 'light']) {
  for (const { name, isForGuest, open } of SCREENS) {
    test(`${name} has no serious barrier in the ${theme} theme`, async ({ page, backend, logIn }) => {
      await page.addInitScript((value) => localStorage.setItem('theme', value), theme.toUpperCase())
      backend.placeBet({ selections: [SELECTIONS.liveHome] })
      if (!isForGuest) await logIn()
      await open(page)
      await expect(page.locator('html')).toContainClass(`app__theme--${theme}`)
      await page.waitForFunction(isStill)

      await expectAccessible(page, { isSeriousOnly: true })
    })
  }
}
