// @vitest-environment node
import { afterEach, expect, test, vi } from 'vitest'
import { computed } from 'vue'
import { isLegalAge, isToday, isTomorrow } from './calendar'
import { applyLimitationsTo } from './dateInputLimits'
import { createDateLocalizers, formatDateByPattern } from './datePatterns'
import { DateTime } from './DateTime'
import { DateTimeInterval } from './DateTimeInterval'
import { getTimerString } from './getTimerString'
import { checkTimeZone } from './timeZone'

// Some tests replace the TZ variable or the clock, and either would distort local times in the
// tests after them.
afterEach(() => void vi.useRealTimers().unstubAllEnvs())

/** A local time; without an offset the parser reads it in the device's zone. */
const at = (text: string) => Date.parse(text)
/**
 * Day, month, minutes and seconds are single digits to show the padding, and day and month differ
 * to show their order.
 */
const moment = at('2024-03-05T14:07:09')

test.each([
  ['hh:mm:ss', undefined, '14:07:09'],
  ['nn:ss', undefined, '07:09'],
  ['MMM', 'en_US', 'Mar'],
  ['dd.MM.yyyy', undefined, '05.03.2024'],
  ['dd.MM.yyyy', 'ru_RU', '05.03.2024'],
  ['dd.MM.yyyy', 'en_CA', '2024-03-05'],
  ['dd.MM.yy', 'en_US', '05/03/24'],
  ['dd.MM.yyyy hh:mm', 'en_US', '05.03.2024\u00A014:07'],
  ['dd.MM hh:mm', undefined, '05.03\u00A014:07'],
  ['yyyy-MM-ddThh:mm', undefined, '2024-03-05T14:07'],
] as const)('"%s" in the locale %s is %s', (format, locale, text) => {
  expect(DateTime.formatTimeStamp(moment, format, locale)).toBe(text)
})

// The computed value caches its texts, so the second reading changes only if both formatters
// follow the zone. Timestamp 0 is still 31 December in New York and already 09:00 on 1 January in
// Tokyo.
test('a text on the screen follows the phone into another time zone', () => {
  const texts = computed(() => [
    DateTime.formatTimeStamp(0, 'hh:mm'),
    formatDateByPattern({ date: -1, pattern: 'dd', getMonth: String }),
  ])
  expect(
    ['America/New_York', 'Asia/Tokyo'].map((zone) => {
      vi.stubEnv('TZ', zone)
      // Changing the variable alone does not tell the cached texts; this call makes the new zone
      // noticed.
      checkTimeZone()
      return texts.value
    }),
  ).toEqual([
    ['19:00', '31'],
    ['09:00', '1'],
  ])
})

test('a calendar day is read as its midnight in UTC, a bare text as a timestamp', () => {
  expect(new DateTime('31.12.2024', 'dd.MM.yyyy').timestamp).toBe(Date.UTC(2024, 11, 31))
  expect(new DateTime('2024-12-31', 'yyyy-MM-dd').timestamp).toBe(Date.UTC(2024, 11, 31))
  expect(new DateTime('1500').timestamp).toBe(1500)
  expect(() => new DateTime('soon')).toThrow(new TypeError('Unexpected timestamp: "soon"'))
})

// The factories call getNow through `this`, so the override reaches them without being passed in.
test("intervals follow a derived class's clock", () => {
  class FixedInterval extends DateTimeInterval {
    static override getNow() {
      return moment
    }
  }
  expect(FixedInterval.tomorrow().toObject()).toEqual({
    from: at('2024-03-06T00:00'),
    to: at('2024-03-06T23:59:59.999'),
  })
  expect(FixedInterval.fromNowPlusHours(2).toObject()).toEqual({ from: moment, to: at('2024-03-05T16:07:09') })
})

// Berlin loses an hour on 31 March, a day of 23 hours. Santiago goes back at the midnight that
// ends 6 April, so that day has 25 hours and 23:00 comes twice. Adding 24 hours would miss the
// midnights in both.
test.each([
  {
    zone: 'Europe/Berlin',
    now: '2024-03-30T12:00+01:00',
    midnights: ['2024-03-31T00:00+01:00', '2024-04-01T00:00+02:00', '2024-04-02T00:00+02:00'],
  },
  {
    zone: 'America/Santiago',
    now: '2024-04-05T12:00-03:00',
    midnights: ['2024-04-06T00:00-03:00', '2024-04-07T00:00-04:00', '2024-04-08T00:00-04:00'],
  },
])('in $zone the days ahead run from midnight to midnight across a change of the clocks', (given) => {
  vi.stubEnv('TZ', given.zone)
  vi.setSystemTime(given.now)
  // The texts carry their own offsets, so they name the same moments in any zone. The zeros only
  // satisfy the type of a possibly missing element.
  const [first = 0, second = 0, third = 0] = given.midnights.map(at)
  expect([DateTimeInterval.tomorrow().toObject(), DateTimeInterval.afterTomorrow().toObject()]).toEqual([
    { from: first, to: second - 1 },
    { from: second, to: third - 1 },
  ])
})

// "syyskuu" holds a "yy" that a second pass would take for a year. Dropping the year takes one
// neighbouring character with it, so 'yyyy-MM-dd' becomes 'MM-dd'. Runs of an unknown length, such
// as "ddd", stay as written.
test.each([
  { pattern: undefined, texts: ['05 syyskuu 2024', '05 syyskuu', '05 syys'] },
  { pattern: 'yyyy-MM-dd', texts: ['2024-syys-5', 'syys-5', 'syys-5'] },
  { pattern: 'ddd MMM yy', texts: ['ddd MMM 24', 'ddd MMM', 'ddd MMM'] },
])('the pattern $pattern reads $texts, with letters of a month name left alone', ({ pattern, texts }) => {
  const { toFullLocaleDate, toMediumLocaleDate, toShortLocaleDate } = createDateLocalizers({
    pattern: 'DD MMMM yyyy',
    // Months count from 0, so 8 is September, and a wrong index would show as "?".
    getMonth: ({ id, format }) => (id === 8 ? { long: 'syyskuu', short: 'syys' }[format] : '?'),
  })
  const date = at('2024-09-05T12:00')
  expect([toFullLocaleDate, toMediumLocaleDate, toShortLocaleDate].map((show) => show(date, pattern))).toEqual(texts)
})

// Zero stands for no limit. In the middle rows the edge of the day lies outside the limit, so the
// limit wins over the rounding. In the last row the limits cross, and the maximum wins because it
// is applied last.
test.each([
  { min: 0, max: 0, roundTo: 'daystart', expected: at('2024-03-05T00:00') },
  { min: moment - 5, max: 0, roundTo: 'daystart', expected: moment - 5 },
  { min: 0, max: moment + 5, roundTo: 'dayend', expected: moment + 5 },
  { min: moment + 9, max: moment + 5, roundTo: 'none', expected: moment + 5 },
] as const)('limits $min to $max with rounding $roundTo', ({ min, max, roundTo, expected }) => {
  expect(applyLimitationsTo(moment, min, max, roundTo)).toBe(expected)
})

// From 23:50, a time twenty minutes later already counts as tomorrow, here across a new year too.
test('today and tomorrow are calendar days', () => {
  const reference = new Date('2024-12-31T23:50')
  const days = ['2024-12-31T00:00', '2025-01-01T00:10', '2025-01-02T00:00']
  expect(days.map((day) => isToday(day, reference))).toEqual([true, false, false])
  expect(days.map((day) => isTomorrow(day, reference))).toEqual([false, true, false])
})

// The birthday itself counts. 18 years before 29 February 2024 there was no such day, so the
// latest birth allowed is 28 February 2006, and someone born on 1 March waits one more day.
test.each([
  { today: '2024-03-05', born: '2006-03-05', isLegal: true },
  { today: '2024-03-05', born: '2006-03-06', isLegal: false },
  { today: '2024-02-29', born: '2006-02-28', isLegal: true },
  { today: '2024-02-29', born: '2006-03-01', isLegal: false },
])('on $today someone born on $born is of age: $isLegal', ({ today, born, isLegal }) => {
  // isLegalAge takes the present from Date.now by default, so the clock is set instead of an
  // argument.
  vi.useFakeTimers({ now: at(`${today}T12:00`) })
  expect(isLegalAge(`${born}T00:00`)).toBe(isLegal)
})

// Hours do not wrap at a day: 360061 s are 100 hours, 1 minute and 1 second.
test('a timer shows hours only from the first full hour', () => {
  expect([59, 3599, 3600, 360_061].map(getTimerString)).toEqual(['00:59', '59:59', '01:00:00', '100:01:01'])
})
