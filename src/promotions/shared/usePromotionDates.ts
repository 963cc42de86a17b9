/*
 * Formats timestamps for the promotion screens in the current language. Every function goes
 * through one formatter, which reads the locale at each call, so text rendered with it follows a
 * change of language.
 */
import type { Promotion } from '@/api/types/promotions/promotions'
import { DateTime } from '@/kernel/time/DateTime'
import { TimeFormats } from '@/kernel/time/TimeFormats'
import { useI18nLocale } from '@/stores/i18n/useI18nLocale'

type Moment = number | null | undefined

/** Dates as the promotion screens write them. A missing one is the empty text. */
export function usePromotionDates() {
  const { locale } = useI18nLocale()
  // Zero counts as missing too, so it does not show as a date in 1970.
  const format = (moment: Moment, pattern: TimeFormats) =>
    moment ? DateTime.formatTimeStamp(moment, pattern, locale.value) : ''
  const formatDate = (moment: Moment) => format(moment, TimeFormats.dayMonthShortYear)
  const formatTime = (moment: Moment) => format(moment, TimeFormats.hoursMinutes)

  return {
    formatDate,
    formatTime,
    formatFullDate: (moment: Moment) => format(moment, TimeFormats.dayMonthYear),
    formatDateTime: (moment: Moment) => `${formatDate(moment)} ${formatTime(moment)}`,
    formatPeriod: ({ startDateNumber, endDateNumber }: Promotion) =>
      `${formatDate(startDateNumber)} - ${formatDate(endDateNumber)}`,
  }
}
