/*
 * Checks how a held event list takes in a new answer: a tab's answer replaces the events of its
 * sport, and the coming list gives up its live events. Object identity is tested along with the
 * ids, because unchanged records must stay the same objects.
 */
import { expect, test } from 'vitest'
import { reuseEventsResponse } from '@/sportline/data/answers/reuseEventsResponse'
import { wireEvent, wireLeague, wireList, wireLiveEvent, wireSport } from '@testing/line/lineResponses'
import { normalizeComingResponse, updateSegmentEventsResponse } from './segmentResponses'

const ofSport = (id: number, sportId: number) =>
  wireLiveEvent(id, { league: wireLeague(sportId, { sport: wireSport(sportId) }) })

// Event 2 is the held tennis one: the answer takes its place, an empty answer removes it, and a
// sport not held yet goes in front.
test.each([
  { sportFamily: 'tennis', fresh: [ofSport(5, 2), ofSport(2, 2)], ids: [1, 5, 2, 3] },
  { sportFamily: 'tennis', fresh: [], ids: [1, 3] },
  { sportFamily: 'basketball', fresh: [ofSport(9, 4)], ids: [9, 1, 2, 3] },
])('an answer for $sportFamily gives the events $ids, the held ones as they were', ({ sportFamily, fresh, ids }) => {
  const held = reuseEventsResponse(null, wireList([ofSport(1, 1), ofSport(2, 2), ofSport(3, 3)]))
  const events = updateSegmentEventsResponse(held, wireList(fresh, 'v2'), { sportFamily })?.events ?? []
  expect(events.map(({ id }) => id)).toEqual(ids)
  expect(events.filter((event) => !held.events.includes(event)).map(({ id }) => id)).toEqual(ids.filter((id) => id > 3))
})

test('the coming list drops a live event, even the one that carries the league, and stays itself while equal', () => {
  const answer = () => wireList([wireLiveEvent(1), wireEvent(2)])
  const held = normalizeComingResponse({ response: answer() })
  expect(held).toMatchObject({ totalCount: 1, events: [{ id: 2, league: { name: 'League 1' } }] })
  expect(normalizeComingResponse({ response: answer(), held })).toBe(held)
})
