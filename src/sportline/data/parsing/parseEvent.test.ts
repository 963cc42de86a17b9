/*
 * Tests how a wire event becomes a model event, together with the catalog parsers and link
 * builders that it relies on. Most cases go through `parse`, which makes a wire event from a few
 * fields, derives its catalog records and options, and calls `createSportEvent`. The tables cover
 * statuses, market signs, event kinds and trackers. The longer test follows one mapped sport name
 * through the sport, the event's link and the links built from named records.
 */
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
import { WidgetType } from '@/api/enums/sportline'
import { extractBuildSportOptions } from '@/sportline/data/factories/extractBuildSportOptions'
import type { ParseSportlineSettings } from '@/sportline/data/model/BuildSportOptions'
import { sportSegments } from '@/sportline/data/model/catalog'
import { SelectionTag } from '@/sportline/data/model/market'
import { SportlineStatus, SportlineType } from '@/sportline/data/model/sportlineEnums'
import { BetlineType } from '@/sportline/data/wire/betline'
import type { CoreSportEventResponse } from '@/sportline/data/wire/eventResponse'
import { getCatalogResponses } from '@/sportline/data/wire/ResponseMappings'
import { CompetitorType } from '@/sportline/data/wire/wireEnums'
import { buildEventSportNavigationParams } from './buildNavigationParameters'
import {
  findSportRepresentationSetting,
  parseLeagueResponse,
  parseRegionResponse,
  parseSportResponse,
} from './parseCatalog'
import { createSportEvent } from './parseEvent'
import { createMarketType } from './parseMarkets'

const { Open, Suspended } = SportlineStatus
const { HOME, DRAW, AWAY, YES } = SelectionTag

/**
 * Each event has the id 1, which the expected links below count on. With no settings given, the
 * options are whatever `extractBuildSportOptions` makes of undefined.
 */
function parse(fields: Partial<CoreSportEventResponse>, settings?: ParseSportlineSettings) {
  const event = wireEvent(1, fields)
  return createSportEvent(event, { ...getCatalogResponses(event), ...extractBuildSportOptions(settings) })
}

// The statuses are listed as market, first runner, second runner. In the last row event and market
// are open, so only the second runner, itself closed, is suspended. An event with no `open` field
// counts as suspended.
test.each([
  { event: undefined, market: true, statuses: [Suspended, Suspended, Suspended] },
  { event: true, market: false, statuses: [Suspended, Suspended, Suspended] },
  { event: true, market: true, statuses: [Open, Open, Suspended] },
])('a suspension reaches down: event open $event, market open $market', ({ event, market: open, statuses }) => {
  // One runner has just a number and the other a ready text, so the values show both ways: 1.5 is
  // written out as "1.50", while "+100" is kept as sent.
  const runners = [wireRunner(1, { price: 1.5 }), wireRunner(2, { open: false, priceStr: '+100' })]
  const { markets } = parse({ open: event, markets: [wireMarket(1, { open, runners })] })
  // Puts each market before its own runners, which is the order of the expected list.
  expect(markets.flatMap((market) => [market, ...market.runners]).map(({ status }) => status)).toEqual(statuses)
  expect(markets[0]?.runners.map(({ value }) => value)).toEqual(['1.50', '+100'])
})

// The order of the tags plays no part, as the reversed first row shows. An extra tag or a repeated
// one gives the default sign.
test.each([
  { selectionTypes: [AWAY, DRAW, HOME], sign: 'HomeDrawAway' },
  { selectionTypes: [HOME, AWAY], sign: 'HomeAway' },
  { selectionTypes: [HOME, AWAY, DRAW, YES], sign: 'Default' },
  { selectionTypes: [HOME, HOME], sign: 'Default' },
])('the sign of $selectionTypes is $sign', ({ selectionTypes, sign }) => {
  expect(createMarketType(wireMarket(1, { selectionTypes })).sign).toBe(sign)
})

/**
 * The name holds the separator twice, to show that only the first one splits: "Cup" comes off and
 * "Group A - Winner" stays whole.
 */
const outright = { betline: BetlineType.Outright, name: 'Cup - Group A - Winner' } as const
/**
 * The id of 0 is meant to come out as an empty string, and the `SCORES` source as "scores".
 */
const guest = { id: 0, name: 'B', homeAway: CompetitorType.Guest, logo: 'b.svg', logoSource: 'SCORES' }
const host = { id: 1, name: 'A', homeAway: CompetitorType.Host }

// The first two rows show that a live event needs both the live betline and a live status; with
// one of them missing it is prematch. Each row lists only the fields it is about, since
// `toMatchObject` ignores the rest.
test.each<[string, Partial<CoreSportEventResponse>, object]>([
  [
    'in play without a live status',
    { betline: BetlineType.Live },
    { type: SportlineType.Prematch, matchPhase: 'PRE_GAME' },
  ],
  ['with a live status outside the live line', { liveStatus: wireLiveStatus() }, { type: SportlineType.Prematch }],
  [
    'live with one competitor',
    { betline: BetlineType.Live, liveStatus: wireLiveStatus(), competitors: [host] },
    { type: SportlineType.Live, isOutright: true, matchPhase: 'IN_PLAY', matchProgress: { stage: '1st half' } },
  ],
  ['that is a match', {}, { championshipName: null, outrightName: null }],
  ['with two names in one', outright, { championshipName: 'Cup', outrightName: 'Group A - Winner' }],
  ['with one name', { ...outright, name: 'Cup' }, { championshipName: 'Cup', outrightName: null }],
  [
    'with its championship',
    { ...outright, outrightLeague: 'Open' },
    { championshipName: 'Open', outrightName: outright.name },
  ],
  [
    'with the guest first',
    { competitors: [guest, host] },
    { competitors: [{ names: ['A'] }, { id: '', logoMeta: { source: 'scores' } }] },
  ],
  ['with two hosts', { competitors: [{ ...host, name: 'Z' }, host] }, { competitors: [{ name: 'Z' }, { name: 'A' }] }],
  ['with a zero margin that is switched off', { hasMarketWithZeroMargin: true }, { hasZeroMargin: false }],
])('an event %s', (_, fields, expected) => {
  expect(parse(fields)).toMatchObject(expected)
})

// A tracker named by the event wins over the sport's default. `NONE` falls back to that default
// only in a virtual sport, and an unknown type gives no tracker even there.
test.each([
  { widgetType: 'BETRADAR', virtual: true, type: 'sportradar' },
  { widgetType: 'NONE', virtual: true, type: 'lsports' },
  { widgetType: 'NONE', virtual: false, type: undefined },
  { widgetType: 'NEWCOMER', virtual: true, type: undefined },
])('the tracker of $widgetType in a sport with virtual $virtual is $type', ({ widgetType, virtual, type }) => {
  const sportRepresentationSettings = { soccer: { useFullProgress: false, defaultWidgetType: WidgetType.LSPORTS } }
  const league = wireLeague(1, { sport: wireSport(1, { virtual }) })
  expect(parse({ widgetId: 'w', widgetType, league }, { sportRepresentationSettings }).liveWidget?.type).toBe(type)
})

test('a mapped url name goes into every link, while the looks stay with the family', () => {
  // The alternative ids 9 and 8 are out of numeric order on purpose: the column's priority must be
  // the market's own id first, then the alternatives as sent.
  const sport = wireSport(1, {
    mainMarkets: [{ id: 7, name: 'Total', altMarketTypeIds: [9, 8], weight: 5 }],
    marketGroups: [
      { id: 1, name: 'Hot', marketTypeIds: [7], style: { type: 'NEW' }, specifier: { specifier: 'map' } },
      { id: 2, name: 'Plain', marketTypeIds: [], style: { type: '' } },
    ],
  })
  // The null family leads to the region's id fallback. The league has the zero margin flag while
  // the settings do not switch the option on, so the parsed league must still say false.
  const league = wireLeague(77, { sport, region: wireRegion(4, { family: null }), hasZeroMarginEvents: true })
  // One mapping is keyed by the sport's id and the other by its family in capitals, so both ways
  // of matching are used. The capital in "Football" checks that links are in lower case.
  const settings = { sportFamilyMapping: { 1: 'Football' }, sportSegmentMapping: { SOCCER: sportSegments.virtual } }
  const context = { ...getCatalogResponses(wireEvent(1, { league })), ...extractBuildSportOptions(settings) }

  expect(parseSportResponse(sport, context)).toMatchObject({
    sport: {
      family: 'football',
      segment: { isVirtual: true },
      representation: { icon: 'soccer', emoji: '⚽', background: { dark: '#098647' } },
    },
    marketsColumns: [{ id: '0', marketsPriority: ['7', '9', '8'] }],
  })
  expect(parseRegionResponse(context).region).toMatchObject({ regionFamily: '4', representation: { icon: null } })
  expect(parseLeagueResponse(context).league).toMatchObject({ key: '1_77', hasZeroMargin: false })

  const event = parse({ league }, settings)
  const link = {
    id: '1',
    urlName: 'event-1',
    leagueUrlName: 'league-77',
    regionUrlName: 'region-4',
    sportFamily: 'football',
  }
  expect(event.navigationParameters).toEqual(link)
  // An unknown style type becomes `DEFAULT`, and an empty one gives no style. `toEqual` does not
  // tell an absent key from an undefined one.
  expect(event.marketGroups).toEqual([
    { id: '1', name: 'Hot', marketTypeIds: ['7'], style: { type: 'DEFAULT' }, specifier: { id: 'map' } },
    { id: '2', name: 'Plain', marketTypeIds: [] },
  ])

  // The region is left out here so that the last check can do without it. The sport's url name is
  // "soccer", yet the mapping by id turns it into "football", so this chain must give the same
  // link as the wire records did.
  const named = {
    event: { id: 1, urlName: 'event-1' },
    league: { id: 77, urlName: 'league-77' },
    sport: { id: 1, urlName: 'soccer' },
  }
  expect(
    buildEventSportNavigationParams({ ...named, region: { id: 4, urlName: 'region-4' } }, settings.sportFamilyMapping),
  ).toEqual(link)
  // Event, league and sport are not enough: the missing region alone makes the whole link
  // undefined.
  expect(buildEventSportNavigationParams(named)).toBeUndefined()
})

test('a representation setting is found by id or by family in any case', () => {
  const settings = { 4: { useFullProgress: true }, Tennis: { useFullProgress: false } }
  // `toBe` asks for the very object from the settings, not an equal copy.
  expect(findSportRepresentationSetting(settings, { id: 2, family: 'tennis' })).toBe(settings.Tennis)
  // This sport fits both keys, `4` by id and `Tennis` by family; the integer key is listed first
  // and wins.
  expect(findSportRepresentationSetting(settings, { id: 4, family: 'tennis' })).toBe(settings[4])
  expect(findSportRepresentationSetting(settings, {})).toBeNull()
})
