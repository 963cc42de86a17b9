/*
 * Writes the date and the time of an event that has not started, as two computed texts that follow
 * their sources. A kick-off that is missing or 0 gives empty texts, except that the "will start
 * soon" label does not look at the kick-off.
 */
import { computed, toValue } from 'vue'
import { DateTime } from '@/kernel/time/DateTime'
import { isToday, isTomorrow } from '@/kernel/time/calendar'
import { ServerDate } from '@/kernel/time/ServerDate'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { useDateLocalizers } from '@/stores/i18n/useDateLocalizers'
import { useI18n } from '@/stores/i18n/useI18n'

/** What a coming event shows: "will start soon", a countdown, or its date and time. */
export type UpcomingLabelType = 'static-label' | 'timer' | 'date-time'
/** "inline" writes today and tomorrow as words. */
export type TodayLabelType = 'inline' | 'date'
export type DateLabelType = 'short-month' | 'default'

const DAY_AND_MONTH = 'dd MMMM'

/** "20:45", or an empty text without a kick-off. */
export function formatKickoffTime(kickoff?: number | null): string {
  return kickoff ? DateTime.withTimeStamp(kickoff).toTime() : ''
}

export function useEventCardPrematchDateTime({
  kickoff,
  now,
  todayLabelType = 'inline',
  dateLabelType = 'default',
  upcomingLabelType = 'timer',
}: {
  kickoff: OptionalSource<number>
  /** Without a clock, "today" stays until the kick-off changes. */
  now?: OptionalSource<number>
  todayLabelType?: OptionalSource<TodayLabelType>
  dateLabelType?: OptionalSource<DateLabelType>
  /**
   * Only "static-label" changes a text here; "timer" and "date-time" both give the plain time.
   */
  upcomingLabelType?: OptionalSource<UpcomingLabelType>
}) {
  const { $t } = useI18n()

  const date = computed(() => {
    const timestamp = toValue(kickoff)
    if (!timestamp) return ''
    if (toValue(todayLabelType) === 'inline') {
      // The server's time stands in for a missing clock. It is read once per computation and does
      // not trigger a new one.
      const reference = toValue(now) ?? ServerDate.now()
      if (isToday(timestamp, reference)) return $t('TOVU_EVENT_TODAY')
      if (isTomorrow(timestamp, reference)) return $t('TOVU_EVENT_TOMORROW')
    }
    // Reached for other days, and for today and tomorrow as well when the label type is "date".
    return toValue(dateLabelType) === 'short-month'
      ? useDateLocalizers().toShortLocaleDate(timestamp, DAY_AND_MONTH)
      : DateTime.withTimeStamp(timestamp).toDate()
  })
  const time = computed(() =>
    toValue(upcomingLabelType) === 'static-label'
      ? $t('TOVU_EVENT_WILL_START_SOON')
      : formatKickoffTime(toValue(kickoff)),
  )

  return { date, time }
}
