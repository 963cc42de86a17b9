/*
 * Turns the full record of a single event into what an event page needs, or into a tree holding
 * just that event. Both ways go through one parsing step, which takes the sport, region and league
 * out of the event's own record and corrects the event's status. The adapter then flattens the
 * parts into one details object, while the tree builder nests them as sport, region, league and
 * event.
 */
import type { ParseSportlineSettings } from '@/sportline/data/model/BuildSportOptions'
import { getSportEventElementsListCounters } from '@/sportline/data/model/counters'
import type { LeagueElement, SportElement } from '@/sportline/data/model/elements'
import type { SportEventDetails } from '@/sportline/data/model/sportEvent'
import { parseLeagueResponse, parseRegionResponse, parseSportResponse } from '@/sportline/data/parsing/parseCatalog'
import { createEventStatusBasedOnBetlineStatus } from '@/sportline/data/parsing/parseEvent'
import type { CoreSportEventResponse } from '@/sportline/data/wire/eventResponse'
import { getCatalogResponses } from '@/sportline/data/wire/ResponseMappings'
import { extractBuildSportOptionsByIdentity } from './extractBuildSportOptions'
import { createSportEventByResponses } from './factoryCache'

/** Throws unless the event carries its league, region and sport in full. */
function parseSingleEvent(response: CoreSportEventResponse, settings?: ParseSportlineSettings | null) {
  const buildSportOptions = extractBuildSportOptionsByIdentity(settings)
  const records = getCatalogResponses(response)
  // The region and league parsers take the options spread among the records; the event parser
  // below wants them as one nested object.
  const context = { ...records, ...buildSportOptions }
  const listEvent = createSportEventByResponses(response, { ...records, buildSportOptions })
  // The event is copied before its status is replaced, since the parsed record may also be in use
  // by lists. The copy is shallow: its markets are the same objects as in the list event.
  return {
    ...parseSportResponse(records.sportResponse, buildSportOptions),
    ...parseRegionResponse(context),
    ...parseLeagueResponse(context),
    // The markets keep the statuses that follow from `open`.
    sportEvent: { ...listEvent, status: createEventStatusBasedOnBetlineStatus(response) },
  }
}

/** One event as its own page shows it. */
export class DetailsAdapter {
  constructor(
    private readonly response: CoreSportEventResponse,
    private readonly settings?: ParseSportlineSettings | null,
  ) {}

  /**
   * Parses at each reading, and the result is a new object each time, so keep it if identity
   * matters.
   */
  get sportEventDetails(): SportEventDetails {
    const { sportEvent, sport, region, league } = parseSingleEvent(this.response, this.settings)
    return { ...sportEvent, sport, region, league }
  }
}

/** A tree of one branch around an event. Its market types are one for each market, not merged by id. */
export function buildSportlineSportElement(
  response: CoreSportEventResponse,
  settings?: ParseSportlineSettings | null,
): SportElement {
  const { sportEvent, sport, marketsColumns, region, league } = parseSingleEvent(response, settings)
  const events = [{ sportEvent }]
  // With a single event the totals of league, region and sport are equal, so all three levels
  // share these very objects; changing one in place would change them all.
  const summary = {
    marketTypes: sportEvent.markets.map(({ type }) => type),
    counters: getSportEventElementsListCounters(events),
  }
  // The event goes into exactly one of the two lists. The key has the form that `SportlineFactory`
  // gives a first block: league 42 becomes `1_42`.
  const leagueElement: LeagueElement = {
    key: `1_${league.id}`,
    league,
    sportEvents: sportEvent.isOutright ? [] : events,
    outrightEvents: sportEvent.isOutright ? events : [],
    ...summary,
  }
  const regions = [{ key: `1_${region.id}`, region, leagues: [leagueElement], ...summary }]
  // The sport's key is its plain id, without a block number.
  return { key: sport.id, sport, regions, marketsColumns, ...summary }
}
