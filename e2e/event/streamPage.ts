/*
 * Drives the live stream of an event in the browser: one call builds locators and moves around a
 * given page, and tests use what it returns. Opening leads to the stream's slide, and going full
 * screen ends only when the button to leave has appeared. Apart from this, a helper plays a touch
 * drag through a debugging session, which Playwright offers in Chromium only.
 */
import { expect, type Page } from '@playwright/test'
import { openApp } from '../support/openApp'
import { eventPage } from './eventPage'

export const LANDSCAPE = { width: 844, height: 390 }

export function streamPage(page: Page) {
  const { topBar, headline } = eventPage(page)
  // A name is otherwise matched as a part and in any case, so "Full screen" would also find "Leave
  // full screen".
  const button = (name: string) => headline.getByRole('button', { name, exact: true })
  const showSlide = (name: 'Score' | 'Live stream' | 'Match tracker') => topBar.getByRole('button', { name }).click()

  async function open(path: string) {
    await openApp(page, path)
    await showSlide('Live stream')
  }

  /** The test's browser has no screen to turn, so it is given the shape beforehand. */
  async function goFullScreen() {
    await page.setViewportSize(LANDSCAPE)
    await button('Full screen').click()
    await expect(button('Leave full screen')).toBeVisible()
  }

  return {
    frame: page.locator('iframe[name=liveStream]'),
    player: page.frameLocator('iframe[name=liveStream]'),
    quickBets: page.getByRole('region', { name: 'Quick bets' }),
    sidebar: page.getByRole('region', { name: 'All bets' }),
    slip: headline.getByRole('region', { name: 'Bet slip' }),
    button,
    showSlide,
    open,
    goFullScreen,
  }
}

type Point = [x: number, y: number]

/** A finger that goes down at one point and up at the other. */
export async function dragFinger(page: Page, from: Point, to: Point) {
  const session = await page.context().newCDPSession(page)
  const at = ([x, y]: Point) => [{ x, y }]
  await session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: at(from) })
  await session.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: at(to) })
  // The protocol wants no points here: the finger lifts where the last move left it.
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await session.detach()
}
