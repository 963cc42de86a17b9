/*
 * Runs the event page's details store and its side lists together against a test backend. The
 * setup feeds the live list to the cache, then hands out helpers that open an event and load its
 * details as separate steps, so that a test can look at the state in between. The tests cover the
 * change from preview to full details, the reuse of unchanged markets, answers that arrive too
 * late, and recovery after failed polls.
 */
import { expect, test } from 'vitest'
import { useBroadcastSelected } from '@/sportline/data/broadcast/useBroadcastSelected'
import { useSportlineApiService } from '@/sportline/data/loaders/useSportlineApiService'
import { EVENTS, SELECTIONS } from '@backend/line/fixtures'
import { collectUnhandledFailures } from '@testing/collectUnhandledFailures'
import { eventually } from '@testing/eventually'
import { setUpLine } from '@testing/line/setUpLine'
import { useRelatedEventsStoreComposable } from './useRelatedEventsStoreComposable'
import { useSportlineEventDetailsDataStore } from './useSportlineEventDetailsDataStore'

/** Arrives from the live list, so that its events are cached. */
async function setUpEventPage() {
  const line = await setUpLine()
  const api = useSportlineApiService()
  useBroadcastSelected().updateDataInStorageByResponse({ response: await api.loadLiveEvents({}) })
  const store = useSportlineEventDetailsDataStore()
  const side = useRelatedEventsStoreComposable({
    // These must be getters: a store property passed directly would be a snapshot, and the side
    // lists would not follow the page to its next event.
    pageIdentifier: () => store.pageIdentifier,
    sportEventDetails: () => store.sportEventDetails,
    sportEventDetailsId: () => store.sportEventDetails?.id,
  })
  return {
    ...line,
    store,
    side,
    leagueEventIds: () => side.leagueEventsList.value.map(({ sportEvent }) => Number(sportEvent.id)),
    open: ({ id }: { id: number }) => store.setPageIdentifier({ sportFamily: 'soccer', sportEventId: String(id) }),
    async load({ id }: { id: number }) {
      // The details go in before the loaded id, so the page does not count as ready while they are
      // still absent.
      store.setRawSportEventDetails(await api.getEventDetails({ id }))
      store.setLastLoadedId(id)
    },
  }
}

test("the cached preview shows until the event's own answer is there, and again for the next event", async () => {
  const { store, open, load } = await setUpEventPage()
  open(EVENTS.live)
  const preview = store.sportEventDetails
  expect(preview).toMatchObject({ name: EVENTS.live.name, league: { name: EVENTS.live.league.name } })
  expect([store.isLoaded, store.isReady]).toEqual([false, false])

  await load(EVENTS.live)
  // Without a preview the bound is Infinity, which no length exceeds, so a missing preview fails
  // here as well.
  expect(store.sportEventDetails?.markets.length).toBeGreaterThan(preview?.markets.length ?? Infinity)
  expect([store.isLoaded, store.isReady]).toEqual([true, true])

  open(EVENTS.tennis)
  // The live event's details are still held, but their id no longer matches the page, so the
  // cached tennis preview takes over.
  expect([store.sportEventDetails?.name, store.isLoaded]).toEqual([EVENTS.tennis.name, false])
  open(EVENTS.finished)
  // False counts as loaded although there is no record, hence no loaded id either.
  store.setRawSportEventDetails(false)
  expect([store.sportEventDetails, store.isLoaded, store.sportEventDetailsLoadedId]).toEqual([null, true, null])
})

test('a moved price renews one market of the details', async () => {
  const { backend, store, open, load } = await setUpEventPage()
  open(EVENTS.live)
  await load(EVENTS.live)
  const before = store.sportEventDetails?.markets ?? []
  backend.setPrice(SELECTIONS.liveHome, 1.5)
  await load(EVENTS.live)
  // `includes` compares by identity, so a market that was rebuilt with equal contents would show
  // up here too.
  const renewed = store.sportEventDetails?.markets.filter((market) => !before.includes(market))
  expect(renewed).toMatchObject([{ id: String(SELECTIONS.liveHome.market) }])
})

test('league events are loaded once for a league, and the late answer of a league that was left is dropped', async () => {
  const { backend, side, leagueEventIds, open, sent } = await setUpEventPage()
  // Only the first request is held; the one for the next league passes at once and finishes before
  // it.
  backend.addFault({ path: '/api-2/betline/events', hold: true, times: 1 })
  // No details are loaded in this test: the league id comes from the cached preview.
  open(EVENTS.tennis)
  const slow = side.initLeagueEvents()
  await eventually(() => expect(backend.heldCount()).toBe(1))
  open(EVENTS.live)
  await side.initLeagueEvents()
  backend.release()
  await slow
  expect(leagueEventIds()).toContain(EVENTS.secondLive.id)

  open(EVENTS.secondLive)
  await side.initLeagueEvents()
  // One request for the tennis league and one for the league that both live events share; a reload
  // for the second live event would make three.
  expect(sent('/').filter(({ league_id }) => league_id)).toHaveLength(2)
})

test('a failed poll empties both lists, and the next fills them again', async () => {
  const { backend, side, leagueEventIds, open, tick } = await setUpEventPage()
  const failures = collectUnhandledFailures()
  const isFilled = () => [leagueEventIds().length > 0, side.relatedSportListElement.value !== null]
  open(EVENTS.live)
  await side.setBackgroundUpdatesEnabled(true)
  expect(isFilled()).toEqual([true, true])

  // Two faults, one for each list, so the tick after that succeeds again.
  backend.addFault({ path: '/api-2/betline/', error: { errorCode: 'REFUSED' }, times: 2 })
  tick()
  // Both failures must be in before the lists are checked, as each list is emptied by its own
  // failed load.
  await eventually(() => expect(failures).toHaveLength(2))
  expect(isFilled()).toEqual([false, false])
  tick()
  await eventually(() => expect(isFilled()).toEqual([true, true]))
})
