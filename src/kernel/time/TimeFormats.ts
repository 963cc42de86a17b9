/** The shapes that `DateTime.formatTimeStamp` knows. "hh" is the 24-hour clock. */
export enum TimeFormats {
  hoursMinutes = 'hh:mm',
  hoursMinutesSeconds = 'hh:mm:ss',
  day = 'dd',
  monthShortLocal = 'MMM',
  dayMonth = 'dd.MM',
  dayMonthShortYear = 'dd.MM.yy',
  dayMonthYear = 'dd.MM.yyyy',
  dayMonthYearHoursMinutes = 'dd.MM.yyyy hh:mm',
  dayMonthHoursMinutes = 'dd.MM hh:mm',
  minutesSeconds = 'nn:ss',
  inputDate = 'yyyy-MM-dd',
  inputDateTimeLocal = 'yyyy-MM-ddThh:mm',
}

/** A member of `TimeFormats`, or its text. */
export type TimeFormat = `${TimeFormats}`
