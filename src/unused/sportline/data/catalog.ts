/*
 * Two thin entries to the catalog code, one preparing a sport's regions for display and one
 * parsing a server sport.
 */
import type { BuildSportOptions } from '@/sportline/data/model/BuildSportOptions'
import type { Sport } from '@/sportline/data/model/catalog'
import type { SportElement } from '@/sportline/data/model/elements'
import { filterEmptyRegionElements } from '@/sportline/data/model/treeTransforms'
import { parseSportResponse } from '@/sportline/data/parsing/parseCatalog'
import type { CoreSportResponse } from '@/sportline/data/wire/catalogResponses'

/**
 * The regions pass through the empty-region filter first, so callers should not expect the list to
 * match the element's own.
 */
export function getSportlineSportRegionElements({ sport, regions }: SportElement) {
  return { sport, sportId: sport.id, regionElements: filterEmptyRegionElements(regions) }
}

/**
 * One object plays both parts: it carries the raw sport and is also handed on as the build
 * options.
 */
export function createSport(context: BuildSportOptions & { sport: CoreSportResponse }): Sport {
  return parseSportResponse(context.sport, context).sport
}
