/*
 * Splits each league of a sport into one part per date filter that catches events, plus one for
 * the rest. Calls go down from sport to region to league, where regular and outright events are
 * sorted into lists by the same keys; on the way back the counters are added up from the new
 * children. The elements passed in are copied, not changed. Ranges are fixed when the split runs,
 * so a result does not follow the clock.
 */
import { reduceListWithSportEventsCounters } from '@/sportline/data/model/counters'
import { getLeagueElementEventsCounters } from '@/sportline/data/model/elementCounters'
import type { SportDateTimeFilter } from '@/sportline/data/model/dateTimeFilter'
import type { LeagueElement, RegionElement, SportElement, SportEventElement } from '@/sportline/data/model/elements'
import { getDateTimeRangeForFilter, hasBothBounds } from './dateTimeRanges'
import { getLeagueElementKeyForFilter, otherEventsFilter } from './filterValues'

type Filters = readonly SportDateTimeFilter[]
/**
 * The order of entries matters: it decides which filter gets an event first and how the parts are
 * ordered.
 */
export type FiltersMap = ReadonlyMap<string, SportDateTimeFilter>

/** Works the range out once, for all the events of a list. */
export function createFitTest(filter: SportDateTimeFilter) {
  const range = getDateTimeRangeForFilter(filter)
  // A live filter has the period ALL, hence no range, and matches by type alone. A period filter
  // ignores the type, so a live event whose kick-off lies in the range fits as well.
  return ({ sportEvent: { type, kickoff } }: SportEventElement): boolean =>
    type === filter.sportlineType || (hasBothBounds(range) && range.from <= kickoff && kickoff <= range.to)
}

export function createKeyFinder(filters: FiltersMap) {
  const tests = [...filters].map(([key, filter]) => ({ key, fits: createFitTest(filter) }))
  return (element: SportEventElement) => tests.find(({ fits }) => fits(element))?.key
}

/** Of two filters with one key, the later takes the place of the first. */
export function getFiltersMap(baseKey: string, filters: Filters): FiltersMap {
  // The replacing filter keeps the position of the first. A filter that selects everything adds
  // nothing to the key, so its entry sits under the base key itself.
  return new Map(filters.map((filter) => [getLeagueElementKeyForFilter(baseKey, filter), filter]))
}

/** Each event under the first filter that it fits, else under the base key. Every key has a list, if an empty one. */
export function splitSportEventsListByFilters(
  elements: readonly SportEventElement[],
  baseKey: string,
  filters: Filters,
): ReadonlyMap<string, readonly SportEventElement[]> {
  const filtersMap = getFiltersMap(baseKey, filters)
  const findKey = createKeyFinder(filtersMap)
  // If a filter already uses the base key, the map merges the two into one list.
  const lists = new Map<string, SportEventElement[]>([baseKey, ...filtersMap.keys()].map((key) => [key, []]))
  for (const element of elements) lists.get(findKey(element) ?? baseKey)?.push(element)
  return lists
}

/** One element for each filter that has events, and then one for the rest, even when there is none. */
export function splitLeagueElementByFilters(element: LeagueElement, filters: Filters): LeagueElement[] {
  const filtersMap = getFiltersMap(element.key, filters)
  const regular = splitSportEventsListByFilters(element.sportEvents, element.key, filters)
  const outrights = splitSportEventsListByFilters(element.outrightEvents, element.key, filters)

  function createPart(key: string, usedFilter?: SportDateTimeFilter): LeagueElement {
    const events = { sportEvents: regular.get(key) ?? [], outrightEvents: outrights.get(key) ?? [] }
    // `usedFilter` is set even when undefined, so a mark left on the element by an earlier split
    // does not survive.
    return { ...element, ...events, key, counters: getLeagueElementEventsCounters(events), usedFilter }
  }

  const parts = [...filtersMap]
    .map(([key, filter]) => createPart(key, filter))
    .filter(({ counters }) => counters.total > 0)
  // The rest is already among the parts, and a second one would repeat its key. If it had no
  // events it was filtered out above, so a league without events gives no parts here.
  if (filtersMap.has(element.key)) return parts
  // When no filter caught anything, the league stays whole and is not marked as a remainder.
  return [...parts, createPart(element.key, parts.length > 0 ? otherEventsFilter : undefined)]
}

export function splitRegionElementLeaguesByFilters(element: RegionElement, filters: Filters): RegionElement {
  // The parts of a league become neighbours in the same region, in the league's old place.
  const leagues = element.leagues.flatMap((league) => splitLeagueElementByFilters(league, filters))
  return { ...element, leagues, counters: reduceListWithSportEventsCounters(leagues) }
}

export function splitSportElementLeaguesByDateFilter(
  element: SportElement | null | undefined,
  filters: Filters,
): SportElement | null {
  if (!element) return null
  const regions = element.regions.map((region) => splitRegionElementLeaguesByFilters(region, filters))
  return { ...element, regions, counters: reduceListWithSportEventsCounters(regions) }
}
