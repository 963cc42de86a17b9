/*
 * Checks behaviour around the lobby block against a fake backend: the refresh of top matches, the
 * paging of a short grid, the tab of the winners table and the report of an opened game. The cases
 * share no state of their own, and each sets up the application or the casino before it touches a
 * store.
 */
import { mount } from '@vue/test-utils'
import { expect, onTestFinished, test, vi } from 'vitest'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { LobbyType, TopWinnersTabType } from '@/api/enums/casino'
import { useCasinoAnalyticsStore } from '@/casino/lobby/analytics/useCasinoAnalyticsStore'
import { EgsGamesCategoryId } from '@/casino/lobby/data/EgsGamesCategoryId'
import { isLobbySportlineTopMatchItem } from '@/casino/lobby/data/lobbyItems'
import { useLobbyStore } from '@/casino/lobby/store/useLobbyStore'
import { useLobbyAllTopWinnersSection } from '@/casino/lobby/winners/useLobbyAllTopWinnersSection'
import { setUpCasino } from '@testing/casino/setUpCasino'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpRouter } from '@testing/routing/setUpRouter'
import { setUpApp } from '@testing/setUpApp'
import LobbyBlock from './LobbyBlock.vue'
import { useLobbySportlineUpdateStore } from './useLobbySportlineUpdateStore'

test('top matches are asked for by the tag that came last', async () => {
  const { backend } = await setUpCasino()
  const store = useLobbyStore()
  await store.loadLobbyItems({ type: LobbyType.LIVE_CASINO })
  const items = store.getLobbyItems(LobbyType.LIVE_CASINO).value
  const [matches] = items.filter(isLobbySportlineTopMatchItem)
  // Tag and events are taken out before the update, because the update writes into the same item.
  // Read afterwards, they would be compared with themselves.
  const { vtag, events } = { ...matches }

  await useLobbySportlineUpdateStore().updateLobbySportlineTopMatches(items)

  expect(JSON.stringify(backend.requests().at(-1))).toContain(vtag)
  // A new array with the same ids shows that the list was really replaced, and not merely left
  // alone.
  expect(matches?.events).not.toBe(events)
  expect(matches?.events.map(({ id }) => id)).toEqual(events?.map(({ id }) => id))
})

test('a grid that stays too short for the screen asks on by itself, to its end', async () => {
  const { backend } = await setUpCasino()
  backend.setGameCount(80)
  // Every element now claims to end 300 pixels down, however many games it holds. The grid
  // therefore stays within reach of the screen after each page, and no scrolling is needed to ask
  // for the next.
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 390, 300))
  const block = mount(LobbyBlock, {
    props: { lobbyType: LobbyType.SLOTS, categoryId: EgsGamesCategoryId.ALL_GAMES_SLOTS },
  })
  onTestFinished(() => block.unmount())
  // An array given to toMatchObject must also match in length, so exactly two further requests are
  // expected, 24 games apart.
  await eventually(() => expect(backend.inputsOf('getEgsGames')).toMatchObject([{ offset: 24 }, { offset: 48 }]))
})

test('without the sports line the table of wins shows the casino, whatever tab the lobby names', async () => {
  const { app, backend } = await setUpApp()
  // The switch is set before the boot answers are fed, so that the application starts with the
  // sports line already off.
  backend.patchSiteConfig({ sportLine: { sportlineEnabled: false } })
  await feedBootAnswers()
  await setUpRouter(app)
  const topGames = [{ name: 'Moonlit Reels', userName: 'Ada', win: '$ 5' }]
  const { result } = mountKeptAlive(() =>
    useLobbyAllTopWinnersSection({ topSports: [], topGames, tab: TopWinnersTabType.SPORT }),
  )
  // The lobby names the sport tab, yet the casino tab and its single win are expected.
  expect([result.activeTab.value, result.items.value]).toEqual([TopWinnersTabType.EGS, topGames])
})

test('the place from which a game was opened is reported once', async () => {
  await setUpCasino()
  const push = vi.spyOn(useAnalyticsService(), 'push')
  const store = useCasinoAnalyticsStore()
  // Each name is a different letter, so the nested report below shows the order of the levels:
  // lobby, group, category, section, vendor, and the game as the innermost value.
  const names = { groupFilterName: 'b', categoryFilterName: 'c', section: 'd', vendorName: 'e', gameName: 'f' }
  store.setMetricsData({ lobbyType: 'a', ...names })
  store.sendOpenGameLobbyMetrika()
  // The second call must add nothing. The comparison covers the whole list of pushes, so a
  // repeated report would fail it.
  store.sendOpenGameLobbyMetrika()
  expect(push.mock.calls).toEqual([['zOpenGameLobby', { gameVendorLobby: { a: { b: { c: { d: { e: 'f' } } } } } }]])
})
