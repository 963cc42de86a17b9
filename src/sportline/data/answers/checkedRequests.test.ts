/*
 * Runs the checked requests against a stubbed `fetch`, so that the real client builds the address,
 * parses the JSON and applies the guards. Each test sets the answer with `answerWith`, sends a
 * request and looks at three things: the address recorded, the value returned and what reached the
 * mocked `logger.error`. The tests go from the addresses to damaged events, damaged envelopes and
 * finally the split headline answer.
 */
import { wireEvent, wireLeague, wireList, wireRegion, wireSport } from '@testing/line/lineResponses'
import { setUpApp } from '@testing/setUpApp'
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { ApiTechnicalError } from '@/api/errors/transportErrors'
import { logger } from '@/kernel/logging/logger'
import { SportlineFactory } from '@/sportline/data/factories/SportlineFactory'
import { flatMapSportElementsList } from '@/sportline/data/model/treeTransforms'
import { BetlineFlag, BetlineType } from '@/sportline/data/wire/betline'
import { getDailyCombo, getEvents, getEventsChanges, getMatchOfTheDay, getSport, searchEvents } from './checkedRequests'
import {
  getHeadlineMatches,
  getHeadlineMatchesChanges,
  mapHeadlineMatchesToSportEventsResponse,
} from './headlineAnswers'

/**
 * Has to equal the default message of `logCorruptedEventsIds`, which the filters use when they
 * report dropped items.
 */
const DROPPED = 'Event response error occurred and filtered'
const betline = BetlineType.All
const flags = [BetlineFlag.RegionFullInfo, BetlineFlag.UrlNamesV2]

let addresses: string[]

function answerWith(answer: unknown) {
  // Answers every address alike and records what follows `/api-2`. Each call builds a new
  // `Response`, because a body can be read only once.
  vi.stubGlobal('fetch', async (url: string) => {
    addresses.push(url.replace(/^.*\/api-2/, ''))
    return Response.json(answer)
  })
}

beforeEach(async () => {
  await setUpApp()
  addresses = []
  vi.spyOn(logger, 'error').mockReturnValue()
})

describe('addresses', () => {
  // The parameters have a fixed order whatever the order of the input's keys: `to` before `from`
  // still gives `from=0&to=180`. A `from` of 0 is sent, while a `limit` of 0, an empty `flags`, a
  // false `LMCE` and a null `regionId` are left out.
  test.each<[() => Promise<unknown>, string]>([
    [
      () => getEvents({ betline, ctag: 'c', flags: [], LMCE: false, regionId: null }),
      '/betline/events/all?ctag=c&cors=1',
    ],
    [
      () =>
        getEventsChanges({
          betline,
          LMCE: true,
          flags,
          hideClosed: true,
          sportFamily: 'a&b',
          to: 180,
          from: 0,
          vtag: 'v+1',
          ctag: 'c',
        }),
      '/betline/changes/all?ctag=c&vtag=v%2B1&from=0&to=180&family=a%26b&hideClosed=true&flags=reg,urlv2&LMCE=true&cors=1',
    ],
    [() => searchEvents({ query: 'a #1' }), '/betline/search?q=a%20%231&cors=1'],
    [
      () => getDailyCombo({ ctag: 'c', curLang: 'en_US', flags }),
      '/betline/daily-combo?ctag=c&locale=en_US&cors=1&flags=reg,urlv2',
    ],
    [() => getMatchOfTheDay({ limit: 0, flags }), '/matches-of-the-day?betlineFlags=reg,urlv2&cors=1'],
    [() => getSport({ sportId: '../ctag?x' }), '/betline/sport/..%2Fctag%3Fx?cors=1'],
  ])('%#: $1', async (send, address) => {
    // One answer serves every row. For the list requests it is malformed, but they fall back to an
    // empty list, so only the address matters.
    answerWith({ ...wireSport(), dailyComboInfo: [] })
    await send()
    expect(addresses).toEqual([address])
  })

  // `encodeURIComponent` leaves dots as they are, and a URL parser would resolve these two
  // segments as steps in the path, so the request is refused before `fetch`.
  test.each(['.', '..'])('nothing is sent for the segment "%s"', async (sportId) => {
    answerWith(wireSport())
    await expect(getSport({ sportId })).rejects.toBeInstanceOf(ApiTechnicalError)
    expect(addresses).toEqual([])
  })
})

describe('a corrupt first event', () => {
  const region = wireRegion()
  const sport = wireSport()

  // Event 2 refers to the league of event 1, and event 3 to its region and sport.
  test.each<[string, object, number[]]>([
    ['costs only itself', { lastUpdated: undefined }, [2, 3, 4]],
    ['with a bad league costs that league', { league: { ...wireLeague(), url: 5 } }, [3, 4]],
    ['with a bad region costs that region', { league: { ...wireLeague(), region: { ...region, name: 5 } } }, [4]],
    ['with a bad sport costs that sport', { league: { ...wireLeague(), sport: { ...sport, name: 5 } } }, []],
  ])('%s', async (_, damage, keptIds) => {
    // With the bad league, event 1 is dropped but its region and sport are still remembered. Event
    // 2 needs the lost league and goes too, while event 3 brings its own league and finds the
    // other two records, which leaves 3 and 4.
    const list = wireList([
      wireEvent(1),
      wireEvent(2),
      wireEvent(3, { league: wireLeague(2) }),
      wireEvent(4, { league: wireLeague(3, { region: wireRegion(2) }) }),
    ])
    // The count of 120 stands for a server total that must not survive the filter: with only event
    // 1 lost, the result says 3.
    answerWith({
      ...list,
      totalCount: 120,
      events: list.events.map((event) => (event.id === 1 ? { ...event, ...damage } : event)),
    })

    const checked = await getEvents({ betline })

    expect(checked.totalCount).toBe(keptIds.length)
    // Building the tree proves that the events kept can still be resolved without the dropped one.
    expect(flatMapSportElementsList(new SportlineFactory(checked).build()).map(({ key }) => Number(key))).toEqual(
      keptIds,
    )
    // All lost ids come in a single call, in list order, including those of events that were sound
    // but referred to a lost record.
    expect(logger.error).toHaveBeenCalledExactlyOnceWith(DROPPED, {
      ids: [1, 2, 3, 4].filter((id) => !keptIds.includes(id)),
    })
  })
})

test.each<[string, () => Promise<unknown>, unknown]>([
  ['getEvents', () => getEvents({ betline }), { totalCount: 0, events: [] }],
  ['getEventsChanges', () => getEventsChanges({ betline }), { totalCount: 0, data: [] }],
  ['searchEvents', () => searchEvents({ query: 'a' }), []],
  ['getMatchOfTheDay', () => getMatchOfTheDay({}), { totalCount: 0, events: [] }],
  ['getHeadlineMatches', () => getHeadlineMatches({}), { total: 0, events: { totalCount: 0, events: [] } }],
  ['getHeadlineMatchesChanges', () => getHeadlineMatchesChanges({}), { total: 0, events: { totalCount: 0, data: [] } }],
])('%s turns a malformed envelope into an empty one', async (name, send, fallback) => {
  // Wrong for every row: it is no array for the bare lists, and its `events` is no list for the
  // others.
  answerWith({ totalCount: 1, events: {} })
  expect(await send()).toEqual(fallback)
  expect(logger.error).toHaveBeenCalledExactlyOnceWith(`apiClient ${name} response corrupted`, expect.any(Error))
})

test('a malformed daily combo fails its request', async () => {
  // No fallback steps in here, unlike with the lists, so the caller sees the rejection.
  answerWith({ dailyComboInfo: [{ entries: [{ event: 1, market: 1, runner: 1, odds: '2' }] }] })
  await expect(getDailyCombo({})).rejects.toBeInstanceOf(ApiTechnicalError)
})

test('bare lists lose only their bad items', async () => {
  answerWith([wireEvent(1), 7, wireEvent(2)])
  expect(await searchEvents({ query: 'a' })).toEqual([wireEvent(1), wireEvent(2)])
  // The number 7 has no `id` to report, so its place in the log is taken by null.
  expect(logger.error).toHaveBeenLastCalledWith(DROPPED, { ids: [null] })

  answerWith([
    { id: 5, event: wireEvent() },
    { id: 'a', event: wireEvent() },
  ])
  // The id judged and logged is that of the wrapping item, which must be a string. The event
  // inside is the same in both.
  expect(await getMatchOfTheDay({})).toMatchObject({ totalCount: 1, events: [{ id: 'a' }] })
  expect(logger.error).toHaveBeenLastCalledWith(DROPPED, { ids: [5] })
})

test("a split headline answer is checked list by list, and joins under the server's totals", async () => {
  // JSON has no NaN, so the kickoff of event 1 arrives as null and the event is dropped. Its
  // league is kept for event 2, which comes out with that league written in full. The total stays
  // 10 + 7 = 17 although two events are left.
  answerWith({
    liveTotal: 10,
    prematchTotal: 7,
    live: wireList([wireEvent(1, { kickoff: Number.NaN }), wireEvent(2)]),
    prematch: wireList([wireEvent(3)]),
  })
  const joined = mapHeadlineMatchesToSportEventsResponse(await getHeadlineMatches({}))
  expect(joined).toMatchObject({ totalCount: 17, events: [{ id: 2, league: wireLeague() }, { id: 3 }] })
  // A live list without its prematch counterpart is neither of the two accepted shapes.
  expect(() => mapHeadlineMatchesToSportEventsResponse({ live: wireList([]) })).toThrow('Unexpected headline response')
})
