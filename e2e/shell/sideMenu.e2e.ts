/*
 * Checks the side menu from opening to closing, and what its entries do: theme, language, clearing
 * the cache and diagnostics. Choices made in the menu are followed beyond it, into the root
 * element's classes, the headers of later requests and the state after a reload. Swipes are sent
 * as raw touch events by a local helper, and one test holds back the menu's script to tap the
 * button before the menu can be shown.
 */
import type { Page, Route } from '@playwright/test'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { expectStarted, openApp } from '../support/openApp'
import { findAsset } from '../support/findAsset'
import { openSideMenu } from '../support/sideMenu'
import { expect, test } from '../support/test'
import { expectAccessible } from '../support/expectAccessible'

/** The events carry their own times, so the swipe is a quick one however busy the machine is. */
async function swipeLeft(page: Page, distance: number) {
  // Playwright's own touchscreen can only tap, so the drag goes through the DevTools protocol,
  // which ties this helper to Chromium.
  const input = await page.context().newCDPSession(page)
  // The protocol counts in seconds, hence the division. Each event is stamped 0.01 later than the
  // one before, so the five events of a swipe span 0.04 seconds.
  let timestamp = Date.now() / 1000
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...places: number[]) =>
    input.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: places.map((x) => ({ x, y: 780 })),
      timestamp: (timestamp += 0.01),
    })
  await touch('touchStart', 280)
  // For a distance of 160 the finger goes from 280 to 200, 160 and 120; for 50 it goes to 255,
  // 242.5 and 230.
  for (const part of [0.5, 0.75, 1]) await touch('touchMove', 280 - distance * part)
  // The end of a touch is sent with an empty list of points, as no finger is left on the screen.
  await touch('touchEnd')
}

test('the menu switches the theme and is swiped shut; theme and language outlive a reload', async ({
  page,
  backend,
}) => {
  const root = page.locator('html')
  const themeColour = page.locator('meta[name=theme-color]')
  // Collects each theme class on the root, so the comparisons with a one-item list also prove that
  // the former theme's class is gone.
  const getThemeClasses = async () => (await root.getAttribute('class'))?.match(/app__theme--\w+/g)
  await openApp(page, '/404')
  const menu = await openSideMenu(page)
  await expect(root).toHaveCSS('overflow', 'hidden')

  await menu.getByText('Dark theme').tap()
  await expect(themeColour).toHaveAttribute('content', /254/)
  expect(await getThemeClasses()).toEqual(['app__theme--light'])
  await expect(menu.getByRole('switch', { name: 'Dark theme' })).not.toBeChecked()

  // A swipe of 50 is too short to close the menu, which has to slide back to the left edge; the
  // 160 that follows is enough.
  await swipeLeft(page, 50)
  await expect.poll(async () => (await menu.boundingBox())?.x).toBe(0)
  await swipeLeft(page, 160)
  await expect(menu).toBeHidden()
  await expect(root).not.toHaveCSS('overflow', 'hidden')

  await openSideMenu(page)
  await menu.getByRole('button', { name: 'Language: English' }).tap()
  await expect(page.getByRole('heading', { name: 'Language' })).toBeVisible()
  await expect(page.getByRole('radio', { name: 'English' })).toBeChecked()
  await page.getByRole('radio', { name: 'Deutsch' }).tap()

  await expect(page.getByRole('button', { name: 'Menü' })).toBeVisible()
  await expect(page).toHaveURL(/#\/404/)
  // The click counts as reported whether it is in the data layer or in the session storage, so
  // both are searched as one string.
  const reported = () =>
    page.evaluate(() => JSON.stringify(globalThis.dataLayer ?? null) + JSON.stringify(sessionStorage))
  expect(await reported()).toContain('Side navigation language selection click')

  await page.reload()
  await expectStarted(page)
  await expect(root).toContainClass('app__theme--light')
  await expect(root).toHaveAttribute('lang', 'de')
  await expect(async () => {
    // Until a request has been made after the reload the headers may be missing or old; the check
    // then fails and is tried again.
    const { headers } = backend.requests('/api-1').at(-1) ?? {}
    expect(headers).toMatchObject({ 'x-app-theme': 'LIGHT', 'x-app-language': 'de_DE' })
  }).toPass()

  await openSideMenu(page)
  // The page is in German by now, so the dialog is found by its role alone and the switch by its
  // German label.
  await page.getByRole('dialog').getByText('Dunkles Design').tap()
  await expect(themeColour).toHaveAttribute('content', /28/)
  expect(await getThemeClasses()).toEqual(['app__theme--dark'])
})

test('the menu opens even if tapped before it has loaded; it leads to the languages, if the site has several', async ({
  page,
  backend,
}) => {
  const heldScripts: Route[] = []
  // Finds the script by a text inside it and keeps its route unanswered, so the tap below comes
  // while the menu still cannot be drawn.
  await page.route(findAsset('.js', '`KPhoneSidebarRouteComponent`'), (route) => void heldScripts.push(route))
  await openApp(page, '/403')
  await page.getByRole('banner').getByRole('button', { name: 'Menu' }).tap()
  await expect.poll(() => heldScripts.length).toBe(1)
  await heldScripts[0]?.continue()

  const menu = page.getByRole('dialog', { name: 'Menu' })
  await expect(menu).toBeVisible()
  await menu.getByRole('button', { name: /^Language/ }).tap()
  await expect(page.getByRole('heading', { name: 'Language' })).toBeVisible()
  await page.getByRole('banner').getByRole('button', { name: 'Close' }).tap()
  await expect(page.getByRole('heading', { name: 'Access forbidden' })).toBeVisible()
  // The menu led to the language page, but closing that page must not bring the menu back.
  await expect(page.getByRole('dialog')).toHaveCount(0)

  backend.patchRootSettings({ availableLanguages: [] })
  // Without this the second start would have its menu script held as well. The blank page that
  // follows makes the app start anew and read the changed settings.
  await page.unrouteAll()
  await page.goto('about:blank')
  await openApp(page, '/language')
  await expect(page.getByRole('heading', { name: 'Page not found' })).toBeVisible()
})

test("a customer's menu shows the name as text, and clears the cache after asking", async ({
  page,
  backend,
  logIn,
}) => {
  await logIn()
  // If the name were inserted as markup, the tags would be missing from the text that is compared
  // below.
  backend.patchCustomerData({ fullName: '<b>Ada</b>' })
  await openApp(page, '/404')
  // One key stands for what the clearing has to remove, and the other for what has to survive it.
  await page.evaluate(() => Object.assign(localStorage, { leftOver: '1', BiometricAuthLoginsCount: '2' }))
  const menu = await openSideMenu(page)
  await expect(menu).toContainText('<b>Ada</b>')
  await expect(menu).toContainText(`Account: ${DEMO_CUSTOMER.login}`)
  await expectAccessible(page, { within: ['.side-menu'] })

  await menu.getByRole('button', { name: 'Clear cache' }).tap()
  // Names match by substring unless they are exact, and "Clear" is also a part of "Clear cache".
  await page.getByRole('button', { name: 'Clear', exact: true }).tap()
  await expect(page.getByText('The cache has been cleared')).toBeVisible()
  expect(backend.inputsOf('clearCookies')).toHaveLength(1)
  expect(await page.evaluate(() => [localStorage.leftOver, localStorage.BiometricAuthLoginsCount])).toEqual([
    undefined,
    '2',
  ])
})

test('diagnostics end with a report that holds the launch time', async ({ page, logIn }) => {
  await logIn()
  await openApp(page, '/404')
  await (await openSideMenu(page)).getByRole('button', { name: 'Diagnostics' }).tap()

  const dialog = page.getByRole('dialog', { name: 'Diagnostics' })
  await expect(dialog.getByText('The check is complete')).toBeVisible({ timeout: 30_000 })
  const report = await dialog.getByRole('textbox').inputValue()
  const timed = { duration: expect.any(Number) }
  // The report is base64 of a JSON object behind 14 leading characters, which have to be cut off
  // before decoding.
  expect(JSON.parse(atob(report.slice(14)))).toMatchObject({
    measures: { APP_LAUNCH: timed, API_CALL: timed, API_PROXY_CALL: timed },
    appSkin: 'mirk',
    api1: '/api-1',
  })
  await dialog.getByRole('button', { name: 'Close' }).tap()
  await expect(dialog).toBeHidden()
})
