/*
 * Turns moments into the fixed texts that are shown or sent, and finds the edges of local days.
 * Input becomes one timestamp in ms, checked once when an instance is made. The instance methods
 * pass that timestamp to a static formatter, which picks a small helper by format, and the helpers
 * build on each other. The formatter and the day rounding call followTimeZone before they read
 * local time, so that a computed text can be worked out again after a change of zone. Helpers that
 * take a Date read it as it is and leave that call to their caller.
 */
import { addLeadingZero } from '@/kernel/values/numbers'
import { type TimeFormat, TimeFormats } from './TimeFormats'
import { followTimeZone } from './timeZone'

/** A timestamp in ms, a text that the platform's date parser reads, or a date. */
export type DateValue = number | string | Date

/**
 * The template type admits the enum members and their plain texts alike, such as 'dd.MM.yyyy'.
 */
type ReadableFormat = `${TimeFormats.dayMonthYear | TimeFormats.inputDate}`

/**
 * Keeps a date and its time from being split across two lines.
 */
const NO_BREAK_SPACE = '\u00A0'
/**
 * Entries are lower case with an underscore, because the lookup lowercases the locale and changes
 * nothing else. A hyphenated "ru-RU" would match neither list.
 */
const DOTTED_LOCALES = ['de_de', 'ru_ru', 'ru_kz', 'pl_pl']
const YEAR_FIRST_LOCALES = ['en_ca', 'en_nz', 'fr_ca']

const twoDigits = (value: number) => addLeadingZero(value, 2)

function readTimestamp(value: number | string, format?: ReadableFormat): number {
  if (typeof value === 'number') return value
  // parseInt stops at the first character that is no digit, so '2024-03-05' without a format
  // becomes 2024 ms, not a date.
  if (!format) return Number.parseInt(value, 10)
  // '31.12.2024' is reordered to '2024-12-31', because the parser takes a date-only ISO text as
  // midnight in UTC. A text of another shape reaches the parser unchanged.
  return Date.parse(
    format === TimeFormats.dayMonthYear ? value.replace(/^(\d\d)\.(\d\d)\.(\d{4})$/, '$3-$2-$1') : value,
  )
}

/** One moment, and the fixed shapes in which the client shows and sends moments. All in the device's time zone. */
export class DateTime {
  readonly timestamp: number

  /** A text without a format is a timestamp. With a format it is a calendar day, taken as its midnight in UTC. */
  constructor(value: number | string, format?: ReadableFormat) {
    this.timestamp = readTimestamp(value, format)
    // Catches unreadable texts and a NaN passed as a number, so no instance holds NaN.
    if (Number.isNaN(this.timestamp)) throw new TypeError(`Unexpected timestamp: "${value}"`)
  }

  static withTimeStamp(value: number | string): DateTime {
    return new DateTime(value)
  }

  /** By the device's clock; `ServerDate` has the server's. */
  static now(): DateTime {
    return new DateTime(Date.now())
  }

  /**
   * Differs from the constructor in two ways: a text goes to the date parser, so '1500' is a year
   * and not 1500 ms, and an unreadable text gives NaN instead of an error.
   */
  static toTimestamp(value: DateValue): number {
    return typeof value === 'number' ? value : new Date(value).getTime()
  }

  /**
   * The locale affects only the short month and the two date shapes with a year and no time. The
   * others ignore it.
   */
  static formatTimeStamp(timestamp: number, format: TimeFormat, locale?: string): string {
    followTimeZone()
    const date = new Date(timestamp)
    switch (format) {
      case TimeFormats.hoursMinutes:
        return DateTime.getHoursAndMinutes(date)
      case TimeFormats.hoursMinutesSeconds:
        return DateTime.getHoursMinutesSeconds(date)
      case TimeFormats.day:
        return DateTime.getDay(date)
      case TimeFormats.monthShortLocal:
        return DateTime.getShortMonthLocalized(date, locale)
      case TimeFormats.dayMonth:
        return DateTime.getDayAndMonth(date)
      case TimeFormats.dayMonthShortYear:
        return DateTime.getDayMonthShortYear(date, locale)
      case TimeFormats.dayMonthYear:
        return DateTime.getDayMonthYear(date, locale)
      case TimeFormats.dayMonthYearHoursMinutes:
        return DateTime.getDayMonthYearHoursMinutes(date)
      case TimeFormats.dayMonthHoursMinutes:
        return DateTime.getDayMonthHoursMinutes(date)
      case TimeFormats.minutesSeconds:
        return DateTime.getMinutesSeconds(date)
      case TimeFormats.inputDate:
        return DateTime.getInputDate(date)
      case TimeFormats.inputDateTimeLocal:
        return DateTime.getInputDateTimeLocal(date)
      // Reached only when a text gets past the type check, for instance from untyped data.
      default:
        throw new Error(`Unexpected format: "${format}"`)
    }
  }

  static getHoursAndMinutes(date: Date): string {
    return `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`
  }

  static getHoursMinutesSeconds(date: Date): string {
    return `${twoDigits(date.getHours())}:${DateTime.getMinutesSeconds(date)}`
  }

  static getMinutesSeconds(date: Date): string {
    return `${twoDigits(date.getMinutes())}:${twoDigits(date.getSeconds())}`
  }

  static getPrettyDay(date: Date): string {
    return twoDigits(date.getDate())
  }

  /**
   * getMonth counts from 0, so March is 2 and shows as "03".
   */
  static getPrettyMonth(date: Date): string {
    return twoDigits(date.getMonth() + 1)
  }

  static getDay(date: Date): string {
    return DateTime.getPrettyDay(date)
  }

  static getDayAndMonth(date: Date): string {
    return `${DateTime.getPrettyDay(date)}.${DateTime.getPrettyMonth(date)}`
  }

  /** Joins the parts in the locale's order. */
  static getDayMonthYearLocalized(
    locale: string | undefined,
    day: string,
    month: string,
    year: number | string,
  ): string {
    const code = locale?.toLowerCase()
    // 5 March 2024 gives 05.03.2024 for ru_RU or no locale, 2024-03-05 for en_CA, and 05/03/2024
    // for locales in neither list, en_US among them.
    if (!code || DOTTED_LOCALES.includes(code)) return `${day}.${month}.${year}`
    return YEAR_FIRST_LOCALES.includes(code) ? `${year}-${month}-${day}` : `${day}/${month}/${year}`
  }

  static getDayMonthYear(date: Date, locale?: string): string {
    const year = date.getFullYear()
    return DateTime.getDayMonthYearLocalized(locale, DateTime.getPrettyDay(date), DateTime.getPrettyMonth(date), year)
  }

  static getDayMonthShortYear(date: Date, locale?: string): string {
    // The remainder needs padding too: 2005 leaves 5, shown as "05".
    const year = twoDigits(date.getFullYear() % 100)
    return DateTime.getDayMonthYearLocalized(locale, DateTime.getPrettyDay(date), DateTime.getPrettyMonth(date), year)
  }

  /**
   * No locale is passed on, so the date part stays dotted whatever the user's language.
   */
  static getDayMonthYearHoursMinutes(date: Date): string {
    return DateTime.getDayMonthYear(date) + NO_BREAK_SPACE + DateTime.getHoursAndMinutes(date)
  }

  static getDayMonthHoursMinutes(date: Date): string {
    return DateTime.getDayAndMonth(date) + NO_BREAK_SPACE + DateTime.getHoursAndMinutes(date)
  }

  static getInputDate(date: Date): string {
    // Date inputs accept only a year of at least four digits, hence the padding.
    return `${addLeadingZero(date.getFullYear(), 4)}-${DateTime.getPrettyMonth(date)}-${DateTime.getPrettyDay(date)}`
  }

  static getInputDateTimeLocal(date: Date): string {
    return `${DateTime.getInputDate(date)}T${DateTime.getHoursAndMinutes(date)}`
  }

  static getShortMonthLocalized(date: Date, locale?: string): string {
    // Intl tags use hyphens, and both "en_US" and an empty text would throw a RangeError.
    // Undefined selects the runtime's default locale.
    return date.toLocaleString(locale?.replaceAll('_', '-') || undefined, { month: 'short' })
  }

  /** Minutes, positive west of UTC. */
  static getTimezoneOffset(timestamp = 0): number {
    // The offset belongs to the given moment, since summer time shifts it. The default is the
    // first moment of 1970.
    return new Date(timestamp).getTimezoneOffset()
  }

  static roundToDayStart(value: DateValue): number {
    followTimeZone()
    // setHours changes the new Date, not one passed in, and returns its timestamp.
    return new Date(value).setHours(0, 0, 0, 0)
  }

  /**
   * Hour 24 rolls over to the next local midnight, and one ms less is the day's last moment, also
   * on days of 23 or 25 hours.
   */
  static roundToDayEnd(value: DateValue): number {
    followTimeZone()
    // Where the clocks go back at midnight, the day has two last hours.
    return new Date(value).setHours(24, 0, 0, 0) - 1
  }

  /** Counts from 1970 in local time unless `utc`, so that a duration can be shown with the clock formats. */
  static timestampSecondsToDate(seconds: number, utc = false): Date {
    // Surplus seconds roll over into minutes and hours: 3661 reads 01:01:01 in any zone. From 24
    // hours on the date moves, so 90000 reads 01:00:00.
    return utc ? new Date(seconds * 1000) : new Date(1970, 0, 1, 0, 0, seconds)
  }

  toTimestamp(): number {
    return this.timestamp
  }

  /**
   * In UTC, unlike the other texts of an instance.
   */
  toISOString(): string {
    return new Date(this.timestamp).toISOString()
  }

  toTime(): string {
    return DateTime.formatTimeStamp(this.timestamp, TimeFormats.hoursMinutes)
  }

  toDay(): string {
    return DateTime.formatTimeStamp(this.timestamp, TimeFormats.day)
  }

  toDate(): string {
    return DateTime.formatTimeStamp(this.timestamp, TimeFormats.dayMonth)
  }

  /**
   * The instance methods take no locale, so this date is dotted.
   */
  toFullDate(): string {
    return DateTime.formatTimeStamp(this.timestamp, TimeFormats.dayMonthYear)
  }

  toDateTime(): string {
    return DateTime.formatTimeStamp(this.timestamp, TimeFormats.dayMonthYearHoursMinutes)
  }

  toShortDateTime(): string {
    return DateTime.formatTimeStamp(this.timestamp, TimeFormats.dayMonthHoursMinutes)
  }

  toInputDate(): string {
    return DateTime.formatTimeStamp(this.timestamp, TimeFormats.inputDate)
  }

  toInputDateTimeLocal(): string {
    return DateTime.formatTimeStamp(this.timestamp, TimeFormats.inputDateTimeLocal)
  }
}
