/*
 * Builds the navigation tree of sports, regions and leagues from a nested answer, working from the
 * top down. At each level the records are first filtered, then parsed, and those that fail to
 * parse are logged and dropped together with everything below them. Counters run the other way:
 * they start from the numbers in the league records and are combined upwards from what was kept.
 * The two static creators need no adapter and also serve for building a single sport or league
 * element.
 */
import { normalizeError } from '@/kernel/errors/normalizeError'
import { logger } from '@/kernel/logging/logger'
import type { ParseSportlineSettings } from '@/sportline/data/model/BuildSportOptions'
import type { Sport } from '@/sportline/data/model/catalog'
import { createSportEventsCounters, reduceListWithSportEventsCounters } from '@/sportline/data/model/counters'
import type {
  SportsTreeLeagueElement,
  SportsTreeRegionElement,
  SportsTreeSportElement,
} from '@/sportline/data/model/elements'
import { parseLeagueResponse, parseRegionResponse, parseSportResponse } from '@/sportline/data/parsing/parseCatalog'
import type { CoreRegionResponse, CoreSportResponse } from '@/sportline/data/wire/catalogResponses'
import type {
  GetSportsLeagueResponse,
  GetSportsRegionResponse,
  GetSportsResponse,
  GetSportsSportResponse,
} from '@/sportline/data/wire/envelopes'
import { extractBuildSportOptions } from './extractBuildSportOptions'

/**
 * Predicates over the raw wire record of one level.
 */
type Filters<Response> = readonly ((response: Response) => boolean)[]

/**
 * Extends the parse settings, so the options object itself is passed wherever settings are
 * expected.
 */
export interface SportsListAdapterOptions extends ParseSportlineSettings {
  /** A record is kept when every filter of its level holds. */
  responseFilters?: {
    /**
     * Sees the sport with all its regions and leagues as they arrived, before the filters of the
     * lower levels have run.
     */
    sport?: Filters<GetSportsSportResponse>
    region?: Filters<GetSportsRegionResponse>
    league?: Filters<GetSportsLeagueResponse>
  }
}

/**
 * Turns a parse failure into undefined, which `mapKept` later removes, so one bad record does not
 * cost its neighbours.
 */
function parseOrLog<Result>(parse: () => Result): Result | undefined {
  try {
    return parse()
  } catch (error) {
    logger.error(normalizeError(error))
    return undefined
  }
}

/**
 * Filtering comes before `create`, so an unwanted record is neither parsed nor logged. With no
 * filters everything is kept, as `every` holds for an empty list. The order of the answer is
 * preserved.
 */
function mapKept<Response, Element>(
  responses: readonly Response[],
  filters: Filters<Response> = [],
  create: (response: Response) => Element | undefined,
): Element[] {
  return responses
    .filter((response) => filters.every((holds) => holds(response)))
    .map(create)
    .filter((element) => element !== undefined)
}

/** The sports tree of the navigation menus. It never fails as a whole: what cannot be parsed is logged and left out. */
export class SportsListAdapter {
  constructor(
    private readonly response: GetSportsResponse,
    private readonly options: SportsListAdapterOptions = {},
  ) {}

  static createSport(sport: CoreSportResponse, settings?: ParseSportlineSettings): Sport | undefined {
    return parseOrLog(() => parseSportResponse(sport, extractBuildSportOptions(settings)).sport)
  }

  /**
   * The parent records are needed because a league is parsed in the context of its sport and
   * region. The element carries its region as well, so it can be used outside the tree.
   */
  static createLeagueElement(
    responses: {
      sportResponse: CoreSportResponse
      regionResponse: CoreRegionResponse
      leagueResponse: GetSportsLeagueResponse
    },
    settings?: ParseSportlineSettings,
  ): SportsTreeLeagueElement | undefined {
    const context = { ...responses, ...extractBuildSportOptions(settings) }
    const { inplay, prematch, outright } = responses.leagueResponse
    // League and region are parsed under one guard: if either fails, the whole element is left
    // out.
    return parseOrLog(() => ({
      league: parseLeagueResponse(context).league,
      region: parseRegionResponse(context).region,
      counters: createSportEventsCounters(inplay, prematch, 0, outright),
    }))
  }

  getSports(): SportsTreeSportElement[] {
    const filters = this.options.responseFilters
    return mapKept(this.response, filters?.sport, (sportResponse) => {
      const sport = SportsListAdapter.createSport(sportResponse, this.options)
      // Leaves before the regions are touched, so a sport that fails is logged once and not again
      // for its contents.
      if (!sport) return undefined
      const regions = mapKept(sportResponse.regions, filters?.region, (region) =>
        this.createRegionElement(sportResponse, region),
      )
      // Counts only the leagues that were kept: regions with 3, 0 and 2 of them give 5.
      const leaguesCount = regions.reduce((count, { leagues }) => count + leagues.length, 0)
      // The counters come from the kept regions, so leagues that were filtered out or failed to
      // parse do not add to them.
      return { sport, leaguesCount, regions, counters: reduceListWithSportEventsCounters(regions) }
    })
  }

  /** A region stays even when no league is left in it. */
  private createRegionElement(
    sportResponse: CoreSportResponse,
    regionResponse: GetSportsRegionResponse,
  ): SportsTreeRegionElement | undefined {
    const region = parseOrLog(
      () => parseRegionResponse({ sportResponse, regionResponse, ...extractBuildSportOptions(this.options) }).region,
    )
    // Without its own record the region is dropped, and its leagues are not looked at.
    if (!region) return undefined
    const leagues = mapKept(regionResponse.leagues, this.options.responseFilters?.league, (leagueResponse) =>
      SportsListAdapter.createLeagueElement({ sportResponse, regionResponse, leagueResponse }, this.options),
    )
    return { region, leagues, counters: reduceListWithSportEventsCounters(leagues) }
  }
}
