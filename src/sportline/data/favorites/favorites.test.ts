/*
 * Runs the favourites stores and their service against a simulated backend and checks both sides:
 * what the customer sees starred and what the backend received. The cases cover events, leagues
 * and the combined tree, with a shared one for leagues and markets at a logout. Most start from a
 * set-up that returns the service with getters for the starred ids, then log in, inject a fault or
 * move the poll on by a tick. Background work is waited for by repeating an expectation until it
 * holds.
 */
import { describe, expect, test, vi } from 'vitest'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { logger } from '@/kernel/logging/logger'
import { SportlineType } from '@/sportline/data/model/sportlineEnums'
import { flatMapSportElementsList } from '@/sportline/data/model/treeTransforms'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { EVENTS, type FixtureLeague, LEAGUES, SELECTIONS } from '@backend/line/fixtures'
import { collectUnhandledFailures } from '@testing/collectUnhandledFailures'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { setUpLine } from '@testing/line/setUpLine'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'
import { settled } from '@testing/settled'
import { CustomerBasedIdsBackgroundUpdateKey } from './CustomerBasedIdsBackgroundUpdateKey'
import { useFavoritesEventsStore } from './events/useFavoritesEventsStore'
import { useCanFavoriteSportlineEvent, useFavoriteSportEventData } from './favoriteItems'
import { useCustomerLeaguesStore } from './leagues/useCustomerLeaguesStore'
import { useFavoriteMarketsStore } from './markets/useFavoriteMarketsStore'
import { useCustomerFavoritesService } from './useCustomerFavoritesService'

/**
 * The service takes ids as strings while the backend fixtures hold numbers, so expectations on the
 * starred lists use these and those on the backend use the raw ids.
 */
const liveId = String(EVENTS.live.id)
const tennisId = String(EVENTS.tennis.id)
const parametersOf = ({ id, sport }: FixtureLeague) => ({ leagueId: String(id), sportId: String(sport.id) })
const cup = parametersOf(LEAGUES.cup)

async function setUpFavorites() {
  const line = await setUpLine()
  const service = useCustomerFavoritesService()
  return {
    ...line,
    service,
    // A function rather than a value, so that each call reads the list as it is at that moment.
    starredEvents: () => service.customerOptimisticFavoriteSportEventsIds.value,
    starredLeagues: () => service.customerOptimisticFavoriteLeaguesIds.value,
    /** Also waits for what the login loads. */
    async logInAndLoad() {
      await logIn()
      await service.initialRequests()
    },
  }
}

describe('favourite events', () => {
  test('a star turns at the tap, stays once it is saved, and turns back when it is refused', async () => {
    const { backend, service, starredEvents, logInAndLoad } = await setUpFavorites()
    await logInAndLoad()
    // Room for one event: the live one fills the list, and the tennis one is then refused as full.
    backend.setFavoriteEventsLimit(1)

    // Not awaited yet, so that the star can be checked while the request is still under way.
    const adding = service.toggleCustomerSportEvent({ id: liveId, state: true })
    const atTap = starredEvents()
    expect(atTap).toEqual([liveId])
    await adding
    expect(backend.favoritesOf().events).toEqual([EVENTS.live.id])
    // Compares identity, not content: the confirmed list must be the very array shown at the tap,
    // so that nothing depending on it has to update.
    expect(starredEvents()).toBe(atTap)

    await expect(service.toggleCustomerSportEvent({ id: tennisId, state: true })).rejects.toThrow('full')
    // The refused tennis star is gone again, and the live one that was saved earlier is untouched.
    expect(starredEvents()).toEqual([liveId])

    const removing = service.toggleCustomerSportEvent({ id: liveId, state: false })
    expect(starredEvents()).toEqual([])
    await removing
    expect(backend.favoritesOf().events).toEqual([])
  })

  test("a guest's tap leads to the login page, and only the stars still on are saved afterwards", async () => {
    const { app, backend, service, logInAndLoad, tick } = await setUpFavorites()
    const router = await setUpRouter(app, (router) =>
      router.addRoute({ name: RouteName.LOGIN, path: '/login', component: blankPage }),
    )
    const beforeToggle = vi.fn()
    const star = useFavoriteSportEventData(
      { sportlineEventId: liveId, sportlineEventType: SportlineType.Live },
      { beforeToggle },
    )
    await star.emitChangeFavoriteState()
    // The star is already on although nobody is logged in and nothing has been saved.
    expect([star.isFavorite.value, router.currentRoute.value.name]).toEqual([true, RouteName.LOGIN])
    expect(beforeToggle).toHaveBeenCalledWith(true)
    // Starred and unstarred while still a guest, so the tennis event must be missing from the
    // single add request expected below.
    await service.toggleCustomerSportEvent({ id: tennisId, state: true })
    await service.toggleCustomerSportEvent({ id: tennisId, state: false })

    service.setIsBackgroundIdsUpdateAvailable(CustomerBasedIdsBackgroundUpdateKey.LIVE, true)
    await logInAndLoad()
    tick(0)
    // An empty pending list shows that the guest's star has been handed over. Only then is it
    // meaningful to look at what the backend received.
    await eventually(() => expect(useFavoritesEventsStore().pendingToFavoritesList).toEqual([]))
    expect(backend.inputsOf('doFavoriteSportEventsAdd')).toEqual([{ eventIds: [EVENTS.live.id] }])
    expect(star.isFavorite.value).toBe(true)
  })

  // An outage says nothing about the star itself, so it is kept. An answer with an error code is a
  // decision of the server, and the star is dropped, with a mere warning when the list is full.
  test.each([
    { failure: 'an unavailable service', fault: { status: 503 }, level: 'error', left: [liveId] },
    { failure: 'a full list', fault: { error: { errorCode: 'LIMIT_EXCEEDED' } }, level: 'warn', left: [] },
    { failure: 'another refusal', fault: { error: { errorCode: 'REFUSED' } }, level: 'error', left: [] },
  ] as const)("after $failure a guest's stars are $left", async ({ fault, level, left }) => {
    const { backend, service, starredEvents, logInAndLoad } = await setUpFavorites()
    // Silences the expected message and also serves as the signal that the failed sending has been
    // dealt with.
    const log = vi.spyOn(logger, level).mockImplementation(() => {})
    await service.toggleCustomerSportEvent({ id: liveId, state: true })
    await logInAndLoad()
    backend.addFault({ operation: 'doFavoriteSportEventsAdd', ...fault })

    // Switching the update on is what sends the pending star, so the fault has to be in place
    // before this.
    useFavoritesEventsStore().setIsBackgroundIdsUpdateAvailable({ live: true })
    await eventually(() => expect(log).toHaveBeenCalled())
    expect(starredEvents()).toEqual(left)
  })

  test('a placed bet reloads the ids, and they are sorted', async () => {
    const { backend, starredEvents, logInAndLoad } = await setUpFavorites()
    await logInAndLoad()
    // Deliberately given as tennis before live: a list passed on in the server's order would fail
    // the expectation below.
    backend.setFavorites({ events: [EVENTS.tennis.id, EVENTS.live.id] })
    useEventsBus().emit(BusEvent.NEW_BET_HAS_BEEN_PLACED, {})
    await eventually(() => expect(starredEvents()).toEqual([liveId, tennisId]))
  })

  test('without the setting only live events can be starred', async () => {
    await setUpLine({ prematchFavoriteEnabled: false })
    // The undefined entry stands for an event whose type is not known yet, which must not be
    // starrable either.
    const types = [SportlineType.Live, SportlineType.Prematch, undefined]
    const allowed = types.map((sportlineEventType) => useCanFavoriteSportlineEvent({ sportlineEventType }).value)
    expect(allowed).toEqual([true, false, false])
  })
})

describe('favourite leagues', () => {
  test("a guest's leagues are sent once, also by overlapping ticks, and a listed one is not toggled away", async () => {
    const { backend, service, starredLeagues, logInAndLoad, tick } = await setUpFavorites()
    backend.setFavorites({ leagues: [LEAGUES.premier.id] })
    // Three different outcomes are expected: the cup is sent, the premier league is skipped
    // because the server already lists it, and the tennis league cancels itself out by being
    // tapped twice.
    for (const league of [LEAGUES.cup, LEAGUES.premier, LEAGUES.tennis, LEAGUES.tennis]) {
      await service.changeFavoriteLeagueState(parametersOf(league))
    }
    await logInAndLoad()

    // The first tick starts the sending, and those in the loop below may come while it is still
    // running. They must join it, as a second toggle of the cup would remove it again.
    tick()
    await eventually(() => {
      tick(0)
      // Emptying takes a further tick, because a poll reads the ids before it sends the toggles
      // and so cannot confirm its own.
      expect(service.pendingToFavoriteLeaguesList.value).toEqual([])
    })
    expect(backend.inputsOf('doToggleCustomerLeague')).toEqual([{ leagueKey: '1_102' }])
    expect(starredLeagues()).toEqual(['101', '102'])
  })

  test.each([{ isSent: false }, { isSent: true }])(
    "a customer's tap on a league that is still pending removes it (already sent: $isSent)",
    async ({ isSent }) => {
      const { backend, service, starredLeagues, logInAndLoad, tick } = await setUpFavorites()
      await service.changeFavoriteLeagueState(cup)
      await logInAndLoad()
      if (isSent) {
        tick()
        // The server has the league now, but the client still counts it as pending, since no later
        // poll has confirmed it.
        await eventually(() => expect(backend.favoritesOf().leagues).toEqual([LEAGUES.cup.id]))
      }

      const tap = service.changeFavoriteLeagueState(cup)
      // Checked before awaiting the tap: the star goes out at once, in both cases.
      expect(starredLeagues()).toEqual([])
      await tap
      // If the league was sent, the tap has to toggle it off at the server. If it was not,
      // dropping the pending entry is enough, and a toggle would wrongly add it.
      expect([starredLeagues(), backend.favoritesOf().leagues]).toEqual([[], []])
    },
  )

  test('a tap while the list is not known adds a league, and does not remove one that the server has', async () => {
    const { backend, service, starredLeagues } = await setUpFavorites()
    backend.setFavorites({ leagues: [LEAGUES.cup.id] })
    // Fails only the load that follows the login, which leaves the ids unknown. The load made by
    // the first tap succeeds.
    backend.addFault({ operation: 'getCustomerLeagues', error: { errorCode: 'BUSY' }, times: 1 })
    const failures = collectUnhandledFailures()
    await logIn()
    await eventually(() => expect(failures).toHaveLength(1))

    // The cup looks unstarred here, so the tap means "add". The reload then finds it listed, and
    // no toggle is sent.
    await service.changeFavoriteLeagueState(cup)
    await service.changeFavoriteLeagueState(parametersOf(LEAGUES.premier))
    expect(starredLeagues()).toEqual(['102', '101'])
    // Only the premier league was toggled. A request for the cup would have removed it.
    expect(backend.inputsOf('doToggleCustomerLeague')).toEqual([{ leagueKey: '1_101' }])
  })

  test('a pending league that the server refuses does not stop the poll of the others', async () => {
    const { backend, service, logInAndLoad, tick, sent } = await setUpFavorites()
    // One saved league gives the poll some events to ask changes for, which is what must go on
    // despite the refusal.
    backend.setFavorites({ leagues: [LEAGUES.premier.id] })
    await service.changeFavoriteLeagueState(cup)
    await logInAndLoad()
    const leagues = useCustomerLeaguesStore()
    leagues.setIsEventsBackgroundUpdateAvailable(true)
    // The events have to be loaded first, so that the next tick asks for changes to them.
    await eventually(() => expect(leagues.rawFavoriteLeaguesEventsResponse).toBeTruthy())
    backend.addFault({ operation: 'doToggleCustomerLeague', error: { errorCode: 'REFUSED' } })
    // The poll passes the refusal on after it has asked for the events, so the rejection is
    // collected here instead of failing the run.
    const failures = collectUnhandledFailures()

    tick()
    await eventually(() => expect(failures).toHaveLength(1))
    expect(sent('/changes')).toMatchObject([{ favoriteLeagues: 'true' }])
    // The refused league stays pending, so a later tick tries it again.
    expect(service.pendingToFavoriteLeaguesList.value).toEqual([cup])
  })

  test('a toggle whose answer is lost is not repeated', async () => {
    const { backend, service, logInAndLoad } = await setUpFavorites()
    await logInAndLoad()
    // The backend carries out the toggle and then loses the answer. A repeated request would take
    // the league off again, which the last expectation would show.
    backend.addFault({ operation: 'doToggleCustomerLeague', drop: 'after', times: 1 })
    await expect(service.changeFavoriteLeagueState(cup)).rejects.toMatchObject({ name: 'ApiConnectionError' })
    expect(backend.favoritesOf().leagues).toEqual([LEAGUES.cup.id])
  })
})

test.each([
  {
    query: 'getCustomerLeagues',
    mutation: 'doToggleCustomerLeague',
    star: () => useCustomerLeaguesStore().toggleCustomerLeague(cup),
  },
  {
    query: 'getCustomerMarkets',
    mutation: 'doCustomerMarketAdd',
    star: () => useFavoriteMarketsStore().toggleState({ marketTypeId: '7', state: true }),
  },
])('a star that waits for $query at a logout is not saved for the next customer', async ({ query, mutation, star }) => {
  const { backend } = await setUpLine()
  // Holds the loads of the list that the tap needs before it can save, so the tap is still waiting
  // when the customer changes.
  backend.addFault({ operation: query, hold: true })
  // Nothing is released until the end, so the count grows with each change of user: 1 for the
  // first customer, 2 after the logout and 3 for the second customer.
  const isHeldAgain = (times: number) => eventually(() => expect(backend.heldCount()).toBe(times))
  await logIn()
  // Kept as a promise, because awaiting it here would never end while the load is held.
  const tap = star()
  await isHeldAgain(1)
  // The client asks again for what was under way, each time in the name of whoever is there.
  await useUserStore().logout()
  await isHeldAgain(2)
  await logIn(SECOND_CUSTOMER)
  await isHeldAgain(3)
  // Lets the first customer's tap go on while the second one is logged in. It must then give up
  // without sending its mutation.
  backend.release()
  await tap
  expect(backend.inputsOf(mutation)).toEqual([])
})

describe('the favourites tree', () => {
  async function setUpTree() {
    const favorites = await setUpFavorites()
    const { backend, service } = favorites
    // The live event is a favourite both by itself and through the premier league, which makes it
    // the candidate for appearing twice.
    backend.setFavorites({ events: [EVENTS.live.id, EVENTS.tennis.id], leagues: [LEAGUES.premier.id] })
    await favorites.logInAndLoad()
    const events = () =>
      flatMapSportElementsList(service.fullCustomerSportEventsList.value ?? []).map(
        ({ eventElement }) => eventElement.sportEvent,
      )
    return { ...favorites, events }
  }

  test('lists single events first and each event once, keeps what a poll leaves alone, and follows a removal', async () => {
    const { backend, service, events, tick } = await setUpTree()
    service.setFavoriteEventsBackgroundUpdateEnabled(true)
    await eventually(() => expect(service.isFavoritesLoaded.value).toBe(true))
    // The tennis event comes first as a single favourite, while the live one is shown under its
    // league.
    expect(events()[0]?.id).toBe(tennisId)
    expect(events().filter(({ id }) => id === liveId)).toHaveLength(1)

    // Keeps the object itself, so that the identity check after the poll can tell an untouched
    // event from an equal copy.
    const [tennis] = events()
    backend.setPrice(SELECTIONS.liveHome, 1.77)
    tick()
    await eventually(() => expect(events().find(({ id }) => id === liveId)?.markets[0]?.runners[0]?.price).toBe(1.77))
    expect(events()[0]).toBe(tennis)

    await service.changeFavoriteLeagueState(parametersOf(LEAGUES.premier))
    // Without the league the live event remains as a single favourite, and the two are then in the
    // order of the ids.
    await eventually(() => expect(events().map(({ id }) => id)).toEqual([liveId, tennisId]))
  })

  test("a failed load of the leagues' events ends the waiting without a tree", async () => {
    const { backend, service } = await setUpTree()
    const failures = collectUnhandledFailures()
    useFavoritesEventsStore().setIsEventsBackgroundUpdateAvailable(true)
    // Both loads use the same path, so the single events must have arrived before the fault is
    // added. Otherwise it could hit them instead of the leagues' events.
    await eventually(() => expect(useFavoritesEventsStore().isFavoritesEventsListLoaded).toBe(true))
    backend.addFault({ path: '/api-2/betline/events', error: { errorCode: 'REFUSED' } })

    useCustomerLeaguesStore().setIsEventsBackgroundUpdateAvailable(true)
    await eventually(() => expect(failures).toHaveLength(1))
    // Loaded and yet null: a failure ends the waiting, but no partial tree is shown.
    expect([service.isFavoritesLoaded.value, service.fullCustomerSportEventsList.value]).toEqual([true, null])
  })

  test('a logout takes the stars, and lists that arrive after it are dropped', async () => {
    const { backend, service, restClient } = await setUpTree()
    // Records the promises of the requests, so that the test can wait for the very answers that
    // arrive late.
    const request = vi.spyOn(restClient, 'request')
    backend.addFault({ path: '/api-2/betline/events', hold: true })
    service.setFavoriteEventsBackgroundUpdateEnabled(true)
    // Two are held: the single events and the events of the favourite leagues.
    await eventually(() => expect(backend.heldCount()).toBe(2))

    await useUserStore().logout()
    backend.release()
    // Waits for the late answers, successful or not, and then for the work that follows them.
    // Without this the null checks would pass before anything had arrived.
    await Promise.allSettled(request.mock.results.map(({ value }) => value))
    await settled()
    expect(service.hasFavoritesOptimistic.value).toBe(false)
    expect(useFavoritesEventsStore().rawFavoriteEventsResponse).toBeNull()
    expect(useCustomerLeaguesStore().rawFavoriteLeaguesEventsResponse).toBeNull()
  })
})
