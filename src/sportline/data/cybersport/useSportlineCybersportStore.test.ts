/*
 * Drives the whole cyber-sport store against a simulated backend: first load, polling, discipline
 * choice, news from the slip, favourites and the date filter. `openPage` brings the store to its
 * ready state, and a test then changes the backend, moves the polling on with `tick` and waits for
 * the store to follow. Many checks compare object identity, because an unchanged event, map or
 * list must stay the same object for its readers to rest.
 */
import { expect, test, vi } from 'vitest'
import { MarketStatus } from '@/api/enums/bets'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { useSportlineCacheStorage } from '@/sportline/data/cache/useSportlineCacheStorage'
import { useCustomerFavoritesService } from '@/sportline/data/favorites/useCustomerFavoritesService'
import { CustomFilter } from '@/sportline/data/model/CustomFilter'
import { SportlineFilterKickoffPeriod } from '@/sportline/data/model/dateTimeFilter'
import type { RegionElement } from '@/sportline/data/model/elements'
import { SportlineStatus, SportlineType } from '@/sportline/data/model/sportlineEnums'
import { useSportlineApiService } from '@/sportline/data/loaders/useSportlineApiService'
import { useBroadcastSelected } from '@/sportline/data/broadcast/useBroadcastSelected'
import { EVENTS, LEAGUES, selectionOf, toUrlName } from '@backend/line/fixtures'
import { collectUnhandledFailures } from '@testing/collectUnhandledFailures'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { setUpLine } from '@testing/line/setUpLine'
import { settled } from '@testing/settled'
import { useSportlineCybersportStore } from './useSportlineCybersportStore'

const matchId = String(EVENTS.esports.id)
const home = selectionOf(EVENTS.esports)

const eventsOf = (regions: readonly RegionElement[]) =>
  regions.flatMap(({ leagues }) =>
    leagues.flatMap(({ sportEvents }) => sportEvents.map(({ sportEvent }) => sportEvent)),
  )

/**
 * `prepare` runs before the store is created, so the first load already sees what it sets on the
 * backend.
 */
async function openPage(prepare?: (line: Awaited<ReturnType<typeof setUpLine>>) => unknown) {
  const line = await setUpLine()
  await prepare?.(line)
  const store = useSportlineCybersportStore()
  await store.initialRequests()
  // `initialRequests` does not wait for every part, so readiness is awaited separately.
  await eventually(() => expect(store.isReady).toBe(true))
  // A function, like `homeRunner`, so that each call reads the store's current map and not the one
  // of the first load.
  const liveEvents = () => eventsOf(Object.values(store.liveDisciplinesMap))
  const homeRunner = () => liveEvents().find(({ id }) => id === matchId)?.markets[0]?.runners[0]
  return { ...line, store, liveEvents, homeRunner }
}

test('the first load fills the tabs, the trees and the stream disciplines', async () => {
  const { store, liveEvents } = await openPage(({ backend }) => backend.setStream(EVENTS.esports.id, 'preview'))
  expect(store.disciplinesList.map(({ region }) => region.name)).toEqual(
    expect.arrayContaining([LEAGUES.shooter.region, LEAGUES.arena.region]),
  )
  expect(store.sportElement?.marketsColumns).not.toEqual([])
  // The total also takes in events that are still to come, so it exceeds the live ones.
  expect(store.totalCount).toBeGreaterThan(liveEvents().length)
  expect(new Set(store.fullEventsResponse.events.map(({ league }) => league.sport.family))).toEqual(new Set(['ESport']))
  expect(Math.max(...store.compiledComingDisciplinesList.map(({ counters }) => counters.total))).toBe(3)
  // The streams may arrive after the store is ready, hence the wait.
  await eventually(() => expect(eventsOf(store.customerStreamsDisciplinesList).map(({ id }) => id)).toContain(matchId))

  // The plain string is turned into the custom filter, and a custom filter has no active
  // discipline.
  store.setSelectedFilter('favorite')
  expect([store.selectedFilter, store.activeRegionElement]).toEqual([CustomFilter.Favorites, null])
})

test('a poll that moves one price renews that event and nothing else', async () => {
  const { backend, store, liveEvents, homeRunner, tick } = await openPage()
  const before = liveEvents()
  const { comingDisciplinesMap, disciplinesList } = store
  // With a single live event, the check that the others stay would prove nothing.
  expect(before.length).toBeGreaterThan(1)

  backend.setPrice(home, 7.5)
  tick()
  await eventually(() => expect(homeRunner()?.price).toBe(7.5))
  // `includes` compares by identity, so what remains are the events built anew, whatever their
  // content.
  const renewed = liveEvents().filter((event) => !before.includes(event))
  expect(renewed.map(({ id }) => id)).toEqual([matchId])
  expect(store.comingDisciplinesMap).toBe(comingDisciplinesMap)
  expect(store.disciplinesList).toBe(disciplinesList)
})

test('a selected discipline is polled alone until the whole list is due, and leaves newer prices in the cache', async () => {
  const { backend, store, homeRunner, sent, tick } = await openPage()
  // The match whose price moves belongs to the other discipline, so polls of the selected one do
  // not bring its new price.
  store.setSelectedFilter(toUrlName(LEAGUES.arena.region))
  const oldPrice = homeRunner()?.price
  backend.setPrice(home, 7.5)
  // A separate answer takes the new price to the cache, while the list of the page still holds the
  // old one.
  const response = await useSportlineApiService().loadLeagueEvents({ leagueId: LEAGUES.shooter.id })
  useBroadcastSelected().updateDataInStorageByResponse({ response })

  const held = store.rawLiveEventsResponse
  tick()
  await eventually(() => expect(store.rawLiveEventsResponse).not.toBe(held))
  // The partial poll names the selected region and carries the `vtag` of the list held before it.
  expect(sent('/changes/inplay')).toMatchObject([{ region_id: String(LEAGUES.arena.regionId), vtag: held?.vtag }])
  expect(homeRunner()?.price).toBe(oldPrice)
  // The merged list still has the old price for this match. Broadcasting it whole would overwrite
  // the newer price in the cache.
  expect(useSportlineCacheStorage().getMarketCache(matchId).value?.markets.markets[0]?.runners[0]?.price).toBe(7.5)

  // Two more ticks make the whole list due, and only that answer brings the price to the page.
  tick(2)
  await eventually(() => expect(homeRunner()?.price).toBe(7.5))
})

test("a discipline's late answer does not bring back the prices of before the whole list", async () => {
  const { backend, store, homeRunner, sent, tick } = await openPage()
  store.setSelectedFilter(toUrlName(LEAGUES.shooter.region))
  // Holds one answer only: the discipline's poll hangs at the backend while the later request for
  // the whole list gets through.
  backend.addFault({ path: '/api-2/betline/changes/inplay', hold: true, times: 1 })
  tick()
  await eventually(() => expect(backend.heldCount()).toBe(1))

  backend.setPrice(home, 7.5)
  tick(3)
  await eventually(() => expect(homeRunner()?.price).toBe(7.5))
  const held = store.rawLiveEventsResponse
  backend.release()
  await eventually(() => expect(backend.heldCount()).toBe(0))
  // Leaves time for the released answer to be handled; without it the last check could pass before
  // the answer had a chance to do harm.
  await settled()
  // The first request was for the discipline, the second for the whole list.
  expect(sent('/changes/inplay').map(({ region_id }) => !!region_id)).toEqual([true, false])
  // The same object as before the release: the late answer is dropped as a whole, not merged in
  // part.
  expect(store.rawLiveEventsResponse).toBe(held)
})

test("the slip's news patch the held list, and the line's own do not", async () => {
  const { store, homeRunner } = await openPage()
  const bus = useEventsBus()
  const held = store.rawLiveEventsResponse
  const price = { ...home, odds: 3, oddsStr: '+200' }

  // None of these three may touch the list: a price sent by the line itself, a slip price for
  // `runner: 1`, and a slip status of `PRICE_UP`.
  bus.emit(BusEvent.SPORT_EVENTS_RUNNERS_CHANGED, { events: [price], source: 'line' })
  bus.emit(BusEvent.SPORT_EVENTS_RUNNERS_CHANGED, { events: [{ ...price, runner: 1 }], source: 'slip' })
  bus.emit(BusEvent.SPORT_EVENTS_STATUS_CHANGED, {
    events: [{ ...home, marketStatus: MarketStatus.PRICE_UP }],
    source: 'slip',
  })
  expect(store.rawLiveEventsResponse).toBe(held)

  bus.emit(BusEvent.SPORT_EVENTS_RUNNERS_CHANGED, { events: [price], source: 'slip' })
  bus.emit(BusEvent.SPORT_EVENTS_STATUS_CHANGED, {
    events: [{ ...home, marketStatus: MarketStatus.SUSPENDED }],
    source: 'slip',
  })
  // `odds` lands in the runner's `price` and `oddsStr` in its `value`, and the suspended status is
  // added without undoing the price patch.
  expect(homeRunner()).toMatchObject({ price: 3, value: '+200', status: SportlineStatus.Suspended })
  // Both patches hit the same event, so exactly one object is new and the rest keep their
  // identity.
  expect(store.rawLiveEventsResponse?.events.filter((event) => !held?.events.includes(event))).toHaveLength(1)
})

test('the favourites tab holds only e-sport favourites, and lets go of a discipline that has none left', async () => {
  const { store } = await openPage(async ({ backend }) => {
    // Set before logging in, so that the customer's first favourites already hold them. One of the
    // two events is of another sport, which is why the list below is expected to have a length of
    // 1.
    backend.setFavorites({ events: [EVENTS.esports.id, EVENTS.live.id], leagues: [LEAGUES.arena.id] })
    await logIn()
  })
  const service = useCustomerFavoritesService()
  await eventually(() => expect(store.isFavoritesTabAvailable).toBe(true))
  service.setFavoriteEventsBackgroundUpdateEnabled(true)
  await eventually(() => expect(store.favoriteEventsFullList).toHaveLength(1))
  const shownRegions = () =>
    store.favoriteEventsListForDisplay.flatMap(({ regions }) => regions.map(({ region }) => region))

  // Narrows the display to the discipline of the favourite match. Removing that match leaves the
  // discipline empty, so the selection must fall back to null; otherwise the tab would show
  // nothing although the favourite league still has events.
  store.setFavoriteSelectedRegionFamily(shownRegions()[0]?.regionFamily)
  expect(shownRegions()).toMatchObject([{ name: LEAGUES.shooter.region }])
  await service.toggleCustomerSportEvent({ id: matchId, state: false })
  await eventually(() => expect(store.favoriteSelectedRegionFamily).toBeNull())
  expect(shownRegions()).toMatchObject([{ name: LEAGUES.arena.region }])
})

test('the loader of the date filter lasts until the newest choice has ended, also in a failure', async () => {
  const { backend, store } = await openPage()
  // Refuses one request only, so the two choices further down can succeed. The failure reaches the
  // caller, and the loader must still end.
  backend.addFault({ path: '/api-2/betline/sports', error: { errorCode: 'REFUSED', message: 'Not now' }, times: 1 })
  await expect(store.reloadSportsTreeForFilter(SportlineType.Live)).rejects.toThrow('Not now')
  expect(store.isFilterLoading).toBe(false)

  // The two choices overlap. The end of the first must not switch off the loader, since the second
  // is still under way.
  const first = store.reloadSportsTreeForFilter(SportlineFilterKickoffPeriod.ALL)
  const second = store.reloadSportsTreeForFilter(SportlineType.Live)
  await first
  expect(store.isFilterLoading).toBe(true)
  await second
  // Zero prematch events show that the tree belongs to the second choice, live only.
  expect([store.isFilterLoading, store.sportsTreeElement?.counters.prematch]).toEqual([false, 0])
})

test('a failed part does not fail the first load, and a page left during it is not polled', async () => {
  const { backend, restClient, tick } = await setUpLine()
  const failures = collectUnhandledFailures()
  backend.addFault({ path: '/api-2/betline/events/inplay', error: { errorCode: 'REFUSED' } })
  const store = useSportlineCybersportStore()
  const loading = store.initialRequests()
  // Called while the first load is still under way, as when the user leaves the page early.
  store.setBackgroundUpdateEnabled(false)
  await loading
  // The refused part surfaces as one unhandled failure and does not reject `initialRequests`,
  // while the sports tree arrives all the same.
  await eventually(() => expect([failures.length, store.sportsTreeElement === null]).toEqual([1, false]))
  // The store is not ready without its live events, but the filter, which does not depend on them,
  // is.
  expect([store.isReady, store.filterIsReady]).toEqual([false, true])

  // Spied on only after the first load has ended, so its own requests are not counted and any call
  // would come from polling.
  const request = vi.spyOn(restClient, 'request')
  tick()
  expect(request).not.toHaveBeenCalled()
})
