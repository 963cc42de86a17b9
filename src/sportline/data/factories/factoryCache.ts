import type { BuildSportOptions } from '@/sportline/data/model/BuildSportOptions'
import type { SportEvent } from '@/sportline/data/model/sportEvent'
import { createSportEvent } from '@/sportline/data/parsing/parseEvent'
import { advanceMatchProgress } from '@/sportline/data/parsing/parseLiveStatus'
import { type CoreSportEventResponse, isResolvedEventResponse } from '@/sportline/data/wire/eventResponse'
import type { CatalogResponses } from '@/sportline/data/wire/ResponseMappings'

export interface EventBuildContext extends CatalogResponses {
  buildSportOptions: BuildSportOptions
}

interface FactoryCacheEntry extends EventBuildContext {
  sportEvent: SportEvent
}

function isSameContext(a: EventBuildContext, b: EventBuildContext): boolean {
  return (
    a.buildSportOptions === b.buildSportOptions &&
    a.leagueResponse === b.leagueResponse &&
    a.regionResponse === b.regionResponse &&
    a.sportResponse === b.sportResponse
  )
}

/** Built events by their wire record. Weak, so that an entry dies with the last answer that holds its event. */
export function createFactoryCache() {
  const entries = new WeakMap<CoreSportEventResponse, FactoryCacheEntry>()
  return {
    /** A running clock gives a copy with a new `matchProgress` and nothing else. */
    get(response: CoreSportEventResponse, context: EventBuildContext): SportEvent | undefined {
      const entry = entries.get(response)
      if (!entry || !isSameContext(entry, context)) return undefined

      const { matchProgress: before } = entry.sportEvent
      const matchProgress = before && response.liveStatus && advanceMatchProgress(before, response.liveStatus)
      if (matchProgress !== before) entry.sportEvent = { ...entry.sportEvent, matchProgress }
      return entry.sportEvent
    },

    set(response: CoreSportEventResponse, entry: FactoryCacheEntry): void {
      entries.set(response, entry)
    },
  }
}

export const factoryCache = /* @__PURE__ */ createFactoryCache()

/**
 * An event that is written out is built from its own records. In a list joined from two answers the first answer's
 * would win, and the event would be built anew each time that it passes from its own list to the joined one.
 */
function getOwnContext(response: CoreSportEventResponse, context: EventBuildContext): EventBuildContext {
  if (!isResolvedEventResponse(response)) return context
  const { league } = response
  return {
    buildSportOptions: context.buildSportOptions,
    leagueResponse: league,
    regionResponse: league.region,
    sportResponse: league.sport,
  }
}

/** The model event of a wire event: the same record for as long as the wire records and the options are the same. */
export function createSportEventByResponses(
  response: CoreSportEventResponse,
  listContext: EventBuildContext,
): SportEvent {
  const context = getOwnContext(response, listContext)
  const cached = factoryCache.get(response, context)
  if (cached) return cached

  const { buildSportOptions, sportResponse, regionResponse, leagueResponse } = context
  const sportEvent = createSportEvent(response, { sportResponse, regionResponse, leagueResponse, ...buildSportOptions })
  factoryCache.set(response, { buildSportOptions, sportResponse, regionResponse, leagueResponse, sportEvent })
  return sportEvent
}
