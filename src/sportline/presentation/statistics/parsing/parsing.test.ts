/*
 * Tests the parsers that turn raw statistics into view data: timeline marks, post-match figures,
 * past meetings and the league header. The mark tests go through the real goal and card parsers,
 * so the merging is checked on positions computed from minutes and not on positions written by
 * hand. Much of the rest pins down how empty or incomplete input is told apart from real zeros.
 */
import { expect, test } from 'vitest'
import { parseBetlineLeagueDataResponse } from './leagueData'
import { filterEmptyMark, marksApproximation } from './markLists'
import { parseCardToMark, parseGoalToMark, parseScoreToMark } from './parseMarks'
import {
  convertBetlineToSportlinePostMatchStatistics,
  getConfrontationBlocks,
  parsePostMatchStatisticPeriodItem,
} from './postMatchStatistics'
import { calculateTeamPlayStatistic } from './teamPlayStatistic'

/**
 * The capital letter does no harm, as the family is compared in lower case.
 */
const soccer = { sportFamily: 'Soccer' }
const spacing = { minDistance: 5, minPosition: 2, maxPosition: 98 }
const goalsAt = (...minutes: number[]) =>
  minutes.map((minute) => parseGoalToMark({ team: 'HOME', time: String(minute) }, soccer)).filter(filterEmptyMark)

test('a second yellow in stoppage time is a red card that keeps its label', () => {
  expect(parseCardToMark({ team: 'AWAY', time: '45+2', color: 'Yellow/red' }, soccer)).toMatchObject({
    position: 50,
    time: 45,
    label: '45+2’',
    hostIncidents: [],
    guestIncidents: [{ type: 'card-red', incomingPlayer: { name: '', nameShort: '' }, outgoingPlayer: null }],
  })
})

// Each fault replaces one field of a card that would otherwise give a mark, so the null can come
// from that field alone.
test.each([{ time: null }, { time: 'HT' }, { time: '-1' }, { team: 'NONE' }, { color: 'Blue' }])(
  'a card with %o gives no mark',
  (fault) => {
    expect(parseCardToMark({ team: 'HOME', time: '10', color: 'Red', ...fault }, soccer)).toBeNull()
  },
)

test.each([
  [{ type: 'own_goal' }, 'own-goal'],
  [{ type: 'own_goal', disabled: true }, 'disabled-goal'],
  [{ type: 'penalty' }, 'goal'],
])('a goal with %o is of the kind %s', (fields, kind) => {
  expect(parseGoalToMark({ team: 'HOME', time: '5', ...fields }, soccer)?.hostIncidents[0]?.type).toBe(kind)
})

test('overtime gives two breaks, and only soccer has any', () => {
  expect(parseScoreToMark({ type: 'OT', value: '3:2' }, soccer)).toMatchObject([
    { type: 'half-extra-time', time: 105, label: '' },
    { type: 'full-extra-time', time: 120, label: '3:2' },
  ])
  expect(parseScoreToMark({ type: 'FT', value: '3:2' }, { sportFamily: 'tennis' })).toEqual([])
})

test.each([
  { minutes: [10, 12], merged: [{ position: 12.2, time: 11, label: '11’' }] },
  { minutes: [10, 12, 14], merged: [{ position: 13.9, time: 12.5, label: '13’' }] },
  { minutes: [1, 90], merged: [{ position: 2 }, { position: 98 }] },
])('goals at $minutes merge and stay inside the borders', ({ minutes, merged }) => {
  const marks = marksApproximation(goalsAt(...minutes), spacing)
  expect(marks).toMatchObject(merged)
  // Merging must neither lose an incident nor change its time.
  expect(marks.flatMap(({ hostIncidents }) => hostIncidents.map(({ time }) => time))).toEqual(minutes)
})

// Without a total, the sum of both values serves: 3 of 4 is 75 percent. A total of 9 makes the
// same 3 a share of 33, and a percentage that was sent wins over the computed one.
test.each([
  [{}, { host: { percent: 75, total: '4' }, guest: { percent: 25, total: '4' } }],
  [{ firstTeamTotal: '9' }, { host: { percent: 33, total: '9' } }],
  [{ secondTeamPercent: '80%' }, { guest: { value: '1', percent: 80 } }],
])('the figures 3 and 1 with %o', (fields, row) => {
  const item = { name: 'Shots', firstTeamValue: '3', secondTeamValue: '1', ...fields }
  expect(parsePostMatchStatisticPeriodItem(item)).toMatchObject(row)
})

test('the figures are those of the whole match, without the incomplete ones', () => {
  const period = (type: string) => ({
    type,
    groups: [{ items: [{ name: type, firstTeamValue: '0', secondTeamValue: '0' }, { name: 'No values' }] }],
  })
  // The total is picked by its type, although another period precedes it. The item without values
  // is dropped, while values of "0" are kept.
  expect(getConfrontationBlocks({ periods: [period('1st'), period('total')] })).toMatchObject([{ name: 'total' }])
})

test('the conversion keeps "none" apart from "not loaded"', () => {
  expect(convertBetlineToSportlinePostMatchStatistics(false)).toBe(false)
  expect(convertBetlineToSportlinePostMatchStatistics(undefined)).toBeNull()
  // A card with nothing but a time has no side and no color, so it is filtered out and leaves an
  // empty list.
  expect(convertBetlineToSportlinePostMatchStatistics({ cards: [{ time: '3' }] })).toEqual({ cards: [] })
})

test('meetings are summed up in percent, if there were any', () => {
  // One draw in 3 meetings is 33.3 percent and the host's 2 wins are 66.7. The guest's missing
  // entry in wins counts as 0.
  expect(calculateTeamPlayStatistic({ total: 3, draws: 1, wins: [2] })).toMatchObject({
    drawsPercentage: 33.3,
    host: { winsPercentage: 66.7 },
    guest: { wins: 0, goals: 0 },
  })
  expect(calculateTeamPlayStatistic({ total: 0 })).toBeNull()
})

test('league data with nothing but an id counts as none', () => {
  expect(parseBetlineLeagueDataResponse({ id: 7, country: {} })).toBeNull()
  // An id of 0 is dropped, yet the season year is enough to keep the record.
  expect(parseBetlineLeagueDataResponse({ id: 0, currentSeasonYear: '2026' })).toMatchObject({ id: null })
})
