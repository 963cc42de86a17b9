/*
 * Drives the top bar's row of games against a fake casino backend, with a game already active and
 * the composable mounted as a kept-alive component. The cases cover the order of the history,
 * answers that arrive for a tab already left, a logout, a failed load and the end of paging. Since
 * loads run on their own after mounting, the tests poll with eventually before they act.
 */
import { expect, test } from 'vitest'
import { useCasinoGameStore } from '@/casino/game/state/useCasinoGameStore'
import { EgsGamesCategoryId } from '@/casino/lobby/data/EgsGamesCategoryId'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { GAMES } from '@backend/casino/catalogue/fixtures'
import { setUpCasino } from '@testing/casino/setUpCasino'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { useCasinoGameTopBarSwiper } from './useCasinoGameTopBarSwiper'

test("a game's top bar begins its history with that game, and drops the answer for a tab that was left", async () => {
  const { backend, hold } = await setUpCasino({ isLoggedIn: true })
  backend.setMyGames({ recent: [GAMES.jackpot.id, GAMES.slot.id], favorites: [GAMES.secondSlot.id] })
  await useCasinoGameStore().setActiveUrl(GAMES.slot.provider.url, GAMES.slot.url)
  const { result: bar } = mountKeptAlive(() => useCasinoGameTopBarSwiper(() => {}))
  const shown = () => bar.lobbyItems.value.map((item) => item && 'id' in item && item.id)
  // The backend lists jackpot before slot, but slot is the active game: it is put in front and its
  // second occurrence dropped, giving slot, jackpot.
  await eventually(() => expect(shown()).toEqual([GAMES.slot.id, GAMES.jackpot.id]))

  // The answer for the slots tab is held back while the favourites tab is chosen, so both loads
  // are in flight when release lets them go. Only the favourite may show, though the other was
  // asked for first.
  const { result: left } = await hold('getEgsGames', () => bar.onChangeCategory(EgsGamesCategoryId.ALL_GAMES_SLOTS))
  const chosen = bar.onChangeCategory(EgsGamesCategoryId.FAVOURITE_GAMES)
  backend.release()
  await Promise.all([left, chosen])
  expect(shown()).toEqual([GAMES.secondSlot.id])
})

test("a game's top bar keeps its categories through a logout", async () => {
  await setUpCasino({ isLoggedIn: true })
  await useCasinoGameStore().setActiveUrl(GAMES.slot.provider.url, GAMES.slot.url)
  const { result: bar } = mountKeptAlive(() => useCasinoGameTopBarSwiper(() => {}))
  // A logged-in customer has two tabs of their own, so more than two proves that listed categories
  // have arrived. After the logout those two are gone and the listed ones must exceed two alone.
  const expectCategories = () => eventually(() => expect(bar.tabsItems.value.length).toBeGreaterThan(2))
  await expectCategories()
  useAuthStore().setLoggedIn(false)
  // Checked without waiting: the logout empties the tabs at once, and the reload fills them later.
  expect(bar.tabsItems.value).toEqual([])
  await expectCategories()
})

test("a tab of a game's top bar that did not load is failed, not empty, and can be tried again", async () => {
  const { backend } = await setUpCasino()
  await useCasinoGameStore().setActiveUrl(GAMES.slot.provider.url, GAMES.slot.url)
  const { result: bar } = mountKeptAlive(() => useCasinoGameTopBarSwiper(() => {}))
  // A loading row consists of undefined placeholders, so a defined first entry means that the
  // first page is in.
  await eventually(() => expect(bar.lobbyItems.value[0]).toBeDefined())
  backend.addFault({ operation: 'getEgsGames', error: { errorCode: 'BROKEN' } })
  await bar.onChangeCategory(EgsGamesCategoryId.ALL_GAMES_SLOTS)
  expect([bar.isFailed.value, bar.lobbyItems.value]).toEqual([true, []])

  backend.clearFaults()
  await bar.onChangeCategory(EgsGamesCategoryId.ALL_GAMES_SLOTS)
  expect([bar.isFailed.value, bar.lobbyItems.value.length > 0]).toEqual([false, true])
})

test("a next page with neither a limit nor an offset ends the row of a game's top bar", async () => {
  const { backend } = await setUpCasino()
  backend.setGameCount(80)
  await useCasinoGameStore().setActiveUrl(GAMES.slot.provider.url, GAMES.slot.url)
  const { result: bar } = mountKeptAlive(() => useCasinoGameTopBarSwiper(() => {}))
  await eventually(() => expect(bar.lobbyItems.value[0]).toBeDefined())
  const tabs = [EgsGamesCategoryId.ALL_GAMES_SLOTS, EgsGamesCategoryId.TOP_WINNERS_SLOTS]
  async function expectNext(hasNext: boolean) {
    for (const tab of tabs) {
      await bar.onChangeCategory(tab)
      expect([tab, bar.items.value.length > 0, bar.hasNext.value]).toEqual([tab, true, hasNext])
    }
  }
  // With 80 games both tabs have a further page, which shows that the later false comes from the
  // rewritten cursor.
  await expectNext(true)
  backend.addFault({
    // Replaces the first next object in the answer's JSON text. The cursor is still an object, so
    // a mere check for its presence would go on asking for pages.
    rewrite: (answer) => JSON.parse(JSON.stringify(answer).replace(/"next":{.*?}/, '"next":{"limit":0,"offset":0}')),
  })
  await expectNext(false)
})
