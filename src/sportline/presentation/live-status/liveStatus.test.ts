/*
 * Checks the live clock and the score columns, the clock mostly through the mounted component and
 * its visible text. Fake timers replace the real ones, so a test moves time by hand and reads what
 * the clock shows then. The app and its boot answers are awaited before the fake timers go in.
 */
import { enableAutoUnmount, mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { nextTick, ref } from 'vue'
import type { MatchProgress } from '@/sportline/data/model/matchProgress'
import { HOUR_MS } from '@/kernel/time/durations'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { sampleMatchProgress } from '@testing/line/lineRecords'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpApp } from '@testing/setUpApp'
import { getTimesScoreRepresentation } from './scoreColumns'
import { getYellowCardStatisticsRepresentation } from './statisticsRepresentations'
import SportlineEventGameProgress from './SportlineEventGameProgress.vue'
import { useLiveProgressTimer } from './useLiveProgressTimer'

const at = (minutes: number, seconds = 0) => ({ minutes, seconds })

function show(progress: Partial<MatchProgress>) {
  const props = { matchProgress: sampleMatchProgress(progress), isTimeReversedIndicatorAvailable: true }
  return mount(SportlineEventGameProgress, { props })
}

// Clocks share one tick, so one left mounted would stay subscribed into the next test.
enableAutoUnmount(afterEach)
beforeEach(async () => {
  await setUpApp()
  await feedBootAnswers()
  vi.useFakeTimers()
})
afterEach(() => void vi.useRealTimers())

// A row holds the progress, the text at mount and, for a running clock, the text two seconds
// later; without the third entry the text must stay the same. 9 minutes and 119 seconds are 540 +
// 119 = 659 seconds, hence 10:59 and then 11:01. 1 minute and -59 seconds leave one second, and
// the countdown then stops at 00:00. In the last row the game score takes the place of the clock.
test.each<[Partial<MatchProgress>, string, string?]>([
  [{ mainTime: at(45), additionalTime: at(2) }, '46 +2 min'],
  [{ mainTime: at(0), additionalTime: at(3) }, '+3 min'],
  [{ mainTime: at(0) }, ''],
  [{ timeDirection: 'ReversedNone', mainTime: at(5) }, '5 min left'],
  [{ timeDirection: 'ReversedNone', mainTime: at(0) }, 'Last minute'],
  [{ timeDirection: 'Direct', mainTime: at(9, 119) }, '10:59', '11:01'],
  [{ timeDirection: 'Reversed', mainTime: at(1, -59) }, '00:01', '00:00'],
  [{ timeDirection: 'Direct', mainTime: at(45), additionalTime: at(1, 5) }, '45+01:05', '45+01:07'],
  [{ timeDirection: 'Direct', mainTime: at(9), currentSetScore: { host: '30', guest: '15', delimiter: ':' } }, '30:15'],
])('%j reads "%s"', async (progress, text, twoSecondsLater = text) => {
  const wrapper = show(progress)
  expect(wrapper.text()).toBe(text)
  await vi.advanceTimersByTimeAsync(2000)
  expect(wrapper.text()).toBe(twoSecondsLater)
})

test('a clock that has slept goes on from where it stood until the line tells better', async () => {
  const wrapper = show({ timeDirection: 'Direct', mainTime: at(24) })
  await vi.advanceTimersByTimeAsync(2000)
  document.dispatchEvent(new Event('pause'))
  // The system time jumps by an hour that the clock must not count. Two seconds before and one
  // after give 24:03, not 84:03.
  vi.setSystemTime(Date.now() + HOUR_MS)
  document.dispatchEvent(new Event('resume'))
  await vi.advanceTimersByTimeAsync(1000)
  expect(wrapper.text()).toBe('24:03')
})

test('all clocks share one timer, which ends with the last of them', () => {
  const clocks = [1, 2, 3].map((minutes) => show({ timeDirection: 'Direct', mainTime: at(minutes) }))
  expect(vi.getTimerCount()).toBe(1)
  for (const clock of clocks) clock.unmount()
  expect(vi.getTimerCount()).toBe(0)
})

test('a parked clock stays still, even when the line moves it, and goes on from the last known time', async () => {
  const seconds = ref(600)
  const {
    result,
    park,
    show: unpark,
  } = mountKeptAlive(() => useLiveProgressTimer({ matchProgressTimeDirection: 'Direct', initialSecondsTime: seconds }))
  await park()
  // The new start time arrives while the clock is parked and must not start a timer. On return the
  // count begins again from zero, so the ten parked minutes are left out: 660 + 1 = 661 seconds,
  // or 11:01.
  seconds.value = 660
  await nextTick()
  expect(vi.getTimerCount()).toBe(0)

  await vi.advanceTimersByTimeAsync(600_000)
  await unpark()
  await vi.advanceTimersByTimeAsync(1000)
  expect(result.timer.value).toBe('11:01')
})

test('score columns fill a missing side with zero, and compare scores as numbers', () => {
  // The guest has no second period, so it reads 0. In the first, 11 beats 9 as a number, though as
  // text '9' would come out higher.
  const periods = getTimesScoreRepresentation(
    sampleMatchProgress({ totalScoreDetails: { host: ['9', '2'], guest: ['11'] } }),
  )
  expect(
    periods.map(({ scores }) => scores.map(({ value, subtype }) => value + (subtype ? '*' : '')).join(':')),
  ).toEqual(['9:11*', '2*:0'])

  const statistics = { host: { yellowCards: 2 }, guest: {}, isVarReviewActive: false }
  expect(getYellowCardStatisticsRepresentation(statistics)?.scores.map(({ value }) => value)).toEqual(['2', '0'])
  expect(getYellowCardStatisticsRepresentation({ ...statistics, host: {} })).toBeNull()
})
