import type { Locator, Page } from '@playwright/test'

/** What appears from now on stays in its first moment, in which it takes no taps. Gives the way to end that. */
export async function holdFirstMoment(page: Page) {
  const style = await page.addStyleTag({ content: '.stray-taps { animation-play-state: paused !important }' })
  return () => style.evaluate((element: Element) => element.remove())
}

/** The second of a double tap goes to whatever has come to lie there, ready or not. */
export async function tapWithoutWaiting(target: Locator) {
  const { x, y } = await target.evaluate((element) => element.getBoundingClientRect().toJSON())
  await target.page().touchscreen.tap(x + 20, y + 20)
}

export function getMiddle(element: Element) {
  const { x, y, width, height } = element.getBoundingClientRect()
  return { x: x + width / 2, y: y + height / 2 }
}

/** Taps the same point twice, the second time as soon as the first has shown its effect. */
export async function doubleTap(page: Page, { x, y }: { x: number; y: number }, seeEffect: () => Promise<unknown>) {
  await page.touchscreen.tap(x, y)
  await seeEffect()
  await page.touchscreen.tap(x, y)
}

/** A tap whose finger came down at the given time, however late the page hears of it. */
export async function tapAsOf(page: Page, place: { x: number; y: number }, time: number) {
  const session = await page.context().newCDPSession(page)
  const timestamp = time / 1000
  await session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [place], timestamp })
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp })
  await session.detach()
}
