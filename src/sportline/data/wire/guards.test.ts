// @vitest-environment node
import {
  wireEvent,
  wireLeague,
  wireLiveStatus,
  wireMarket,
  wireRegion,
  wireRunner,
  wireSport,
} from '@testing/line/lineResponses'
import { expect, test } from 'vitest'
import { isGetLeagueResponse, isGetSportsResponse } from './envelopes'
import { isCoreSportEventResponse } from './eventResponse'
import { isPartialCoreSportEventResponse } from './partialEventResponse'
import { ResponseMappings } from './ResponseMappings'

// Each row gives a name, the fields under test and the verdict. The fields are laid over a valid
// event, so a refusal can come only from them.
test.each<[string, object, boolean]>([
  ['a league reference', { league: { id: 5 } }, true],
  ['a league that is neither reference nor record', { league: { id: 5, name: 'Cup' } }, false],
  ['a sport without weight', { league: { ...wireLeague(), sport: { ...wireSport(), weight: undefined } } }, false],
  ['a line that only requests have', { betline: 'inplayall' }, false],
  ['a passivated status', { status: 'PASSIVATED' }, true],
  ['an unknown phase', { matchPhase: 'HALF_TIME' }, false],
  ['an unknown tracker', { widgetType: 'NEWCOMER' }, true],
  ['a numeric handicap', { markets: [{ ...wireMarket(), runners: [{ ...wireRunner(), handicap: 1 }] }] }, false],
  ['a boolean specifier', { markets: [{ ...wireMarket(), specifiers: { total: true } }] }, false],
  [
    'nulls where allowed',
    { liveStatus: wireLiveStatus({ shortStage: null, homeStatistics: { emptyNet: null } }) },
    true,
  ],
  ['a null progress', { liveStatus: { ...wireLiveStatus(), progress: null } }, false],
])('an event, whole or partial, with %s', (_, fields, passes) => {
  // The same fields must get the same verdict on top of a full event and alone as a partial one.
  // This catches a rule that is changed in one guard and not in the other.
  expect(isCoreSportEventResponse({ ...wireEvent(), ...fields })).toBe(passes)
  expect(isPartialCoreSportEventResponse(fields)).toBe(passes)
})

test('the tree and the league answer each want the sport and region in their own place', () => {
  // Strips the league of its parents, so that each case below can put them back in the right or
  // the wrong place.
  const { sport, region, ...league } = wireLeague()
  const tree = (leagues: object[]) => [{ ...sport, regions: [{ ...region, leagues }] }]
  // A null sport counts as left out, just like a missing one.
  expect(isGetSportsResponse(tree([league, { ...league, sport: null }]))).toBe(true)
  // The second league still carries its own sport and region, which fails the whole tree.
  expect(isGetSportsResponse(tree([league, wireLeague()]))).toBe(false)
  expect(isGetLeagueResponse({ ...league, region: { ...region, sport } })).toBe(true)
  // This region comes without its sport, which a league answer must have.
  expect(isGetLeagueResponse({ ...league, region })).toBe(false)
})

test('the first full record of an id wins, and a reference before it throws', () => {
  // One instance serves the whole test, because the steps build on what it has stored; their order
  // matters.
  const mappings = new ResponseMappings()
  const league = wireLeague(7)
  expect(() => mappings.resolve({ league: { id: 7 } })).toThrow('League assert failed')
  mappings.resolve({ league })
  // Compares identity, not content: the reference must lead to the stored object itself.
  expect(mappings.resolve({ league: { id: 7 } }).leagueResponse).toBe(league)
  // Resolving the league also stored its region, so the later record with the new name is ignored.
  expect(mappings.getRegionResponseOrSetNew(wireRegion(1, { name: 'Later' }))).toBe(league.region)
  // A full league does not help when its sport is a reference to an id that has not been seen.
  expect(() => mappings.resolve({ league: { ...wireLeague(8), sport: { id: 9 } } })).toThrow('Sport assert failed')
})
