/*
 * Turns the matches of the day from the server into the app's own models. Each item is parsed by
 * itself into an event and a sport branch, and the list keeps the events of all items but only the
 * first item's branch.
 */
import { buildSportlineSportElement } from '@/sportline/data/factories/DetailsAdapter'
import { extractBuildSportOptionsByIdentity } from '@/sportline/data/factories/extractBuildSportOptions'
import { createSportEventByResponses } from '@/sportline/data/factories/factoryCache'
import type { ParseSportlineSettings } from '@/sportline/data/model/BuildSportOptions'
import type { SportElement } from '@/sportline/data/model/elements'
import type { SportEvent } from '@/sportline/data/model/sportEvent'
import type { RestMatchOfTheDayItem } from '@/sportline/data/wire/envelopes'
import { getCatalogResponses } from '@/sportline/data/wire/ResponseMappings'

export interface ParsedMatchesOfTheDay {
  /**
   * The items as they were given, in step with `sportlineEvents`: index 0 in both is the same
   * match.
   */
  items: readonly RestMatchOfTheDayItem[]
  sportlineEvents: readonly SportEvent[]
  /** A tree of one branch around the first event. */
  sportElement: SportElement | null
}

/** Throws unless the item's event carries its league, region and sport in full. */
export function parseMatchOfTheDayItem(item: RestMatchOfTheDayItem, settings?: ParseSportlineSettings) {
  const context = {
    ...getCatalogResponses(item.event),
    buildSportOptions: extractBuildSportOptionsByIdentity(settings),
  }
  return {
    item,
    sportlineEvent: createSportEventByResponses(item.event, context),
    sportElement: buildSportlineSportElement(item.event, settings),
  }
}

/**
 * An empty list gives no events and a null `sportElement`.
 */
export function parseMatchOfTheDayItems(
  items: readonly RestMatchOfTheDayItem[],
  settings?: ParseSportlineSettings,
): ParsedMatchesOfTheDay {
  // Nothing catches an error here, so one item with an incomplete event fails the whole list.
  const parsed = items.map((item) => parseMatchOfTheDayItem(item, settings))
  return {
    items,
    sportlineEvents: parsed.map(({ sportlineEvent }) => sportlineEvent),
    sportElement: parsed[0]?.sportElement ?? null,
  }
}
