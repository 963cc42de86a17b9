/*
 * Builds the line's records as the server would send them, from single runners up to whole events,
 * and then packs events into a list answer. Larger builders call the smaller ones and derive child
 * ids from their own, and the caller's fields are spread last, so they replace a default as a
 * whole and are not merged into it.
 */
import { BetlineType } from '@/sportline/data/wire/betline'
import type {
  CoreRegionResponse,
  CoreSportResponse,
  ResolvedLeagueResponse,
} from '@/sportline/data/wire/catalogResponses'
import type { SportEventsResponse } from '@/sportline/data/wire/envelopes'
import type { CoreSportEventResponse } from '@/sportline/data/wire/eventResponse'
import type { LiveStatusResponse } from '@/sportline/data/wire/liveStatusResponse'
import type { CoreMarketResponse, CoreMarketRunnerResponse } from '@/sportline/data/wire/marketResponses'
import { BetlineSelectionTag, BetlineSportEventStatus, CompetitorType } from '@/sportline/data/wire/wireEnums'

// Valid wire records of the line. Each builder takes the id, and then whatever the test cares about.

export function wireSport(id = 1, fields?: Partial<CoreSportResponse>): CoreSportResponse {
  // The ids 1 to 3 pick a family by position, so 2 is Tennis; any other id falls back to
  // Basketball.
  return {
    id,
    name: `Sport ${id}`,
    family: ['Soccer', 'Tennis', 'IceHockey'][id - 1] ?? 'Basketball',
    weight: 0,
    ...fields,
  }
}

export function wireRegion(id = 1, fields?: Partial<CoreRegionResponse>): CoreRegionResponse {
  return { id, name: `Region ${id}`, nameDefault: `Region ${id}`, url: `region-${id}`, ...fields }
}

export function wireLeague(id = 1, fields?: Partial<ResolvedLeagueResponse>): ResolvedLeagueResponse {
  return {
    id,
    name: `League ${id}`,
    nameDefault: `League ${id}`,
    url: `league-${id}`,
    sport: wireSport(),
    region: wireRegion(),
    ...fields,
  }
}

export function wireRunner(id = 1, fields?: Partial<CoreMarketRunnerResponse>): CoreMarketRunnerResponse {
  return { id, name: `Runner ${id}`, open: true, r: 0, c: 0, price: 2, ...fields }
}

/** Home, draw and away: market 10 has the runners 101, 102 and 103, each at a price of 2. */
export function wireMarket(id = 10, fields?: Partial<CoreMarketResponse>): CoreMarketResponse {
  const selectionTypes = [BetlineSelectionTag.HOME, BetlineSelectionTag.DRAW, BetlineSelectionTag.AWAY]
  // Ids grow from the market's own: market 20 gets the runners 201, 202 and 203, in columns 0 to
  // 2.
  const runners = selectionTypes.map((tag, c) => wireRunner(id * 10 + c + 1, { c, tags: [tag] }))
  return { id, marketTypeId: 1, name: 'Winner', open: true, primary: true, cols: 3, selectionTypes, runners, ...fields }
}

/** An open prematch match with its league in full. Event 1 has the market 10. */
export function wireEvent(id = 1, fields?: Partial<CoreSportEventResponse>): CoreSportEventResponse {
  // Competitor ids are spaced by two so that events do not share them: event 1 has 2 and 3, event
  // 2 has 4 and 5. Months count from 0 in `Date.UTC`, so the kickoff is 1 January 2030.
  return {
    id,
    name: `Host ${id} - Guest ${id}`,
    nameDefault: `Host ${id} - Guest ${id}`,
    url: `event-${id}`,
    competitors: [
      { id: id * 2, name: `Host ${id}`, homeAway: CompetitorType.Host },
      { id: id * 2 + 1, name: `Guest ${id}`, homeAway: CompetitorType.Guest },
    ],
    kickoff: Date.UTC(2030, 0, 1),
    lastUpdated: 1,
    league: wireLeague(),
    betline: BetlineType.Prematch,
    open: true,
    status: BetlineSportEventStatus.OPEN,
    markets: [wireMarket(id * 10)],
    ...fields,
  }
}

export function wireLiveStatus(fields?: Partial<LiveStatusResponse>): LiveStatusResponse {
  return { stage: '1st half', score: '0:0', ...fields }
}

export function wireLiveEvent(id = 1, fields?: Partial<CoreSportEventResponse>): CoreSportEventResponse {
  return wireEvent(id, { betline: BetlineType.Live, liveStatus: wireLiveStatus(), ...fields })
}

/** A list as it arrives: new records, with each league, region and sport in full once and as a reference afterwards. */
export function wireList(events: readonly CoreSportEventResponse[], vtag = 'v1'): SportEventsResponse {
  // Holds the kind together with the id, such as "league1", so that a league and a sport with the
  // same id are not confused.
  const written = new Set<string>()
  // `JSON.stringify` calls the replacer on a parent before its children. If two events share
  // league 1, the first gets it with its region and sport, and the second gets just `{ id: 1 }`,
  // whose contents are not visited further. The first record seen for an id wins: different fields
  // on a later one are dropped. An event whose league is undefined or null would throw here.
  const text = JSON.stringify({ enabled: true, vtag, totalCount: events.length, events }, (key, value) => {
    if (key !== 'league' && key !== 'region' && key !== 'sport') return value
    if (written.has(key + value.id)) return { id: value.id }
    written.add(key + value.id)
    return value
  })
  // Parsing makes new objects, so changing the answer does not touch the records passed in.
  return JSON.parse(text)
}
