/*
 * Tries the developer tabs for the customer, the site's data, a start page and the navigation. The
 * server's setting opens the tools before each test, and the helpers look inside the visible tab
 * panel, which keeps them away from the same names elsewhere on the page. What a tab shows is
 * checked together with what it must not do: reveal the stored password, run a fetched page, or
 * leave for a route whose parameter is missing.
 */
import type { Page } from '@playwright/test'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'

const tabPanel = (page: Page) => page.getByRole('tabpanel')
const button = (page: Page, name: string) => tabPanel(page).getByRole('button', { name, exact: true })
const openInnerTab = (page: Page, name: string) => tabPanel(page).getByRole('tab', { name, exact: true }).tap()

test.beforeEach(({ backend }) => backend.patchRootSettings({ isNT: true }))

test('the customer tab tells that a password is stored, but not which, and forgets it', async ({ page, loginPage }) => {
  await loginPage.logIn()
  await page.goto('/#/dev-tools/customer')
  // Dots stand for the stored password. The test looks for them as well, since the password's
  // absence alone would also hold for an empty tab.
  await expect(tabPanel(page)).toContainText('••••••••')
  await expect(tabPanel(page)).not.toContainText(DEMO_CUSTOMER.password)

  await button(page, 'Remove AuthData').tap()
  await expect(tabPanel(page)).not.toContainText('•')
})

test('a search in the site configuration scrolls to the key; the index tab lists what a start page holds, and runs none of it', async ({
  page,
}) => {
  await openApp(page, '/dev-tools/data')
  const search = tabPanel(page).getByRole('textbox')
  const found = tabPanel(page).getByText('isLandingPrevipEnabled', { exact: true })
  // The text starts with a space and is in lower case, yet has to find `isLandingPrevipEnabled`:
  // neither the space nor the case may count.
  await search.fill(' landingprevip')
  // Typing alone does not bring the key into the document; Enter does.
  await expect(found).toHaveCount(0)
  await search.press('Enter')
  await expect(found).toBeInViewport()
  await expect(tabPanel(page).getByRole('status')).toHaveText('1 / 1')

  // Escape clears the field, removes the count and brings the view back from the found key to the
  // search.
  await search.press('Escape')
  await expect(search).toHaveValue('')
  await expect(search).toBeInViewport()
  await expect(tabPanel(page).getByRole('status')).toHaveCount(0)

  // This answer would set `hasRun` in two ways if it were inserted as a live page: by its script,
  // and by the handler of a picture that cannot load.
  await page.route('**/other-page', (route) =>
    route.fulfill({
      contentType: 'text/html',
      body: '<meta name="one" content="two"><script>globalThis.hasRun = true</script><img src="x" onerror="hasRun = true">',
    }),
  )
  await page.goto('/#/dev-tools/index')
  await openInnerTab(page, 'Script')
  await expect(tabPanel(page).getByRole('table')).toContainText('scripts/config')

  await openInnerTab(page, 'Url')
  await tabPanel(page).getByRole('textbox').fill('/other-page')
  await button(page, 'Update').tap()
  await openInnerTab(page, 'Meta')
  // The texts of the two cells follow each other without a space, so "one" and "two" read as
  // "onetwo".
  await expect(tabPanel(page).getByRole('row').nth(1)).toContainText('onetwo')
  // Asks whether the property exists at all, which any assignment would bring about. It comes
  // after the table is filled, when the page has been fetched and read.
  expect(await page.evaluate(() => 'hasRun' in globalThis)).toBe(false)
})

test('a route opens by name with its parameter, a menu leads to its page, and a landing that is not built says so', async ({
  page,
}) => {
  await openApp(page, '/dev-tools/navigation')
  await tabPanel(page).getByRole('combobox').tap()
  await page.getByRole('textbox', { name: 'Search route...' }).fill('cmsKey')
  await page.getByRole('button', { name: '/cms/:cmsKey | CMS' }).tap()
  // The first try leaves the parameter empty and must end in a message on the tab, not at an
  // incomplete address.
  await button(page, 'Go to route').tap()
  await expect(tabPanel(page)).toContainText('Missing required param "cmsKey"')

  await tabPanel(page).getByRole('textbox', { name: 'cmsKey' }).fill('TOVU_TEST_CMS_CONTENT')
  await button(page, 'Go to route').tap()
  await expect(page.getByRole('heading', { name: 'Test content' })).toBeVisible()

  await page.goto('/#/dev-tools/navigation')
  await openInnerTab(page, 'Landings')
  await tabPanel(page).getByRole('combobox').tap()
  await page.getByRole('button', { name: 'Bonus Calendar Prizes' }).tap()
  await button(page, 'Go to landing').tap()
  // The tab names the landing and stays open, as there is no page to go to.
  await expect(tabPanel(page)).toContainText('bonus-calendar-prizes')

  await openInnerTab(page, 'Navigation Config')
  await tabPanel(page)
    .getByRole('button', { name: /^TOP_NAVIGATION/ })
    .tap()
  await tabPanel(page).getByRole('button', { name: /^Live/ }).first().tap()
  // The question mark makes the parameter optional, so the entry can be opened without filling in
  // anything.
  await button(page, '/live/:family?').tap()
  await expect(page).toHaveURL(/#\/live/)
})
