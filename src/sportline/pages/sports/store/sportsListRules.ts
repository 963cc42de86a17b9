/*
 * Pure rules that turn the page's date filter into request options and apply the same filter to
 * events already in memory. The options also decide which tree is needed: when they carry neither
 * a range nor a line, the shared full tree will do.
 */
import { type DateTimeRange, hasBothBounds } from '@/sportline/data/date-filter/dateTimeRanges'
import { type DateTimeFilterValue, getSportDateTimeFilterByValue } from '@/sportline/data/date-filter/filterValues'
import type { SportsTreeOptions } from '@/sportline/data/loaders/createCatalogLoaders'
import { type SportDateTimeFilter, SportlineFilterKickoffPeriod } from '@/sportline/data/model/dateTimeFilter'
import type { SportElement } from '@/sportline/data/model/elements'
import { SportlineType } from '@/sportline/data/model/sportlineEnums'
import { filterSportsListEvents } from '@/sportline/data/model/treeTransforms'
import { BetlineType } from '@/sportline/data/wire/betline'

type FilterType = SportDateTimeFilter['sportlineType']

export function getLoadSportsTreeOptions({
  silent,
  sportlineType,
  interval,
}: {
  silent?: boolean
  sportlineType?: FilterType
  interval: DateTimeRange
}): SportsTreeOptions {
  // A range that lacks a bound is left out, and only the live type names a line. Any other type
  // without a full range therefore gives options that count as empty.
  return {
    silent,
    dateTime: hasBothBounds(interval) ? interval : undefined,
    betlines: sportlineType === SportlineType.Live ? [BetlineType.Live] : undefined,
  }
}

/** Such options would ask for the full tree. */
export function isLoadSportsTreeOptionsEmpty({ dateTime, betlines }: SportsTreeOptions): boolean {
  return !dateTime && !betlines?.length
}

/** The range must be an absolute one. */
export function filterSportEventsListByFilter(
  list: readonly SportElement[] | null | undefined,
  { dateTimeRange, sportlineType }: { dateTimeRange?: DateTimeRange; sportlineType?: FilterType },
): readonly SportElement[] {
  // A missing bound leaves that side open, and both ends belong to the range: with 100 to 200, a
  // kickoff at 200 stays and one at 201 goes.
  const from = dateTimeRange?.from ?? -Infinity
  const to = dateTimeRange?.to ?? Infinity
  return filterSportsListEvents(
    list ?? [],
    ({ kickoff, type }) => from <= kickoff && kickoff <= to && (!sportlineType || type === sportlineType),
  )
}

export function defaultPrepareEventsList(list: readonly SportElement[]): readonly SportElement[] {
  return list
}

export function isSportEventsSportsDateTimeFilterChanged(
  one: DateTimeFilterValue,
  other: DateTimeFilterValue,
): boolean {
  const a = getSportDateTimeFilterByValue(one)
  const b = getSportDateTimeFilterByValue(other)
  // Past this line both periods are equal, so the dates are compared for CUSTOM alone; leftover
  // custom dates under another period make no difference. Two empty values count as unchanged.
  if (a?.activeKickoffPeriod !== b?.activeKickoffPeriod || a?.sportlineType !== b?.sportlineType) return true
  return (
    a?.activeKickoffPeriod === SportlineFilterKickoffPeriod.CUSTOM &&
    (a.customDateFrom !== b?.customDateFrom || a.customDateTo !== b?.customDateTo)
  )
}
