/*
 * Tests how a quick game's page is left, with messages sent to the window in place of a game's
 * frame. Navigations and backend answers are held open on purpose, so that repeated wishes and
 * late answers arrive at the moment when they could do harm.
 */
import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { useEgsGamesStore } from '@/casino/lobby/catalog/useEgsGamesStore'
import { Deferred } from '@/kernel/async/Deferred'
import { gamePathOf, GAMES } from '@backend/casino/catalogue/fixtures'
import { setUpCasino } from '@testing/casino/setUpCasino'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { settled } from '@testing/settled'
import { messageEventGameNavigate } from './quickGameMessages'
import { useQuickBetsDetailsPage } from './useQuickBetsDetailsPage'
import { useQuickBetsStore } from './useQuickBetsStore'

test.each([
  { way: ['/casino', '/quick-bets'], reached: 'through the lobby' },
  { way: [], reached: 'by a link' },
])('a quick game that was opened $reached leaves for the lobby once, however often it asks', async ({ way }) => {
  const { router } = await setUpCasino()
  await useQuickBetsStore().setActiveUrl(GAMES.quick.provider.url, GAMES.quick.url)
  for (const path of way) await router.push(path)
  // A link replaces the first history entry, so no lobby lies behind the game. In the other case
  // the lobby was pushed before it.
  await (way.length ? router.push : router.replace)(gamePathOf(GAMES.quick))
  const { result: page, unmount } = mountKeptAlive(useQuickBetsDetailsPage)
  await eventually(() => expect(page.gameUrl.value).toBeTruthy())

  const entered: string[] = []
  const lobby = new Deferred<void>()
  // Holds the way back open until the lobby promise resolves, so all four exit messages arrive
  // while the game's page is still there.
  router.beforeEach(async ({ path }) => {
    entered.push(path)
    await lobby.promise
  })
  for (let asked = 0; asked < 4; asked += 1) {
    window.dispatchEvent(new MessageEvent('message', { data: { type: 'game:exit' } }))
    await eventually(() => expect(entered).not.toEqual([]))
    await settled()
  }
  lobby.resolve()
  await eventually(() => expect(router.currentRoute.value.path).toBe('/quick-bets'))
  // A single entry shows that the four wishes shared one navigation. In the first case a second
  // step back would have gone on to /casino.
  expect(entered).toEqual(['/quick-bets'])
  unmount()
})

test('a game that was left no longer leads to another, however late that one is found', async () => {
  const { backend, router, hold } = await setUpCasino()
  await useQuickBetsStore().setActiveUrl(GAMES.quick.provider.url, GAMES.quick.url)
  await router.push(gamePathOf(GAMES.quick))
  const { unmount } = mountKeptAlive(useQuickBetsDetailsPage)
  const wish = { action: messageEventGameNavigate, value: GAMES.quickSport.id }
  await hold('getEgsGameById', () => window.dispatchEvent(new MessageEvent('message', { data: wish })))
  unmount()
  // With a game's page mounted again and the route unchanged, a check of the route's name alone
  // would let the late answer through. Only the lookup cancelled by the first unmount keeps it
  // from navigating.
  mountKeptAlive(useQuickBetsDetailsPage)

  const replace = vi.spyOn(router, 'replace')
  backend.release()
  // The game must have reached the store first, otherwise the missing call of replace would prove
  // nothing.
  await eventually(() => expect(useEgsGamesStore().getGameById(GAMES.quickSport.id)).toBeDefined())
  await flushPromises()
  expect(replace).not.toHaveBeenCalled()
})
