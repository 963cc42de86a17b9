/*
 * Follows the favourites and recent games of "My games" through marking, removing, clearing and a
 * change of customer. Each step is checked twice, on the page and in the lists the backend holds.
 * Those lists are filled before the customer logs in or the page is loaded. A refused removal must
 * leave the game where it was.
 */
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { gamePathOf, GAMES } from '@backend/casino/catalogue/fixtures'
import { closeDialog } from '../support/closeDialog'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { lobbyScreen } from './lobbyScreen'

test('a game that a guest marks is in "My games" after the login, and for nobody else', async ({
  page,
  backend,
  loginPage,
}) => {
  const lobby = lobbyScreen(page)
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  // Removes a game as a customer does: enter the edit mode, release the game's button, confirm
  // with "Done". It does not wait for the server's answer, so it serves both for the refused
  // removal and for the successful one, and the caller checks the outcome.
  async function remove({ name }: { name: string }) {
    await button('Edit').tap()
    await button(name).tap()
    await expect(button(name)).toHaveAttribute('aria-pressed', 'false')
    await button('Done').tap()
  }
  // The customer already owns one favourite. It must survive both the merging of the guest's
  // choice and the later removal of the other game.
  backend.setMyGames({ favorites: [GAMES.secondSlot.id], recent: [GAMES.jackpot.id] })

  await openApp(page, gamePathOf(GAMES.slot))
  // A guest cannot mark a game at once: the tap leads to the login form, and the choice has to be
  // carried out after it.
  await button('Favourite game').first().tap()
  await loginPage.submit()
  await expect.poll(() => backend.myGames().favorites).toContain(GAMES.slot.id)
  await expect(loginPage.root).toHaveCount(0)
  await openApp(page, '/casino')
  await lobby.tab('My games').tap()
  await expect(lobby.game('Favourites', GAMES.slot.name)).toBeVisible()

  backend.addFault({ operation: 'removeFavoriteGame', times: 1, error: { errorCode: 'REFUSED', message: 'Not now.' } })
  await remove(GAMES.slot)
  await closeDialog(page, 'Not now.')
  await expect(lobby.game('Favourites', GAMES.slot.name)).toBeVisible()
  await remove(GAMES.slot)
  await expect(lobby.game('Favourites', GAMES.slot.name)).toHaveCount(0)
  // `toEqual` compares the whole list, so it would also notice if the removal had taken the second
  // slot along.
  await expect.poll(() => backend.myGames().favorites).toEqual([GAMES.secondSlot.id])

  await openApp(page, '/profile')
  await button('Log out').tap()
  await expect(button('Log in').first()).toBeVisible()
  // The second customer logs in within the same browser, where anything kept from the first would
  // show up in these empty lists.
  await loginPage.logIn({ email: SECOND_CUSTOMER.email, password: SECOND_CUSTOMER.password })
  await openApp(page, '/casino/all/favorite')
  await expect(page.getByText('No favourites yet')).toBeVisible()
  await expect(page.getByText('Nothing played yet')).toBeVisible()
})

test('"Clear all" empties the recent games after a question, in their list and in the search', async ({
  page,
  backend,
  logIn,
}) => {
  const button = (name: string) => page.getByRole('button', { name })
  backend.setMyGames({ recent: [GAMES.slot.id] })
  await logIn()
  await openApp(page, '/casino/all/recent-games')
  await button('Clear all').tap()
  await button('Clear the list').tap()
  await expect(page.getByText('Nothing played yet')).toBeVisible()
  await expect.poll(() => backend.myGames().recent).toEqual([])

  // The first half has emptied the list, so it is filled again, and the reload makes the app fetch
  // it for the search page.
  backend.setMyGames({ recent: [GAMES.slot.id] })
  await page.goto('/#/search')
  await page.reload()
  await button('Clear all').tap()
  await expect(page.getByRole('heading', { name: 'Popular', exact: true })).toBeHidden()
  await button('Clear the list').tap()
  await expect.poll(() => backend.myGames().recent).toEqual([])
})
