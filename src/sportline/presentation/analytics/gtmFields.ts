/*
 * Supplies the fields that describe an event or a league, and merges them with the record of what
 * happened. A caller may pass an id, which is resolved through the cache, or fields that are
 * ready. The event fields extend the league fields, and both come from the same league mapping, so
 * the two kinds of report name sport, region and league alike. When no fields can be found the
 * result is undefined, and the caller has to deal with that before pushing.
 */
import {
  getLeagueTreeFragmentFromCache,
  getSportlineEventTreeFragmentFromCache,
} from '@/sportline/data/cache/cacheReaders'
import { isLeagueIdCheck, isSportlineEventIdCheck } from '@/sportline/data/model/pageIdentifier'
import { mapSportlineTypeToBetLine } from '@/sportline/data/model/sportEvent'
import { checkedGTMEventFavoriteStatus, uncheckedGTMEventFavoriteStatus } from './gtmTexts'

export interface LeagueFields {
  tournament_sportline?: string
  tournament_region?: string
  tournament_league?: string
  tournament_league_id?: string
}

export interface SportlineEventFields extends LeagueFields {
  event_id: string
  bet_line: string
  team_home_name?: string
  team_away_name?: string
  tournament_game: string
}

/** An id, which is looked up in the line's cache, or the ready fields. */
export type EventData = string | SportlineEventFields | null | undefined
export type LeagueData = string | LeagueFields | null | undefined

/** An entry of the data layer, which goes out under the name in `event`. */
export interface GTMRecord {
  event: string
  /**
   * Lets a record hold further fields of any type, so the compiler does not catch a misspelt field
   * name.
   */
  [field: string]: unknown
}

interface Named {
  name: string
}

export function getLeagueFieldsGTMEvent({
  league,
  region,
  sport,
}: {
  league: Named & { id: string }
  /**
   * A league may come without a region; tournament_region is then undefined and the other fields
   * are still filled.
   */
  region?: Named | null
  sport: Named
}): LeagueFields {
  return {
    tournament_sportline: sport.name,
    tournament_region: region?.name,
    tournament_league: league.name,
    tournament_league_id: league.id,
  }
}

export function createLeagueFieldsGTMEvent(leagueId: string): LeagueFields | undefined {
  const fragment = getLeagueTreeFragmentFromCache(leagueId)
  return fragment ? getLeagueFieldsGTMEvent(fragment) : undefined
}

export function createSportlineEventFieldsGTMEvent(eventId: string): SportlineEventFields | undefined {
  const fragment = getSportlineEventTreeFragmentFromCache(eventId)
  // An event that is not in the cache ends here, before its parts are read.
  if (!fragment) return undefined
  // The order of competitors matters: the first is reported as home and the second as away. With
  // one competitor the away name is undefined, and with an empty list both are.
  const { id, name, type, isOutright, competitors } = fragment.sportlineEvent
  return {
    event_id: id,
    bet_line: mapSportlineTypeToBetLine({ type, isOutrightEvent: isOutright }),
    team_home_name: competitors[0]?.name,
    team_away_name: competitors[1]?.name,
    ...getLeagueFieldsGTMEvent(fragment),
    tournament_game: name,
  }
}

/** The record behind the event's fields; nothing for an event that is not cached. */
export function withEventFields(data: EventData, record: GTMRecord): GTMRecord | undefined {
  // Only a value that passes the id check is looked up; otherwise the data itself is taken as the
  // fields, and null or undefined then gives no record.
  const fields = isSportlineEventIdCheck(data) ? createSportlineEventFieldsGTMEvent(data) : data
  // The record is spread last, so its own values win where a field name occurs in both.
  return fields ? { ...fields, ...record } : undefined
}

/** The record behind the league's fields; nothing for a league that is not cached. */
export function withLeagueFields(data: LeagueData, record: GTMRecord): GTMRecord | undefined {
  const fields = isLeagueIdCheck(data) ? createLeagueFieldsGTMEvent(data) : data
  return fields ? { ...fields, ...record } : undefined
}

export function getFavoriteStatus(isFavorite: boolean): string {
  return isFavorite ? checkedGTMEventFavoriteStatus : uncheckedGTMEventFavoriteStatus
}

export function joinGTMValues(values: readonly (string | number | null | undefined)[]): string {
  // Filtering by truthiness drops 0 and empty strings as well as null and undefined: ['a', 0,
  // null, 'b'] gives 'a|b'. An empty list gives an empty string.
  return values.filter(Boolean).join('|')
}
