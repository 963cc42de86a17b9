/**
 * Builds the month-name keys, such as `TOVU_MONTH_MARCH_SHORT`; callers index the result by month,
 * so the order matters.
 */
const MONTHS = [
  'JANUARY',
  'FEBRUARY',
  'MARCH',
  'APRIL',
  'MAY',
  'JUNE',
  'JULY',
  'AUGUST',
  'SEPTEMBER',
  'OCTOBER',
  'NOVEMBER',
  'DECEMBER',
]

/** Twelve keys, January first. */
export function getMonthKeys(form: 'GENITIVE' | 'SHORT'): string[] {
  return MONTHS.map((month) => `TOVU_MONTH_${month}_${form}`)
}
