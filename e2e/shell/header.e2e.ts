/*
 * Checks the page header, the bottom bar and the side menu against a scripted backend, first for a
 * guest and then for a logged-in customer. A test sets up the backend, opens the app at a route,
 * and then changes the backend's state to see what reaches the page. The two balance tests
 * separate the ways in which an amount can arrive: one holds the balance requests so that only the
 * socket can bring it, and the other refuses sockets so that only requests can.
 */
import { expectStarted, openApp } from '../support/openApp'
import { openSideMenu } from '../support/sideMenu'
import { expect, test } from '../support/test'

test("a guest gets English texts and the server's menus, and opens no socket", async ({ page, backend }) => {
  const here = { id: 'here', caption: 'Here', routeName: 'forbidden' }
  const missing = { id: 'missing', caption: 'Missing', routeName: 'no-such-route' }
  // Three items are sent and two are expected: "Missing" names a route that the app does not know
  // and has to be dropped, while "More" has no route and opens the side menu through its isMenu
  // prop.
  backend.setNavigation('BOTTOM_NAVIGATION', [here, missing, { id: 'more', caption: 'More', props: { isMenu: true } }])
  await openApp(page, '/403')

  await expect(page.getByRole('banner').getByRole('img', { name: 'Mirk' })).toBeVisible()
  const tabBar = page.getByRole('navigation').filter({ hasText: 'Here' })
  await expect(tabBar.getByRole('listitem')).toHaveText(['Here', 'More'])

  const menu = await openSideMenu(page)
  await expect(menu.getByText('Dark theme')).toBeVisible()
  // A count of zero is met at once by a menu that has not been drawn yet, so the wait for "Dark
  // theme" has to come first.
  await expect(menu.getByText(/Clear cache|Diagnostics/)).toHaveCount(0)
  await expect(page.locator('body')).not.toContainText('_____')
  await menu.getByRole('button', { name: 'Close' }).tap()
  await expect(menu).toBeHidden()

  await tabBar.getByRole('button', { name: 'More' }).tap()
  await expect(menu).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(menu).toBeHidden()
  await expect(page.locator('html')).not.toHaveCSS('overflow', 'hidden')
  expect(backend.sockets()).toEqual([])
})

test('the balance follows the server at once, without polling, and is still there after a reload', async ({
  page,
  backend,
  logIn,
}) => {
  const header = page.getByRole('banner')
  await logIn()
  await openApp(page, '/404')
  await expect(header).toContainText('$ 1,000')
  // The change has to wait for this subscription, since nothing else can bring it while the
  // balance requests are held.
  await expect.poll(() => JSON.stringify(backend.receivedFrames())).toContain('onBalanceChange')

  // No answer can bring the new amount.
  backend.addFault({ operation: 'getBalance', hold: true })
  backend.setBalance(1240.5)
  await expect(header).toContainText('$ 1,240.50')

  // The reloaded page gets its balance from a request, which would hang if the hold were still in
  // force.
  backend.clearFaults()
  await page.reload()
  await expectStarted(page)
  await expect(header).toContainText('$ 1,240.50')
})

test('without a socket the balance is polled, until a socket is acknowledged', async ({ page, backend, logIn }) => {
  const header = page.getByRole('banner')
  const countRequests = () => backend.inputsOf('getBalance').length
  await logIn()
  // The clock is replaced before the app starts, so that the timers of its polling are set on the
  // clock that the test moves.
  await page.clock.install()
  backend.refuseSockets(true)
  await openApp(page, '/404')
  await expect(header).toContainText('$ 1,000')

  backend.setBalance(700)
  await page.clock.runFor(5000)
  await expect(header).toContainText('$ 700')

  backend.refuseSockets(false)
  // Each attempt moves the clock by another 5 seconds, so the test needs no knowledge of how long
  // the app waits before it tries a socket again.
  await expect(async () => {
    await page.clock.runFor(5000)
    expect(JSON.stringify(backend.receivedFrames())).toContain('onBalanceChange')
  }).toPass()
  backend.sendFrame({ type: 'ka' })
  backend.setBalance(800)
  await expect(header).toContainText('$ 800')

  const requestsBefore = countRequests()
  // A poll that still ran every 5 seconds would add three requests here; with the two that the
  // socket events may cause, that would exceed the limit below.
  for (let period = 0; period < 3; period++) await page.clock.runFor(5000)
  backend.setBalance(900)
  await expect(header).toContainText('$ 900')
  // Each of the two socket events is followed by one request for the other wallets.
  expect(countRequests()).toBeLessThanOrEqual(requestsBefore + 2)
})
