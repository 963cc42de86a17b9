import { HomePageType } from '@/api/enums/settings'
import { gamePathOf, GAMES } from '@backend/casino/catalogue/fixtures'
import { lobbyScreen } from '../casino/lobbyScreen'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'

test('jackpots on the sports home grow and open their game', async ({ page }) => {
  await openApp(page)
  const headings = page.getByRole('main').getByRole('heading', { name: /^(Jackpots|Promotions)$/ })
  await expect(headings).toHaveText(['Jackpots', 'Promotions'])

  const tile = page.getByRole('link', { name: GAMES.jackpot.name })
  const amount = tile.getByRole('img', { name: /^\$/ })
  await tile.scrollIntoViewIfNeeded()
  await expect(amount).toHaveAccessibleName(/^\$248/)
  await expect(amount).not.toHaveAccessibleName((await amount.getAttribute('aria-label')) ?? '')
  await tile.tap()
  await expect(page).toHaveURL(new RegExp(`${gamePathOf(GAMES.jackpot)}$`))
})

test('when the jackpots fail, the promotions take their place until the next visit', async ({ page, backend }) => {
  const headings = page.getByRole('main').getByRole('heading', { name: /^(Jackpots|Promotions)$/ })
  backend.addFault({ operation: 'getEgsGames', error: { errorCode: 'REFUSED' } })
  await openApp(page)
  await expect(headings).toHaveText(['Promotions'])
  await expect(page.getByRole('dialog')).toBeHidden()

  backend.clearFaults()
  await page.getByRole('link', { name: 'In play' }).tap()
  await expect(page).toHaveURL(/#\/live/)
  await page.goBack()
  await expect(headings).toHaveText(['Jackpots', 'Promotions'])
})

for (const isBannersV4ViewEnabled of [false, true]) {
  test(`the jackpot banner shows its three pots, fourth look: ${isBannersV4ViewEnabled}`, async ({ page, backend }) => {
    backend.patchSiteConfig({ banners: { isBannersV4ViewEnabled } })
    await openApp(page, '/casino')
    await page.getByRole('button', { name: 'Slide 2' }).tap()
    const banner = page.getByRole('link', { name: /Lantern jackpots/ })
    await expect(banner).toContainText(isBannersV4ViewEnabled ? '•Mega•' : 'MEGA')
    await expect(banner.getByRole('img', { name: /^\$\d/ })).toHaveCount(3)
  })
}

test('the custom home loads its lobby once, and gives way to a known bet type', async ({ page, backend }) => {
  backend.patchSiteConfig({ settings: { homePageType: HomePageType.CUSTOM } })
  await openApp(page)
  await expect(lobbyScreen(page).game('Popular slots', GAMES.slot.name)).toBeVisible()
  await page.getByRole('link', { name: 'See the tables' }).first().tap()
  await expect(page).toHaveURL(/#\/live-casino/)
  await page.goBack()
  await expect(lobbyScreen(page).game('Popular slots', GAMES.slot.name)).toBeVisible()
  expect(backend.inputsOf('getLobbyPhone').filter((input) => JSON.stringify(input).includes('HOME'))).toHaveLength(1)

  for (const [betType, address] of Object.entries({ SPORT: /#\/top$/, EGS: /#\/casino$/ })) {
    await page.evaluate((value) => localStorage.setItem('customer:betType', value), betType)
    await page.reload()
    await openApp(page)
    await expect(page).toHaveURL(address)
  }
})
