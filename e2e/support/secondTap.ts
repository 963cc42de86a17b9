import type { Page } from '@playwright/test'

export function getMiddle(element: Element) {
  const { x, y, width, height } = element.getBoundingClientRect()
  return { x: x + width / 2, y: y + height / 2 }
}

/** A tap whose finger came down at the given time, however late the page hears of it. */
export async function tapAsOf(page: Page, place: { x: number; y: number }, time: number) {
  const session = await page.context().newCDPSession(page)
  const timestamp = time / 1000
  await session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [place], timestamp })
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp })
  await session.detach()
}

/** Taps the same point twice. The page hears of the second finger once the first has shown its effect. */
export async function doubleTap(page: Page, place: { x: number; y: number }, seeEffect: () => Promise<unknown>) {
  const start = Date.now()
  await tapAsOf(page, place, start)
  await seeEffect()
  await tapAsOf(page, place, start + 200)
}
