/*
 * Checks the trees that the list factory and the two adapters build from wire records: how events
 * fall into blocks, what the counters and market types hold, which errors are survived, and where
 * a status comes from. The wire helpers fill in whatever a test leaves out, so the arguments
 * written in a test are the ones that its result depends on.
 */
import {
  wireEvent,
  wireLeague,
  wireList,
  wireLiveEvent,
  wireMarket,
  wireRegion,
  wireSport,
} from '@testing/line/lineResponses'
import { expect, test, vi } from 'vitest'
import { logger } from '@/kernel/logging/logger'
import { SportlineStatus } from '@/sportline/data/model/sportlineEnums'
import { ParseSportEventError } from '@/sportline/data/parsing/ParseSportEventError'
import { BetlineType } from '@/sportline/data/wire/betline'
import type { GetSportsLeagueResponse } from '@/sportline/data/wire/envelopes'
import { BetlineSportEventStatus } from '@/sportline/data/wire/wireEnums'
import type { EventResponses } from './AbstractLineFactory'
import { buildSportlineSportElement, DetailsAdapter } from './DetailsAdapter'
import { SportlineFactory } from './SportlineFactory'
import { SportsListAdapter } from './SportsListAdapter'

// Each string reads as region key, league key and event ids. Without options a block ends when the
// region or league changes, so event 4 opens region 1 a second time, as `2_1`. Grouping by region
// brings it back into `1_1` but as a second block of league 11, `2_11`, and grouping by league
// puts it beside event 1.
test.each([
  { options: {}, blocks: ['1_1 1_11 1', '1_1 1_12 2', '1_2 1_21 3', '2_1 1_11 4'] },
  { options: { groupByRegion: true }, blocks: ['1_1 1_11 1', '1_1 1_12 2', '1_1 2_11 4', '1_2 1_21 3'] },
  { options: { groupByLeague: true }, blocks: ['1_1 1_11 1,4', '1_1 1_12 2', '1_2 1_21 3'] },
])('blocks with $options', ({ options, blocks }) => {
  // The league ids give events 1 to 4, and the tens digit gives the region: leagues 11 and 12 are
  // in region 1, league 21 in region 2.
  const events = [11, 12, 21, 11].map((id, index) =>
    wireEvent(index + 1, { league: wireLeague(id, { region: wireRegion(Math.floor(id / 10)) }) }),
  )
  const [sport] = new SportlineFactory(wireList(events), null, options).build()
  const described = sport?.regions.flatMap((region) =>
    region.leagues.map(
      ({ key, sportEvents }) => `${region.key} ${key} ${sportEvents.map(({ sportEvent }) => sportEvent.id).join()}`,
    ),
  )
  expect(described).toEqual(blocks)
})

test.each([
  { keepLiveOutrightsInList: false, regular: 2 },
  { keepLiveOutrightsInList: true, regular: 3 },
])(
  'a live outright counts as one wherever it stands: $keepLiveOutrightsInList',
  ({ keepLiveOutrightsInList, regular }) => {
    // One event of each kind: prematch, live, live without competitors, and prematch with an
    // outright betline. The third is the live outright that the option moves between the lists.
    const list = wireList([
      wireEvent(1),
      wireLiveEvent(2),
      wireLiveEvent(3, { competitors: [] }),
      wireEvent(4, { betline: BetlineType.Outright }),
    ])
    const [sport] = new SportlineFactory(list, null, { keepLiveOutrightsInList }).build()
    // The counters are the same in both rows; only the length of `sportEvents` goes from 2 to 3
    // when event 3 stays in it.
    expect(sport?.counters).toEqual({ live: 1, prematch: 1, liveOutright: 1, outright: 1, total: 4 })
    expect(sport?.regions[0]?.leagues[0]?.sportEvents).toHaveLength(regular)
  },
)

test('a market type stands where it first occurred, with the name of its last', () => {
  // Type 5 occurs in two leagues, so its two records meet only when the region merges the types of
  // its leagues. Setting a key again in a map keeps its place, which is why 5 still stands before
  // 3.
  const list = wireList([
    wireEvent(1, { markets: [wireMarket(1, { marketTypeId: 5, name: 'First' }), wireMarket(2, { marketTypeId: 3 })] }),
    wireEvent(2, { markets: [wireMarket(3, { marketTypeId: 5, name: 'Last' })], league: wireLeague(2) }),
  ])
  expect(new SportlineFactory(list).build()[0]?.marketTypes).toMatchObject([{ id: '5', name: 'Last' }, { id: '3' }])
})

test('a refused event is skipped and logged once, while a bare reference fails the build', () => {
  class OddRefusingFactory extends SportlineFactory {
    protected override processEventResponse(responses: EventResponses) {
      const { eventResponse: response } = responses
      // Ids 1 and 3 are refused, which leaves event 2 alone and a total of 1.
      if (response.id % 2)
        throw new ParseSportEventError({ message: 'Odd', response, buildOptions: this.buildSportOptions })
      super.processEventResponse(responses)
    }
  }
  const logged = vi.spyOn(logger, 'error').mockReturnValue()
  expect(new OddRefusingFactory(wireList([1, 2, 3].map((id) => wireEvent(id)))).build()[0]?.counters.total).toBe(1)
  // Both refusals go into a single log entry, and the message that they share is listed once.
  expect(logged).toHaveBeenCalledExactlyOnceWith(
    'Sportline: parse sportline error occurred',
    expect.objectContaining({ eventsIds: [1, 3], messages: ['Sportline: Odd'] }),
  )

  // The league is given by id alone and no other event in the list writes out league 9, so there
  // is nothing to resolve it from. This error leaves `build` instead of being logged like a
  // refusal.
  const orphan = wireEvent(2, { league: { id: 9 } })
  expect(() => new SportlineFactory(wireList([wireEvent(1), orphan])).build()).toThrow('League assert failed')
  expect(() => buildSportlineSportElement(orphan)).toThrow('League assert failed')
})

test.each([
  [BetlineSportEventStatus.OPEN, SportlineStatus.Open],
  [BetlineSportEventStatus.SUSPENDED, SportlineStatus.Suspended],
  [BetlineSportEventStatus.DISABLED, SportlineStatus.Closed],
  [undefined, SportlineStatus.Closed],
])('the event page takes its status from %s, and that of its markets from the open flag', (wireStatus, status) => {
  // The markets are open in each row, so their expected status stays the same while that of the
  // event changes.
  const event = wireEvent(1, { status: wireStatus, markets: [wireMarket(1), wireMarket(2)] })
  const markets = [{ status: SportlineStatus.Open }, { status: SportlineStatus.Open }]
  expect(new DetailsAdapter(event).sportEventDetails).toMatchObject({ status, markets, league: { key: '1_1' } })
  // Both markets have type 1 and both types are expected here, one for each market, unlike the
  // distinct types of a list.
  expect(buildSportlineSportElement(event)).toMatchObject({
    marketTypes: [{ id: '1' }, { id: '1' }],
    counters: { prematch: 1, total: 1 },
    regions: [{ key: '1_1', leagues: [{ sportEvents: [{ sportEvent: { status } }], outrightEvents: [] }] }],
  })
})

test('the sports tree counts what its filters keep, and an emptied region stays', () => {
  // The league filter looks at live and prematch events only: leagues 1 and 2 pass with 3 and 2,
  // and league 3 fails with 0 in spite of its five outrights.
  const regions = [
    { ...wireRegion(1), leagues: [wireLeague(1, { prematch: 3, outright: 1 }), wireLeague(2, { inplay: 2 })] },
    { ...wireRegion(2), leagues: [wireLeague(3, { outright: 5 })] },
  ]
  const league = [({ inplay = 0, prematch = 0 }: GetSportsLeagueResponse) => inplay + prematch > 0]
  const adapter = new SportsListAdapter(
    [
      { ...wireSport(1), regions },
      { ...wireSport(2), regions },
    ],
    {
      responseFilters: { league, sport: [({ id }) => id === 1] },
    },
  )
  // The outright of league 1 still counts once its league is kept, so the total is 2 + 3 + 1 = 6.
  // The five of league 3 are gone from the sums, while its region remains with no leagues.
  expect(adapter.getSports()).toMatchObject([
    { leaguesCount: 2, counters: { live: 2, prematch: 3, outright: 1, total: 6 }, regions: [{}, { leagues: [] }] },
  ])
})
