/*
 * Looks for serious accessibility barriers on a list of pages and on the bet slip, in both themes.
 * A test waits until the real content is there and then calls one shared check. That check
 * switches the theme, waits for the animations to end and judges the page, once for each theme.
 */
import type { Page } from '@playwright/test'
import { EVENTS, leaguePathOf, SELECTIONS } from '@backend/line/fixtures'
import { HARBOUR, KESTREL, slipSheet } from './slip/slipSheet'
import { expectAccessible } from './support/expectAccessible'
import { goOn } from './support/goOn'
import { callApp, openApp } from './support/openApp'
import { expect, test } from './support/test'

/**
 * Matches a name that ends in a price with two decimals, such as "Home, 1.85".
 */
const ODDS = /, \d+\.\d\d$/

/** Each page has a button that comes with its content, so that a skeleton is never what gets judged. */
const PAGES: Record<string, [path: string, button: string | RegExp][]> = {
  guest: [
    ['/', ODDS],
    ['/login', 'Create an account'],
    ['/registration', 'Create account'],
  ],
  'customer among the sports': [
    ['/bets', 'Favourite league'],
    [leaguePathOf(EVENTS.live.league), ODDS],
    [EVENTS.live.path, ODDS],
  ],
  'customer with a bet': [
    ['/customer/history', /^Cash out/],
    ['/profile', /^Cash out/],
  ],
}

/** Contrast cannot be judged in the middle of a fade. */
function isStill(): boolean {
  // An animation that repeats for ever has an infinite end time. Waiting for it would last until
  // the timeout, so it does not count as movement.
  const isEndless = (animation: Animation) => animation.effect?.getComputedTiming().endTime === Infinity
  return document.getAnimations().every((animation) => animation.playState !== 'running' || isEndless(animation))
}

/** Leaves the page in the dark theme, in which it was. */
async function expectNoBarrier(page: Page) {
  for (const theme of ['light', 'dark']) {
    // The toggle only flips, so the order of the list relies on a dark start: the first flip gives
    // light, the second dark again.
    await callApp(page, (app) => app.theme.toggleTheme())
    await expect(page.locator('html')).toContainClass(`app__theme--${theme}`)
    await page.waitForFunction(isStill)
    await expectAccessible(page, { isSeriousOnly: true })
  }
}

test.beforeEach(({ backend }) => {
  backend.patchRootSettings({ isNT: true })
  // The history and profile pages are recognised by their "Cash out" button, which needs an open
  // bet.
  backend.placeBet({ selections: [SELECTIONS.liveHome] })
})

for (const [visitor, pages] of Object.entries(PAGES)) {
  test(`a ${visitor} meets no serious barrier in either theme`, async ({ page, logIn }) => {
    if (visitor !== 'guest') await logIn()
    // The app starts on a page that is not in the list, so the first listed page is reached by
    // goOn like the others.
    await openApp(page, '/403')
    for (const [path, button] of pages) {
      await test.step(path, async () => {
        await goOn(page, path)
        await expect(page.getByRole('button', { name: button }).first()).toBeVisible()
        await expectNoBarrier(page)
      })
    }
  })
}

test('the live page and the slip over it have no serious barrier in either theme', async ({ page, logIn }) => {
  const slip = slipSheet(page)
  await logIn()
  await slip.openLivePage()
  await expect(slip.runner(HARBOUR)).toBeVisible()
  await expectNoBarrier(page)

  await slip.fill(HARBOUR, KESTREL)
  await expect(slip.rows).toHaveCount(2)
  await expect(slip.placeButton).toBeEnabled()
  await expectNoBarrier(page)
})
