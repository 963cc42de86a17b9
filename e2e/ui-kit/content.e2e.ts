/*
 * Checks the gallery's tabs, lists, swipers, carousel and pictures by what is selected, where it
 * stands and what is shown. `getCentre` measures an element inside the page; `expectCentred` polls
 * it until movement has ended, and `swipe` takes it as the middle of its stroke. `openBanners`
 * prepares the same swiper for the touch test and the mouse test. The carousel test runs on a fake
 * clock, so the order of its clock calls matters.
 */
import type { Locator, Page } from '@playwright/test'
import { expect, test } from '../support/test'

const GALLERY = '/__pages/gallery/'

function getCentre(target: Locator) {
  return target.evaluate((element) => {
    const { x, y, width, height } = element.getBoundingClientRect()
    return { x: x + width / 2, y: y + height / 2 }
  })
}

async function expectCentred(page: Page, target: Locator) {
  const middle = await page.evaluate(() => innerWidth / 2)
  // Only the horizontal middle counts, and a difference below 2 px passes.
  await expect.poll(async () => Math.abs((await getCentre(target)).x - middle)).toBeLessThan(2)
}

/**
 * Draws a finger across the element; a negative distance goes left. It rests before it lifts, since a quick one may
 * throw a row two slides on.
 */
async function swipe(page: Page, target: Locator, distance: number) {
  const { x, y } = await getCentre(target)
  const session = await page.context().newCDPSession(page)
  // The stroke is centred on the element. With a middle of 200 and a distance of -260, it runs
  // from 330 at share 0 to 70 at share 1.
  const at = (share: number) => [{ x: x + distance * (share - 0.5), y: y - 30 }]
  // The events bear their own times, 0.1 s apart, counted from a second ago. The seventh and last
  // is stamped 0.7 s after that start, so none lies in the future, and the speed of the finger
  // does not depend on the speed of the test.
  let timestamp = Date.now() / 1000 - 1
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: ReturnType<typeof at>) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp: (timestamp += 0.1) })
  await send('touchStart', at(0))
  for (const share of [0.2, 0.4, 0.6, 0.8, 1]) await send('touchMove', at(share))
  // An empty list means that no finger is left on the screen. The stamp, 0.1 s after the last
  // move, makes the rest before lifting.
  await send('touchEnd', [])
}

test('tabs, switchers, accordion rows and switches show what is chosen', async ({ page }) => {
  await page.goto(`${GALLERY}#/tabs`)
  const tab = page.getByRole('tablist', { name: 'Markets' }).getByRole('tab', { name: 'Cards' })
  await tab.tap()
  await expect(tab).toHaveAttribute('aria-selected', 'true')
  await expectCentred(page, tab)

  const option = page.getByRole('button', { name: 'System' }).first()
  await option.tap()
  await expect(option).toHaveAttribute('aria-pressed', 'true')
  // The option's place is read once, and the marker is polled until it has arrived there.
  const { x } = await getCentre(option)
  await expect
    .poll(async () => Math.abs((await getCentre(page.locator('.switcher__marker').first())).x - x))
    .toBeLessThan(2)

  await page.goto(`${GALLERY}#/lists`)
  await page.getByRole('button', { name: 'When is a bet paid?' }).tap()
  await expect(page.getByText('As soon as the result is official.')).toBeVisible()
  await page.getByRole('button', { name: 'What is cash-out?' }).tap()
  await expect(page.getByText('Settling a bet before it ends.')).toBeVisible()
  // Opening the second row has closed the first.
  await expect(page.getByText('As soon as the result is official.')).toBeHidden()

  for (const name of ['News', 'Fast bets']) {
    await page.getByRole('switch', { name }).tap()
    await expect(page.getByRole('switch', { name })).toBeChecked()
  }
  await expect(page.getByText('One tap places the bet.')).toBeVisible()
})

async function openBanners(page: Page) {
  await page.goto(`${GALLERY}#/swipers`)
  const banners = page.getByRole('group', { name: 'Banners' })
  // The locator must match a single element, so two points marked as current fail this too.
  const expectCurrent = (order: number) =>
    expect(banners.locator('[aria-current]')).toHaveAccessibleName(`Go to banner ${order}`)
  await expectCurrent(1)
  return {
    banners,
    expectCurrent,
    back: banners.getByRole('button', { name: 'Previous slide' }),
    forward: banners.getByRole('button', { name: 'Next slide' }),
  }
}

test('swipers start at the chosen slide; points follow a finger, which needs no arrows, and move them', async ({
  page,
}) => {
  const { banners, expectCurrent, forward } = await openBanners(page)
  // Its owner chose the slide before the swiper had loaded.
  await expectCentred(page, page.getByRole('button', { name: 'Game 6' }))

  await swipe(page, banners, -260)
  await expectCurrent(2)
  await expectCentred(page, banners.getByText('Banner 2'))
  // A point of 8 px takes the taps on 24.
  await banners.getByRole('button', { name: 'Go to banner 1' }).tap({ position: { x: -7, y: -7 } })
  // An area of 24 px reaches 8 px past each edge of the point, so the tap at -7 was just inside
  // it.
  await expectCurrent(1)
  // Banner 1 has a next slide, so the arrow is not hidden for want of one.
  await expect(forward).toBeHidden()
})

test.describe('with a mouse', () => {
  // Touch hides the arrows, as the test above shows, so it is switched off here.
  test.use({ hasTouch: false, isMobile: false })

  test('arrows move a swiper, as far as it goes', async ({ page }) => {
    const { expectCurrent, back, forward } = await openBanners(page)
    await expect(back).toBeHidden()
    await forward.click()
    await expectCurrent(2)
    await expect(back).toBeVisible()
    await forward.click()
    await expectCurrent(3)
    await expect(forward).toBeHidden()
  })
})

test('the carousel advances, wraps and takes a swipe', async ({ page }) => {
  // Installed before the page loads, so that the carousel's timers are made on the fake clock.
  await page.clock.install({ time: 0 })
  await page.goto(`${GALLERY}#/swipers`)
  const offers = page.getByRole('group', { name: 'Offers' })
  // The list of one text also demands that exactly one offer is visible.
  const expectShown = (order: number) =>
    expect(offers.getByText(/Offer/).filter({ visible: true })).toHaveText([`Offer ${order}`])
  await expect(offers).toBeVisible()
  // From here time stands still except in `runFor`. The tap on the first point then sets a known
  // start, whichever offer was showing.
  await page.clock.pauseAt(3_600_000)
  await offers.getByRole('button', { name: '1' }).tap()
  await expectShown(1)

  // Each 5000 ms bring the next offer; the step from 3 to 1 is the wrap.
  for (const order of [2, 3, 1]) {
    await page.clock.runFor(5000)
    await expectShown(order)
  }
  // To the right goes back, so offer 1 wraps to 3, and the swipe to the left returns.
  await swipe(page, offers, 200)
  await expectShown(3)
  await swipe(page, offers, -200)
  await expectShown(1)
})

test.describe('on a dense screen', () => {
  test.use({ deviceScaleFactor: 2 })

  test('pictures load their WebP variant and a broken one keeps its place', async ({ page }) => {
    for (const method of ['native', 'observer']) {
      await test.step(method, async () => {
        // The two addresses differ only after the hash, so going straight from one to the other
        // would not load the page anew.
        await page.goto('about:blank')
        await page.goto(`${GALLERY}#/pictures?feature-lazy-img-type=${method}`)
        const picture = page.getByAltText('Lazy night')
        await expect(picture).toHaveAttribute('src', /night-2x\.webp$/)
        // The `src` alone does not prove a load; the natural width is 0 until the picture has
        // arrived.
        await expect(picture).toHaveJSProperty('naturalWidth', 640)

        const tiles = page.locator('.lazy-image.tile')
        await expect(tiles.first().locator('.lazy-image__placeholder')).toHaveCount(0)
        await expect(tiles.last().locator('.lazy-image__placeholder')).toBeVisible()
      })
    }
  })
})
