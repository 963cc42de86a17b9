import { logger } from '@/kernel/logging/logger'
import { isLiveSportlineEvent, mapSportlineTypeToBetLine, type SportEvent } from '@/sportline/data/model/sportEvent'
import { createSportEvent } from '@/sportline/data/parsing/parseEvent'
import { checkMatchStreamIndicator, type MatchStreamAccess } from '@/sportline/data/streams/matchStreamAccess'
import {
  assertFullCoreLeagueResponse,
  assertFullCoreRegionResponse,
  assertFullCoreSportResponse,
} from '@/sportline/data/wire/catalogResponses'
import type { CoreSportEventResponse } from '@/sportline/data/wire/eventResponse'
import type { BuildSportOptions } from '@/sportline/data/model/BuildSportOptions'
import type { SportlineEventFields } from '@/sportline/presentation/analytics/gtmFields'

export interface SearchSportlineEvent extends SportEvent {
  sportName: string
  sportFamily: string
  regionName: string
  leagueName: string
  leagueId: string
  /** How far a live match has come, in the server's words. */
  rawLiveProgress?: string
  streamAvailable: boolean
}

export interface SportlineSearchResult {
  liveEvents: readonly SearchSportlineEvent[]
  prematchEvents: readonly SearchSportlineEvent[]
}

export enum SearchListKind {
  LIVE = 'live',
  PREMATCH = 'prematch',
}

/** Throws unless the event's league, region and sport are written out. */
export function parseSportlineSearchResultItem(
  response: CoreSportEventResponse,
  settings: BuildSportOptions,
  streamAccess: readonly MatchStreamAccess[],
): SearchSportlineEvent {
  const leagueResponse = assertFullCoreLeagueResponse(response.league)
  const regionResponse = assertFullCoreRegionResponse(leagueResponse.region)
  const sportResponse = assertFullCoreSportResponse(leagueResponse.sport)
  const event = createSportEvent(response, { sportResponse, regionResponse, leagueResponse, ...settings })

  return {
    ...event,
    sportName: sportResponse.name,
    sportFamily: sportResponse.family,
    regionName: regionResponse.name,
    leagueName: leagueResponse.name,
    leagueId: String(leagueResponse.id),
    rawLiveProgress: response.liveStatus?.progress,
    streamAvailable: checkMatchStreamIndicator(streamAccess, event),
  }
}

/** An event that cannot be read is left out, and the rest keep the answer's order. */
export function parseSportlineSearchResult(
  responses: readonly CoreSportEventResponse[],
  settings: BuildSportOptions,
  streamAccess: readonly MatchStreamAccess[],
): SportlineSearchResult {
  const events = responses.flatMap((response) => {
    try {
      return parseSportlineSearchResultItem(response, settings, streamAccess)
    } catch (error) {
      logger.error(`Unable to parse the found event ${response.id}`, error)
      return []
    }
  })
  return {
    liveEvents: events.filter(isLiveSportlineEvent),
    prematchEvents: events.filter((event) => !isLiveSportlineEvent(event)),
  }
}

/** A found event is not in the line's cache, from which other lists take these fields. */
export function createGTMEventSportlineEventFieldsFromSearchSportlineEvent(
  event?: SearchSportlineEvent,
): SportlineEventFields | undefined {
  return (
    event && {
      event_id: event.id,
      bet_line: mapSportlineTypeToBetLine({ type: event.type, isOutrightEvent: event.isOutright }),
      team_home_name: event.competitors[0]?.name,
      team_away_name: event.competitors[1]?.name,
      tournament_sportline: event.sportName,
      tournament_region: event.regionName,
      tournament_league: event.leagueName,
      tournament_league_id: event.leagueId,
      tournament_game: event.name,
    }
  )
}
