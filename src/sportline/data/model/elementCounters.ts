/*
 * Counts the events of a league, region or sport by walking down to the events themselves. Each
 * level sums the one below, and the `counters` already stored on the elements are not read.
 */
import type { LeagueElement, RegionElement, SportElement, SportEventsCounters } from './elements'
import { getSportEventElementsListCounters, sumCounters } from './counters'

export function getLeagueElementEventsCounters({
  sportEvents,
  outrightEvents,
}: Pick<LeagueElement, 'sportEvents' | 'outrightEvents'>): SportEventsCounters {
  // Outrights are counted along with matches.
  return getSportEventElementsListCounters([...sportEvents, ...outrightEvents])
}

export function getRegionElementEventsCounters({ leagues }: Pick<RegionElement, 'leagues'>): SportEventsCounters {
  return sumCounters(leagues.map(getLeagueElementEventsCounters))
}

export function getSportElementEventsCounters({ regions }: Pick<SportElement, 'regions'>): SportEventsCounters {
  return sumCounters(regions.map(getRegionElementEventsCounters))
}
