/*
 * Polls made-up answers one after another and checks by identity which records survive. Two layers
 * work together: the answer is merged into the held one, so that unchanged wire records stay the
 * same objects, and the factory then reuses the events built from those records and the elements
 * of the previous tree. Most checks therefore use `toBe` or `renewed`, since an equal copy would
 * still count as a failure.
 */
import {
  wireEvent,
  wireLeague,
  wireList,
  wireLiveEvent,
  wireLiveStatus,
  wireMarket,
  wireSport,
} from '@testing/line/lineResponses'
import { afterEach, expect, test, vi } from 'vitest'
import { reuseEventsResponse, type ResolvedEventsResponse } from '@/sportline/data/answers/reuseEventsResponse'
import { reuseUnchanged } from '@/sportline/data/answers/reuseUnchanged'
import { SportEventsResponseChangeUtils } from '@/sportline/data/answers/SportEventsResponseChangeUtils'
import type { SportElement } from '@/sportline/data/model/elements'
import { SportlineStatus } from '@/sportline/data/model/sportlineEnums'
import { flatMapSportElementsList } from '@/sportline/data/model/treeTransforms'
import type { CoreSportEventResponse } from '@/sportline/data/wire/eventResponse'
import { DetailsAdapter } from './DetailsAdapter'
import { SportlineFactory } from './SportlineFactory'

/**
 * One record is shared by the tests, because a built event is reused only under the same options
 * record, and that depends on the identity of the settings.
 */
const settings = { sportRepresentationSettings: { soccer: { useFullProgress: true } } }

/** Holds and builds answers as a store does. */
function createPoller() {
  let held: ResolvedEventsResponse | undefined
  let tree: readonly SportElement[] | undefined
  let version = 0
  // Each call hands the held answer and the last tree to the next one. The version tag rises with
  // each poll, so even an answer with the same events is not the same as a whole.
  return (events: CoreSportEventResponse[]) => {
    held = reuseEventsResponse(held, wireList(events, `v${++version}`))
    tree = new SportlineFactory(held, settings).build(tree)
    return { held, tree, events: eventsOf(tree) }
  }
}

function eventsOf(tree: readonly SportElement[]) {
  return flatMapSportElementsList(tree).map(({ eventElement }) => eventElement.sportEvent)
}

/** Events 1 to 12: three in each league, two leagues in each sport. */
function createLine() {
  // Indexes 0 to 11 give leagues 1 to 4 and sports 1 and 2. Event 3, at index 2, is thus in league
  // 1 of sport 1 and has markets 5 and 6.
  return Array.from({ length: 12 }, (_, index) => {
    const league = wireLeague(Math.floor(index / 3) + 1, { sport: wireSport(Math.floor(index / 6) + 1) })
    return wireLiveEvent(index + 1, { league, markets: [wireMarket(index * 2 + 1), wireMarket(index * 2 + 2)] })
  })
}

/**
 * Changes the price inside the wire record and leaves its other fields, `lastUpdated` among them,
 * as they were.
 */
function movePrice(event?: CoreSportEventResponse) {
  const runner = event?.markets?.[0]?.runners[0]
  if (runner) runner.price = 3.5
}

/** The ids of the records that are not the ones of before. */
function renewed<Item extends { id: string }>(before: readonly Item[] = [], after: readonly Item[] = []) {
  // `includes` compares objects by identity, so a record with equal content but a new object is
  // reported too.
  return after.filter((item) => !before.includes(item)).map(({ id }) => id)
}

afterEach(() => vi.useRealTimers())

test('a quiet poll gives the same tree, and still takes the new version tag', () => {
  const poll = createPoller()
  const before = poll(createLine())
  const after = poll(createLine())
  expect(after.tree).toBe(before.tree)
  expect(after.held.vtag).toBe('v2')
})

test('three moved prices renew three events, and in them one market and one runner, though lastUpdated stands', () => {
  const poll = createPoller()
  const line = createLine()
  const before = poll(line)
  // Indexes 0, 2 and 10 are events 1, 3 and 11.
  for (const index of [0, 2, 10]) movePrice(line[index])
  const after = poll(line)

  expect(renewed(before.events, after.events)).toEqual(['1', '3', '11'])
  const [old, fresh] = [before.events[0], after.events[0]]
  expect(renewed(old?.markets, fresh?.markets)).toEqual(['1'])
  expect(renewed(old?.markets[0]?.runners, fresh?.markets[0]?.runners)).toEqual(['11'])
  expect(fresh?.markets[0]?.runners[0]?.value).toBe('3.50')
  expect(fresh?.competitors).toBe(old?.competitors)

  // Events 1 and 3 are both in the first league, so the second league must keep its very element.
  // The first is renewed, but its league record and market types have not changed and are carried
  // over.
  const [oldLeagues, leagues] = [before, after].map(({ tree }) => tree[0]?.regions[0]?.leagues)
  expect(leagues?.[1]).toBe(oldLeagues?.[1])
  expect(leagues?.[0]?.league).toBe(oldLeagues?.[0]?.league)
  expect(leagues?.[0]?.marketTypes).toBe(oldLeagues?.[0]?.marketTypes)
  expect(after.tree[0]?.marketsColumns).toBe(before.tree[0]?.marketsColumns)
  // A tree made by reuse must equal one built from nothing, which would show a stale part that was
  // wrongly kept.
  expect(after.tree).toEqual(createPoller()(line).tree)
})

test('events that come, go and change places leave the others alone, also when the one that carried a league goes', () => {
  const poll = createPoller()
  const before = poll(createLine())
  // Event 1 goes, the other eleven come in reverse order and event 20 is added, which makes
  // twelve. Only event 20 may be new.
  const after = poll([...createLine().slice(1).reverse(), wireEvent(20)])
  expect(after.events).toHaveLength(12)
  expect(renewed(before.events, after.events)).toEqual(['20'])
})

test('what an unchanged record takes from above still reaches it', () => {
  const poll = createPoller()
  const line = createLine()
  const before = poll(line)
  const after = poll(
    line.map((event) => {
      // Two changes that lie outside the markets: event 12 closes, which must reach the status of
      // its runners, and league 1 gets another url, which must reach its three events.
      if (event.id === 12) return { ...event, open: false }
      return event.league.id === 1 ? { ...event, league: wireLeague(1, { url: 'renamed' }) } : event
    }),
  )
  expect(renewed(before.events, after.events)).toEqual(['1', '2', '3', '12'])
  expect(after.events[2]?.navigationParameters.leagueUrlName).toBe('renamed')
  expect(after.events[11]?.markets[1]?.runners[2]?.status).toBe(SportlineStatus.Suspended)
  // Polling the first line again undoes both changes, so the suspended status must not stick to
  // the reused markets.
  expect(poll(line).events[11]?.markets[1]?.runners[2]?.status).toBe(SportlineStatus.Open)
})

test('a running clock replaces only the progress, once a second has passed', () => {
  vi.useFakeTimers()
  const liveStatus = wireLiveStatus({
    createAt: Date.now(),
    fullProgress: { time: { minutes: 10, seconds: 0 }, timeDirection: 'DIRECT' },
  })
  const line = [wireLiveEvent(1, { liveStatus }), wireLiveEvent(2)]
  const poll = createPoller()
  const before = poll(line)
  // After 999 ms no full second has passed and the whole tree must stay. One more millisecond
  // takes the clock from 10:00 to 10:01 and renews event 1 alone.
  vi.advanceTimersByTime(999)
  expect(poll(line).tree).toBe(before.tree)

  vi.advanceTimersByTime(1)
  const after = poll(line)
  expect(renewed(before.events, after.events)).toEqual(['1'])
  expect(after.events[0]?.matchProgress?.mainTime).toEqual({ minutes: 10, seconds: 1 })
  expect(after.events[0]?.markets).toBe(before.events[0]?.markets)
})

test('a list that is joined, normalised and cut shows the very events of the lists that it came from', () => {
  const { concatResponses, normalizeDuplicatesResponse, sliceEvents } = SportEventsResponseChangeUtils
  const live = createPoller()([wireLiveEvent(1)])
  const coming = createPoller()([wireEvent(2), wireEvent(3)])
  // The cut leaves one of the two coming events, so two events are joined.
  const joined = normalizeDuplicatesResponse(
    concatResponses([live.held, sliceEvents(coming.held, { eventsInSport: 1 })]),
  )
  // No previous tree is passed here, so the events can be the same only through the cache that is
  // keyed by their wire records.
  const events = eventsOf(new SportlineFactory(joined, settings).build())
  expect(events).toHaveLength(2)
  expect(renewed([...live.events, ...coming.events], events)).toEqual([])
})

test('new settings rebuild the events', () => {
  const { held, events } = createPoller()([wireEvent(1, { markets: [wireMarket(1, { hasZeroMargin: true })] })])
  // The wire records are the held ones, and only the options differ. An event taken from the cache
  // would still show false.
  const rebuilt = eventsOf(new SportlineFactory(held, { ...settings, canUseZeroMargin: true }).build())
  expect([events, rebuilt].map(([event]) => event?.markets[0]?.hasZeroMargin)).toEqual([false, true])
})

test('the event page keeps its unchanged markets and its league', () => {
  const held = wireEvent(1, { markets: [wireMarket(1), wireMarket(2)] })
  // The clone makes each record a new object, so whatever stays the same afterwards was brought
  // back by `reuseUnchanged`.
  const fresh = structuredClone(held)
  movePrice(fresh)
  const before = new DetailsAdapter(held, settings).sportEventDetails
  const after = new DetailsAdapter(reuseUnchanged(held, fresh), settings).sportEventDetails
  expect(renewed(before.markets, after.markets)).toEqual(['1'])
  expect(after.league).toBe(before.league)
})
