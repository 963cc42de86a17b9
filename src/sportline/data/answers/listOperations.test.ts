/*
 * Pins down what happens to a list when events are swapped in, cut, joined or taken out. Besides
 * the ids and their order, the tests watch the envelope: joining adds up the given counts, while
 * the other operations count the events that are left. Small lists built by `eventOf` go in, some
 * of them resolved first by `reuseEventsResponse`, and `idsOf` reduces a result to its order.
 */
import { wireEvent, wireLeague, wireList, wireRegion, wireSport } from '@testing/line/lineResponses'
import { expect, test, vi } from 'vitest'
import { logger } from '@/kernel/logging/logger'
import type { SportEventsResponse } from '@/sportline/data/wire/envelopes'
import { BetlineReplaceResponse } from './BetlineReplaceResponse'
import { reuseEventsResponse } from './reuseEventsResponse'
import { SliceEventsResponseError } from './SliceEventsResponseError'
import { SportEventsResponseChangeUtils } from './SportEventsResponseChangeUtils'

const { concatResponses, excludeResponses, isSomeIdsInList, normalizeDuplicatesResponse, sliceEvents } =
  SportEventsResponseChangeUtils

/**
 * The league id is made of both parents, so sport 2 in region 2 gives league 22, and sport 1 in
 * region 7 gives league 17.
 */
function eventOf(id: number, sport: number, region = sport) {
  return wireEvent(id, {
    league: wireLeague(sport * 10 + region, { sport: wireSport(sport), region: wireRegion(region) }),
  })
}

const idsOf = (list: SportEventsResponse | null) => list?.events.map(({ id }) => id)
/**
 * Sports 1, 2, 1 and 3 in that order: sport 1 stands in two places, sport 4 in none. The cases
 * below depend on this.
 */
const held = reuseEventsResponse(null, wireList([eventOf(1, 1), eventOf(2, 2), eventOf(3, 1), eventOf(4, 3)]))

// Soccer replaces events 1 and 3, and both fresh events go where event 1 stood. Sport 4 has no old
// events, so its fresh ones go to the front.
test.each([
  { family: 'soccer', sport: 1, ids: [8, 9, 2, 4] },
  { family: 'TENNIS', sport: 2, ids: [1, 8, 9, 3, 4] },
  { family: 'basketball', sport: 4, ids: [8, 9, 1, 2, 3, 4] },
])('fresh events of $family, or of its region, land where the old ones stood', ({ family, sport, ids }) => {
  // The 40 must not show up in a result, whose count is that of its own events.
  const fresh = { vtag: 'v2', totalCount: 40, data: wireList([eventOf(8, sport), eventOf(9, sport)]).events }
  const replaced = new BetlineReplaceResponse(held).replaceSportByResponse(fresh, family)
  expect(idsOf(replaced)).toEqual(ids)
  expect(replaced).toMatchObject({ vtag: 'v2', totalCount: ids.length })
  // `eventOf` gives an event the same number for region and sport, so replacing by region must
  // come to the same list.
  expect(new BetlineReplaceResponse(held).replaceRegionByResponse(fresh, sport)).toEqual(replaced)
  expect(new BetlineReplaceResponse(held).replaceSportByResponse(null, family)).toBe(held)
  expect(new BetlineReplaceResponse(null).replaceSportByResponse(fresh, family)?.totalCount).toBe(2)
  // Event 4 is not touched by any case, so it must come back as the very same object.
  expect(replaced && reuseEventsResponse(held, replaced).events.at(-1)).toBe(held.events.at(-1))
})

// With two sports and one event in each, sports 1 and 2 give events 1 and 3. Three regions are 1,
// 7 and 2, so event 4 of region 3 falls out. Zero and null set no limit.
test.each([
  { limits: { sports: 2, eventsInSport: 1 }, ids: [1, 3] },
  { limits: { regions: 3, eventsInRegion: 1 }, ids: [1, 2, 3] },
  { limits: { sports: 0, eventsInSport: null }, ids: [1, 2, 3, 4, 5] },
])('a cut to $limits keeps $ids', ({ limits, ids }) => {
  const list = wireList([eventOf(1, 1), eventOf(2, 1, 7), eventOf(3, 2), eventOf(4, 3), eventOf(5, 2)])
  expect(sliceEvents(list, limits)).toMatchObject({ totalCount: ids.length, events: ids.map((id) => ({ id })) })
})

test('a cut keeps the records that its events refer to, even from an event that it drops', () => {
  const list = wireList([eventOf(1, 1), eventOf(2, 1, 2), eventOf(3, 2, 2)])
  // Event 2 goes as the second of sport 1, yet event 3 still has region 2 written out in full.
  expect(sliceEvents(list, { eventsInSport: 1 }).events).toEqual([eventOf(1, 1), eventOf(3, 2, 2)])
})

test('an event whose reference leads nowhere is dropped and logged', () => {
  const logged = vi.spyOn(logger, 'error').mockReturnValue()
  const list = wireList([wireEvent(1, { league: { id: 99 } }), wireEvent(2), wireEvent(3)])
  for (const result of [normalizeDuplicatesResponse(list), reuseEventsResponse(null, list), sliceEvents(list, {})]) {
    expect(result).toMatchObject({ totalCount: 2, events: [wireEvent(2), wireEvent(3)] })
  }
  // One bad event in each of the three calls: it is logged once a call, and the other events go
  // through.
  expect(logged).toHaveBeenCalledTimes(3)
  expect(logged).toHaveBeenLastCalledWith(expect.any(SliceEventsResponseError))
})

test('joining sums the counts and takes the last tag; excluding recounts', () => {
  // Event 3 alone, with neither a tag nor an enabled flag.
  const coming = { events: held.events.slice(2, 3), totalCount: 30 }
  // 4 and 30 make 34, though event 3 is in both. The tag stays `v1`, as `coming` has none to put
  // in its place.
  expect(concatResponses([held, null, coming])).toMatchObject({ vtag: 'v1', totalCount: 34, enabled: false })
  expect(concatResponses([wireList([]), wireList([], 'v2')])).toMatchObject({ vtag: 'v2', enabled: true })
  expect(excludeResponses(held, coming)).toMatchObject({ totalCount: 3, events: [{ id: 1 }, { id: 2 }, { id: 4 }] })
  expect(isSomeIdsInList(held, { eventsIds: ['4'] })).toBe(true)
  expect(isSomeIdsInList(held, { leaguesIds: ['22'] })).toBe(true)
  // The same numbers the other way round: event ids are not looked up among leagues, nor league
  // ids among events.
  expect(isSomeIdsInList(held, { eventsIds: ['22'], leaguesIds: ['4'] })).toBe(false)
})
