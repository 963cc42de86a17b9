/*
 * Mounts the statistics views with small records and checks the text and the elements they show,
 * next to plain checks of who won a match. The post-match cases go through the store, as on the
 * page, while the past match and the headline get their data as props.
 */
import { expect, test } from 'vitest'
import { h } from 'vue'
import { BetlineStatisticWinnerType } from '@/api/enums/statistics'
import type { GetBetlineMatchStatisticsResult } from '@/api/types/bet-line/matchStatistics'
import { eventually } from '@testing/eventually'
import { sampleListItem, setUpLists, showOnPage } from '@testing/line/setUpLists'
import PostMatchStatisticHeadline from './headline/PostMatchStatisticHeadline.vue'
import { getMatchOutcome, getWinsPercentage } from './matches/matchOutcome'
import SportEventMatchStatistic from './matches/SportEventMatchStatistic.vue'
import SportlineEventPostMatchStatistic from './post-match/SportlineEventPostMatchStatistic.vue'
import { useSportlineEventStatisticStore } from './useSportlineEventStatisticStore'

const { Host, Guest, Draw } = BetlineStatisticWinnerType
/**
 * The away team comes first on purpose, so that the order of the array does not agree with the
 * sides.
 */
const [visitor, local] = [
  { id: 'a', name: 'A', type: 'AWAY' },
  { id: 'b', name: 'B', type: 'HOME' },
]
const teams = [visitor, local]
const scoresOf = (values: Record<string, string>) => Object.entries(values).map(([type, value]) => ({ type, value }))

/**
 * `record` is spread last, so a case may bring its own teams. The store is filled before the view
 * is mounted.
 */
async function showPostMatch(record: GetBetlineMatchStatisticsResult) {
  await setUpLists()
  useSportlineEventStatisticStore().setBetlinePostMatchStatistics({ teams, ...record })
  return showOnPage(() => h(SportlineEventPostMatchStatistic))
}

test('a result goes by the side that the team had in that match, and no winner is a loss', () => {
  const matches = [Host, Guest, Draw, undefined, Host, Host].map((winner) => ({ teams, winner }))
  // The team says AWAY here, but the matches list the same id as HOME. A host's win must count as
  // its win.
  const team = { ...local, type: 'AWAY' }
  expect(matches.slice(0, 4).map((match) => getMatchOutcome(match, team))).toEqual(['win', 'lose', 'draw', 'lose'])
  // One win in three matches is 33.3 percent, rounded to one decimal. No matches give 0 rather
  // than a division by zero.
  expect([getWinsPercentage(matches.slice(0, 3), team), getWinsPercentage([], team)]).toEqual([33.3, 0])
})

// For tennis the set's cells precede the result's. Without any entries the set's cells stay empty
// and the match's own '0:2' is the result; soccer has no set cells and falls back to 0:0.
test.each([
  {
    sportFamily: 'tennis',
    match: { resultScores: scoresOf({ Sets: '2:1', Set1: '6:4' }) },
    cells: ['6', '4', '2', '1'],
  },
  { sportFamily: 'tennis', match: { resultScore: '0:2' }, cells: ['', '', '0', '2'] },
  { sportFamily: 'soccer', match: {}, cells: ['0', '0'] },
])('a past $sportFamily match shows $cells', async ({ sportFamily, match, cells }) => {
  await setUpLists()
  const { texts } = showOnPage(() => h(SportEventMatchStatistic, { match: { teams, ...match }, sportFamily }))
  expect(texts('sport-event-match-statistic-score')).toEqual(cells)
})

// Basketball's 10 is overtime alone, 105 less 95, and FT and OT get no columns of their own. Ice
// hockey has OT without FT, so no overtime appears. Darts shows the result alone, although it has
// an entry.
test.each<{ family: string; scores: Record<string, string>; host: string }>([
  { family: 'Basketball', scores: { Q1: '50:45', Q2: '45:50', FT: '95:95', OT: '105:103' }, host: '7 50 45 10' },
  { family: 'IceHockey', scores: { P1: '1:0', OT: '7:3' }, host: '7 1' },
  { family: 'TENNIS', scores: { S1: '6:4', S2: '3:6', Sets: '7:3' }, host: '6 3 7' },
  { family: 'Darts', scores: { L1: '3:0' }, host: '7' },
])('the result of $family has the columns $host', async ({ family, scores, host }) => {
  const { page } = await showPostMatch({ family, resultScore: '7:3', scores: scoresOf(scores) })
  // The first row belongs to the host, so these are the left halves of the scores.
  const cells = page.findAll('tr:first-child td').map((cell) => cell.text())
  expect(cells.join(' ')).toBe(host)
})

test.each([
  { items: [], disclaimers: 0 },
  { items: [{ type: 'ball_possession', name: 'Ball', firstTeamValue: '60', secondTeamValue: '40' }], disclaimers: 1 },
])('the disclaimer comes with the figures, not with the result alone', async ({ items, disclaimers }) => {
  // A group without items makes no confrontation block, and without a block there is no
  // disclaimer.
  const { page, all } = await showPostMatch({ family: 'Soccer', periods: [{ groups: [{ items }] }] })
  expect(page.findAll('[data-auto-id="StatisticDisclaimer"]')).toHaveLength(disclaimers)
  expect(all('teams-confrontation-block')).toHaveLength(items.length)
  // One block is too few for an expand button.
  expect(all('statistic-expand-button')).toEqual([])
})

test('without statistics the headline is made from the event, and without that there is none', async () => {
  await setUpLists()
  // False says that the server has no record, which differs from null, the state before an answer.
  useSportlineEventStatisticStore().setBetlinePostMatchStatistics(false)
  const { sport, sportEventElement } = sampleListItem()
  const { sportEvent } = sportEventElement

  expect(
    showOnPage(() => h(PostMatchStatisticHeadline))
      .page.find('[data-auto-id]')
      .exists(),
  ).toBe(false)
  const { page } = showOnPage(() => h(PostMatchStatisticHeadline, { sport, sportlineEvent: sportEvent }))
  // The headline takes the first competitor as the host.
  const [host, guest] = sportEvent.competitors.map(({ name }) => name)
  await eventually(() => expect(page.text()).toContain(`${host}-:-${guest}`))
})
