import type { SuppliedPlugins } from '@/platform/shellPlugins'
import { expect, test } from '../support/test'
import { gamePage } from './gamePage'
import { GAMES } from '@backend/casino/catalogue/fixtures'

/** Runs in the page. It connects when the test says so. */
const createVpnClient = (): SuppliedPlugins => ({
  openVpn: {
    connect: () =>
      new Promise((resolve) => {
        document.documentElement.dataset.vpn = 'connecting'
        document.addEventListener('vpn-connects', () => resolve(void (document.documentElement.dataset.vpn = 'on')))
      }),
    disconnect: async () => void (document.documentElement.dataset.vpn = 'off'),
  },
})

test.beforeEach(({ logIn }) => logIn())

test('a VPN game shows its loader, runs, and stops in the background', async ({ page, backend, supplyPlugins }) => {
  const { open, button, spinButton, starts } = gamePage(page, backend)
  const root = page.locator('html')
  const fire = (name: string) => page.evaluate((type) => document.dispatchEvent(new Event(type)), name)
  backend.patchSiteConfig({
    casino: { externalGames: { vpnInactiveStopTimeout: 100 }, vpnLoader: { slideSpeed: 300 } },
  })
  await supplyPlugins(createVpnClient)
  await open(GAMES.vpn)
  await button('Play').click()

  await expect(page.getByText('Connecting securely')).toBeVisible()
  await expect(page.getByText('One spin has paid')).toBeVisible()
  await page.locator('.vpn-loader__circle').tap()
  await expect(page.locator('.explosion-icon')).toHaveCount(24)
  await expect(page.locator('.explosion-icon')).toHaveCount(0)
  expect(starts()).toEqual([])

  await fire('vpn-connects')
  await expect(spinButton).toBeVisible({ timeout: 10_000 })
  await fire('pause')
  await expect(root).toHaveAttribute('data-vpn', 'off')
  await expect(button('Play')).toBeVisible()
})

test('a reload during a VPN game stops the VPN before anything is sent', async ({ page, backend, supplyPlugins }) => {
  const { open, button, spinButton } = gamePage(page, backend)
  await supplyPlugins(createVpnClient)
  await open(GAMES.vpn)
  await button('Play').click()
  await expect(page.locator('html')).toHaveAttribute('data-vpn', 'connecting')
  await page.evaluate(() => document.dispatchEvent(new Event('vpn-connects')))
  await expect(spinButton).toBeVisible({ timeout: 10_000 })

  backend.addFault({ path: '/api-', hold: true })
  await page.reload()
  await expect(page.locator('html')).toHaveAttribute('data-vpn', 'off')
})

test('without a VPN client the game is unavailable', async ({ page, backend }) => {
  const { open, button, starts } = gamePage(page, backend)
  await open(GAMES.vpn)
  await button('Play').click()
  await expect(page.getByRole('alert')).toContainText('This game cannot be started at the moment.')
  expect(starts()).toEqual([])
})

test('a window game plays in a window of its own, which closes at the exit page', async ({ page, backend }) => {
  const { open, button } = gamePage(page, backend)
  await open(GAMES.window)
  const [gameWindow] = await Promise.all([page.context().waitForEvent('page'), button('Play').click()])

  backend.setNextWins(0)
  await gameWindow.getByRole('button', { name: 'Spin' }).click()
  await expect(gameWindow.getByLabel('Balance')).toHaveText('$999.00')
  await Promise.all([gameWindow.waitForEvent('close'), gameWindow.getByRole('button', { name: 'Exit' }).click()])
  await expect(button('Play')).toBeVisible()
})
