/*
 * Flattens, filters and joins the tree of sports, regions, leagues and events without editing it.
 * A filter works from the bottom up: leagues lose events, emptied leagues leave their region,
 * emptied regions leave their sport, and emptied sports leave the list. Counters are rebuilt at
 * each level from what remains, so children must be narrowed before their parent is counted.
 * Records that need no change are passed on as they are.
 */
import { isListEquals } from '@/kernel/values/equality'
import type { League, Region, Sport } from './catalog'
import { reduceListWithSportEventsCounters } from './counters'
import { getLeagueElementEventsCounters } from './elementCounters'
import type { LeagueElement, RegionElement, SportElement, SportEventElement } from './elements'
import type { SportEvent } from './sportEvent'

type EventPredicate = (event: SportEvent) => boolean

export interface FlatSportEventElement {
  /** The event's id. */
  key: string
  eventElement: SportEventElement
  league: League
  region: Region
  sport: Sport
}

/** The events in the tree's order: in each league the regular ones, then the outrights. */
export function flatMapSportElementsList(
  sports: readonly SportElement[],
  {
    doExcludeRegularEvents,
    doExcludeOutrightEvents,
  }: { doExcludeRegularEvents?: boolean; doExcludeOutrightEvents?: boolean } = {},
): FlatSportEventElement[] {
  const flat: FlatSportEventElement[] = []
  for (const { sport, regions } of sports) {
    for (const { region, leagues } of regions) {
      for (const { league, sportEvents, outrightEvents } of leagues) {
        // Each flat entry points to the tree's own league, region and sport records, not to
        // copies.
        const add = (eventElement: SportEventElement) =>
          flat.push({ key: eventElement.sportEvent.id, eventElement, league, region, sport })
        if (!doExcludeRegularEvents) sportEvents.forEach(add)
        if (!doExcludeOutrightEvents) outrightEvents.forEach(add)
      }
    }
  }
  return flat
}

function hasEvents({ sportEvents, outrightEvents }: LeagueElement): boolean {
  return sportEvents.length + outrightEvents.length > 0
}

/**
 * The predicate is applied to outrights as well as to regular events.
 */
function filterLeagueElementEvents(element: LeagueElement, keep: EventPredicate): LeagueElement {
  const sportEvents = element.sportEvents.filter(({ sportEvent }) => keep(sportEvent))
  const outrightEvents = element.outrightEvents.filter(({ sportEvent }) => keep(sportEvent))
  const counters = getLeagueElementEventsCounters({ sportEvents, outrightEvents })
  // A league that loses nothing stays the same record, so that its block is not drawn again.
  const isWhole = isListEquals(sportEvents, element.sportEvents) && isListEquals(outrightEvents, element.outrightEvents)
  // The totals are compared too, because a league can keep both lists whole and still carry a
  // count that differs from its events; it then gets a new record with the recount.
  return isWhole && counters.total === element.counters.total
    ? element
    : { ...element, sportEvents, outrightEvents, counters }
}

/**
 * Returns a new record even when nothing is filtered out, and can return a region with no leagues;
 * filterRegionsListEvents is what drops those.
 */
export function filterRegionElementEvents(element: RegionElement, keep: EventPredicate): RegionElement {
  const leagues = element.leagues.map((league) => filterLeagueElementEvents(league, keep)).filter(hasEvents)
  return { ...element, leagues, counters: reduceListWithSportEventsCounters(leagues) }
}

export function filterRegionsListEvents(regions: readonly RegionElement[], keep: EventPredicate): RegionElement[] {
  return regions.map((region) => filterRegionElementEvents(region, keep)).filter(({ leagues }) => leagues.length > 0)
}

/**
 * Shared last step of both sport filters: returning an empty list inside flatMap removes a sport
 * left without regions, and the others are recounted from the regions that stay.
 */
function narrowRegions(
  sports: readonly SportElement[],
  narrow: (regions: readonly RegionElement[]) => RegionElement[],
): SportElement[] {
  return sports.flatMap((sport) => {
    const regions = narrow(sport.regions)
    return regions.length > 0 ? { ...sport, regions, counters: reduceListWithSportEventsCounters(regions) } : []
  })
}

export function filterSportsListEvents(sports: readonly SportElement[], keep: EventPredicate): SportElement[] {
  return narrowRegions(sports, (regions) => filterRegionsListEvents(regions, keep))
}

/**
 * Keeps or drops whole regions. The kept ones are the same records, with their leagues and
 * counters untouched.
 */
export function filterSportListRegions(
  sports: readonly SportElement[],
  keep: (region: RegionElement) => boolean,
): SportElement[] {
  return narrowRegions(sports, (regions) => regions.filter(keep))
}

/**
 * Checks for events but does not prune: a kept region still has its empty leagues, and nothing is
 * recounted.
 */
export function filterEmptyRegionElements(regions: readonly RegionElement[]): RegionElement[] {
  return regions.filter(({ leagues }) => leagues.some(hasEvents))
}

/** Sports by url name. Those that share one become the first of them with the regions of all; its counters stay. */
export function sportLineToSportMap(sports: readonly SportElement[]): Map<string, SportElement> {
  const byUrlName = new Map<string, SportElement>()
  for (const element of sports) {
    const { urlName } = element.sport.navigationParameters
    const first = byUrlName.get(urlName)
    // A spread copy leaves the first sport in the tree unchanged, and setting an existing key
    // keeps its place in the map. A sport that shares its name with no other is stored as the same
    // record.
    byUrlName.set(urlName, first ? { ...first, regions: [...first.regions, ...element.regions] } : element)
  }
  return byUrlName
}
