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
  await expect.poll(async () => Math.abs((await getCentre(target)).x - middle)).toBeLessThan(2)
}

/** Draws a finger across the element; a negative distance goes left. */
async function swipe(page: Page, target: Locator, distance: number) {
  const { x, y } = await getCentre(target)
  const session = await page.context().newCDPSession(page)
  const at = (share: number) => [{ x: x + distance * (share - 0.5), y: y - 30 }]
  await session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: at(0) })
  for (const share of [0.2, 0.4, 0.6, 0.8, 1]) {
    await session.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: at(share) })
  }
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
}

test('a far tab moves to the middle when tapped, and the marker follows a switcher', async ({ page }) => {
  await page.goto(`${GALLERY}#/tabs`)
  const tab = page.getByRole('tablist', { name: 'Markets' }).getByRole('tab', { name: 'Cards' })
  await tab.tap()
  await expect(tab).toHaveAttribute('aria-selected', 'true')
  await expectCentred(page, tab)

  const option = page.getByRole('button', { name: 'System' }).first()
  await option.tap()
  await expect(option).toHaveAttribute('aria-pressed', 'true')
  const { x } = await getCentre(option)
  await expect
    .poll(async () => Math.abs((await getCentre(page.locator('.switcher__marker').first())).x - x))
    .toBeLessThan(2)
})

async function openBanners(page: Page) {
  await page.goto(`${GALLERY}#/swipers`)
  const banners = page.getByRole('group', { name: 'Banners' })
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

test('points follow a dragged swiper, and move it; a finger needs no arrows', async ({ page }) => {
  const { banners, expectCurrent, forward } = await openBanners(page)
  await swipe(page, banners, -260)
  await expectCurrent(2)
  await expectCentred(page, banners.getByText('Banner 2'))
  await banners.getByRole('button', { name: 'Go to banner 1' }).tap()
  await expectCurrent(1)
  await expect(forward).toBeHidden()
})

test.describe('with a mouse', () => {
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

test('a swiper that loads after its owner still brings the chosen slide into view', async ({ page }) => {
  await page.goto(`${GALLERY}#/swipers`)
  await expectCentred(page, page.getByRole('button', { name: 'Game 6' }))
})

test('the carousel advances, wraps and takes a swipe', async ({ page }) => {
  await page.clock.install({ time: 0 })
  await page.goto(`${GALLERY}#/swipers`)
  const offers = page.getByRole('group', { name: 'Offers' })
  const expectShown = (order: number) =>
    expect(offers.getByText(/Offer/).filter({ visible: true })).toHaveText([`Offer ${order}`])
  await expect(offers).toBeVisible()
  await page.clock.pauseAt(3_600_000)
  await offers.getByRole('button', { name: '1' }).tap()
  await expectShown(1)

  for (const order of [2, 3, 1]) {
    await page.clock.runFor(5000)
    await expectShown(order)
  }
  await swipe(page, offers, 200)
  await expectShown(3)
  await swipe(page, offers, -200)
  await expectShown(1)
})

test('opening one accordion row closes the other, and switches in rows show their state', async ({ page }) => {
  await page.goto(`${GALLERY}#/lists`)
  await page.getByRole('button', { name: 'When is a bet paid?' }).tap()
  await expect(page.getByText('As soon as the result is official.')).toBeVisible()
  await page.getByRole('button', { name: 'What is cash-out?' }).tap()
  await expect(page.getByText('Settling a bet before it ends.')).toBeVisible()
  await expect(page.getByText('As soon as the result is official.')).toBeHidden()

  for (const name of ['News', 'Fast bets']) {
    await page.getByRole('switch', { name }).tap()
    await expect(page.getByRole('switch', { name })).toBeChecked()
  }
  await expect(page.getByText('One tap places the bet.')).toBeVisible()
})

test.describe('on a dense screen', () => {
  test.use({ deviceScaleFactor: 2 })

  for (const method of ['native', 'observer']) {
    test(`pictures load their WebP variant and a broken one keeps its place (${method})`, async ({ page }) => {
      await page.goto(`${GALLERY}#/pictures?feature-lazy-img-type=${method}`)
      const picture = page.getByAltText('Lazy night')
      await expect(picture).toHaveAttribute('src', /night-2x\.webp$/)
      await expect(picture).toHaveJSProperty('naturalWidth', 640)

      const tiles = page.locator('.lazy-image.tile')
      await expect(tiles.first().locator('.lazy-image__placeholder')).toHaveCount(0)
      await expect(tiles.last().locator('.lazy-image__placeholder')).toBeVisible()
    })
  }
})
