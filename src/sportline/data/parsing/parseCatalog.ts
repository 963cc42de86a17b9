/*
 * Turns the wire records of sports, regions and leagues into model records with their looks, links
 * and settings. The exported parsers only unpack a context or options object and hand its parts
 * one by one to the memoised builders, so a new context around the same parts still finds the
 * earlier result. Regions and leagues also take the records above them, because their links carry
 * those names. The results are shared between callers and must not be changed in place.
 */
import { ProgressBar } from '@/api/enums/sportline'
import { memoize } from '@/kernel/values/memoize'
import type {
  BuildSportOptions,
  SportFamilyMapping,
  SportRepresentationSetting,
  SportRepresentationSettings,
  SportSegmentMapping,
} from '@/sportline/data/model/BuildSportOptions'
import {
  type League,
  type Region,
  type Sport,
  SportProgressBarType,
  sportSegments,
} from '@/sportline/data/model/catalog'
import { isSportFamilyEquals } from '@/sportline/data/model/identity'
import type { MarketColumn } from '@/sportline/data/model/market'
import { getSportFamilyBackground, getSportFamilyEmoji } from '@/sportline/data/model/sportLooks'
import type {
  CoreRegionResponse,
  CoreSportResponse,
  LeagueFieldsResponse,
} from '@/sportline/data/wire/catalogResponses'
import {
  buildLeagueNavigationParameters,
  buildRegionNavigationParameters,
  buildSportNavigationParameters,
  type LeagueLinkContext,
  type RegionLinkContext,
} from './buildNavigationParameters'
import { createMarketColumns } from './parseSportMarkets'
import { readText } from './readText'

/**
 * The columns are derived from the same wire sport, so they are built and cached along with it.
 */
export interface SportEntry {
  sport: Sport
  marketsColumns: readonly MarketColumn[]
}

/** The first setting whose key is the sport's family, in any case, or its id. */
export function findSportRepresentationSetting(
  settings: SportRepresentationSettings | null | undefined,
  { id, family }: { id?: string | number; family?: string },
): SportRepresentationSetting | null {
  // JavaScript lists integer-like keys before the others, whatever order they were written in.
  // With the keys `4` and `Tennis`, a sport with id 4 and family "tennis" therefore gets the
  // setting under `4`.
  const found = Object.entries(settings ?? {}).find(
    ([key]) => isSportFamilyEquals(key, family) || (id !== undefined && key === String(id)),
  )
  return found?.[1] ?? null
}

export function mapToSportProgressBarType(progressBar?: ProgressBar | null): SportProgressBarType {
  // Null, undefined and every other value mean no bar.
  return progressBar === ProgressBar.LINEAR_PROGRESS ? SportProgressBarType.Linear : SportProgressBarType.None
}

// The three builders are memoised weakly on all that they read: the same wire records give the same model record.

const buildSportEntry = memoize(
  (
    sportResponse: CoreSportResponse,
    segmentMapping: SportSegmentMapping | null,
    sportFamilyMapping: SportFamilyMapping | null,
    representationSettings: SportRepresentationSettings | null,
  ): SportEntry => {
    // The looks follow the sport's own family, not the mapped url name. A soccer sport mapped to
    // "Football" has "football" as its `family` and in its link, but keeps "soccer" as its icon
    // and for its emoji and background.
    const family = sportResponse.family.toLowerCase()
    const navigationParameters = buildSportNavigationParameters({ sportResponse, sportFamilyMapping })
    // Segments are matched by family only, in any case, so the key `SOCCER` fits "soccer". With no
    // match the default segment is used.
    const segment = Object.entries(segmentMapping ?? {}).find(([key]) => isSportFamilyEquals(key, family))?.[1]
    // Gets the whole wire record, since a setting may be keyed by id as well as by family.
    const setting = findSportRepresentationSetting(representationSettings, sportResponse)
    return {
      sport: {
        id: String(sportResponse.id),
        name: sportResponse.name,
        family: navigationParameters.urlName,
        segment: segment ?? sportSegments.default,
        representation: {
          icon: family,
          family,
          emoji: getSportFamilyEmoji(family),
          useFullProgress: setting?.useFullProgress ?? false,
          progressBarType: mapToSportProgressBarType(setting?.progressBarType),
          weight: sportResponse.weight || 0,
          background: getSportFamilyBackground(family) ?? {},
          backgroundImage: readText(sportResponse.background),
        },
        navigationParameters,
      },
      marketsColumns: createMarketColumns({ sport: sportResponse }),
    }
  },
)

const buildRegion = memoize(
  (
    regionResponse: CoreRegionResponse,
    sportResponse: CoreSportResponse,
    sportFamilyMapping?: SportFamilyMapping | null,
  ): Region => {
    // The id stands in for a missing family in `regionFamily`, but not in the icon, which becomes
    // null: region 4 without a family gives "4" and a null icon.
    const id = String(regionResponse.id)
    return {
      id,
      name: regionResponse.name,
      regionFamily: regionResponse.family || id,
      representation: { icon: regionResponse.family || null },
      navigationParameters: buildRegionNavigationParameters({ regionResponse, sportResponse, sportFamilyMapping }),
    }
  },
)

/**
 * The key joins the ids of sport and league, so league 77 of sport 1 gets `1_77`. `hasZeroMargin`
 * needs both the option and the league's own flag, and for that reason the option is one of the
 * arguments: leaving it out of them would let a cached league outlive a change of the option.
 */
const buildLeague = memoize(
  (
    leagueResponse: LeagueFieldsResponse,
    regionResponse: CoreRegionResponse,
    sportResponse: CoreSportResponse,
    sportFamilyMapping: SportFamilyMapping | null | undefined,
    canUseZeroMargin: boolean,
  ): League => ({
    id: String(leagueResponse.id),
    key: `${sportResponse.id}_${leagueResponse.id}`,
    name: leagueResponse.name,
    top: leagueResponse.top ?? false,
    topOrder: leagueResponse.topOrder,
    weight: leagueResponse.weight,
    representation: {
      logo: readText(leagueResponse.logoUrl),
      logoSource: readText(leagueResponse.logoSource),
      background: readText(leagueResponse.background?.src),
    },
    navigationParameters: buildLeagueNavigationParameters({
      leagueResponse,
      regionResponse,
      sportResponse,
      sportFamilyMapping,
    }),
    hasZeroMargin: canUseZeroMargin && !!leagueResponse.hasZeroMarginEvents,
  }),
)

/**
 * Only the options that shape a sport are passed on, so a change in another one, such as
 * `canUseZeroMargin`, does not cause a rebuild.
 */
export function parseSportResponse(sport: CoreSportResponse, options: BuildSportOptions): SportEntry {
  return buildSportEntry(
    sport,
    options.sportSegmentMapping,
    options.sportFamilyMapping,
    options.sportRepresentationSettings,
  )
}

/**
 * The sport belongs to the arguments because the region's link names it; the same region under
 * another sport record is built separately.
 */
export function parseRegionResponse(context: RegionLinkContext): { region: Region } {
  return { region: buildRegion(context.regionResponse, context.sportResponse, context.sportFamilyMapping) }
}

/**
 * The context must hold the league with its region and sport, since the league's link is put
 * together from all three.
 */
export function parseLeagueResponse(context: LeagueLinkContext & Pick<BuildSportOptions, 'canUseZeroMargin'>): {
  league: League
} {
  const { leagueResponse, regionResponse, sportResponse, sportFamilyMapping, canUseZeroMargin } = context
  return { league: buildLeague(leagueResponse, regionResponse, sportResponse, sportFamilyMapping, canUseZeroMargin) }
}
