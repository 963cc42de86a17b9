import { logger } from '@/kernel/logging/logger'
import type { BuildSportOptions, ParseSportlineSettings } from '@/sportline/data/model/BuildSportOptions'
import type { League, Region } from '@/sportline/data/model/catalog'
import type { SportEvent } from '@/sportline/data/model/sportEvent'
import {
  parseLeagueResponse,
  parseRegionResponse,
  parseSportResponse,
  type SportEntry,
} from '@/sportline/data/parsing/parseCatalog'
import { ParseSportEventError } from '@/sportline/data/parsing/ParseSportEventError'
import type { SportEventsResponse } from '@/sportline/data/wire/envelopes'
import type { CoreSportEventResponse } from '@/sportline/data/wire/eventResponse'
import { type CatalogResponses, ResponseMappings } from '@/sportline/data/wire/ResponseMappings'
import { extractBuildSportOptionsByIdentity } from './extractBuildSportOptions'
import { createSportEventByResponses } from './factoryCache'

export interface SportlineFactoryOptions {
  /** One block for each region of a sport, wherever its events stand in the answer. */
  groupByRegion?: boolean
  /** That, and one block for each league. */
  groupByLeague?: boolean
  /** Live outrights stand among the regular events of their league. */
  keepLiveOutrightsInList?: boolean
}

/** An event with the full records of its place in the line. */
export interface EventResponses extends CatalogResponses {
  eventResponse: CoreSportEventResponse
}

/** Walks a flat list of events for a subclass that builds its own shape from them. Made for one answer and one build. */
export abstract class AbstractLineFactory<Result, Built> {
  protected abstract readonly result: Result
  protected readonly buildSportOptions: BuildSportOptions
  private readonly responseMappings = new ResponseMappings()
  private readonly errors: ParseSportEventError[] = []

  constructor(
    protected readonly response: Partial<SportEventsResponse> | null | undefined,
    settings?: ParseSportlineSettings | null,
    protected readonly factoryOptions: SportlineFactoryOptions = {},
  ) {
    this.buildSportOptions = extractBuildSportOptionsByIdentity(settings)
  }

  abstract build(): Built

  /** May throw a `ParseSportEventError` to leave the event out. */
  protected abstract processEventResponse(responses: EventResponses): void

  /** Throws on a reference whose full record has not occurred earlier in the answer. */
  protected parseResponse(): Result {
    for (const eventResponse of this.response?.events ?? []) {
      try {
        const { sportResponse, regionResponse, leagueResponse } = this.responseMappings.resolve(eventResponse)
        this.processEventResponse({ sportResponse, regionResponse, leagueResponse, eventResponse })
      } catch (error) {
        if (!(error instanceof ParseSportEventError)) throw error
        this.errors.push(error)
      }
    }
    if (this.errors.length > 0) {
      logger.error('Sportline: parse sportline error occurred', {
        eventsIds: this.errors.map(({ response }) => response.id),
        messages: [...new Set(this.errors.map(({ message }) => message))],
        buildOptions: this.buildSportOptions,
      })
    }
    return this.result
  }

  // The model records of an event's four levels, each the same record while its wire records are.

  protected parseSport({ sportResponse }: CatalogResponses): SportEntry {
    return parseSportResponse(sportResponse, this.buildSportOptions)
  }

  protected parseRegion({ sportResponse, regionResponse }: CatalogResponses): Region {
    return parseRegionResponse({ sportResponse, regionResponse, ...this.buildSportOptions }).region
  }

  protected parseLeague({ sportResponse, regionResponse, leagueResponse }: CatalogResponses): League {
    return parseLeagueResponse({ sportResponse, regionResponse, leagueResponse, ...this.buildSportOptions }).league
  }

  protected parseEvent({ sportResponse, regionResponse, leagueResponse, eventResponse }: EventResponses): SportEvent {
    const { buildSportOptions } = this
    return createSportEventByResponses(eventResponse, {
      buildSportOptions,
      sportResponse,
      regionResponse,
      leagueResponse,
    })
  }
}
