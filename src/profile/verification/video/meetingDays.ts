import type { MeetingSlot } from '@/api/types/customer/verification'
import { isToday, isTomorrow } from '@/kernel/time/calendar'
import { DateTime } from '@/kernel/time/DateTime'
import { ServerDate } from '@/kernel/time/ServerDate'
import { TimeFormats } from '@/kernel/time/TimeFormats'
import type { TranslationFunction } from '@/stores/i18n/translator'

export interface TimedSlot extends MeetingSlot {
  /** Local time, "hh:mm". */
  start: string
  end: string
}

const WEEKDAYS = ['SUNDAY', 'MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY', 'SATURDAY']

const toDay = (time: number) => DateTime.formatTimeStamp(time, TimeFormats.inputDate)
export const toClockTime = (time: number) => DateTime.formatTimeStamp(time, TimeFormats.hoursMinutes)

/** By the local date of the start, "yyyy-MM-dd". Days and slots keep their order. */
export function mapTimesArrayByDay(slots?: readonly MeetingSlot[] | null): Record<string, TimedSlot[]> {
  const days: Record<string, TimedSlot[]> = {}
  for (const slot of slots ?? []) {
    const day = (days[toDay(slot.startTime)] ??= [])
    day.push({ ...slot, start: toClockTime(slot.startTime), end: toClockTime(slot.endTime) })
  }
  return days
}

export function nameDayWithDate(day: string, translate: TranslationFunction): string {
  // Without a time the text would be read as UTC, which is the day before in the west.
  const start = new Date(`${day}T00:00`)
  const params = { date: DateTime.formatTimeStamp(start.getTime(), TimeFormats.dayMonth) }
  if (isToday(start, ServerDate.now())) return translate('TOVU_VERIFICATION_DAY_TODAY', params)
  if (isTomorrow(start, ServerDate.now())) return translate('TOVU_VERIFICATION_DAY_TOMORROW', params)
  return translate(`TOVU_VERIFICATION_DAY_${WEEKDAYS[start.getDay()]}`, params)
}
