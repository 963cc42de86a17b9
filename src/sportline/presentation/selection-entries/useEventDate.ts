/*
 * Gives the date and time texts of a kickoff. The date also reads a minute clock, so "tomorrow"
 * turns into "today" as time passes, without new data.
 */
import { computed, toValue } from 'vue'
import { isToday, isTomorrow } from '@/kernel/time/calendar'
import { DateTime } from '@/kernel/time/DateTime'
import { TimeFormats } from '@/kernel/time/TimeFormats'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { formatKickoffTime } from '@/sportline/presentation/meta-info/kickoffTexts'
import { useMinuteClock } from '@/kernel/countdown/useServerClock'
import { useI18n } from '@/stores/i18n/useI18n'

export function useEventDate({ kickoff }: { kickoff: OptionalSource<number> }) {
  const { $t } = useI18n()
  const now = useMinuteClock()

  const date = computed(() => {
    const timestamp = toValue(kickoff)
    // A missing kickoff, or the 0 that stands for one in a selection entry, gives an empty text
    // and not a date in 1970.
    if (!timestamp) return ''
    if (isToday(timestamp, now.value)) return $t('TOVU_SPORTS_QUICKFILTERS_TODAY_FULL')
    if (isTomorrow(timestamp, now.value)) return $t('TOVU_SPORTS_QUICKFILTERS_TOMORROW_FULL')
    return DateTime.formatTimeStamp(timestamp, TimeFormats.dayMonth)
  })

  return { date, time: computed(() => formatKickoffTime(toValue(kickoff))) }
}
