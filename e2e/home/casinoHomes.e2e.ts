/*
 * Plays a phone visitor in a browser while the test changes the site config of a local back end. A
 * patch is followed by opening or reloading the page, so that the next load starts with it. The
 * first test follows the jackpot amounts from a tile on the home page to a banner slide in the
 * casino, and the second checks what the home page type CUSTOM shows and when it yields.
 */
import { HomePageType } from '@/api/enums/settings'
import { gamePathOf, GAMES } from '@backend/casino/catalogue/fixtures'
import { lobbyScreen } from '../casino/lobbyScreen'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'

test('jackpots grow in a tile of the sports home and in either look of the casino banner', async ({
  page,
  backend,
}) => {
  backend.patchSiteConfig({ banners: { isBannersV4ViewEnabled: false } })
  await openApp(page)
  const headings = page.getByRole('main').getByRole('heading', { name: /^(Jackpots|Promotions)$/ })
  await expect(headings).toHaveText(['Jackpots', 'Promotions'])

  const tile = page.getByRole('link', { name: GAMES.jackpot.name })
  const amount = tile.getByRole('img', { name: /^\$/ })
  await tile.scrollIntoViewIfNeeded()
  await expect(amount).toHaveAccessibleName(/^\$248/)
  // The label is read once and the assertion then retries against that reading, so it passes only
  // when the amount changes while the tile is in view.
  await expect(amount).not.toHaveAccessibleName((await amount.getAttribute('aria-label')) ?? '')
  await tile.tap()
  await expect(page).toHaveURL(new RegExp(`${gamePathOf(GAMES.jackpot)}$`))

  await openApp(page, '/casino')
  const banner = page.getByRole('link', { name: /Lantern jackpots/ })
  async function expectPots(label: string) {
    await page.getByRole('button', { name: 'Slide 2' }).tap()
    await expect(banner).toContainText(label)
    await expect(banner.getByRole('img', { name: /^\$\d/ })).toHaveCount(3)
  }
  await expectPots('MEGA')
  backend.patchSiteConfig({ banners: { isBannersV4ViewEnabled: true } })
  await page.reload()
  await expectPots('•Mega•')
})

test('the custom home loads its lobby once, and gives way to a known bet type', async ({ page, backend }) => {
  backend.patchSiteConfig({ settings: { homePageType: HomePageType.CUSTOM } })
  await openApp(page)
  await expect(lobbyScreen(page).game('Popular slots', GAMES.slot.name)).toBeVisible()
  await page.getByRole('link', { name: 'See the tables' }).first().tap()
  await expect(page).toHaveURL(/#\/live-casino/)
  await page.goBack()
  await expect(lobbyScreen(page).game('Popular slots', GAMES.slot.name)).toBeVisible()
  // Counted after the return from the tables, so a second load of the home lobby on the way back
  // would make it two.
  expect(backend.inputsOf('getLobbyPhone').filter((input) => JSON.stringify(input).includes('HOME'))).toHaveLength(1)

  // The stored bet type wins over CUSTOM: SPORT ends at `/top` and EGS at `/casino`. It is written
  // before the reload so that the app starts with it.
  for (const [betType, address] of Object.entries({ SPORT: /#\/top$/, EGS: /#\/casino$/ })) {
    await page.evaluate((value) => localStorage.setItem('customer:betType', value), betType)
    await page.reload()
    await openApp(page)
    await expect(page).toHaveURL(address)
  }
})
