import { isRecord } from '@/kernel/guards/guards'
import {
  isSportFilterKickoffPeriod,
  type SportDateTimeFilter,
  SportlineFilterKickoffPeriod as Period,
} from '@/sportline/data/model/dateTimeFilter'
import { isSportlineType, SportlineType } from '@/sportline/data/model/sportlineEnums'
import { type DateTimeRange, isDateTimeRange } from './dateTimeRanges'

/** Anything that a filter can be set from. */
export type DateTimeFilterValue = SportlineType | Period | DateTimeRange | SportDateTimeFilter | null | undefined

export const defaultListFilter: Readonly<SportDateTimeFilter> = { activeKickoffPeriod: Period.ALL }

/** Marks the part of a split league that holds the events which fit none of the filters. */
export const otherEventsFilter: Readonly<SportDateTimeFilter> = { activeKickoffPeriod: Period.ALL }

/** Where the sports page keeps a customer's filter. */
export const localStorageCustomerDateTimeFilterKey = 'customerDateTimeFilter'

/** Tells the forms of a value apart, and trusts its fields. Stored text needs `isSportDateTimeFilterGuard`. */
export function isSportDateTimeFilter(value: unknown): value is SportDateTimeFilter {
  return isRecord(value) && ('sportlineType' in value || 'activeKickoffPeriod' in value)
}

export function getSportDateTimeFilterByValue(value: unknown): SportDateTimeFilter | null {
  if (isSportlineType(value)) return { activeKickoffPeriod: Period.ALL, sportlineType: value }
  if (isSportFilterKickoffPeriod(value)) return { activeKickoffPeriod: value }
  if (isDateTimeRange(value)) {
    return { activeKickoffPeriod: Period.CUSTOM, customDateFrom: value.from, customDateTo: value.to }
  }
  if (!isSportDateTimeFilter(value)) return null
  return value.sportlineType ? { activeKickoffPeriod: Period.ALL, sportlineType: value.sportlineType } : { ...value }
}

type AnyFilter = Partial<SportDateTimeFilter> | null | undefined

export function isEmptyFilter(filter: AnyFilter): boolean {
  const { activeKickoffPeriod, ...rest } = filter ?? {}
  return (!activeKickoffPeriod || activeKickoffPeriod === Period.ALL) && !Object.values(rest).some(Boolean)
}

export function getActiveKickoffPeriodKey(period?: Period): string {
  return !period || period === Period.ALL || period === Period.CUSTOM ? '' : period
}

export function getCustomDateKey(timestamp: number | null | undefined, label: string): string {
  return timestamp ? `${label}_${timestamp}` : ''
}

export function getSportlineTypeKey(type?: SportDateTimeFilter['sportlineType']): string {
  if (type === SportlineType.Live) return 'LIVE'
  return type === SportlineType.Prematch ? 'PREMATCH' : ''
}

/** Equal for filters that select the same events, and empty for one that selects all. */
export function getFilterKey(filter: AnyFilter): string {
  const parts = [
    getSportlineTypeKey(filter?.sportlineType),
    getActiveKickoffPeriodKey(filter?.activeKickoffPeriod),
    getCustomDateKey(filter?.customDateFrom, 'FROM'),
    getCustomDateKey(filter?.customDateTo, 'TO'),
  ]
  return parts.filter(Boolean).join('_')
}

export function getLeagueElementKeyForFilter(baseKey: string, filter: AnyFilter): string {
  const filterKey = getFilterKey(filter)
  return filterKey ? `${baseKey}_${filterKey}` : baseKey
}
