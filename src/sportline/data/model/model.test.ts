/*
 * Checks the model's helpers against one small tree of sports that is built once and shared, so no
 * test may alter it. Two of its sports have the same url name, and its first league holds both an
 * outright and a live event, which lets the same tree serve flattening, filtering, joining and the
 * top leagues. The tests of looks and of a league's count need no tree and use literal input.
 */
import { useLeagueEventsCount } from '@/unused/sportline/data/leagueAccessors'
import { wireEvent, wireLeague, wireList, wireLiveEvent, wireRegion, wireSport } from '@testing/line/lineResponses'
import { expect, test } from 'vitest'
import { Theme } from '@/kernel/enums/Theme'
import { SportlineFactory } from '@/sportline/data/factories/SportlineFactory'
import { BetlineType } from '@/sportline/data/wire/betline'
import { createSportEventsCounters } from './counters'
import { CustomFilter, isOptionalFilterSportFamily } from './CustomFilter'
import { getCyberSportIconName } from './cyberSportDisciplines'
import { isSportFamilyEquals } from './identity'
import { isLeagueNavigationParameterEquals } from './catalogIdentity'
import { isValidSportEventsPageIdentifier } from './pageIdentifierGuards'
import { isLiveSportlineEvent } from './sportEvent'
import { sportFamilyValues } from './SportFamily'
import {
  getBackgroundColorFromSportRepresentationBackground,
  getSportFamilyBackground,
  getSportFamilyEmoji,
} from './sportLooks'
import {
  extractLiveTopLeagues,
  extractTopLeagues,
  extractTopLeaguesByCondition,
  sortTopLeagueElementsASC,
} from './topLeagues'
import { filterSportsListEvents, flatMapSportElementsList, sportLineToSportMap } from './treeTransforms'

/**
 * The expected ids follow from this layout: sport 1 holds league 1 (events 1 and 2) and, in region
 * 2, league 2 (event 3), while sport 2 holds league 3 (event 4). Only league 2 is given a top
 * order here.
 */
const tree = new SportlineFactory(
  wireList([
    wireEvent(1, { betline: BetlineType.Outright, league: wireLeague(1, { top: true }) }),
    wireLiveEvent(2),
    wireEvent(3, { league: wireLeague(2, { region: wireRegion(2), top: true, topOrder: 1 }) }),
    wireEvent(4, { league: wireLeague(3, { sport: wireSport(2) }) }),
  ]),
  { sportFamilyMapping: { 1: 'football', 2: 'football' } },
).build()

test('flattening puts outrights after the regular events, or leaves either out', () => {
  // Event 2 comes before event 1 in the first result, though listed after it, because event 1 is
  // the outright of their league.
  const options = [{}, { doExcludeOutrightEvents: true }, { doExcludeRegularEvents: true }]
  expect(
    options.map((option) =>
      flatMapSportElementsList(tree, option)
        .map(({ key }) => key)
        .join(),
    ),
  ).toEqual(['2,1,3,4', '2,3,4', '1'])
})

test('filtering recounts, drops what is emptied, and keeps a league that loses nothing', () => {
  // Only live event 2 is left, so league, region and sport must all show the same recount.
  const counters = createSportEventsCounters(1)
  expect(filterSportsListEvents(tree, isLiveSportlineEvent)).toMatchObject([
    { counters, regions: [{ counters, leagues: [{ counters, outrightEvents: [] }] }] },
  ])
  // Compares by identity, not by content: an equal copy of the league would fail here.
  expect(filterSportsListEvents(tree, () => true)[0]?.regions[0]?.leagues[0]).toBe(tree[0]?.regions[0]?.leagues[0])
})

test('sports that share a url name are joined in a copy', () => {
  const joined = sportLineToSportMap(tree).get('football')
  expect(joined?.regions).toHaveLength(3)
  // The total is still the first sport's own 3, although the joined regions now hold four events.
  expect(joined?.counters.total).toBe(3)
  expect(tree[0]?.regions).toHaveLength(2)
})

test('top leagues are limited for each sport, and those without an order go last', () => {
  // A null condition takes every league, so a limit of 1 gives league 1 from the first sport and
  // league 3 from the second.
  const lists = [
    extractTopLeaguesByCondition(tree, null, { maxCount: 1 }),
    extractTopLeagues(tree).sort(sortTopLeagueElementsASC),
    extractLiveTopLeagues(tree[0]),
  ]
  expect(lists.map((list) => list.map(({ league }) => league.id).join())).toEqual(['1,3', '2,1', '1'])
})

test('a route names a sport in any case, and a league in exact case', () => {
  const [first] = flatMapSportElementsList(tree)
  expect(['Soccer', 'FOOTBALL', 'tennis', ''].filter((family) => isSportFamilyEquals(first?.sport, family))).toEqual([
    'Soccer',
    'FOOTBALL',
  ])
  expect(
    ['1', 'league-1', 'League-1'].filter((name) => isLeagueNavigationParameterEquals(first?.league, name)),
  ).toEqual(['1', 'league-1'])
  // An empty id passes because the digits pattern also matches an empty text.
  expect(
    ['12', '', '12a'].filter((leagueId) => isValidSportEventsPageIdentifier({ sportFamily: 'soccer', leagueId })),
  ).toEqual(['12', ''])
  expect(
    ['', 'MMA', 'stream', 'chequers', 5].filter((family) =>
      isOptionalFilterSportFamily(family, sportFamilyValues, [CustomFilter.Stream]),
    ),
  ).toEqual(['', 'MMA', 'stream'])
})

test('looks fall back where a table has no entry', () => {
  expect(['LOL', 'SMITE', 'lol', null].map((icon) => getCyberSportIconName({ icon }))).toEqual([
    'esport-lol',
    undefined,
    'gamepad',
    'gamepad',
  ])
  // The emoji lookup is case-sensitive, so 'Soccer' gets the default just as a family without an
  // entry does.
  expect(['soccer', 'Soccer', 'snooker'].map(getSportFamilyEmoji)).toEqual(['⚽', '🏆', '🏆'])
  const inLight = (family: string) =>
    getBackgroundColorFromSportRepresentationBackground(Theme.LIGHT, getSportFamilyBackground(family))
  expect(['Volleyball', 'darts', 'chess'].map(inLight)).toEqual(['#E87255', '#BF4040', undefined])
})

// With these counters the main events are 2 + 3 = 5, the single outright makes it 6, and leaving
// the main events out gives 1.
test.each([
  [{}, 5],
  [{ doIncludeOutrightEvents: true }, 6],
  [{ doExcludeMainEvents: true, doIncludeOutrightEvents: true }, 1],
])("a league's count with %j is %i", (options, count) => {
  expect(
    useLeagueEventsCount({ leagueElement: { counters: createSportEventsCounters(2, 3, 0, 1) }, ...options }).value,
  ).toBe(count)
})
