/*
 * Checks the block with the teams and their score, from the column labels to the mounted
 * components. The label functions get a translator that returns the key, whole or shortened, so
 * the expected texts do not depend on a language. The component tests change props on a mounted
 * block, since badges and layout must react to a running match.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { ScoreType } from '@/sportline/presentation/live-status/scoreColumns'
import { getScoreRepresentationColumns } from '@/sportline/presentation/scores/representationColumns'
import { EVENTS } from '@backend/line/fixtures'
import { sampleMatchProgress } from '@testing/line/lineRecords'
import { setUpEventPage } from '@testing/line/setUpEventPage'
import { setUpLine } from '@testing/line/setUpLine'
import CompetitorsMainInfo from './CompetitorsMainInfo.vue'
import MatchCompetitor from './MatchCompetitor.vue'
import { getScoreColumnLabel, getSpokenScore } from './scoreTable'

/**
 * The name doubles as the id, so another name is another team. The logo is an empty data address:
 * it counts as a logo but loads nothing.
 */
const team = (name: string, names = [name]) => ({ id: name, name, names, logo: 'data:,' })

// Overtime is the third column in soccer but the fourth in ice hockey, so the same ordinal is
// tried in both. Soccer's fourth column has no word and falls back to its number, and basketball's
// total has no label at all.
test.each([
  ['soccer', ScoreType.Time, 1, 'TOVU_MATCH_STATE_FIRST_TIME'],
  ['soccer', ScoreType.Time, 3, 'TOVU_MATCH_STATE_OVERTIME'],
  ['soccer', ScoreType.Time, 4, '4'],
  ['icehockey', ScoreType.Time, 3, '3'],
  ['icehockey', ScoreType.Time, 4, 'TOVU_MATCH_STATE_OVERTIME'],
  ['icehockey', ScoreType.Penalty, 1, 'TOVU_MATCH_STATE_BULLET'],
  ['tennis', ScoreType.Total, 1, 'TOVU_MATCH_STATE_SCORE'],
  ['basketball', ScoreType.Total, 1, null],
])('in %s the %s column %i is labelled %s', (family, type, ordinal, label) => {
  expect(getScoreColumnLabel({ type, ordinal }, family, (key) => key)).toBe(label)
})

// The same figures are read out differently by sport. Tennis names its total, its sets and the
// game; the other two give the total without a word, call the parts periods and leave the 30 : 15
// out.
test.each([
  { family: 'tennis', spoken: 'SCORE 1 : 0, SET 1 6 : 4, SET 2 3 : 2, GAME 30 : 15' },
  { family: 'basketball', spoken: '1 : 0, PERIOD 1 6 : 4, PERIOD 2 3 : 2' },
  { family: 'soccer', spoken: '1 : 0, PERIOD 1 6 : 4, PERIOD 2 3 : 2' },
])('the score of $family is said in words, the total first', ({ family, spoken }) => {
  const progress = sampleMatchProgress({
    totalScore: { host: '1', guest: '0' },
    totalScoreDetails: { host: ['6', '3'], guest: ['4', '2'] },
    currentSetScore: { host: '30', guest: '15', delimiter: ':' },
  })
  const columns = Object.values(getScoreRepresentationColumns(progress, family)).flat()
  expect(getSpokenScore(columns, family, (key) => key.replace('TOVU_MATCH_STATE_', ''))).toBe(spoken)
})

test('a shoot-out takes the place of cards and corners, and eight columns that of the logos', async () => {
  const { open, store } = await setUpEventPage()
  await open(EVENTS.live.path)
  const side = { redCards: 0, yellowCards: 1, corners: 2 }
  const block = mount(CompetitorsMainInfo, {
    props: {
      sport: store.sport,
      competitors: [team('A'), team('B')],
      matchProgress: sampleMatchProgress(),
      incidentStatistics: { host: side, guest: side, isVarReviewActive: true },
    },
  })
  const shown = () => ({ figures: block.findAll('.statistic-label').length, logos: block.findAll('img').length })
  expect(shown()).toEqual({ figures: 3, logos: 2 })
  // The review concerns the match and not a team, so its mark must appear once although there are
  // two rows.
  expect(block.text().match(/VAR/g)).toHaveLength(1)

  const periods = ['1', '1', '0']
  const penaltyScore = { host: '3', guest: '2' }
  // One update brings both the shoot-out and the extra columns, on the block that showed figures
  // and logos a moment ago.
  await block.setProps({
    matchProgress: sampleMatchProgress({ penaltyScore, totalScoreDetails: { host: periods, guest: periods } }),
  })
  expect(shown()).toEqual({ figures: 0, logos: 0 })
})

// The score goes from 1 to 2 in all three rows. That is a goal in soccer for the same team only:
// basketball has no such badge, and a new team's score is not compared with the old one's.
test.each([
  { case: 'a goal', family: 'soccer', change: { scoreValue: '2' }, badge: 'Goal' },
  { case: 'a basket', family: 'basketball', change: { scoreValue: '2' }, badge: 'VAR' },
  { case: 'another team', family: 'soccer', change: { scoreValue: '2', competitor: team('B') }, badge: 'VAR' },
])('$case shows the badge $badge for three seconds', async ({ family, change, badge }) => {
  await setUpLine()
  // The clock is replaced before the score changes, so that the badge's timer runs on the fake
  // one.
  vi.useFakeTimers()
  const props = { competitor: team('A'), family, scoreValue: '1', isVarReviewActive: true }
  const row = mount(MatchCompetitor, { props })
  const shownBadge = () => row.get('.competitor__marks').text()

  await row.setProps(change)
  // One millisecond short of three seconds the badge must still be there; the next one brings back
  // the review's mark, which was active all along.
  await vi.advanceTimersByTimeAsync(2999)
  expect(shownBadge()).toBe(badge)
  await vi.advanceTimersByTimeAsync(1)
  expect(shownBadge()).toBe('VAR')
})

// A pair is shown by its two names on separate lines and loses the logo although doShowLogo is
// set. With three names the rows would be too many, so the team's own name stands for them.
test.each([
  { names: ['A'], lines: ['A'], hasLogo: true },
  { names: ['A', 'B'], lines: ['A', 'B'], hasLogo: false },
  { names: ['A', 'B', 'C'], lines: ['Team'], hasLogo: false },
])('the names $names show as $lines', async ({ names, lines, hasLogo }) => {
  await setUpLine()
  const row = mount(MatchCompetitor, { props: { competitor: team('Team', names), doShowLogo: true } })
  expect(row.findAll('[title]').map((line) => line.text())).toEqual(lines)
  expect(row.find('img').exists()).toBe(hasLogo)
})
