import { mount } from '@vue/test-utils'
import { expect, onTestFinished, test, vi } from 'vitest'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { LobbyType, TopWinnersTabType } from '@/api/enums/casino'
import { useCasinoGameStore } from '@/casino/game/state/useCasinoGameStore'
import { useCasinoAnalyticsStore } from '@/casino/lobby/analytics/useCasinoAnalyticsStore'
import { EgsGamesCategoryId } from '@/casino/lobby/data/EgsGamesCategoryId'
import { isLobbySportlineTopMatchItem } from '@/casino/lobby/data/lobbyItems'
import { useLobbyStore } from '@/casino/lobby/store/useLobbyStore'
import { useLobbyAllTopWinnersSection } from '@/casino/lobby/winners/useLobbyAllTopWinnersSection'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { GAMES } from '@backend/casino/catalogue/fixtures'
import { setUpCasino } from '@testing/casino/setUpCasino'
import { eventually } from '@testing/customerApp'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpRouter } from '@testing/routing/setUpRouter'
import { setUpApp } from '@testing/setUpApp'
import LobbyBlock from './LobbyBlock.vue'
import { useCasinoGameTopBarSwiper } from './useCasinoGameTopBarSwiper'
import { useLobbySportlineUpdateStore } from './useLobbySportlineUpdateStore'

test('top matches are asked for by the tag that came last', async () => {
  const { backend } = await setUpCasino()
  const store = useLobbyStore()
  await store.loadLobbyItems({ type: LobbyType.LIVE_CASINO })
  const items = store.getLobbyItems(LobbyType.LIVE_CASINO).value
  const [matches] = items.filter(isLobbySportlineTopMatchItem)
  const { vtag, events } = { ...matches }

  await useLobbySportlineUpdateStore().updateLobbySportlineTopMatches(items)

  expect(JSON.stringify(backend.requests().at(-1))).toContain(vtag)
  expect(matches?.events).not.toBe(events)
  expect(matches?.events.map(({ id }) => id)).toEqual(events?.map(({ id }) => id))
})

test("a game's top bar begins its history with that game, and drops the answer for a tab that was left", async () => {
  const { backend, hold } = await setUpCasino({ isLoggedIn: true })
  backend.setMyGames({ recent: [GAMES.jackpot.id, GAMES.slot.id], favorites: [GAMES.secondSlot.id] })
  await useCasinoGameStore().setActiveUrl(GAMES.slot.provider.url, GAMES.slot.url)
  const { result: bar } = mountKeptAlive(() => useCasinoGameTopBarSwiper(() => {}))
  const shown = () => bar.lobbyItems.value.map((item) => item && 'id' in item && item.id)
  await eventually(() => expect(shown()).toEqual([GAMES.slot.id, GAMES.jackpot.id]))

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
  const expectCategories = () => eventually(() => expect(bar.tabsItems.value.length).toBeGreaterThan(2))
  await expectCategories()
  useAuthStore().setLoggedIn(false)
  expect(bar.tabsItems.value).toEqual([])
  await expectCategories()
})

test('a grid that stays too short for the screen asks on by itself, to its end', async () => {
  const { backend } = await setUpCasino()
  backend.setGameCount(80)
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 390, 300))
  const block = mount(LobbyBlock, {
    props: { lobbyType: LobbyType.SLOTS, categoryId: EgsGamesCategoryId.ALL_GAMES_SLOTS },
  })
  onTestFinished(() => block.unmount())
  await eventually(() => expect(backend.inputsOf('getEgsGames')).toMatchObject([{ offset: 24 }, { offset: 48 }]))
})

test("a tab of a game's top bar that did not load is failed, not empty, and can be tried again", async () => {
  const { backend } = await setUpCasino()
  await useCasinoGameStore().setActiveUrl(GAMES.slot.provider.url, GAMES.slot.url)
  const { result: bar } = mountKeptAlive(() => useCasinoGameTopBarSwiper(() => {}))
  await eventually(() => expect(bar.lobbyItems.value[0]).toBeDefined())
  backend.addFault({ operation: 'getEgsGames', error: { errorCode: 'BROKEN' } })
  await bar.onChangeCategory(EgsGamesCategoryId.ALL_GAMES_SLOTS)
  expect([bar.isFailed.value, bar.lobbyItems.value]).toEqual([true, []])

  backend.clearFaults()
  await bar.onChangeCategory(EgsGamesCategoryId.ALL_GAMES_SLOTS)
  expect([bar.isFailed.value, bar.lobbyItems.value.length > 0]).toEqual([false, true])
})

test('without the sports line the table of wins shows the casino, whatever tab the lobby names', async () => {
  const { app, backend } = await setUpApp()
  backend.patchSiteConfig({ sportLine: { sportlineEnabled: false } })
  await feedBootAnswers()
  await setUpRouter(app)
  const topGames = [{ name: 'Moonlit Reels', userName: 'Ada', win: '$ 5' }]
  const { result } = mountKeptAlive(() =>
    useLobbyAllTopWinnersSection({ topSports: [], topGames, tab: TopWinnersTabType.SPORT }),
  )
  expect([result.activeTab.value, result.items.value]).toEqual([TopWinnersTabType.EGS, topGames])
})

test('the place from which a game was opened is reported once', async () => {
  await setUpCasino()
  const push = vi.spyOn(useAnalyticsService(), 'push')
  const store = useCasinoAnalyticsStore()
  const names = { groupFilterName: 'b', categoryFilterName: 'c', section: 'd', vendorName: 'e', gameName: 'f' }
  store.setMetricsData({ lobbyType: 'a', ...names })
  store.sendOpenGameLobbyMetrika()
  store.sendOpenGameLobbyMetrika()
  expect(push.mock.calls).toEqual([['zOpenGameLobby', { gameVendorLobby: { a: { b: { c: { d: { e: 'f' } } } } } }]])
})
