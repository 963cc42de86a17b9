/*
 * Builds and adds up the event counts shown beside leagues, regions and sports. Events are sorted
 * into four kinds by whether they are live and whether they are outrights, and the total is kept
 * equal to the sum of the four.
 */
import type { SportEventElement, SportEventsCounters } from './elements'
import { isLiveSportlineEvent, type SportEvent } from './sportEvent'

export type Counted = { counters: SportEventsCounters }

export function createSportEventsCounters(live = 0, prematch = 0, liveOutright = 0, outright = 0): SportEventsCounters {
  // The total is worked out here and cannot be passed in: 2 live and 1 outright give 3.
  return { live, prematch, liveOutright, outright, total: live + prematch + liveOutright + outright }
}

function getCounterName(event: SportEvent): Exclude<keyof SportEventsCounters, 'total'> {
  if (isLiveSportlineEvent(event)) return event.isOutright ? 'liveOutright' : 'live'
  return event.isOutright ? 'outright' : 'prematch'
}

export function addCountersToCounters(a: SportEventsCounters, b: SportEventsCounters): SportEventsCounters {
  return createSportEventsCounters(
    a.live + b.live,
    a.prematch + b.prematch,
    a.liveOutright + b.liveOutright,
    a.outright + b.outright,
  )
}

export function getSportEventElementsListCounters(elements: readonly SportEventElement[]): SportEventsCounters {
  const counters = createSportEventsCounters()
  for (const { sportEvent } of elements) counters[getCounterName(sportEvent)]++
  // The loop raises only the four kinds. Each element raised exactly one, so the length is their
  // sum.
  counters.total = elements.length
  return counters
}

export function sumCounters(list: readonly SportEventsCounters[]): SportEventsCounters {
  // Starting from zeros makes an empty list give zero counters.
  return list.reduce(addCountersToCounters, createSportEventsCounters())
}

/** Sums the counters that the elements hold. The next three count the events themselves. */
export function reduceListWithSportEventsCounters(elements: readonly Counted[]): SportEventsCounters {
  return sumCounters(elements.map(({ counters }) => counters))
}
