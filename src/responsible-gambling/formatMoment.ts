/*
 * Turns a timestamp into text with its day, month, year, hours and minutes.
 */
import { DateTime } from '@/kernel/time/DateTime'
import { TimeFormats } from '@/kernel/time/TimeFormats'

export const formatMoment = (timestamp: number) =>
  DateTime.formatTimeStamp(timestamp, TimeFormats.dayMonthYearHoursMinutes)
