/*
 * Checks the search of the casino from the moment the field opens to the game or provider that a
 * result leads to. Both tests work through the two locators below, which are looked up afresh at
 * each use and so still fit after the page has changed. The first test covers the results
 * themselves, with their paging and a failed request, and the second covers the ways between the
 * search and a running game.
 */
import type { Page } from '@playwright/test'
import { gamePathOf, GAMES } from '@backend/casino/catalogue/fixtures'
import type { Game } from '@backend/casino/catalogue/game'
import { PROVIDERS } from '@backend/casino/catalogue/providers'
import { gamePage } from '../casino/gamePage'
import { lobbyScreen } from '../casino/lobbyScreen'
import { expectAccessible } from '../support/expectAccessible'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'

const field = (page: Page) => page.getByRole('textbox', { name: 'Search games' })
const found = (page: Page, name: string) => page.getByRole('listitem').filter({ hasText: name })

test('the casino tab finds providers and games, and asks again for a page that failed', async ({ page, backend }) => {
  const rows = page.getByRole('main').getByRole('listitem')
  await openApp(page, '/search')
  // Gives the sport search a text, so that the empty casino field further down proves that the
  // text is not carried over.
  await page.getByRole('textbox').fill('Ha')
  await page.getByRole('button', { name: 'Casino', exact: true }).tap()
  await expect(page).toHaveURL(/#\/casino\/search$/)
  await expect(field(page)).toBeFocused()
  await expect(field(page)).toHaveValue('')
  await expect(lobbyScreen(page).game('Popular', GAMES.slot.name)).toBeVisible()

  await field(page).fill('lan')
  await expect(rows).toHaveCount(24)
  await expectAccessible(page, { within: ['#app'] })
  // Added only after the first 24 rows have come, and for one request, so it hits the next page
  // alone. The repeat then gets through and makes 24 + 24 = 48 rows.
  backend.addFault({ operation: 'getEgsGames', times: 1, error: { errorCode: 'REFUSED' } })
  await lobbyScreen(page).scrollToEnd()
  await page.getByRole('button', { name: 'Try again' }).tap()
  await expect(rows).toHaveCount(48)

  await page.getByRole('img', { name: PROVIDERS.lantern.name }).tap()
  await expect(page).toHaveURL(new RegExp(`#/casino/${PROVIDERS.lantern.url}$`))
  expect(await page.evaluate('dataLayer')).toContainEqual(
    expect.objectContaining({ event: 'searchResultsEgs', event_label: 'Egs | Providers' }),
  )
})

test('the exit of a found game leads back to the search, and a search over a running game opens the next', async ({
  page,
  backend,
}) => {
  const { play, toggle, button, gameButton } = gamePage(page, backend)
  async function openFound(game: Game) {
    await field(page).fill(game.name)
    await found(page, game.name).first().tap()
    await expect(page).toHaveURL(new RegExp(`${gamePathOf(game)}$`))
  }
  await openApp(page, '/casino')
  await page.getByRole('main').getByRole('button', { name: 'Search' }).tap()
  await openFound(GAMES.slot)
  await play('Demo')
  await gameButton('Exit').tap()
  await expect(page).toHaveURL(/#\/casino\/search$/)
  await expect(field(page)).toHaveValue(GAMES.slot.name)

  // The game is found and started a second time because the next search has to be opened from the
  // menu over a running game.
  await openFound(GAMES.slot)
  await play('Demo')
  await toggle.tap()
  await button('Search').tap()
  await openFound(GAMES.jackpot)
  // The new address alone would not show that the search has closed over the game.
  await expect(field(page)).toBeHidden()
})
