/*
 * Builds the link parameters of sport, region, league and event pages from two kinds of source.
 * One chain takes wire records: each level calls the one above it and renames its url name, so an
 * event link ends up with the names of its league, region and sport. The other chain takes records
 * that already have a url name, and gives undefined once a needed ancestor is missing. Both get
 * the sport's part from `matchSportFamily`, so a mapped sport has the same name in either.
 */
import type { SportFamilyMapping } from '@/sportline/data/model/BuildSportOptions'
import type {
  LeagueNavigationParameters,
  RegionNavigationParameters,
  SportEventNavigationParameters,
  SportNavigationParameters,
} from '@/sportline/data/model/navigationParameters'
import type {
  CoreRegionResponse,
  CoreSportResponse,
  LeagueFieldsResponse,
} from '@/sportline/data/wire/catalogResponses'
import type { CoreSportEventResponse } from '@/sportline/data/wire/eventResponse'

type Mapping = SportFamilyMapping | null

export interface SportLinkContext {
  sportResponse: CoreSportResponse
  sportFamilyMapping?: Mapping
}

export interface RegionLinkContext extends SportLinkContext {
  regionResponse: CoreRegionResponse
}

export interface LeagueLinkContext extends RegionLinkContext {
  leagueResponse: LeagueFieldsResponse
}

// The router refuses a link with an empty part, so the id stands in for a name that the server has left empty.

/** The sport's url name: what the settings map its id to, else its family, in lower case. */
export function matchSportFamily(sport: string | { id: string | number; family: string }, mapping?: Mapping): string {
  // A plain string skips the mapping. For a record, `||` passes over empty values too: id 1 with
  // the mapping `{ 1: 'Football' }` gives "football", without a mapping its family "Soccer" gives
  // "soccer", and with an empty family the id gives "1".
  return (typeof sport === 'string' ? sport : mapping?.[sport.id] || sport.family || String(sport.id)).toLowerCase()
}

export function buildSportNavigationParameters({
  sportResponse,
  sportFamilyMapping,
}: SportLinkContext): SportNavigationParameters {
  return { urlName: matchSportFamily(sportResponse, sportFamilyMapping) }
}

export function buildRegionNavigationParameters(context: RegionLinkContext): RegionNavigationParameters {
  const { id, url } = context.regionResponse
  return {
    id: String(id),
    urlName: url || String(id),
    sportFamily: matchSportFamily(context.sportResponse, context.sportFamilyMapping),
  }
}

export function buildLeagueNavigationParameters(context: LeagueLinkContext): LeagueNavigationParameters {
  const { id, url } = context.leagueResponse
  // The region's `urlName` has to be renamed, since the league's own name takes that key in the
  // result.
  const { urlName: regionUrlName, sportFamily } = buildRegionNavigationParameters(context)
  return { id: String(id), urlName: url || String(id), regionUrlName, sportFamily }
}

export function buildSportlineEventNavigationParameters(
  context: LeagueLinkContext & { sportEventResponse: CoreSportEventResponse },
): SportEventNavigationParameters {
  const { id, url } = context.sportEventResponse
  const { urlName: leagueUrlName, regionUrlName, sportFamily } = buildLeagueNavigationParameters(context)
  return { id: String(id), urlName: url || String(id), leagueUrlName, regionUrlName, sportFamily }
}

/** A sport, region, league or event as it is named outside the line, by an achievement for one. */
export interface UrlNamedRecord {
  id: string | number
  urlName: string
}

/**
 * A record may be left out or null; the builders below treat the two alike.
 */
export type UrlNamedRecords = Partial<Record<'sport' | 'region' | 'league' | 'event', UrlNamedRecord | null>>

export function getSportFamily({ id, urlName }: UrlNamedRecord, mapping?: Mapping): string {
  // The url name takes the place of the wire family, so a mapping by id still wins over it.
  return matchSportFamily({ id, family: urlName }, mapping)
}

export function buildSportPageNavigationParams(
  { sport }: UrlNamedRecords,
  mapping?: Mapping,
): SportNavigationParameters | undefined {
  return sport ? { urlName: getSportFamily(sport, mapping) } : undefined
}

export function buildRegionSportNavigationParams(
  { region, sport }: UrlNamedRecords,
  mapping?: Mapping,
): RegionNavigationParameters | undefined {
  // The sport is needed as well as the region, since the link carries the sport's family.
  if (!region || !sport) return undefined
  return { id: String(region.id), urlName: region.urlName, sportFamily: getSportFamily(sport, mapping) }
}

export function buildLeagueSportNavigationParams(
  records: UrlNamedRecords,
  mapping?: Mapping,
): LeagueNavigationParameters | undefined {
  const { league } = records
  const region = buildRegionSportNavigationParams(records, mapping)
  if (!league || !region) return undefined
  // The order counts: the spread brings the region's `id` and `urlName`, and the league's must
  // come after it to replace them. The region's name lives on as `regionUrlName`.
  return { ...region, id: String(league.id), urlName: league.urlName, regionUrlName: region.urlName }
}

export function buildEventSportNavigationParams(
  records: UrlNamedRecords,
  mapping?: Mapping,
): SportEventNavigationParameters | undefined {
  const { event } = records
  const league = buildLeagueSportNavigationParams(records, mapping)
  if (!event || !league) return undefined
  // The same replacement one level down: for event 1 in league 77, `id` ends as "1" and the
  // league's name moves to `leagueUrlName`, while `regionUrlName` and `sportFamily` come through
  // the spread.
  return { ...league, id: String(event.id), urlName: event.urlName, leagueUrlName: league.urlName }
}
