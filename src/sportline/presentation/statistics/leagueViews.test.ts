/*
 * Tests the composables behind the league statistics: bar widths, result lists, win figures, the
 * play-off and the top players. Most views are wrapped in reactive, which unwraps their refs, so
 * that a test reads and writes them as plain properties. Several tests call setUpLists before they
 * create the view.
 */
import { range } from 'lodash-es'
import { expect, test } from 'vitest'
import { reactive } from 'vue'
import { eventually } from '@testing/eventually'
import { setUpLists } from '@testing/line/setUpLists'
import { useLeaguePlayoff, useLeaguePlayoffMatchesBlock } from './playoff/useLeaguePlayoff'
import { useLeagueMatchesResults } from './season/useLeagueMatchesResults'
import { useLeagueMatchesStatistic } from './season/useLeagueMatchesStatistic'
import { useLeagueTopPlayers } from './top-players/useLeagueTopPlayers'
import { useChartBarWidth } from './widgets/useChartBarWidth'

// Widths are shares of the sum: 30 of 40 is 75. When all weights are 0, home and away take half
// each, so the bar is not empty. Weights of 5 and -5 also sum to 0 but give widths of 0, which
// keeps a division by zero out of the chart. A weight of 0 has no label.
test.each([
  { weights: [0, 0, 0], widths: [50, 0, 50], label: undefined },
  { weights: [30, 0, 10], widths: [75, 0, 25], label: '30%' },
  { weights: [5, 0, -5], widths: [0, 0, 0], label: '5%' },
])('the weights $weights fill a bar as $widths', ({ weights, widths, label }) => {
  const [homePercentage, drawPercentage, awayPercentage] = weights
  const bar = reactive(useChartBarWidth({ homePercentage, drawPercentage, awayPercentage }))
  expect([bar.homeChartWidth, bar.drawsChartWidth, bar.awayChartWidth]).toEqual(widths)
  expect([bar.homePercentageLabel, bar.drawPercentageLabel]).toEqual([label, undefined])
})

test('results are listed by frequency, with labels that follow their translations', async () => {
  await setUpLists()
  const leagueMatchesResults = { overallResults: { '0:0': 1, '1:0': 3 }, overallGoals: { '5+': 2, other: 1 } }
  const view = reactive(useLeagueMatchesResults({ leagueMatchesResults }))
  // The checks are repeated until they pass, as the translated labels may come later than the
  // view. Three of four matches make 75.0, and the more frequent result comes first although it
  // was given last.
  await eventually(() => {
    expect(view.resultsList).toMatchObject([
      { label: '1:0', valueLabel: '3 times', percentageFixed: '75.0' },
      { label: '0:0', valueLabel: '1 time', percentageFixed: '25.0' },
    ])
    expect(view.goalsList.map(({ label }) => label)).toEqual(['5 goals', 'other'])
  })
  expect(view.canExpand).toBe(false)
})

test('draws are what the wins leave, and a figure that was not sent has no label', async () => {
  await setUpLists()
  // 20 matches less 15 wins leave 5 draws, or 25 percent. The home goals were sent as 0 and read
  // "0", while the away goals are absent and read as an empty text, so a zero must not be taken
  // for a missing figure.
  const sum = { matchesCount_overall: 20, win_overall: 15, goals_home: 0 }
  const view = reactive(useLeagueMatchesStatistic({ leagueMatchesStatistic: { sum, average: { win_overall: 0.75 } } }))
  expect(view.leagueWinsStatistic).toMatchObject({ drawsValue: 5, drawsPercentage: 25, homeValue: 0 })
  expect(view.goalsTotal).toMatchObject({ homeLabel: '0', awayLabel: '' })
})

// Rounds of 8, 4, 2 and 1 close to the 2 and the 1, and a lone round of 4 is cut to 2 blocks. With
// 2 and 2 nothing is hidden, so there is nothing to expand.
test.each([
  { sizes: [8, 4, 2, 1], closed: [2, 1], canExpand: true },
  { sizes: [4], closed: [2], canExpand: true },
  { sizes: [2, 2], closed: [2, 2], canExpand: false },
])('a closed play-off with rounds of $sizes shows $closed', async ({ sizes, closed, canExpand }) => {
  await setUpLists()
  const rounds = sizes.map((size) => ({ blocks: range(size).map((order) => ({ order })) }))
  const view = reactive(useLeaguePlayoff({ playoff: { rounds } }))
  const shown = () => view.rounds.map(({ blocks }) => blocks?.length)
  expect([shown(), view.canExpand]).toEqual([closed, canExpand])
  // Writing through the reactive view sets the composable's own state, after which the rounds show
  // all their blocks.
  view.isExpanded = true
  expect(shown()).toEqual(sizes)
})

test('each team gets its own side of both legs, and an unplayed match is only in the history', () => {
  const [a, b] = [{ id: 'a', name: 'Valmora' }, { id: 'b' }]
  // Team a is listed second in the second match, so its part of "3:0" is the "0". The third match
  // has no result: it adds no scores, but still gets a row of empty texts in the history, where a
  // name is cut to three letters.
  const matches = [{ teams: [a, b], resultScore: '2:1' }, { teams: [b, a], resultScore: '3:0' }, { teams: [a, b] }]
  const { matchScores, matchesHistory } = useLeaguePlayoffMatchesBlock({ block: { matches } })
  expect(matchScores.value.map((scores) => scores.get('a'))).toEqual(['2', '0'])
  expect(matchesHistory.value[2]).toEqual({ date: '', names: ['Val', ''], scores: ['', ''] })
})

test('top players are cut to five, and an empty list is left out', async () => {
  await setUpLists()
  // Six scorers are one more than the limit, which is what makes the view expandable.
  const scorers = range(6).map((ranking) => ({ ranking }))
  const view = reactive(useLeagueTopPlayers({ leagueTopPlayers: { scorers, assists: [] } }))
  expect([view.lists.map(({ list }) => list.length), view.canExpand]).toEqual([[5], true])
})
