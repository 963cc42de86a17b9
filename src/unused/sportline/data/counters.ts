/*
 * Adds single events to running counters and tells whether an element has live events.
 */
import { type Counted, addCountersToCounters, getSportEventElementsListCounters } from '@/sportline/data/model/counters'
import type { SportEventsCounters } from '@/sportline/data/model/elements'
import type { SportEvent } from '@/sportline/data/model/sportEvent'

/**
 * The event is wrapped in a list of one, so it is counted by the same rules as a whole list.
 */
export function addSportlineEventToCounters(counters: SportEventsCounters, event: SportEvent): SportEventsCounters {
  return addCountersToCounters(counters, getSportEventElementsListCounters([{ sportEvent: event }]))
}

/**
 * A missing element counts as empty. Live outrights have their own counter, so both must be zero.
 */
export function isLiveCountersEmpty(element?: Counted | null): boolean {
  return !element?.counters.live && !element?.counters.liveOutright
}
