/*
 * Drives the virtual sports page, whose bets live in an iframe, and checks that the pressed mark
 * on a bet agrees with the app's slip. Failures and delays are staged through the backend's
 * faults, which can hold an answer until it is released. The one test is a chain: the league page,
 * the World Cup filter, a change of theme, a bet, a reload and a removal each start from the state
 * left by the step before.
 */
import { slipSheet } from '../slip/slipSheet'
import { callApp, openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { filterTab } from './linePage'

test('a bet in the frame loses its mark where it cannot reach the slip, or once it leaves the slip', async ({
  page,
  backend,
  allowProblems,
}) => {
  allowProblems(/Virtual sport add to slip error/)
  const slip = slipSheet(page)
  const frame = page.frameLocator('iframe[name=virtualSport]')
  const bet = frame.getByRole('button').first()
  backend.patchRootSettings({ isNT: true })
  await openApp(page, '/virtual-sport')
  await expect(page.getByRole('heading', { level: 1 })).toHaveText('Virtual sports - Football league')

  // The held error keeps the bet pressed long enough to be seen. Waiting for a held count of 1
  // before the release proves that the request has arrived, so the release cannot come too early.
  backend.addFault({ operation: 'getVirtualSportMapping', error: { errorCode: 'BROKEN' }, hold: true })
  await bet.tap()
  await expect(bet).toHaveAttribute('aria-pressed', 'true')
  await expect.poll(() => backend.heldCount()).toBe(1)
  backend.release()
  await expect(bet).toHaveAttribute('aria-pressed', 'false')

  await filterTab(page, 'World Cup').tap()
  await expect(page).toHaveURL(/#\/virtual-sport\/vfwc$/)
  await expect(page.locator('main [aria-busy=true]')).toHaveCount(0)

  await test.step('another theme comes in a new frame, which is awaited and adds no step to the way back', async () => {
    backend.addFault({ path: '/iframe-widgets/virtualSport', hold: true })
    await callApp(page, (app) => app.theme.toggleTheme())
    await expect(page.locator('main [aria-busy=true]')).toBeVisible()
    backend.release()
    await expect(frame.locator('html')).toContainClass('app__theme--light')
    await expect(bet).toBeVisible()
    await page.goBack()
    await expect(page).toHaveURL(/#\/virtual-sport$/)
    await page.goForward()
    await expect(page).toHaveURL(/#\/virtual-sport\/vfwc$/)
    await expect(page.locator('main [aria-busy=true]')).toHaveCount(0)
  })

  // The label is cut at its first comma, so "Home, 1.50" would give "Home". That text ties the row
  // in the slip to the tapped button.
  const [outcome = ''] = (await bet.getAttribute('aria-label'))?.split(',') ?? []
  await bet.tap()
  await expect(slip.rows).toContainText([outcome])
  await expect(bet).toHaveAttribute('aria-pressed', 'true')

  // The slip is saved once the server has priced it.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('slip_snapshot'))).toBeTruthy()
  await page.reload()
  // The frame is built anew by the reload, so its mark can come only from the slip that was saved.
  await expect(bet).toHaveAttribute('aria-pressed', 'true')

  await slip.tab.tap()
  await slip.rows.getByRole('button', { name: /Remove|Delete/ }).tap()
  await expect(bet).toHaveAttribute('aria-pressed', 'false')
})
