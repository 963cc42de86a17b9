/*
 * Turns a sport event that may be missing or still loading into small computed values for status,
 * type, dates, markets, statistics and the live widget. Every function unwraps its source inside a
 * computed, so it follows later changes of the event. What a missing event becomes differs by
 * function: null, undefined, zero, false or an empty list, and callers have to expect the one that
 * applies.
 */
import { computed, toValue } from 'vue'
import { DateTime } from '@/kernel/time/DateTime'
import { type TimeFormat, TimeFormats } from '@/kernel/time/TimeFormats'
import { isMatchIncidentStatisticsRoleInfoEmpty } from '@/sportline/data/model/matchProgress'
import {
  isLiveSportlineEvent,
  isOutrightSportlineEvent,
  isPrematchSportlineEvent,
  isSportlineEventSuspended,
  type LiveWidget,
  type SportEvent,
} from '@/sportline/data/model/sportEvent'
import { SportlineStatus } from '@/sportline/data/model/sportlineEnums'
import type { OptionalSource } from './OptionalSource'

export type EventSource = OptionalSource<SportEvent>
/**
 * Asks for the named field only, so a caller can pass a smaller record than a whole event.
 */
type FieldSource<Field extends keyof SportEvent> = OptionalSource<Pick<SportEvent, Field>>

/**
 * One shared array, so that an event without markets gives the same identity each time and nothing
 * derived from it runs again.
 */
const NO_MARKETS: SportEvent['markets'] = []

export function useIsSportlineEventClosed(event: FieldSource<'status'>) {
  // A missing event is not closed, since undefined never equals the status.
  return computed(() => toValue(event)?.status === SportlineStatus.Closed)
}

export function useIsSportlineEventSuspended(event: FieldSource<'status'>) {
  return computed(() => isSportlineEventSuspended(toValue(event)))
}

export function useMatchComments({ sportEvent }: { sportEvent: EventSource }) {
  return { matchComments: computed(() => toValue(sportEvent)?.eventComments ?? []) }
}

export function useSportlineEventChampionshipName(event: EventSource) {
  return {
    championshipName: computed(() => toValue(event)?.championshipName ?? null),
    outrightName: computed(() => toValue(event)?.outrightName ?? null),
  }
}

export function useSportlineEventEndDate(event: EventSource) {
  function formatEnd(format: TimeFormat): string | null {
    const end = toValue(event)?.endDate
    // A missing end date and a timestamp of 0 both give null.
    return end ? DateTime.formatTimeStamp(end, format) : null
  }
  return {
    endDate: computed(() => formatEnd(TimeFormats.dayMonthYear)),
    endTime: computed(() => formatEnd(TimeFormats.hoursMinutes)),
  }
}

export function useSportlineEventId(event: EventSource) {
  return computed(() => toValue(event)?.id ?? null)
}

export function useSafeSportlineEventKickoff(event: FieldSource<'kickoff'>) {
  // Zero stands for an unknown kickoff, so the result is always a number that can be compared or
  // sorted.
  return computed(() => toValue(event)?.kickoff ?? 0)
}

export function useSportlineEventTypeRef(event: EventSource) {
  return computed(() => toValue(event)?.type ?? null)
}

/** A running clock makes a new event with every poll. This step keeps that from reaching what is derived from markets. */
export function useSportlineEventMarkets(event: FieldSource<'markets'>) {
  // What depends on this is spared only while the event keeps the very same markets array. An
  // equal copy would count as a change.
  return computed(() => toValue(event)?.markets ?? NO_MARKETS)
}

export function useIsLiveSportlineEvent(event: EventSource) {
  return computed(() => isLiveSportlineEvent(toValue(event)))
}

export function useIsPrematchSportlineEvent(event: EventSource) {
  return computed(() => isPrematchSportlineEvent(toValue(event)))
}

export function useIsOutrightSportlineEvent(event: EventSource) {
  return computed(() => isOutrightSportlineEvent(toValue(event)))
}

/**
 * Bundles the type accessors for one event. Each entry is a computed of its own, so a reader of
 * one does not depend on the others.
 */
export function useSportlineEventType({ sportEvent }: { sportEvent: EventSource }) {
  return {
    sportlineEventId: useSportlineEventId(sportEvent),
    sportlineType: useSportlineEventTypeRef(sportEvent),
    isLive: useIsLiveSportlineEvent(sportEvent),
    isPrematch: useIsPrematchSportlineEvent(sportEvent),
    isOutright: useIsOutrightSportlineEvent(sportEvent),
  }
}

/** Null unless the event is live and has something to show. */
export function useIncidentStatisticsRef(source: EventSource) {
  return computed(() => {
    const event = toValue(source)
    const statistics = isLiveSportlineEvent(event) ? event?.incidentStatistics : undefined
    // Two empty sides and no VAR review give null. A side with `corners: 0` already counts as
    // filled, because its keys are counted and not its values.
    return statistics && !isMatchIncidentStatisticsRoleInfoEmpty(statistics) ? statistics : null
  })
}

export function useSportlineEventLiveWidget({
  sportlineEvent,
}: {
  sportlineEvent: OptionalSource<Partial<Pick<SportEvent, 'liveWidget'>>>
}) {
  return { liveWidget: computed(() => toValue(sportlineEvent)?.liveWidget ?? null) }
}

export function useLiveWidgetId(widget: OptionalSource<LiveWidget>) {
  // Undefined and not null when there is no widget, unlike the widget accessor above.
  return computed(() => toValue(widget)?.id)
}

export function useLiveWidgetSportFamily(widget: OptionalSource<LiveWidget>) {
  return computed(() => toValue(widget)?.sportFamily)
}
