import { addLeadingZero } from '@/kernel/values/numbers'
import { followTimeZone } from './timeZone'

export const defaultLocaleDatePattern = 'DD MMMM yyyy'

/** Gives the name of month `id`, counted from 0. */
export type MonthNameGetter = (month: { id: number; format: 'long' | 'short' }) => string

export interface DatePatternOptions {
  /** "dd" day, "DD" two-digit day, "MMMM" long and "MM" short month name (never a number), "yyyy" and "yy" year. */
  pattern: string
  getMonth: MonthNameGetter
}

export type DateLocalizer = (date: number | Date, pattern?: string) => string

export interface DateLocalizers {
  toFullLocaleDate: DateLocalizer
  /** Without the year. */
  toMediumLocaleDate: DateLocalizer
  /** Without the year, and with the short month name. */
  toShortLocaleDate: DateLocalizer
}

export function formatDateByPattern({ date, pattern, getMonth }: DatePatternOptions & { date: number | Date }): string {
  followTimeZone()
  const moment = new Date(date)
  // One pass, so that the letters of a month name are never taken for a token.
  return pattern.replace(/d+|D+|M+|y+/g, (run) => {
    switch (run) {
      case 'dd':
        return String(moment.getDate())
      case 'DD':
        return addLeadingZero(moment.getDate(), 2)
      case 'MMMM':
        return getMonth({ id: moment.getMonth(), format: 'long' })
      case 'MM':
        return getMonth({ id: moment.getMonth(), format: 'short' })
      case 'yyyy':
        return addLeadingZero(moment.getFullYear(), 4)
      case 'yy':
        return addLeadingZero(moment.getFullYear() % 100, 2)
      default:
        return run
    }
  })
}

const withoutYear = (pattern: string) => pattern.replace(/.?y+.?/g, '')

export function createDateLocalizers({ pattern: defaultPattern, getMonth }: DatePatternOptions): DateLocalizers {
  function createLocalizer(transform: (pattern: string) => string): DateLocalizer {
    return (date, pattern = defaultPattern) => formatDateByPattern({ date, pattern: transform(pattern), getMonth })
  }

  return {
    toFullLocaleDate: createLocalizer((pattern) => pattern),
    toMediumLocaleDate: createLocalizer(withoutYear),
    toShortLocaleDate: createLocalizer((pattern) => withoutYear(pattern).replace('MMMM', 'MM')),
  }
}
