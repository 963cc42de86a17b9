/*
 * Exercises the betting line from the client's side: requests go through the app's own API
 * functions, and the answers are compared with the known events, leagues and sports of the
 * fixtures. The guest tests each get a new backend, which they then steer by hand, moving prices,
 * ending events or playing hours ahead, before they ask again. The last test signs in, because
 * favourites hang on a session. Many expectations rest on the order of a list as well as on its
 * content.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import {
  doFavoriteSportEventsAdd,
  doToggleCustomerLeague,
  getCustomerMatches,
} from '@/api/operations/bet-line/favorites'
import { getCustomerStreams } from '@/api/operations/bet-line/matchStream'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { HOUR_MS } from '@/kernel/time/durations'
import * as requests from '@/sportline/data/answers/checkedRequests'
import { getHeadlineMatches, getHeadlineMatchesChanges } from '@/sportline/data/answers/headlineAnswers'
import { DetailsAdapter } from '@/sportline/data/factories/DetailsAdapter'
import { SportlineFactory } from '@/sportline/data/factories/SportlineFactory'
import { BetlineFlag, BetlineType } from '@/sportline/data/wire/betline'
import type { GetEventsInput } from '@/sportline/data/wire/requestInputs'
import { useSportlineApi } from '@/sportline/data/wire/createSportlineApi'
import { SportlineRestErrorCode } from '@/sportline/data/wire/SportlineRestErrorCode'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import type { Backend } from '@backend/startBackend'
import { setUpApp } from '@testing/setUpApp'
import { EVENTS, LEAGUES, SELECTIONS, SPORTS } from './fixtures'

const { All, Live, Prematch } = BetlineType
/**
 * Replaced by setUpApp at the start of each test, so changes made to one backend don't reach the
 * next test.
 */
let backend: Backend

const idsOf = ({ events }: { events: readonly { id: number }[] }) => events.map(({ id }) => id)
/**
 * The defaults stand before the spread, so a test can override the betline or hideClosed.
 */
const listIds = async (input: Partial<GetEventsInput>) =>
  idsOf(await requests.getEvents({ betline: All, hideClosed: true, ...input }))
const eventOf = ({ id }: { id: number }, flags?: BetlineFlag[]) =>
  requests.getEvent({ betline: All, eventId: id, flags })

/** The client's tree of a list. Fails if its checks or its factory lost an event. */
async function loadWhole(betline: BetlineType) {
  // Read straight from the API for its totalCount, while the second request passes through the
  // checked requests and the factory. An event dropped on that way makes the sum of the counters
  // smaller than the total.
  const sent = await useSportlineApi().getEvents({ betline, hideClosed: true })
  const sports = new SportlineFactory(await requests.getEvents({ betline, hideClosed: true })).build()
  const total = sports.reduce((sum, { counters }) => sum + counters.total, 0)
  expect(sent).toMatchObject({ totalCount: total })
  return { sports, total }
}

describe('for a guest', { timeout: 60_000 }, () => {
  beforeEach(async () => {
    ;({ backend } = await setUpApp())
  })

  test('the client reads the whole line, which opens with the well-known match', async () => {
    const { sports } = await loadWhole(All)
    expect(sports.length).toBeGreaterThanOrEqual(9)
    expect(sports.slice(0, 2).map(({ counters }) => counters.live)).toEqual([24, 11])
    const first = sports[0]?.regions[0]?.leagues[0]?.sportEvents[0]?.sportEvent
    expect(first).toMatchObject({ name: EVENTS.live.name, matchProgress: { totalScore: { host: '2', guest: '1' } } })
    expect(first?.markets[0]?.runners.map(({ value }) => value)).toEqual(['1.42', '4.10', '8.50'])
  })

  test('every fixture has a page under its address, with as many markets as its row counts', async () => {
    // The finished event is left out because it has no page; the end of the test expects its
    // request to fail.
    for (const fixture of Object.values(EVENTS).filter((each) => each !== EVENTS.finished)) {
      const record = await eventOf(fixture)
      const { navigationParameters: at, markets } = new DetailsAdapter(record).sportEventDetails
      expect(`/bets/${at.sportFamily}/${at.regionUrlName}/${at.leagueUrlName}/${at.id}-${at.urlName}`).toBe(
        fixture.path,
      )
      // A market that came twice under one id would shrink the set below the count in the record.
      expect(new Set(markets.map(({ id }) => id)).size).toBe(record.marketsCount)
    }
    await expect(eventOf(EVENTS.finished)).rejects.toMatchObject({ code: SportlineRestErrorCode.MISSING_EVENT })
  })

  test('the tree, the records and the showcases pass their guards', async () => {
    const names = async (window = {}) => (await requests.getSports(window)).map(({ name }) => name)
    expect(await names()).toContain(SPORTS.rugby.name)
    // Small bounds are minutes from now, so this window is the next 24 hours. Rugby is on the
    // line, but has nothing within that day.
    expect(await names({ from: 0, to: 24 * 60 })).not.toContain(SPORTS.rugby.name)
    // Virtual sports stay out of a broad request and come only when their betline is asked for.
    expect(await names()).not.toContain(SPORTS.virtualFootball.name)
    expect(await names({ betlines: [BetlineType.Virtual] })).toEqual([SPORTS.virtualFootball.name])

    expect(await requests.getSport({ sportId: 'icehockey' })).toMatchObject({ id: SPORTS.iceHockey.id })
    expect(await requests.getRegion({ regionId: LEAGUES.shooter.regionId })).toMatchObject({ family: 'CSGO' })
    expect(await requests.getLeague({ leagueId: LEAGUES.long.id })).toMatchObject({ prematch: 300, inplay: 0 })
    expect(idsOf(await requests.getLeagueMatches({ leagueId: LEAGUES.cup.id }))).toContain(EVENTS.prematch.id)
    const related = idsOf(await requests.getRelatedEvents({ betline: All, eventId: EVENTS.live.id }))
    // The event asked about is not among its own relatives, so the other running match leads.
    expect(related[0]).toBe(EVENTS.secondLive.id)
    // Case is ignored and the words need not stand in this order. The running match precedes the
    // later one.
    expect(idsOf({ events: await requests.searchEvents({ query: 'city HARBOUR' }) })).toEqual([
      EVENTS.live.id,
      EVENTS.later.id,
    ])
    const found = await requests.searchEvents({ query: 'series' })
    const coming = found.filter(({ liveStatus }) => !liveStatus).map(({ kickoff }) => kickoff)
    // The copy is needed because sort works in place; without it the list would be compared with
    // itself.
    expect(coming).toEqual([...coming].sort((one, other) => one - other))
    expect((await requests.getMatchOfTheDay({ limit: 1 })).events).toMatchObject([
      { event: { id: EVENTS.featured.id } },
    ])

    // The first combination joins five matches with a boost of 1.15. In the second, each entry
    // belongs to the featured match, so its set of events shrinks to one id.
    const [five, ofOneMatch] = (await requests.getDailyCombo({})).dailyComboInfo
    expect(five).toMatchObject({ accumulatorBoost: 1.15, entries: { length: 5 } })
    expect(new Set(ofOneMatch?.entries.map(({ event }) => event))).toEqual(new Set([EVENTS.featured.id]))
  })

  test('lists honour their filters', async () => {
    const cup = { leagueId: LEAGUES.cup.id }
    const now = backend.world.now()
    // The same window is given twice, first as 0 to 180 minutes and then as two time stamps three
    // hours apart. Both must find the same match.
    expect(await listIds({ ...cup, from: 0, to: 180 })).toEqual([EVENTS.prematch.id])
    expect(await listIds({ ...cup, from: now, to: now + 3 * HOUR_MS })).toEqual([EVENTS.prematch.id])
    // Empty, because the cup match kicks off more than 60 minutes from now.
    expect(await listIds({ ...cup, betline: Prematch, to: 60 })).toEqual([])
    expect(await listIds({ betline: Live, sportFamily: 'handball' })).toEqual([EVENTS.onlyLiveOfSport.id])
    expect(await listIds({ regionId: LEAGUES.premier.regionId, limit: 2 })).toEqual([
      EVENTS.live.id,
      EVENTS.secondLive.id,
    ])
    // A guest has no favourites, and the filter must then give nothing instead of being ignored.
    expect(await listIds({ favorite: true })).toEqual([])

    const zeroMargin = await listIds({ zeroMarginMarkets: true })
    expect(zeroMargin).toContain(EVENTS.featured.id)
    expect(zeroMargin).not.toContain(EVENTS.prematch.id)
    expect(await requests.getCounters({ betline: All, zeroMarginMarkets: true })).toMatchObject({
      zeroMarginMarkets: zeroMargin.length,
    })
  })

  test('changes are the whole list, in which only what moved differs', async () => {
    backend.setLineSize(200)
    const before = await requests.getEvents({ betline: Live })
    // Moves a share of the events: 0.05 of the 200 on the line is 10, the number expected below.
    const moved = backend.movePrices(0.05)
    const after = await requests.getEventsChanges({ betline: Live, vtag: before.vtag })

    expect(after.data).toHaveLength(200)
    expect(after.vtag).not.toBe(before.vtag)
    // Compares by position, which works only as long as both answers hold the same events in the
    // same order.
    const changed = after.data.filter((event, index) => JSON.stringify(event) !== JSON.stringify(before.events[index]))
    expect(new Set(idsOf({ events: changed }))).toEqual(new Set(moved))
    expect(moved).toHaveLength(10)

    backend.setLineSize(50)
    expect(await listIds({ betline: Live })).toHaveLength(50)
    // Once the tags are forgotten, even the latest one can't be compared with anything, and the
    // answer says so with the tag 'invalid' instead of an error.
    backend.forgetVersionTags()
    expect(await requests.getEventsChanges({ betline: Live, vtag: after.vtag })).toMatchObject({ vtag: 'invalid' })
  })

  test('top events come merged or split, and so do their changes', async () => {
    const { events } = await getHeadlineMatches({ merged: true })
    const opening = [EVENTS.live, EVENTS.secondLive, EVENTS.prematch, EVENTS.featured].map(({ id }) => ({ id }))
    expect(events?.events.slice(0, 4)).toMatchObject(opening)
    // A merged list has a single tag, while the split lists below have one each.
    expect((await getHeadlineMatchesChanges({ allVtag: events?.vtag })).events?.totalCount).toBe(events?.totalCount)

    const { live } = await getHeadlineMatches({ merged: false })
    // Only the prematch tag is unknown here, so that half comes back invalid while the live half
    // is still answered.
    expect(
      await getHeadlineMatchesChanges({ inplayHeadlineVtag: live?.vtag, prematchHeadlineVtag: 'old' }),
    ).toMatchObject({
      live: { totalCount: live?.totalCount },
      prematch: { vtag: 'invalid' },
    })
  })

  test('a stale change tag is refused', async () => {
    const { ctag } = await requests.getCTag()
    const fresh = backend.changeCatalogTag()
    // Unlike an unknown version tag, an outdated catalogue tag makes the whole request fail.
    await expect(requests.getSports({ ctag })).rejects.toMatchObject({ code: SportlineRestErrorCode.INVALID_CTAG })
    expect(await requests.getCTag()).toEqual({ ctag: fresh })
    expect(await listIds({ ctag: fresh, limit: 1 })).toEqual([EVENTS.live.id])
  })

  test('American odds change only the texts', async () => {
    const { markets } = await eventOf(EVENTS.live, [BetlineFlag.AmericanOddsType])
    // Below 2.00 the text is -100 / (price - 1): 1.42 gives -100 / 0.42, about -238. From 2.00 on
    // it is (price - 1) * 100: 4.10 gives +310. The numeric price stays decimal.
    expect(markets?.[0]?.runners.slice(0, 2)).toMatchObject([
      { price: 1.42, priceStr: '-238' },
      { price: 4.1, priceStr: '+310' },
    ])
  })

  test('a test can change an event, corrupt it, end it and remove it', async () => {
    const { id } = EVENTS.live
    // Has to be read before the changes, since the later record must show a strictly greater
    // value.
    const { lastUpdated } = await eventOf(EVENTS.live)
    backend.setPrice(SELECTIONS.liveHome, 1.77)
    backend.suspendEvent(id)
    backend.renameEvent(id, 'Old Harbour', 'Aldwick')
    const changed = await eventOf(EVENTS.live)
    expect(changed).toMatchObject({ open: false, status: 'SUSPENDED', url: 'old-harbour-aldwick' })
    expect(changed.markets?.[0]?.runners[0]).toMatchObject({ name: 'Old Harbour', price: 1.77 })
    expect(changed.lastUpdated).toBeGreaterThan(lastUpdated)

    const premier = { betline: Live, leagueId: LEAGUES.premier.id }
    // The record of a corrupt event lacks lastUpdated, so the client's check drops that event and
    // keeps the rest of the list.
    backend.corruptEvent(id)
    expect(await listIds(premier)).toEqual([EVENTS.secondLive.id])
    backend.corruptEvent(id, false)
    backend.endEvent(id)
    // The list hides closed events, yet a request for the event itself still finds it, closed and
    // without markets. Only its removal leads to MISSING_EVENT.
    expect(await listIds(premier)).toEqual([EVENTS.secondLive.id])
    expect(await eventOf(EVENTS.live)).toMatchObject({ status: 'CLOSED', markets: [] })
    backend.removeEvent(id)
    await expect(eventOf(EVENTS.live)).rejects.toMatchObject({ code: SportlineRestErrorCode.MISSING_EVENT })
  })

  test('after hours other matches are running, and the client still reads them all', async () => {
    const before = await listIds({ betline: Live })
    backend.playLine(4 * HOUR_MS)
    const after = await listIds({ betline: Live })
    expect(after.length).toBeGreaterThanOrEqual(before.length)
    // Four hours are enough for each match that was running before to leave the live list.
    expect(after.filter((id) => before.includes(id))).toEqual([])
    expect((await loadWhole(All)).total).toBeGreaterThan(450)
  })

  test('one stream can be previewed, and one is announced', async () => {
    const streams = (await getCustomerStreams(useGraphqlClient())).customerStreams ?? []
    expect(streams.filter(({ isPreview }) => isPreview)).toMatchObject([{ eventId: EVENTS.live.id }])
    expect(streams.filter((stream) => stream.isAvailableForPrematch)).toMatchObject([{ eventId: EVENTS.prematch.id }])
  })
})

// Stands outside the guest suite because it needs a signed-in session from the start.
test('favourites belong to the session, have a limit, and lose the events that end', async () => {
  ;({ backend } = await setUpApp({ session: true }))
  const client = useGraphqlClient()
  const add = (eventIds: number[]) => doFavoriteSportEventsAdd(client, { options: { eventIds } })
  // One and the same call adds the league and, when repeated, takes it away again.
  const toggleCup = () =>
    doToggleCustomerLeague(client, { options: { leagueKey: `${SPORTS.football.id}_${LEAGUES.cup.id}` } })
  // Gives another customer a favourite of their own, which must not show up in the lists of this
  // session.
  backend.setFavorites({ events: [EVENTS.tennis.id] }, SECOND_CUSTOMER.login)
  backend.setFavoriteEventsLimit(2)

  // The repeated id counts once, so two different events just fit the limit of 2.
  await add([EVENTS.live.id, EVENTS.live.id, EVENTS.prematch.id])
  // The login of the other customer is sent on purpose: the session decides whose favourites are
  // listed, not this parameter.
  expect(await listIds({ favorite: true, login: SECOND_CUSTOMER.login })).toEqual([EVENTS.live.id, EVENTS.prematch.id])
  await expect(add([EVENTS.tennis.id])).rejects.toThrow('full')
  backend.endEvent(EVENTS.live.id)
  // The ended event has left the favourites, so only one of the two ids remains.
  expect(await getCustomerMatches(client, { options: {} })).toEqual({ ids: [EVENTS.prematch.id] })

  await toggleCup()
  expect(await listIds({ favoriteLeagues: true, limit: 1 })).toEqual([EVENTS.prematch.id])
  await toggleCup()
  // With no favourite league left, the filter gives an empty list and not the whole line.
  expect(await listIds({ favoriteLeagues: true })).toEqual([])
})
