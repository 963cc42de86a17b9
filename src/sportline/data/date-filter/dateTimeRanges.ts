import { isNumber, isRecord } from '@/kernel/guards/guards'
import type { DateTimeInterval } from '@/kernel/time/DateTimeInterval'
import { HOUR_MS, MINUTE_MS, SECOND_MS } from '@/kernel/time/durations'
import { ServerDateTimeInterval } from '@/kernel/time/ServerDateTimeInterval'
import { type SportDateTimeFilter, SportlineFilterKickoffPeriod as Period } from '@/sportline/data/model/dateTimeFilter'

// All of these read the clock when they are called. Never keep a result in a computed, or the window stops moving.

/** Time stamps, or in a relative range minutes from now. Without its bounds it is no limit at all. */
export interface DateTimeRange {
  from?: number | null
  to?: number | null
}

/** A period, or so many hours from now. */
type PeriodOrHours = Period | number | null | undefined

const hoursOfPeriod: Readonly<Partial<Record<Period, number>>> = {
  [Period.ONEHOUR]: 1,
  [Period.TWOHOURS]: 2,
  [Period.THREEHOURS]: 3,
  [Period.SIXHOURS]: 6,
  [Period.TWELVEHOURS]: 12,
  [Period.TWENTYFOURHOURS]: 24,
}

function toHours(period: PeriodOrHours): number | undefined {
  if (isNumber(period)) return period
  return period ? hoursOfPeriod[period] : undefined
}

function toServerInterval(period: PeriodOrHours): DateTimeInterval | undefined {
  if (period === Period.TODAY) return ServerDateTimeInterval.today()
  if (period === Period.TOMORROW) return ServerDateTimeInterval.tomorrow()
  if (period === Period.AFTERTOMORROW) return ServerDateTimeInterval.afterTomorrow()
  const hours = toHours(period)
  return hours === undefined ? undefined : ServerDateTimeInterval.fromNowPlusHours(hours)
}

export function isDateTimeRange(value: unknown): value is DateTimeRange {
  return isRecord(value) && 'from' in value && 'to' in value
}

/** The 0 that a relative range starts at is a bound. */
export function hasBothBounds(range: DateTimeRange): range is { from: number; to: number } {
  return isNumber(range.from) && isNumber(range.to)
}

export function createEmptyDateTimeRange(): DateTimeRange {
  return { from: undefined, to: undefined }
}

/** What a custom range starts as: the rest of today. */
export function createInitialDateRange(): DateTimeRange {
  return ServerDateTimeInterval.fromNowUntilTheEndOfTheDay().toObject()
}

export function buildDateTimeRage(from?: number | null, to?: number | null): DateTimeRange {
  return from && to ? { from, to } : createEmptyDateTimeRange()
}

export function floorDateTimeRangeSeconds(range: DateTimeRange): DateTimeRange {
  const { from, to } = range
  return from && to ? { from: from - (from % SECOND_MS), to: to - (to % SECOND_MS) } : range
}

/** In server time. */
export function dateTimeRangeFromKickoffPeriod(period: PeriodOrHours, floor = true): DateTimeRange {
  const range = toServerInterval(period)?.toObject() ?? createEmptyDateTimeRange()
  return floor ? floorDateTimeRangeSeconds(range) : range
}

/** Hours become minutes from now, which makes each request like the last. Days stay absolute. */
export function optionalRelativeDateTimeRangeInMinutes(period: PeriodOrHours): DateTimeRange {
  const hours = toHours(period)
  return hours === undefined ? dateTimeRangeFromKickoffPeriod(period) : { from: 0, to: (hours * HOUR_MS) / MINUTE_MS }
}

/** The range to ask the server for. */
export function getFilterDateTimeInterval({
  activeKickoffPeriod,
  sportsListFilter,
  doUseRelativeTimeForSportline,
}: {
  activeKickoffPeriod: Period
  sportsListFilter?: SportDateTimeFilter | null
  doUseRelativeTimeForSportline?: boolean
}): DateTimeRange {
  if (activeKickoffPeriod === Period.CUSTOM) {
    return buildDateTimeRage(sportsListFilter?.customDateFrom, sportsListFilter?.customDateTo)
  }
  return doUseRelativeTimeForSportline
    ? optionalRelativeDateTimeRangeInMinutes(activeKickoffPeriod)
    : dateTimeRangeFromKickoffPeriod(activeKickoffPeriod)
}

/** Always absolute: the range to compare kick-off times with. */
export function getDateTimeRangeForFilter(filter: SportDateTimeFilter): DateTimeRange
export function getDateTimeRangeForFilter(filter?: SportDateTimeFilter | null): DateTimeRange | undefined
export function getDateTimeRangeForFilter(filter?: SportDateTimeFilter | null): DateTimeRange | undefined {
  if (!filter) return undefined
  return getFilterDateTimeInterval({ activeKickoffPeriod: filter.activeKickoffPeriod, sportsListFilter: filter })
}
