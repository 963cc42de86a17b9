/*
 * Translates the filters of a list into the texts that analytics records carry. Custom filters and
 * kickoff periods each have a lookup table, and the functions read those tables without keeping
 * any state. The two lookups treat a missing entry differently: an unlisted custom filter gives
 * undefined, an unlisted kickoff period gives 'All'.
 */
import { CustomFilter } from '@/sportline/data/model/CustomFilter'
import { type SportDateTimeFilter, SportlineFilterKickoffPeriod } from '@/sportline/data/model/dateTimeFilter'
import { SportlineType } from '@/sportline/data/model/sportlineEnums'
import {
  aftertomorrowGTMEventSchedule,
  calendarGTMEventSchedule,
  liveGTMEventSchedule,
  todayGTMEventSchedule,
  tomorrowGTMEventSchedule,
} from './pageGtmTexts'

/**
 * Favorites and MyFavoriteLeagues share one label, as do the two zero margin filters, so a report
 * cannot tell the members of a pair apart.
 */
export const CUSTOM_FILTERS_LABELS: Partial<Record<string, string>> = {
  [CustomFilter.AllEvents]: 'All events',
  [CustomFilter.Favorites]: 'Favourites',
  [CustomFilter.MyFavoriteLeagues]: 'Favourites',
  [CustomFilter.Stream]: 'Stream',
  [CustomFilter.ZeroMargin]: 'Highest odds',
  [CustomFilter.ZeroMarginDeprecated]: 'Highest odds',
}

export function createCustomFilterAnalyticsLabel(filter: string): string | undefined {
  return CUSTOM_FILTERS_LABELS[filter]
}

const SCHEDULES: Partial<Record<SportlineFilterKickoffPeriod, string>> = {
  [SportlineFilterKickoffPeriod.TODAY]: todayGTMEventSchedule,
  [SportlineFilterKickoffPeriod.TOMORROW]: tomorrowGTMEventSchedule,
  [SportlineFilterKickoffPeriod.AFTERTOMORROW]: aftertomorrowGTMEventSchedule,
  [SportlineFilterKickoffPeriod.CUSTOM]: calendarGTMEventSchedule,
  [SportlineFilterKickoffPeriod.ONEHOUR]: '1h',
  [SportlineFilterKickoffPeriod.TWOHOURS]: '2h',
  [SportlineFilterKickoffPeriod.THREEHOURS]: '3h',
  [SportlineFilterKickoffPeriod.SIXHOURS]: '6h',
  [SportlineFilterKickoffPeriod.TWELVEHOURS]: '12h',
  [SportlineFilterKickoffPeriod.TWENTYFOURHOURS]: '24h',
}

/** The `scheduled` field of a report. */
export function getGTMEventScheduleByDateTimeFilter(filter?: SportDateTimeFilter | null): string | undefined {
  // Without a filter the field stays undefined, which is not the same as 'All'.
  if (!filter) return undefined
  // Live is tested before the period, so a live filter set to TODAY still gives the live text.
  if (filter.sportlineType === SportlineType.Live) return liveGTMEventSchedule
  return SCHEDULES[filter.activeKickoffPeriod] ?? 'All'
}
