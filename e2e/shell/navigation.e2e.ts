/*
 * Checks where a visitor ends up when pages are left or the app moves on by itself. One test
 * stacks two modal pages over a scrolled list and closes them, once in the same session and once
 * after a reload. The other leaves a guest idle on a fake clock and counts the redirects to the
 * registration.
 */
import type { Page } from '@playwright/test'
import { callApp, expectStarted, openApp } from '../support/openApp'
import { expect, test } from '../support/test'

const barButton = (page: Page, name: string) => page.getByRole('banner').getByRole('button', { name, exact: true })

test.beforeEach(({ backend }) => backend.patchRootSettings({ isNT: true }))

/** The first has a cross, and the next an arrow. */
async function openTwoModalPages(page: Page) {
  await barButton(page, 'Log in').tap()
  await expect(barButton(page, 'Close')).toBeVisible()
  await expect(barButton(page, 'Back')).toHaveCount(0)
  // Going through the app's own router puts the language page on top of the login without a
  // reload, and it is this second level that turns the cross into an arrow.
  await callApp(page, (app) => app.router.push(app.routeName.LANGUAGE))
  await expect(page.getByRole('heading', { name: 'Language' })).toBeVisible()
  await expect(barButton(page, 'Back')).toBeVisible()
}

test('modal pages close to the list in its place, and after a reload to the home page, not out of the app', async ({
  page,
  backend,
}) => {
  const getScrollTop = () => page.evaluate(() => Math.round(window.scrollY))
  backend.setLineSize(500)
  await openApp(page, '/live')
  // The browser cuts a scroll short at the end of the page, so 900 can be reached only when enough
  // of the 500 events are drawn; until then the scroll is repeated.
  await expect(async () => {
    await page.evaluate(() => window.scrollTo(0, 900))
    expect(await getScrollTop()).toBe(900)
  }).toPass()

  await openTwoModalPages(page)
  expect(await getScrollTop()).toBe(0)
  await barButton(page, 'Back').tap()
  await barButton(page, 'Close').tap()
  await expect(page).toHaveURL(/#\/live/)
  await expect.poll(getScrollTop).toBe(900)

  // After the reload the list is no longer known as the page beneath, so the cross has to lead to
  // the home page.
  await openTwoModalPages(page)
  await page.reload()
  await expectStarted(page)
  await barButton(page, 'Close').tap()
  await expect(page).toHaveURL(/#\/$/)
  await expect(page.getByRole('link', { name: 'Home', exact: true })).toHaveAttribute('aria-current', 'page')
})

test('an idle guest is sent to the registration, no more often than the site allows', async ({ page, backend }) => {
  // Two redirects are allowed, each after 600 seconds, which equals the 600,000 milliseconds of
  // the jump below. Of the three visits, the first two therefore end at the registration and the
  // third stays on the 403 page.
  backend.patchSiteConfig({
    registration: { idleRegistrationProps: { idleRedirectCount: 2, idleTimeToRedirect: 600 } },
  })
  await page.clock.install()

  for (const address of [/#\/registration/, /#\/registration/, /#\/403/]) {
    // Leaving for a blank page makes the next opening a full start, not just a change of the
    // address after the #.
    await page.goto('about:blank')
    // The wait begins before the app opens, since the response could otherwise pass before
    // anything listens for it.
    const redirectLoaded = page.waitForResponse(/useGuestRedirect/)
    await openApp(page, '/403')
    await expect(page.getByRole('heading', { name: 'Access forbidden' })).toBeVisible()
    await redirectLoaded
    await expect(async () => {
      // If the jump comes before the app has set its timer, it has no effect, so a later attempt
      // jumps again.
      await page.clock.fastForward(600_000)
      await expect(page).toHaveURL(address, { timeout: 2000 })
    }).toPass()
  }
  // The count is written as the timer fires, before the registration has loaded.
  expect(await page.evaluate(() => localStorage.registrationRedirectCount)).toBe('2')
})
