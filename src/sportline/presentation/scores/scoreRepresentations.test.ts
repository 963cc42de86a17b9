/*
 * Checks what a score shows for each of several sport families: the entries of a list, the column
 * groups of a board, the statistics columns and the power play label. The score rows share one
 * progress record that carries several kinds of score at once. A difference between two rows
 * therefore comes from the family or the fullness flag, not from the data.
 */
import { expect, test } from 'vitest'
import { sampleMatchProgress } from '@testing/line/lineRecords'
import { getPowerPlayLabel } from './powerPlayLabel'
import { getScoreRepresentations } from './scoreRepresentations'
import { getScoreRepresentationColumns, getStatisticsRepresentationColumns } from './representationColumns'

const progress = sampleMatchProgress({
  totalScore: { host: '1', guest: '1' },
  totalScoreDetails: { host: ['6', '3', '2'], guest: ['4', '6', '5'] },
  currentSetScore: { host: '40', guest: '15', delimiter: ':' },
  penaltyScore: { host: '9', guest: '8' },
})

// An asterisk marks a highlighted entry. Tennis that is not full keeps only the last of the host's
// sets 6, 3 and 2, hence "*1 2 40". A family without an entry, such as quidditch, is left with the
// total.
test.each([
  { family: 'tennis', isFull: false, list: '*1 2 40', board: 'total sets game' },
  { family: 'tennis', isFull: true, list: '*1 6 3 2 40', board: 'total sets game' },
  { family: 'volleyball', isFull: false, list: '*1 2', board: 'total sets' },
  { family: 'basketball', isFull: true, list: '*1', board: 'total sets' },
  { family: 'soccer', isFull: true, list: '*1 9', board: 'total penalty times' },
  { family: 'quidditch', isFull: true, list: '*1', board: 'total' },
])('$family (full: $isFull) lists $list and has the board $board', ({ family, isFull, list, board }) => {
  const { host, guest } = getScoreRepresentations(progress, family, isFull)
  expect(host.map(({ value, highlighted }) => (highlighted ? '*' : '') + value).join(' ')).toBe(list)
  expect(guest).toHaveLength(host.length)

  const groups = Object.entries(getScoreRepresentationColumns(progress, family))
  expect(groups.flatMap(([name, columns]) => (columns.length > 0 ? name : [])).join(' ')).toBe(board)
  // Missing progress gives two empty sides, so callers can destructure the result without a null
  // check.
  expect(getScoreRepresentations(null, family, isFull)).toEqual({ host: [], guest: [] })
})

test('only football has statistics columns, and only those that the line sent', () => {
  const statistics = { host: { corners: 4, redCards: 1 }, guest: { corners: 2 }, isVarReviewActive: false }
  // The order of the columns is not that of the record: corners are written first here, yet the
  // red card comes out first.
  const kinds = (family: string) => getStatisticsRepresentationColumns(statistics, family).map(({ subtype }) => subtype)
  expect(kinds('soccer')).toEqual(['red-card', 'corner'])
  expect(kinds('basketball')).toEqual([])
})

test('a power play names its count from two', () => {
  expect([0, 1, 3].map(getPowerPlayLabel)).toEqual(['PP', 'PP', 'PP3'])
})
