import type { SuppliedPlugins } from '@/platform/shellPlugins'
import { expect, test } from '../support/test'
import { gamePage } from './gamePage'
import { GAMES } from '@backend/casino/catalogue/fixtures'

/** Runs in the page. It connects when the test says so. */
const createVpnClient = (): SuppliedPlugins => ({
  openVpn: {
    // The promise stays open until the event arrives, so the loader can be examined for as long as
    // needed.
    connect: () =>
      new Promise((resolve) => {
        document.documentElement.dataset.vpn = 'connecting'
        document.addEventListener('vpn-connects', () => resolve(void (document.documentElement.dataset.vpn = 'on')))
      }),
    disconnect: async () => void (document.documentElement.dataset.vpn = 'off'),
  },
})

test('a VPN game shows its loader and runs; its VPN stops in the background, and on a reload', async ({
  page,
  backend,
  logIn,
  supplyPlugins,
}) => {
  const { open, button, spinButton, starts } = gamePage(page, backend)
  const root = page.locator('html')
  const fire = (name: string) => page.evaluate((type) => document.dispatchEvent(new Event(type)), name)
  // The short timeout makes the VPN stop soon after the pause event.
  backend.patchSiteConfig({
    casino: { externalGames: { vpnInactiveStopTimeout: 100 }, vpnLoader: { slideSpeed: 300 } },
  })
  await supplyPlugins(createVpnClient)
  await logIn()
  await open(GAMES.vpn)
  await button('Play').click()

  await expect(page.getByText('Connecting securely')).toBeVisible()
  await expect(page.getByText('One spin has paid')).toBeVisible()
  await page.locator('.vpn-loader__circle').tap()
  await expect(page.locator('.explosion-icon')).toHaveCount(24)
  await expect(page.locator('.explosion-icon')).toHaveCount(0)
  // No start may be sent before the VPN is connected.
  expect(starts()).toEqual([])

  await fire('vpn-connects')
  await expect(spinButton).toBeVisible()
  await fire('pause')
  await expect(root).toHaveAttribute('data-vpn', 'off')
  await expect(button('Play')).toBeVisible()

  await fire('resume')
  await button('Play').click()
  await expect(root).toHaveAttribute('data-vpn', 'connecting')
  await fire('vpn-connects')
  await expect(spinButton).toBeVisible()
  // With the server's answers held back, the reloaded page has to stop the VPN without waiting for
  // them. The new document has no attribute yet, so "off" can only come from a fresh disconnect.
  backend.addFault({ path: '/api-', hold: true })
  await page.reload()
  await expect(root).toHaveAttribute('data-vpn', 'off')
})
