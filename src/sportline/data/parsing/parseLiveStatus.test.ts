/*
 * Tests what is read from a live status: scores and clocks from texts, the structured clock, the
 * periods and the incident statistics. `read` makes a status from a few fields and returns its
 * match progress, with a flag that chooses between the text reading and the structured one.
 */
import { isMatchProgressEquals } from '@/unused/sportline/data/isMatchProgressEquals'
import { wireLiveStatus } from '@testing/line/lineResponses'
import { expect, test, vi } from 'vitest'
import { ServerDate } from '@/kernel/time/ServerDate'
import { isMatchIncidentStatisticsRoleInfoEmpty, type MatchProgress } from '@/sportline/data/model/matchProgress'
import type { LiveStatusResponse } from '@/sportline/data/wire/liveStatusResponse'
import {
  createSportEventLiveStatusInfo,
  createSportlineEventIncidentStatisticsInfo,
  createSportlineEventPeriodsInfo,
} from './parseLiveStatus'
import { parseScore } from './parseScore'

type Case = [Partial<LiveStatusResponse>, Partial<MatchProgress>]

/**
 * The fixed present for the clock cases; their `createAt` values are set relative to it.
 */
const NOW = 1_000_000
const time = (minutes: number, seconds = 0) => ({ minutes, seconds })
const read = (fields: Partial<LiveStatusResponse>, useFullProgress = false) =>
  createSportEventLiveStatusInfo(wireLiveStatus(fields), { useFullProgress }).matchProgress

// Spaces are dropped, and either delimiter is kept with the result. Three parts or an empty side
// make the text no score at all.
test.each([
  [' 2 : 1', { parts: ['2', '1'], delimiter: ':' }],
  ['15/30', { parts: ['15', '30'], delimiter: '/' }],
  ['1.5:2', { parts: ['1.5', '2'], delimiter: ':' }],
  ['2:1:0', undefined],
  ['2:', undefined],
])('the score "%s"', (text, parsed) => {
  expect(parseScore(text)).toEqual(parsed)
})

// These cases use the text reading. `45+'` must give no additional time rather than zero, and `45`
// without its apostrophe is not minutes. In the last row the structured time is ignored, though
// its direction still counts.
test.each<Case>([
  [{ progress: "90+4'" }, { mainTime: time(90), additionalTime: time(4) }],
  [{ progress: "45+'" }, { mainTime: time(45), additionalTime: undefined }],
  [{ progress: '45' }, { mainTime: undefined, additionalTime: undefined }],
  [{ progress: '15/30' }, { currentSetScore: { host: '15', guest: '30', delimiter: '/' } }],
  [{ score: '3*:120' }, { totalScore: { host: '3', guest: '120' }, innings: { host: true, guest: false } }],
  [
    { score: '-', shortStage: null },
    { totalScore: { host: '', guest: '' }, shortStage: undefined },
  ],
  [{ setScores: '6:4;3*:6;' }, { totalScoreDetails: { host: ['6', '3*'], guest: ['4', '6'] } }],
  [{ penaltyScore: '4:3*' }, { penaltyScore: { host: '4', guest: '3' } }],
  [
    { fullProgress: { time: time(5), timeDirection: 'REVERSE' } },
    { timeDirection: 'ReversedNone', mainTime: undefined },
  ],
])('the texts of %j', (fields, progress) => {
  expect(read(fields)).toMatchObject(progress)
  // The two reads give separate objects, so this checks equality by value. The next line changes
  // one score to show that the comparison does notice a difference.
  expect(isMatchProgressEquals(read(fields), read(fields))).toBe(true)
  expect(isMatchProgressEquals(read(fields), read({ ...fields, penaltyScore: '0:0' }))).toBe(false)
})

// In the first row 90 seconds are 1 minute and 30 seconds, added part by part: 10:45 gives 11 and
// 75. In the second, 90.5 seconds round down to 90 and are taken off 5:00, giving 4 and -30. In
// the third the status is 1.5 seconds ahead, which counts as -2 and gives 4:58. The case with
// additional time leaves the main clock at 45 and moves only the added one. The last two show that
// the seconds decide between structured clock and text.
test.each<Case>([
  [
    { createAt: NOW - 90_000, fullProgress: { time: time(10, 45), timeDirection: 'DIRECT' } },
    { mainTime: time(11, 75) },
  ],
  [{ createAt: NOW - 90_500, fullProgress: { time: time(5), timeDirection: 'REVERSE' } }, { mainTime: time(4, -30) }],
  [{ createAt: NOW + 1500, fullProgress: { time: time(5), timeDirection: 'DIRECT' } }, { mainTime: time(4, 58) }],
  [
    { createAt: NOW - 90_000, fullProgress: { time: time(5) } },
    { mainTime: time(5), timeDirection: 'None' },
  ],
  [
    {
      createAt: NOW - 30_000,
      fullProgress: { time: time(45), additionalTime: { minutes: 2 }, timeDirection: 'DIRECT' },
    },
    { mainTime: time(45), additionalTime: time(2, 30) },
  ],
  [
    { progress: "7'", fullProgress: { time: { minutes: 9 }, timeDirection: 'DIRECT' } },
    { mainTime: time(7), timeDirection: 'Direct' },
  ],
  [
    { progress: '1:0', fullProgress: { time: { seconds: 9 } } },
    { mainTime: undefined, currentSetScore: undefined },
  ],
])('the structured clock of %j', (fields, progress) => {
  // Pinned because the correction reads the server's present time; otherwise the results would
  // change from run to run.
  vi.spyOn(ServerDate, 'now').mockReturnValue(NOW)
  expect(read(fields, true)).toMatchObject(progress)
})

test('periods need a duration, and are numbered within their type', () => {
  // The counts alone are not enough: with no durations the result has no periods.
  const plan = { numberOfPeriods: 2, numberOfAdditionalPeriods: 1 }
  // The strict form would also fail on a `periods` key set to undefined.
  expect(createSportlineEventPeriodsInfo(wireLiveStatus(plan))).toStrictEqual({})
  // The numbering starts again at 1 for the additional period, which has type 2 and its own
  // duration.
  expect(
    createSportlineEventPeriodsInfo(wireLiveStatus({ ...plan, periodDurationMin: 20, additionalPeriodDurationMin: 5 }))
      .periods,
  ).toEqual([
    { type: 1, number: 1, duration: 20 },
    { type: 1, number: 2, duration: 20 },
    { type: 2, number: 1, duration: 5 },
  ])
})

test('the side with fewer suspensions has the power play, and a side that was sent is not empty', () => {
  const statistics = (fields: Partial<LiveStatusResponse>) =>
    createSportlineEventIncidentStatisticsInfo(wireLiveStatus(fields)).incidentStatistics
  // The host has two suspensions and nothing was sent for the guest, so the guest gets a power
  // play of 2. The null `emptyNet` does not appear in the result.
  expect(statistics({ homeStatistics: { currentSuspensionCount: 2, emptyNet: null } })).toEqual({
    host: { currentSuspensionCount: 2 },
    guest: { powerPlay: 2 },
    isVarReviewActive: false,
  })
  // Nothing sent at all is empty. A side sent without fields already counts as not empty, and so
  // does an active VAR review with no sides.
  const cases = [{}, { homeStatistics: {} }, { varReviewActive: true }]
  expect(cases.map(statistics).map(isMatchIncidentStatisticsRoleInfoEmpty)).toEqual([true, false, false])
})
