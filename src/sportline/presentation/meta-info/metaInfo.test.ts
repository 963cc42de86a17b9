/*
 * Checks the countdown text and the kick-off date text against fixed times, with the app set up
 * and its boot answers fed before each case. Both tests pass in their own current time, so the
 * results do not depend on when they run.
 */
import { beforeEach, expect, test } from 'vitest'
import { DAY_MS, HOUR_MS, MINUTE_MS, SECOND_MS } from '@/kernel/time/durations'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpApp } from '@testing/setUpApp'
import { useEventCardPrematchDateTime } from './kickoffTexts'
import { useCountdownDateTimeLabels } from './useCountdownDateTimeLabels'

beforeEach(async () => {
  await setUpApp()
  await feedBootAnswers()
})

// Units are cut and not rounded, so 90 seconds read "1 min.". A zero unit is left out, as the
// hours are in "1 day 5 min.", a time already past stays at "0 sec.", and 120 days stop at 99.
test.each([
  [2 * DAY_MS + 3 * HOUR_MS + 15 * MINUTE_MS + 20 * SECOND_MS, '2 days 3 hours 15 min.'],
  [DAY_MS + 5 * MINUTE_MS, '1 day 5 min.'],
  [90 * SECOND_MS, '1 min.'],
  [45 * SECOND_MS, '45 sec.'],
  [-SECOND_MS, '0 sec.'],
  [120 * DAY_MS, '99 days'],
])('%i ms before the kick-off the countdown reads "%s"', (toTimestamp, text) => {
  expect(useCountdownDateTimeLabels({ toTimestamp, fromTimestamp: 0 }).startsInLabel.value).toBe(text)
})

test.each([
  { day: 10, options: {}, date: 'Today' },
  { day: 11, options: {}, date: 'Tomorrow' },
  { day: 11, options: { todayLabelType: () => undefined }, date: '11.03' },
  { day: 12, options: { dateLabelType: 'short-month' as const }, date: '12 Mar' },
])('on 10 March a kick-off on day $day reads "$date"', ({ day, options, date }) => {
  // Months count from zero, so 2 is March.
  const now = new Date(2026, 2, 10, 12).getTime()
  const texts = useEventCardPrematchDateTime({ kickoff: new Date(2026, 2, day, 20, 45).getTime(), now, ...options })
  expect([texts.date.value, texts.time.value]).toEqual([date, '20:45'])
})
