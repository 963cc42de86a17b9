/*
 * Runs the event page's store against a test backend and checks what the store holds, where the
 * router ends up and what is sent or reported. `setUpEventPage` supplies the backend, router and
 * stores, and `open` moves to an event. A fault with `hold` keeps a request waiting, so that a
 * test can change the page meanwhile and let the answer arrive late with `release`. Work that goes
 * on in the background is awaited with `until`.
 */
import { describe, expect, test, vi } from 'vitest'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { HOUR_MS } from '@/kernel/time/durations'
import { noop } from '@/kernel/values/functions'
import { getBMEventStatistics } from '@/sportline/data/queries/statisticsRequests'
import { SportlineStatus } from '@/sportline/data/model/sportlineEnums'
import { useCustomerStreamEventsStore } from '@/sportline/data/streams/useCustomerStreamEventsStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { EVENTS, SELECTIONS } from '@backend/line/fixtures'
import { collectUnhandledFailures } from '@testing/collectUnhandledFailures'
import { eventually } from '@testing/eventually'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { EVENT_REQUEST, postMatchRecord, setUpEventPage } from '@testing/line/setUpEventPage'
import { clearDataOnLeavingPage } from './clearDataOnLeavingPage'

const until = (check: () => unknown) => eventually(check)
const POST_MATCH = 'getBetlineMatchStatistics'

describe('the first load', () => {
  test('of a direct link reports the visit with its odds, and loads the events of the league', async () => {
    const { open, store } = await setUpEventPage()
    await open(EVENTS.live.path)

    await until(() => expect(store.leagueEventsList.length).toBeGreaterThan(1))
    // `toMatchObject` compares the length of arrays too, so this also proves that the visit was
    // reported only once.
    expect(dataLayerEntries('sportEvent')).toMatchObject([
      {
        sportEvent: {
          match_id: String(EVENTS.live.id),
          team_home_name: EVENTS.live.home,
          sport: 'soccer',
          odds_home: '1.42',
          odds_draw: '4.10',
          odds_away: '8.50',
        },
      },
    ])
  })

  // The outright is opened first. A single entry, that of the tennis match, therefore proves that
  // the outright reported nothing.
  test('reports no draw for two runners, and no visit for an outright', async () => {
    const { open } = await setUpEventPage()
    await open(EVENTS.outright.path)
    await open(EVENTS.tennis.path)

    const sportEvent = { team_home_name: EVENTS.tennis.home, odds_draw: '', odds_away: expect.stringMatching(/\d/) }
    await until(() => expect(dataLayerEntries('sportEvent')).toMatchObject([{ sportEvent }]))
  })

  test('of a stale address reports one visit, and the next event its own', async () => {
    const { open, router, store } = await setUpEventPage()
    await open(`${EVENTS.live.path}-of-old`)
    await until(() => expect(router.currentRoute.value.path).toBe(EVENTS.live.path))
    // One more load of the same event, which must not add a visit to the two that are expected
    // below.
    await store.initialRequests()
    await open(EVENTS.tennis.path)

    const visits = [EVENTS.live, EVENTS.tennis].map(({ id }) => ({ sportEvent: { match_id: String(id) } }))
    await until(() => expect(dataLayerEntries('sportEvent')).toMatchObject(visits))
  })

  test('is not started for an id with a letter', async () => {
    const { router, store } = await setUpEventPage()
    await router.push('/bets/soccer/northland/premier-division/10x1-somebody')
    expect(router.currentRoute.value.name).toBe(RouteName.ERROR_NOT_FOUND_404)
    expect(store.pageIdentifier.sportEventId).toBeUndefined()
  })

  // `beforeResolve` runs after the route's own guards, so returning false there cancels the
  // navigation when the event's request has already been started.
  test('is forgotten when the navigation is abandoned after its guard', async () => {
    const { router, store, sent } = await setUpEventPage()
    router.beforeResolve(() => false)
    await router.push(EVENTS.live.path)

    // Waiting for the request first matters: the id is also undefined before the guard has run,
    // and the next check would pass too early.
    await until(() => expect(sent('/event/all')).toHaveLength(1))
    await until(() => expect(store.pageIdentifier.sportEventId).toBeUndefined())
  })

  // Setting id 1 again is no new visit, so the failure of the wait is passed on. Id 2 raises the
  // visit count, which drops the failure and makes `whileOnPage` answer false.
  test.each([
    { shownId: '1', outcome: 'timed out' },
    { shownId: '2', outcome: false },
  ])('of event 1 that never ends, with event $shownId on the page: $outcome', async ({ shownId, outcome }) => {
    const { store } = await setUpEventPage()
    vi.useRealTimers()
    vi.useFakeTimers()
    store.setPageIdentifier({ sportFamily: 'soccer', sportEventId: '1' })
    // The catch is attached before the clock moves, so the rejection is handled when it comes.
    const wait = store.whileOnPage(store.awaitStateIsReady()).catch(() => 'timed out')
    store.setPageIdentifier({ sportFamily: 'soccer', sportEventId: shownId })
    store.setBackgroundUpdateEnabled(false)

    // Exactly the ten seconds after which a wait of the page fails.
    await vi.advanceTimersByTimeAsync(10_000)
    expect(await wait).toBe(outcome)
  })

  test('ignores a statistics id away from a developer address', async () => {
    const { open, statistics } = await setUpEventPage()
    await open(`${EVENTS.live.path}?statisticId=7`)
    // Had the query been accepted, 7 would be expected here instead of the event's own id.
    expect(statistics.expectedStatisticId).toBe(EVENTS.live.id)
  })

  test('drops an answer that comes after a move to another event', async () => {
    const { backend, open, store } = await setUpEventPage()
    // `times: 1` holds only the first event's request, so the tennis match can load while that one
    // is still waiting.
    backend.addFault({ path: EVENT_REQUEST, hold: true, times: 1 })
    store.setPageIdentifier({ sportFamily: 'soccer', sportEventId: String(EVENTS.live.id) })
    const lateLoad = store.initialRequests()
    await until(() => expect(backend.heldCount()).toBe(1))
    await open(EVENTS.tennis.path)

    backend.release()
    await lateLoad

    // The late answer has been dealt with by now, and the state must still be wholly that of the
    // tennis match.
    expect(store.isLoaded).toBe(true)
    expect(store.sportEventDetails?.id).toBe(String(EVENTS.tennis.id))
    await expect(store.awaitStateIsReady()).resolves.toBe(true)
  })

  test('that fails is told of under the headline that a list has brought, until a retry succeeds', async () => {
    const { backend, open, store } = await setUpEventPage()
    await open(EVENTS.live.path)
    // Takes the details away again, so that only what the list has brought is left for the
    // headline.
    store.clearDetails()
    collectUnhandledFailures()
    backend.addFault({ path: EVENT_REQUEST, status: 500 })
    // The failed load is not expected to reject here; `hasFailed` is what tells of it.
    await store.initialRequests()
    expect(store).toMatchObject({ isReadyToDisplayContent: true, hasFailed: true })

    backend.clearFaults()
    await store.initialRequests()
    expect(store).toMatchObject({ isLoaded: true, hasFailed: false })
  })

  test('that has failed three times still lets the page follow its event', async () => {
    const { backend, router, store } = await setUpEventPage()
    collectUnhandledFailures()
    backend.addFault({ path: EVENT_REQUEST, status: 500 })
    await router.push(EVENTS.live.path)
    // These three loads are enough to reach the limit at which the on-init behaviour gives
    // ShowError.
    for (let attempt = 0; attempt < 3; attempt++) await store.initialRequests()
    backend.clearFaults()
    await store.initialRequests()
    backend.removeEvent(EVENTS.live.id)
    await store.initialRequests()
    // Only the on-page behaviour answers a first miss by suspending the event. The status thus
    // proves that the on-init behaviour outlived its failures and armed the other one once a load
    // succeeded.
    expect(store.sportEventDetails?.status).toBe(SportlineStatus.Suspended)
  })

  test('goes on to another origin when its own has died', async () => {
    const { backend, open, store } = await setUpEventPage()
    // The fault is not limited by `times`, so the first origin stays dead and the event can only
    // have come from another one.
    backend.addFault({ origin: 'first', path: '/api-2', drop: 'before' })
    await open(EVENTS.live.path)
    await until(() => expect(store.isLoaded).toBe(true))
  })

  test('leaves a stream playing that was started on the preview, and a move to another event ends it', async () => {
    const { open, store } = await setUpEventPage()
    await open(EVENTS.live.path)
    await useCustomerStreamEventsStore().initialRequests()
    // Only the line's cache is left of the event, as when the first request has failed.
    store.clearDetails()
    await store.reloadStream()
    // Makes sure that the stream was started without details, so that the load below is a first
    // one and could have ended it.
    expect(store.isLoaded).toBe(false)

    await store.initialRequests()
    expect(store.streamUrl).toContain(`id=${EVENTS.live.id}`)

    await open(EVENTS.tennis.path)
    expect(store.streamUrl).toBeNull()
  })
})

describe('an event that is gone', () => {
  // Leaves the page between two states: the event is known to be missing, while the request for
  // its statistics is held. Each test then decides whether statistics arrive or the customer moves
  // on first.
  async function openGoneEvent() {
    const page = await setUpEventPage()
    page.backend.removeEvent(EVENTS.live.id)
    page.backend.addFault({ operation: POST_MATCH, hold: true, times: 1 })
    await page.router.push(EVENTS.live.path)
    await page.store.awaitStateIsReady()
    await until(() => expect(page.backend.heldCount()).toBe(1))
    return page
  }

  test('stays on its address with its statistics, which do not count for the next event', async () => {
    const { backend, router, store, statistics, open } = await openGoneEvent()
    // Puts the statistics into the store by hand while the request is still held, which ends the
    // wait of the on-init redirect.
    statistics.setBetlinePostMatchStatistics(postMatchRecord(EVENTS.live.id))
    await store.awaitStateIsLoaded()

    // There are no details, yet the content may be shown, because statistics were found and the
    // address is kept.
    expect(store.sportEventDetails).toBeNull()
    expect(store.isReadyToDisplayContent).toBe(true)
    expect(router.currentRoute.value.path).toBe(EVENTS.live.path)
    await until(() => expect(dataLayerEntries('sportEvent')).toMatchObject([{ sportEvent: { status: 'POST_GAME' } }]))

    await open(EVENTS.tennis.path)
    expect(store.sportEventDetails?.id).toBe(String(EVENTS.tennis.id))
    expect(statistics.postMatchStatistics).toBeFalsy()
    // The held answer for the first event is let go only after the move, so that it arrives while
    // another event is on the page.
    backend.release()
    await store.initialRequests()
  })

  test('does not redirect a customer who has moved on', async () => {
    const { backend, router, store, statistics, open } = await openGoneEvent()
    await open(EVENTS.tennis.path)
    // The first event's wait ends only after the move. `whileOnPage` then answers false, and
    // neither callback may touch the route.
    backend.release()
    await store.awaitPostMatchStatisticIsLoaded()
    await store.initialRequests()

    expect(router.currentRoute.value.path).toBe(EVENTS.tennis.path)
    expect(statistics.expectedStatisticId).toBe(EVENTS.tennis.id)
  })

  test('leads to its league when statistics are switched off', async () => {
    const { backend, router } = await setUpEventPage({ sportEventStatisticsEnabled: false })
    backend.removeEvent(EVENTS.live.id)
    await router.push(EVENTS.live.path)

    await until(() => expect(router.currentRoute.value.name).toBe(RouteName.SPORT_LEAGUE))
    // An empty list shows that the redirect did not depend on asking for statistics.
    expect(backend.inputsOf(POST_MATCH)).toEqual([])
  })
})

describe('staying on the page', () => {
  test('an event that goes missing is paused, then finished, then awaited as statistics', async () => {
    const { backend, open, store, statistics } = await setUpEventPage()
    await open(EVENTS.live.path)
    await store.awaitPostMatchStatisticIsLoaded()
    backend.removeEvent(EVENTS.live.id)
    backend.addFault({ operation: POST_MATCH, error: { errorCode: 'UNKNOWN_EVENT_ID' } })
    // One round of polling, summed up as the event's status and whether it still has markets.
    const poll = async () => {
      await store.initialRequests()
      return [store.sportEventDetails?.status, !!store.sportEventDetails?.markets.length]
    }

    // The first two misses suspend the event and keep its markets, though none of them is open.
    // The third closes it and empties the markets. The fourth starts the wait for statistics,
    // which shows in the refresh interval falling from 60 to 20 seconds.
    expect(await poll()).toEqual([SportlineStatus.Suspended, true])
    expect(store.sportEventDetails?.markets.filter(({ status }) => status === SportlineStatus.Open)).toEqual([])
    expect(await poll()).toEqual([SportlineStatus.Suspended, true])
    expect(await poll()).toEqual([SportlineStatus.Closed, false])
    expect(statistics.sportlineEventStatisticUpdateInterval).toBe(60_000)
    await poll()
    expect(statistics.sportlineEventStatisticUpdateInterval).toBe(20_000)

    // The shorter interval belongs to the finished event and must not pass to the next one.
    await open(EVENTS.tennis.path)
    expect(statistics.sportlineEventStatisticUpdateInterval).toBe(60_000)
  })

  test('an overtaken answer does not bring back the old price', async () => {
    const { backend, open, store } = await setUpEventPage()
    await open(EVENTS.live.path)
    // The first request is held with the old price, and a second one sent after it brings 9.5.
    // When the first is released, its answer is older than what the store holds.
    backend.addFault({ path: EVENT_REQUEST, hold: true, times: 1 })
    const lateLoad = store.initialRequests()
    await until(() => expect(backend.heldCount()).toBe(1))
    backend.setPrice(SELECTIONS.liveHome, 9.5)
    await store.initialRequests()
    backend.release()
    await lateLoad

    expect(store.sportEventDetails?.markets[0]?.runners[0]?.price).toBe(9.5)
  })

  test("the slip's news of a price changes that market alone", async () => {
    const { open, store } = await setUpEventPage()
    await open(EVENTS.live.path)
    const before = store.sportEventDetails?.markets ?? []

    const events = [{ ...SELECTIONS.liveHome, odds: 9.5, oddsStr: '9.50' }]
    useEventsBus().emit(BusEvent.SPORT_EVENTS_RUNNERS_CHANGED, { events, source: 'slip' })

    // Markets are compared by identity: one that the patch did not touch is still the same object
    // and is filtered out, so exactly one market may be left.
    const changed = store.sportEventDetails?.markets.filter((market) => !before.includes(market))
    expect(changed?.map(({ runners }) => runners[0]?.value)).toEqual(['9.50'])
  })

  test("the next event starts without the last one's related events, and gets its own", async () => {
    const { open, router, store } = await setUpEventPage()
    const relatedFamily = () => store.relatedSportListElement?.sport.representation.family
    await open(EVENTS.live.path)
    await until(() => expect(relatedFamily()).toBe('soccer'))

    await router.push(EVENTS.tennis.path)
    // Checked straight after the navigation, when the new related events may still be under way;
    // having none is fine, the old ones are not.
    expect(relatedFamily()).not.toBe('soccer')
    await until(() => expect(relatedFamily()).toBe('tennis'))
  })

  test('coming back to the same event loads it again', async () => {
    const { open, router, store, sent } = await setUpEventPage()
    await open(EVENTS.live.path)
    await router.push('/')
    clearDataOnLeavingPage()
    expect(store.isLoaded).toBe(false)

    await open(EVENTS.live.path)
    // One request for each opening: the second must not be spared because the same event was
    // loaded before.
    expect(sent('/event/all')).toHaveLength(2)
  })
})

test('no statistics are asked for in cyber sport', async () => {
  const { backend, open, store, statistics } = await setUpEventPage()
  await open(EVENTS.esports.path)
  await store.initialRequests()
  // Asked for outright, so the empty list below does not merely mean that nobody tried.
  await statistics.startLoadingPostMatchStatistics()

  expect(backend.inputsOf(POST_MATCH)).toEqual([])
  expect(statistics.isPostMatchStatisticLoaded).toBe(false)
})

// The two rows lie on either side of the age at which a finished match is no longer refreshed: 1
// hour still sends a request, 48 hours does not.
test.each([
  { state: 'over an hour ago', hoursAgo: 1, isRefreshed: true },
  { state: 'over two days ago', hoursAgo: 48, isRefreshed: false },
])('the statistics of a match $state are refreshed: $isRefreshed', async ({ hoursAgo, isRefreshed }) => {
  const { backend, statistics, tick } = await setUpEventPage()
  statistics.setPageIdentifier({ sportFamily: 'soccer', sportEventId: '1' })
  statistics.setCurrentLoadedMatchIdentifier(false)
  statistics.setBetlinePostMatchStatistics(postMatchRecord(1, Date.now() - hoursAgo * HOUR_MS))
  statistics.setBackgroundUpdateEnabled(true)

  tick()
  // It travels in the same batch as a refresh would.
  await getBMEventStatistics({ eventId: 1 }).catch(noop)

  // `Number` turns the flag into the expected count, 1 for true and 0 for false. The request
  // awaited above is not counted here, or the second row could not be 0.
  expect(backend.inputsOf(POST_MATCH)).toHaveLength(Number(isRefreshed))
})
