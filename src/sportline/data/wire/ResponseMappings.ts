import {
  assertFullCoreLeagueResponse,
  assertFullCoreRegionResponse,
  assertFullCoreSportResponse,
  type CoreLeagueResponse,
  type CoreRegionResponse,
  type CoreSportResponse,
  type ReferenceResponse,
  type ResolvedLeagueResponse,
} from './catalogResponses'
import { type CoreSportEventResponse, isResolvedEventResponse, type ResolvedSportEventResponse } from './eventResponse'

/** The full records of an event's place in the line. */
export interface CatalogResponses {
  sportResponse: CoreSportResponse
  regionResponse: CoreRegionResponse
  leagueResponse: CoreLeagueResponse
}

function getOrSetNew<Full>(
  known: Map<number, Full>,
  record: (Full & ReferenceResponse) | ReferenceResponse,
  assertFull: (record: ReferenceResponse) => Full,
): Full {
  let full = known.get(record.id)
  if (!full) {
    full = assertFull(record)
    known.set(record.id, full)
  }
  return full
}

/**
 * Joins the references of one answer to their records. The first full record of an id wins, and a reference that comes
 * before it throws.
 */
export class ResponseMappings {
  readonly sportsResponses = new Map<number, CoreSportResponse>()
  readonly regionResponses = new Map<number, CoreRegionResponse>()
  readonly leaguesResponses = new Map<number, CoreLeagueResponse>()
  private readonly resolvedLeagues = new Map<number, ResolvedLeagueResponse>()

  getSportResponseOrSetNew(record: CoreSportResponse | ReferenceResponse): CoreSportResponse {
    return getOrSetNew(this.sportsResponses, record, assertFullCoreSportResponse)
  }

  getRegionResponseOrSetNew(record: CoreRegionResponse | ReferenceResponse): CoreRegionResponse {
    return getOrSetNew(this.regionResponses, record, assertFullCoreRegionResponse)
  }

  getLeagueResponseOrSetNew(record: CoreLeagueResponse | ReferenceResponse): CoreLeagueResponse {
    return getOrSetNew(this.leaguesResponses, record, assertFullCoreLeagueResponse)
  }

  /** Call it for the answer's events in their order. */
  resolve({ league }: Pick<CoreSportEventResponse, 'league'>): CatalogResponses {
    const leagueResponse = this.getLeagueResponseOrSetNew(league)
    const regionResponse = this.getRegionResponseOrSetNew(leagueResponse.region)
    const sportResponse = this.getSportResponseOrSetNew(leagueResponse.sport)
    return { sportResponse, regionResponse, leagueResponse }
  }

  /** The event with its league, region and sport written out: itself, if they already are. Call it like `resolve`. */
  writeOut(event: CoreSportEventResponse): ResolvedSportEventResponse {
    const { leagueResponse, regionResponse, sportResponse } = this.resolve(event)
    if (isResolvedEventResponse(event)) return event

    let league = this.resolvedLeagues.get(leagueResponse.id)
    if (!league) {
      league = { ...leagueResponse, region: regionResponse, sport: sportResponse }
      this.resolvedLeagues.set(league.id, league)
    }
    return { ...event, league }
  }
}

/** For an event that travels alone and so must carry its records itself. Throws on a reference. */
export function getCatalogResponses(event: CoreSportEventResponse): CatalogResponses {
  return new ResponseMappings().resolve(event)
}
